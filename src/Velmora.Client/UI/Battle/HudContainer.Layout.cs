namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class HudContainer
{
    [Template("UI/Prefabs/UI_HudContainer")]
    private static SceneObject Create() => FloatingPieces.Float("UI_HudContainer", 0, 0, (root, group) => new HudContainer
    {
        CanvasGroup = group,
        TitleSocket = root.Add("Title", At.Center(140, 28)).Rect,
    });
}
