namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A column of cells for any number of items: there are only as many cells as are seen.</summary>
public class RectScroll<TItem, TContext> : ScrollList<TItem, TContext>
    where TContext : class, new()
{
    /// <summary>Short lists are filled up with empty cells.</summary>
    public bool FillsView { get; init; }

    private float Visible => PositionOf(0, 0) - PositionOf(0, 1);

    /// <summary>The items are copied; the list stays where it was as far as it can.</summary>
    public void UpdateData(IEnumerable<TItem> items, bool jumpToFirst = false)
    {
        EnsureInitialized();
        List<TItem> all = [.. items];
        if (FillsView)
        {
            all.AddRange(Enumerable.Repeat(default(TItem)!, Math.Max(0, (int)(Scroller.ViewportSize / CellSize) - all.Count)));
        }

        UpdateContents(all);
        if (jumpToFirst)
        {
            JumpTo(0);
        }
    }

    public void Show(IEnumerable<TItem> items, bool jumpToFirst = false)
    {
        UpdateData(items, jumpToFirst);
        SceneObject.SetActive(true);
    }

    public void ClearData() => UpdateContents([]);

    /// <summary>Scrolls only as far as needed to show the item, unless it is told where the item shall stand.</summary>
    public void JumpTo(TItem item, float? alignment = null)
    {
        if (IndexOf(item) is { } index)
        {
            JumpTo(index, alignment ?? AlignmentOf(index));
        }
    }

    /// <inheritdoc cref="JumpTo(TItem, float?)"/>
    public void ScrollTo(TItem item, float seconds, Ease ease = Ease.OutCubic, float? alignment = null, System.Action? done = null)
    {
        if (IndexOf(item) is { } index)
        {
            ScrollTo(index, seconds, ease, alignment ?? AlignmentOf(index), done);
        }
    }

    /// <inheritdoc cref="JumpTo(TItem, float?)"/>
    public void ScrollTo(int index, float seconds, Ease ease = Ease.OutCubic, System.Action? done = null) =>
        ScrollTo(index, seconds, ease, AlignmentOf(index), done);

    private float AlignmentOf(int index) => ScrollLists.Alignment(index, CurrentPosition, Visible);

    private int? IndexOf(TItem item) => ItemsSource.Index()
        .Where(entry => entry.Item is not null && entry.Item.Equals(item))
        .Select(entry => (int?)entry.Index)
        .FirstOrDefault();
}
