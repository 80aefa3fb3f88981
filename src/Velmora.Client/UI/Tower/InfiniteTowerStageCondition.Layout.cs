namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class InfiniteTowerStageCondition
{
    [Template("UI/Prefabs/UI_InfiniteTowerStageCondition")]
    private static SceneObject Create() => Kit.Screen("UI_InfiniteTowerStageCondition", null, page =>
    {
        var rules = page.Conditions(At.Top(108, 220, 0), 3);
        rules.noConditionsText.SetActive(false);
        rules.titleText.Transform.Parent!.SceneObject.SetActive(false);
        return new InfiniteTowerStageCondition { conditionItems = rules.conditionItems };
    });
}
