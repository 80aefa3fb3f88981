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

    /// <summary>Scrolls only as far as needed to show the item.</summary>
    public void JumpTo(TItem item)
    {
        if (IndexOf(item) is { } index)
        {
            JumpTo(index, ScrollLists.Alignment(index, CurrentPosition, Visible));
        }
    }

    private int? IndexOf(TItem item) => ItemsSource.Index()
        .Where(entry => entry.Item is not null && entry.Item.Equals(item))
        .Select(entry => (int?)entry.Index)
        .FirstOrDefault();
}
