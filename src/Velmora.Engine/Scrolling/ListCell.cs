namespace Velmora.Engine;

/// <summary>One place of a list; it shows another item whenever the list moves.</summary>
public abstract class ListCell<TItem, TContext> : Component
    where TContext : class, new()
{
    public int Index { get; internal set; } = -1;

    /// <summary>What all cells of the list share.</summary>
    public TContext Context { get; internal set; } = null!;

    /// <summary>Once, before it shows anything.</summary>
    public virtual void Initialize()
    {
    }

    public abstract void UpdateContent(TItem item);

    /// <summary>Moves the cell along the view: from 0, where it comes in, to 1, where it leaves.</summary>
    public virtual void UpdatePosition(float position)
    {
    }
}
