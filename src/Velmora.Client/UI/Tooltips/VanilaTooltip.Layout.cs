namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class VanilaTooltip
{
    /// <summary>The tag hangs beside the frame, which is still on its way when the window opens.</summary>
    [Template("UI/Prefabs/UI_VanilaTooltip")]
    private static SceneObject Create() =>
        Kit.Screen("UI_VanilaTooltip", null, frame => new VanilaTooltip { PanelImage = new Box(frame.Rect.Parent!.SceneObject).Tooltip() });
}
