namespace Velmora.Engine;

/// <summary>A column or row of cells.</summary>
public abstract class ScrollList<TItem, TContext> : LineScroll<TItem, TContext>
    where TContext : class, new()
{
    /// <summary>Makes one more cell.</summary>
    public required Func<ListCell<TItem, TContext>> Cell { get; set; }

    /// <summary>Along the way of the list.</summary>
    public virtual float CellSize { get; set; } = 100;

    protected override float Length => CellSize;

    protected override ListCell<TItem, TContext> MakeCell() => Cell();
}
