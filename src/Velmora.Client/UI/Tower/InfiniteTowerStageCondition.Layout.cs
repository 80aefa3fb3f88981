namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class InfiniteTowerStageCondition
{
    [Template("UI/Prefabs/UI_InfiniteTowerStageCondition")]
    private static SceneObject Create() => Kit.Screen("UI_InfiniteTowerStageCondition", null, page =>
    {
        // Below the name of the floor: at the sides, leaping fighters and what is told of them would be covered.
        var board = page.Add(
            "Board", At.Top(62, 0, 0), new Image { Sprite = Assets.Load<Sprite>("ui/board"), TakesHits = false },
            new VerticalGroup { Padding = new(14, 8, 14, 11) }, new FitContent { FitsWidth = true, FitsHeight = true });
        return new InfiniteTowerStageCondition { Board = board.Rect, Effects = board.Effects(At.Size(0, 0), column: 152) };
    });
}
