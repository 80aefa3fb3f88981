namespace Velmora.UI;

using R3;
using Velmora.Engine;

/// <summary>A toggle that lets down a list of others below itself, one after another, and makes room for them.</summary>
public sealed class ToggleDropdown : ToggleControl
{
    private Tween? _unfolding;
    private float _unfolded;
    private float _height;

    /// <summary>Each hangs at the upper edge.</summary>
    public required IReadOnlyList<ToggleControl> Items { get; init; }

    /// <summary>Seconds for the whole list.</summary>
    public float Duration { get; init; } = 0.3f;

    /// <summary>Whether no item is chosen at first.</summary>
    public bool IsAllOff { get; init; }

    /// <summary>The height without the list.</summary>
    public float FoldedHeight => _height > 0 ? _height : Rect.Size.Y;

    protected override void OnCreated()
    {
        _height = Rect.Size.Y;
        if (Items.Count > 0)
        {
            Items[0].IsOn = !IsAllOff;
        }

        Unfold(IsOn);
        Changed.Subscribe(Unfold).AddTo(this);
    }

    private void Unfold(bool on)
    {
        _unfolding?.Kill();
        Show(0);
        _unfolding = on ? Tween.To(() => _unfolded, Show, Items.Count, Duration).Ease(Ease.Linear).On(this) : null;
    }

    /// <param name="unfolded">How many items are there; the last of them may still be on its way.</param>
    private void Show(float unfolded)
    {
        _unfolded = unfolded;
        var height = _height;
        foreach (var (i, item) in Items.Index())
        {
            var share = Math.Clamp(unfolded - i, 0, 1);
            var group = item.SceneObject.Get<CanvasGroup>() ?? item.SceneObject.Add(new CanvasGroup());
            group.Alpha = share * share;
            group.TakesHits = share > 0;
            item.Rect.AnchoredPosition = item.Rect.AnchoredPosition with { Y = -share * (_height + (i * item.Rect.Size.Y)) };
            height += share * item.Rect.Size.Y;
        }

        Rect.SizeDelta = Rect.SizeDelta with { Y = height };
    }
}

/// <summary>Has room for the longest of its lists, and lets down the first one.</summary>
public sealed class ToggleDropdownGroup : Component
{
    protected override void OnActivated()
    {
        var lists = SceneObject.GetAllInChildren<ToggleDropdown>();
        if (lists is not [var first, ..])
        {
            return;
        }

        var item = lists.LastOrDefault(list => list.Items.Count > 0)?.Items[0].Rect.Size.Y ?? 0;
        Rect.SizeDelta = Rect.SizeDelta with { Y = (first.FoldedHeight * lists.Count) + (item * lists.Max(list => list.Items.Count)) };
        first.IsOn = true;
    }
}
