namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class CombinationSimulator
{
    [Template("UI/Prefabs/UI_CombinationSimulator")]
    private static SceneObject Create() => DeveloperBoards.Tool(
        "UI_CombinationSimulator", 0, "icon/hammer", At.Center(480, 180, y: -16), (board, sign) => new CombinationSimulator
        {
            content = board.SceneObject,
            activeButton = sign,
            inputField = board.Fields(30, "Crafts", "1")[0],
            combinationButton = board.Button(At.BottomLeft(30, 28, 200, 54), text: "Combination"),
            enhancementButton = board.Button(At.BottomRight(30, 28, 200, 54), Dye.Heather, "Enhancement"),
        });
}
