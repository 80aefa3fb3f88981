namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class DevConsole
{
    [Template("UI/Prefabs/UI_DevConsole")]
    private static SceneObject Create() =>
        DeveloperBoards.Tool("UI_DevConsole", 1, "icon/scroll", At.Center(800, 520, y: -16), (board, sign) => new DevConsole
        {
            Content = board.SceneObject,
            ActiveButton = sign,
            Logs = board.Reading(At.Fill(26, 26, 26, 92)),
            InputField = board.Field(At.BottomLeft(26, 28, 600, 46), "help"),
            RunButton = board.Button(At.BottomRight(26, 24, 136, 52), text: "Run"),
        });
}
