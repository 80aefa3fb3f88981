namespace Velmora.UI;

using Velmora.Engine;

public static class CellGrids
{
    /// <summary>A window on cells that fill line after line; the content grows with them.</summary>
    public static ScrollView CellGrid(this Box box, At at, out Box content, float width, float height, float gap = 8)
    {
        var root = box.Add("ScrollView", at, new Image { Colour = Colour.Clear }, new ClipRect { Padding = new(-12, -4, -12, -4) });
        content = root.Add(
            "Content", At.Across(0, 0),
            new GridGroup { CellSize = new(width, height), Spacing = new(gap, gap), Alignment = Align.TopCenter },
            new FitContent { FitsHeight = true });
        return root.With(new ScrollView { Content = content.Rect });
    }
}
