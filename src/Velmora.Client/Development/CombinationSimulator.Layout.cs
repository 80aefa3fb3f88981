namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class CombinationSimulator
{
    [Template("UI/Prefabs/UI_CombinationSimulator")]
    private static SceneObject Create() => DeveloperBoards.Tool(
        "UI_CombinationSimulator", 0, "icon/hammer", At.Center(480, 180, y: -16), (board, sign) => new CombinationSimulator
        {
            Content = board.SceneObject,
            ActiveButton = sign,
            InputField = board.Fields(30, "Crafts", "1")[0],
            CombinationButton = board.Button(At.BottomLeft(30, 28, 200, 54), text: "Combination"),
            EnhancementButton = board.Button(At.BottomRight(30, 28, 200, 54), Dye.Heather, "Enhancement"),
        });
}
