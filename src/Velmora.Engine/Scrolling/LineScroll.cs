namespace Velmora.Engine;

/// <summary>Cells of one size, one after another along the way.</summary>
public abstract class LineScroll<TItem, TContext> : CellPool<TItem, TContext>
    where TContext : class, new()
{
    public Axis Direction { get; set; } = Axis.Vertical;

    public float Spacing { get; set; }

    public float PaddingHead { get; set; }

    public float PaddingTail { get; set; }

    /// <summary>Cells kept alive beyond each end of the view.</summary>
    public float ReuseCellMarginCount { get; set; }

    public override float CellInterval
    {
        get => 1 / ((Scroller.ViewportSize / Pitch) + (2 * ReuseCellMarginCount) + 1);
        set => throw new NotSupportedException("It follows from the sizes.");
    }

    protected abstract float Length { get; }

    private float Pitch => Length + Spacing;

    public override void Relayout()
    {
        EnsureInitialized();
        Scroller.Direction = Direction;
        Scroller.CellLength = Pitch;
        base.Relayout();
    }

    protected override (int From, int To) View() => (
        (int)MathF.Floor(CurrentPosition - ReuseCellMarginCount - ((PaddingHead + Length - 0.01f) / Pitch)) + 1,
        (int)MathF.Ceiling(CurrentPosition + ReuseCellMarginCount + ((Scroller.ViewportSize - PaddingHead - 0.01f) / Pitch)));

    protected override float LastPosition() =>
        Math.Max(0, ItemsSource.Count - ((Scroller.ViewportSize - PaddingHead - PaddingTail + Spacing) / Pitch));

    protected override float PositionOf(int index, float alignment) =>
        index - (alignment * (((Scroller.ViewportSize - PaddingHead + (Spacing / 2)) / Pitch) - 1));

    protected override void Place(ListCell<TItem, TContext> cell, float offset)
    {
        var rect = cell.Rect;
        var start = PaddingHead + (offset * Pitch);
        if (Direction == Axis.Vertical)
        {
            rect.AnchorMin = rect.AnchorMin with { Y = 1 };
            rect.AnchorMax = rect.AnchorMax with { Y = 1 };
            rect.AnchoredPosition = rect.AnchoredPosition with { Y = -start - (Length * (1 - rect.Pivot.Y)) };
        }
        else
        {
            rect.AnchorMin = rect.AnchorMin with { X = 0 };
            rect.AnchorMax = rect.AnchorMax with { X = 0 };
            rect.AnchoredPosition = rect.AnchoredPosition with { X = start + (Length * rect.Pivot.X) };
        }

        cell.UpdatePosition((offset + ReuseCellMarginCount + 1) * CellInterval);
    }
}
