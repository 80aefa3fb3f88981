/*
 * Builds the board with a reading for text above two buttons, and fills the required members of
 * TestArenaSimulationUI, which its OnCreated needs in order to bind the buttons and write the file
 * paths.
 */
namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class TestArenaSimulationUI
{
    [Template("UI/Prefabs/UI_TestArenaSimulationUI")]
    private static SceneObject Create() => DeveloperBoards.Tool(
        "UI_TestArenaSimulationUI", 3, "icon/arena", At.Center(560, 480, y: -16), (board, sign) => new TestArenaSimulationUI
        {
            Content = board.SceneObject,
            ActiveButton = sign,
            Stats = board.Reading(At.Fill(26, 26, 26, 100)),
            SerializeButton = board.Button(At.BottomLeft(30, 28, 230, 54), Dye.Heather, "Serialize"),
            SimulationButton = board.Button(At.BottomRight(30, 28, 230, 54), text: "Simulation"),
        });
}
