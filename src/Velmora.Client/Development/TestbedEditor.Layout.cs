/*
 * Builds the board of TestbedEditor and fills its required members.
 */
namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class TestbedEditor
{
    [Template("UI/Prefabs/UI_TestbedEditor")]
    private static SceneObject Create() =>
        DeveloperBoards.Tool("UI_TestbedEditor", 4, "icon/twins", At.Center(640, 240, y: 60), (board, sign) =>
        {
            // The fields are taken by place and not by name: 0 is the championship, 1 the round, 2
            // the number of accounts. A change to the order of the labels must be followed below.
            var fields = board.Fields(30, "Arena", "Championship", "Round", "Accounts");
            return new TestbedEditor
            {
                Content = board.SceneObject,
                ActiveButton = sign,
                ChampionshipId = fields[0],
                Round = fields[1],
                AccountCount = fields[2],
                CreateTestbedButton = board.Button(At.BottomLeft(30, 28, 280, 54), Dye.Heather, "Create testbed"),
                CreateArenaDummyButton = board.Button(At.BottomRight(30, 28, 280, 54), text: "Create arena dummy"),
            };
        });
}
