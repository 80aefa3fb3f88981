namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class InfiniteTowerStageCondition
{
    [Template("UI/Prefabs/UI_InfiniteTowerStageCondition")]
    private static SceneObject Create() => Kit.Screen("UI_InfiniteTowerStageCondition", null, page =>
    {
        var board = page.Add(
            "Board", At.TopLeft(16, 286, 206, 0), new Image { Sprite = Assets.Load<Sprite>("ui/board"), TakesHits = false },
            new VerticalGroup { Padding = new(14, 10, 14, 12), ControlsWidth = true, ExpandsWidth = true },
            new FitContent { FitsHeight = true });
        return new InfiniteTowerStageCondition { Effects = board.Effects(At.Size(null, 0)) };
    });
}
