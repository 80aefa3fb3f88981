namespace Velmora.L10n;

using Velmora.Engine;

/// <summary>Keeps the label beside it in the language of the player.</summary>
public class L10nRichTextLabel : Component
{
    public required string l10nKey { get; set; }

    protected override void OnStarted() => SceneObject.Get<Label>()!.Text = L10nManager.Localize(l10nKey);
}
