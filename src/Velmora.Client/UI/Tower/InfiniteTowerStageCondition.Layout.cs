namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class InfiniteTowerStageCondition
{
    [Template("UI/Prefabs/UI_InfiniteTowerStageCondition")]
    private static SceneObject Create() => Kit.Screen(
        "UI_InfiniteTowerStageCondition", null,
        page => new InfiniteTowerStageCondition { Effects = page.Effects(At.TopLeft(16, 174, 232, 0)) });
}
