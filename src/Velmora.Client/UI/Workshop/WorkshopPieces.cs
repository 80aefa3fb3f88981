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

    /// <summary>A row whose parts share its width evenly.</summary>
    public static Box Evenly(this Box box, At at, float spacing = 0) => box.Add(
        "Evenly", at,
        new HorizontalGroup { Spacing = spacing, ControlsWidth = true, ControlsHeight = true, ExpandsWidth = true, ExpandsHeight = true });

    /// <summary>What lies around a board: a press there closes it.</summary>
    public static UIBackground Beside(this Box box) => box.SceneObject.Transform.Parent!.SceneObject.Find("Veil")!.Add(new UIBackground());
}
