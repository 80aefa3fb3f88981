namespace Velmora.L10n;

using R3;
using Velmora.Engine;

/// <summary>
/// Keeps the label beside it in the language of the player, until somebody writes something else on it. Without a key, it does nothing.
/// </summary>
public class L10nRichTextLabel : Component
{
    private string _shown = string.Empty;

    public required string L10nKey
    {
        get;
        set
        {
            field = value;
            if (HasText && Exists && SceneObject.Get<Label>() is { } label)
            {
                label.Text = _shown = L10nManager.Localize(value);
            }
        }
    }

    private bool HasText => L10nManager.IsInitialized && !string.IsNullOrWhiteSpace(L10nKey);

    protected override void OnCreated()
    {
        Show();
        Own(L10nManager.OnLanguageChange.Subscribe(_ => Show()));
    }

    private void Show()
    {
        var label = SceneObject.Get<Label>()!;
        if (HasText && label.Text == _shown)
        {
            label.Text = _shown = L10nManager.Localize(L10nKey);
        }
    }
}
