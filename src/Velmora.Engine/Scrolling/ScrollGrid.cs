namespace Velmora.Engine;

using System.Numerics;

/// <summary>A list whose lines hold several cells. Items are counted one by one, positions in lines.</summary>
public abstract class ScrollGrid<TItem, TContext> : LineScroll<IReadOnlyList<TItem>, TContext>
    where TContext : class, new()
{
    /// <summary>Makes one more cell.</summary>
    public required Func<ListCell<TItem, TContext>> Cell { get; set; }

    public required int CellsPerLine { get; set; }

    public Vector2 CellSize { get; set; } = new(100, 100);

    /// <summary>Between the cells of one line.</summary>
    public float LineSpacing { get; set; }

    protected override float Length => Direction == Axis.Vertical ? CellSize.Y : CellSize.X;

    public void UpdateContents(IReadOnlyList<TItem> items)
    {
        EnsureInitialized(); // the number of cells may only be known then
        base.UpdateContents([.. items.Chunk(CellsPerLine)]);
    }

    public override void JumpTo(int index, float alignment = 0.5f)
    {
        EnsureInitialized();
        base.JumpTo(index / CellsPerLine, alignment);
    }

    public override void ScrollTo(
        int index, float seconds, Ease ease = Ease.OutCubic, float alignment = 0.5f, System.Action? done = null)
    {
        EnsureInitialized();
        base.ScrollTo(index / CellsPerLine, seconds, ease, alignment, done);
    }

    internal Vector2 LineSize
    {
        get
        {
            var width = (CellsPerLine * ((Direction == Axis.Vertical ? CellSize.X : CellSize.Y) + LineSpacing)) - LineSpacing;
            return Direction == Axis.Vertical ? new(width, CellSize.Y) : new(CellSize.X, width);
        }
    }

    /// <summary>In the middle of the list, across its way.</summary>
    protected override ListCell<IReadOnlyList<TItem>, TContext> MakeCell() =>
        SceneObject.Ui("line").Add(new GridLine<TItem, TContext>(this));
}

/// <summary>The cells of a grid that move together.</summary>
public sealed class GridLine<TItem, TContext>(ScrollGrid<TItem, TContext> grid) : ListCell<IReadOnlyList<TItem>, TContext>
    where TContext : class, new()
{
    private readonly List<ListCell<TItem, TContext>> _cells = [];

    public IReadOnlyList<ListCell<TItem, TContext>> Cells => _cells;

    public override void UpdateContent(IReadOnlyList<TItem> items)
    {
        Rect.SizeDelta = grid.LineSize;
        while (_cells.Count < items.Count)
        {
            AddCell();
        }

        for (var i = 0; i < _cells.Count; i++)
        {
            _cells[i].SceneObject.SetActive(i < items.Count);
            if (i < items.Count)
            {
                _cells[i].Index = (Index * grid.CellsPerLine) + i;
                _cells[i].UpdateContent(items[i]);
            }
        }
    }

    private void AddCell()
    {
        var cell = grid.Cell();
        var rect = cell.Rect;
        var size = grid.CellSize;
        rect.AnchorMin = new(0, 1);
        rect.AnchorMax = new(0, 1);
        rect.SizeDelta = size;
        var start = _cells.Count * ((grid.Direction == Axis.Vertical ? size.X : size.Y) + grid.LineSpacing);
        rect.AnchoredPosition = new Vector2(size.X * rect.Pivot.X, size.Y * (rect.Pivot.Y - 1))
            + (grid.Direction == Axis.Vertical ? new Vector2(start, 0) : new(0, -start));
        cell.Context = Context;
        Scene.Place(cell.SceneObject, Transform);
        cell.Initialize();
        _cells.Add(cell);
    }
}
