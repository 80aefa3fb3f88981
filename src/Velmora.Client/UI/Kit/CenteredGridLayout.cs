namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A grid of which each line stands in the middle and holds as many cells as the others, or one fewer.</summary>
public class CenteredGridLayout : GridGroup
{
    public override void Arrange(Axis axis)
    {
        RectTransform[] items = [.. Items];
        var most = Math.Max(1, ColumnCount);
        var lines = (items.Length + most - 1) / most;
        var (size, spacing) = axis == Axis.Horizontal ? (CellSize.X, Spacing.X) : (CellSize.Y, Spacing.Y);
        for (int line = 0, first = 0; line < lines; line++)
        {
            var count = (items.Length - first + lines - line - 1) / (lines - line);
            var start = axis == Axis.Horizontal
                ? Padding.Left + ((Rect.Size.X - PaddingOf(axis) - (count * (size + spacing)) + spacing) / 2)
                : StartOf(axis, (lines * (size + spacing)) - spacing) + (line * (size + spacing));
            for (var i = 0; i < count; i++)
            {
                PlaceChild(items[first + i], axis, start + (axis == Axis.Horizontal ? i * (size + spacing) : 0), size);
            }

            first += count;
        }
    }
}
