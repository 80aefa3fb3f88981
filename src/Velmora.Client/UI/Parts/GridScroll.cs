namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A list with several cells in a line; without a given number, as many as fit.</summary>
public class GridScroll<TItem, TContext> : ScrollGrid<TItem, TContext>
    where TContext : class, new()
{
    /// <summary>Short lists are filled up with empty cells.</summary>
    public bool FillsView { get; init; }

    /// <summary>The last line is filled up with empty cells.</summary>
    public bool FillsLines { get; init; }

    /// <summary>Lists with fewer cells than this are filled up with empty ones.</summary>
    public int LeastCount { get; init; }

    private float Visible => PositionOf(0, 0) - PositionOf(0, 1);

    /// <inheritdoc cref="RectScroll{TItem, TContext}.UpdateData"/>
    public void UpdateData(IEnumerable<TItem> items, bool jumpToFirst = false)
    {
        EnsureInitialized();
        List<TItem> all = [.. items];
        var count = Math.Max(all.Count, LeastCount);
        count = FillsView ? Math.Max(count, CellsPerLine * (int)(Scroller.ViewportSize / Length)) : count;
        count = FillsLines ? (count + CellsPerLine - 1) / CellsPerLine * CellsPerLine : count;
        all.AddRange(Enumerable.Repeat(default(TItem)!, count - all.Count));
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

    public void ClearData() => UpdateContents(Array.Empty<TItem>());

    /// <inheritdoc cref="RectScroll{TItem, TContext}.JumpTo(TItem, float?)"/>
    public void JumpTo(TItem item, float? alignment = null)
    {
        if (LineOf(item) is { } line)
        {
            JumpTo(line * CellsPerLine, alignment ?? AlignmentOf(line));
        }
    }

    /// <inheritdoc cref="RectScroll{TItem, TContext}.JumpTo(TItem, float?)"/>
    public void ScrollTo(TItem item, float seconds, Ease ease = Ease.OutCubic, float? alignment = null, System.Action? done = null)
    {
        if (LineOf(item) is { } line)
        {
            ScrollTo(line * CellsPerLine, seconds, ease, alignment ?? AlignmentOf(line), done);
        }
    }

    protected override void Initialize()
    {
        base.Initialize();
        if (CellsPerLine == 0)
        {
            var (room, size) = Direction == Axis.Vertical ? (Rect.Size.X, CellSize.X) : (Rect.Size.Y, CellSize.Y);
            CellsPerLine = Math.Max(1, (int)((room + LineSpacing) / (size + LineSpacing)));
        }
    }

    private float AlignmentOf(int line) => ScrollLists.Alignment(line, CurrentPosition, Visible);

    private int? LineOf(TItem item) =>
        item is null ? null : ItemsSource.Index().Where(line => line.Item.Contains(item)).Select(line => (int?)line.Index).FirstOrDefault();
}
