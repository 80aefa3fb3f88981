namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A grid whose last line, when it is not full, stands in the middle.</summary>
public class CenteredGridLayout : GridGroup
{
    public override void Arrange(Axis axis)
    {
        base.Arrange(axis);
        RectTransform[] items = [.. Items];
        var columns = ColumnCount;
        var last = items.Length % Math.Max(1, ColumnCount);
        if (axis == Axis.Horizontal && last > 0 && items.Length > columns)
        {
            foreach (var item in items[^last..])
            {
                item.AnchoredPosition += new System.Numerics.Vector2((columns - last) * (CellSize.X + Spacing.X) / 2, 0);
            }
        }
    }
}
