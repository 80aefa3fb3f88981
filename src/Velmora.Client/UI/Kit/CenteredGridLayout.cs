namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A grid of which each line stands in the middle; only the last one may be shorter than the others.</summary>
public class CenteredGridLayout : GridGroup
{
    public override void Arrange(Axis axis)
    {
        RectTransform[] items = [.. Items];
        var most = Math.Max(1, ColumnCount);
        var (size, spacing) = axis == Axis.Horizontal ? (CellSize.X, Spacing.X) : (CellSize.Y, Spacing.Y);
        float LengthOf(int count) => (count * (size + spacing)) - spacing;
        for (var i = 0; i < items.Length; i++)
        {
            var (line, column) = Math.DivRem(i, most);
            var (start, steps) = axis == Axis.Horizontal
                ? (Padding.Left + ((Rect.Size.X - PaddingOf(axis) - LengthOf(Math.Min(most, items.Length - (line * most)))) / 2), column)
                : (StartOf(axis, LengthOf((items.Length + most - 1) / most)), line);
            PlaceChild(items[i], axis, start + (steps * (size + spacing)), size);
        }
    }
}
