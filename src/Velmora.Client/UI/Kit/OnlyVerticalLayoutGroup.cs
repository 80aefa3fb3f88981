namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A column whose parts keep their own widths, and their own places from left to right.</summary>
public class OnlyVerticalLayoutGroup : VerticalGroup
{
    public override void Arrange(Axis axis)
    {
        if (axis == Axis.Vertical)
        {
            base.Arrange(axis);
        }
    }
}
