namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A grid of which each line stands in the middle, also the last one when it is not full.</summary>
public class CenteredGridLayout : GridGroup
{
    public override void Arrange(Axis axis)
    {
        if (axis == Axis.Vertical)
        {
            base.Arrange(axis);
            return;
        }

        var step = CellSize.X + Spacing.X;
        foreach (var line in Items.Chunk(Math.Max(1, ColumnCount)))
        {
            var start = Padding.Left + ((Rect.Size.X - PaddingOf(axis) - (line.Length * step) + Spacing.X) / 2);
            for (var i = 0; i < line.Length; i++)
            {
                PlaceChild(line[i], axis, start + (i * step), CellSize.X);
            }
        }
    }
}
