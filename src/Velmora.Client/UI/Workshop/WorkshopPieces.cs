namespace Velmora.UI;

using Velmora.Engine;

internal static class WorkshopPieces
{
    public static CostButton Named(this CostButton button, string key)
    {
        button.Button.Says(key);
        return button;
    }

    public static PushButton Large(this PushButton button)
    {
        button.Label!.Size = 24;
        return button;
    }

    /// <summary>Three ways to make a thing, named after the skills that they give; long names take two lines.</summary>
    public static SubRecipeView.RecipeTabGroup SkillTabs(this Box box, At at)
    {
        var tabs = box.WordTabs(at, string.Empty, string.Empty, string.Empty);
        foreach (var tab in tabs)
        {
            tab.Label.Wraps = true;
            tab.Label.Size = 13;
            tab.Label.Margins = new(0, 9, 0, -3); // two lines fit below the rod
        }

        tabs[0].Group!.SceneObject.SetActive(false);
        return new(tabs[0].Group!.SceneObject, tabs);
    }

    /// <summary>A row whose parts share its width evenly.</summary>
    public static Box Evenly(this Box box, At at, float spacing = 0) => box.Add(
        "Evenly", at,
        new HorizontalGroup { Spacing = spacing, ControlsWidth = true, ControlsHeight = true, ExpandsWidth = true, ExpandsHeight = true });

    /// <summary>What lies around a board: a press there closes it.</summary>
    public static UIBackground Beside(this Box box) => box.SceneObject.Transform.Parent!.SceneObject.Find("Veil")!.Add(new UIBackground());
}
