namespace Velmora.UI;

using Velmora.Engine;

internal static class RequiredItemLayout
{
    public static RequiredItemView Need(this Box box, At at, float size)
    {
        var root = box.Add("RequiredItemView", at, size, size + 24);
        var cell = root.Cell(At.Top(0, size, size));
        return root.With(new RequiredItemView
        {
            Cell = cell,
            RequiredText = root.Label(At.Along(0, 22, -4, -4), Look.Amount.At(16)),
            EnoughObject = root.Image(At.TopRight(-5, -5, 24, 24), "icon/check").SceneObject,
        });
    }

    /// <summary>Two large materials in a line.</summary>
    public static RequiredItemRecipeView NeedsInRows(this Box box, At at, int count)
    {
        const float size = 92;
        var grid = box.Grid(at, size, size + 24, 16, Align.TopCenter);
        var views = Enumerable.Range(0, count).Select(_ => grid.Need(At.Size(size, size + 24), size)).ToArray();
        var plus = grid.Image(At.Size(0, 0), "icon/plus");
        plus.SceneObject.Add(new LayoutItem { Ignored = true });
        return grid.With(new RequiredItemRecipeView { RequiredItemViews = views, PlusImage = plus.SceneObject });
    }

    public static RequiredItemRecipeView Needs(this Box box, At at, int count = 4, float size = 65)
    {
        var row = box.Row(at, 5);
        var views = Enumerable.Range(0, count).Select(_ => row.Need(At.Size(size, size + 24), size)).ToArray();
        var plus = new Box(views[^1].SceneObject).Image(At.TopLeft(-14 - ((count - 2) * (size + 5)), (size / 2) - 12, 24, 24), "icon/plus");
        return row.With(new RequiredItemRecipeView { RequiredItemViews = views, PlusImage = plus.SceneObject });
    }
}
