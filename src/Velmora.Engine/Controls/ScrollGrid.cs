/*
 * Shows a flat list of items as a scroll list whose lines hold several cells each. ScrollGrid cuts
 * the items into chunks of Columns, and a GridRow spreads its chunk over its own cells. RowContext
 * carries the cell factory and column count to the rows, so UpdateContents sets both before it
 * passes the chunks on.
 */
namespace Velmora.Engine;

/// <summary>A row of cells that a grid binds as one.</summary>
public sealed class GridRow<TItem, TContext> : ListCell<IReadOnlyList<TItem>, GridRow<TItem, TContext>.RowContext>
    where TContext : class, new()
{
    private readonly List<ListCell<TItem, TContext>> _cells = [];

    public IReadOnlyList<ListCell<TItem, TContext>> Cells => _cells;

    public override void UpdateContent(IReadOnlyList<TItem> items)
    {
        // Cells are made only when a chunk outgrows the row, and are kept afterwards; a shorter
        // chunk switches the surplus off. Each has its context and parent before Initialize runs.
        while (_cells.Count < items.Count)
        {
            var cell = Context.Cell();
            cell.Context = Context.Shared;
            Scene.Place(cell.SceneObject, Transform);
            cell.Initialize();
            _cells.Add(cell);
        }

        for (var i = 0; i < _cells.Count; i++)
        {
            _cells[i].SceneObject.SetActive(i < items.Count);
            if (i < items.Count)
            {
                // The cell's place in the flat list: row Index 2 with 3 columns and i = 1 gives 7.
                _cells[i].Index = (Index * Context.Columns) + i;
                _cells[i].UpdateContent(items[i]);
            }
        }
    }

    public sealed class RowContext
    {
        public Func<ListCell<TItem, TContext>> Cell { get; set; } = null!;

        public TContext Shared { get; set; } = new();

        public int Columns { get; set; } = 1;
    }
}

/// <summary>A list whose lines hold several cells.</summary>
public class ScrollGrid<TItem, TContext> : ScrollList<IReadOnlyList<TItem>, GridRow<TItem, TContext>.RowContext>
    where TContext : class, new()
{
    public required Func<ListCell<TItem, TContext>> GridCell { get; set; }

    public required int Columns { get; set; }

    public TContext SharedContext => Context.Shared;

    public void UpdateContents(IReadOnlyList<TItem> items)
    {
        (Context.Cell, Context.Columns) = (GridCell, Columns);
        base.UpdateContents([.. items.Chunk(Math.Max(1, Columns))]);
    }

    public void JumpToItem(int index, float alignment = 0.5f) => JumpTo(index / Math.Max(1, Columns), alignment);
}
