namespace Velmora.UI.Model;

using R3;
using Velmora.Engine;
using Velmora.L10n;

/// <summary>What is asked about one thing, and what the player answers.</summary>
public abstract class ItemCountPopup<T> : IDisposable
    where T : ItemCountPopup<T>
{
    private int _originalCount;

    protected ItemCountPopup()
    {
        Item.Subscribe(item => _originalCount = item?.Count.Value ?? 0);
        OnClickCancel.Subscribe(_ =>
        {
            if (Item.Value is { } item)
            {
                item.Count.Value = _originalCount;
            }
        });
    }

    public ReactiveValue<string> TitleText { get; } = new(string.Empty);

    public ReactiveValue<CountEditableItem?> Item { get; } = new(null);

    public ReactiveValue<bool> CountEnabled { get; } = new(true);

    public ReactiveValue<string> SubmitText { get; } = new(L10nManager.Localize("UI_OK"));

    public ReactiveValue<bool> Submittable { get; } = new(true);

    public ReactiveValue<string> InfoText { get; } = new(string.Empty);

    /// <summary>Every press on the main button, also while it refuses.</summary>
    public Subject<(ConditionalButton.State State, T Model)> OnClickConditional { get; } = new();

    /// <summary>Whoever listens finds the count with which the popup was opened.</summary>
    public Subject<T> OnClickCancel { get; } = new();

    public virtual void Dispose()
    {
        Item.Value?.MinCount.Dispose();
        Item.Value?.MaxCount.Dispose();
        foreach (var part in (IDisposable[])
            [TitleText, Item, CountEnabled, SubmitText, Submittable, InfoText, OnClickConditional, OnClickCancel])
        {
            part.Dispose();
        }

        GC.SuppressFinalize(this);
    }
}
