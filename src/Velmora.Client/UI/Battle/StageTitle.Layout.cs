namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class StageTitle
{
    [Template("UI/Prefabs/UI_StageTitle")]
    private static SceneObject Create() => Kit.Screen("UI_StageTitle", null, page =>
    {
        var cloth = page.Celebration(At.Center(460, 92, 0, 110));
        cloth.Rays.Enabled = false;
        return new StageTitle { TextStage = cloth.Label };
    });
}
