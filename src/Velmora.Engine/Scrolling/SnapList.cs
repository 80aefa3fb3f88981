namespace Velmora.Engine;

/// <summary>
/// A list that comes to rest on whole cells. It does not place them: each is told how far along the view it is and moves itself,
/// for example by showing that moment of an animation.
/// </summary>
public abstract class SnapList<TItem, TContext> : CellPool<TItem, TContext>
    where TContext : class, new()
{
    /// <summary>Makes one more cell.</summary>
    public required Func<ListCell<TItem, TContext>> Cell { get; set; }

    public override float CellInterval { get; set; } = 0.2f;

    /// <summary>Where along the view the current item stands.</summary>
    public float ScrollOffset { get; set; } = 0.5f;

    public override void Relayout()
    {
        EnsureInitialized();
        Scroller.CellLength = Math.Max(1, Scroller.ViewportSize * CellInterval);
        base.Relayout();
    }

    protected override void Initialize()
    {
        base.Initialize();
        Scroller.Snaps = true;
        Scroller.Direction = Axis.Horizontal;
    }

    protected override ListCell<TItem, TContext> MakeCell() => Cell();

    protected override (int From, int To) View() => (
        (int)MathF.Ceiling(CurrentPosition - (ScrollOffset / CellInterval) - 0.001f),
        (int)MathF.Floor(CurrentPosition + ((1 - ScrollOffset) / CellInterval) + 0.001f) + 1);

    protected override float LastPosition() => Math.Max(0, ItemsSource.Count - 1);

    protected override float PositionOf(int index, float alignment) => index;

    protected override void Place(ListCell<TItem, TContext> cell, float offset) =>
        cell.UpdatePosition(ScrollOffset + (offset * CellInterval));
}
