namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class BattleSimulator
{
    private const float Top = 30, Line = 45;

    [Template("UI/Prefabs/UI_BattleSimulator")]
    private static SceneObject Create() =>
        DeveloperBoards.Tool("UI_BattleSimulator", -1, "icon/battle", At.Center(780, 490, y: -16), (board, sign) =>
        {
            List<TextField> Slot(int line, string name) => board.Fields(Top + (line * Line), name, "Item", "Level", "Option", "Option");
            var fight = board.Fields(Top, "Fight", "World", "Stage", "Level");
            return new BattleSimulator
            {
                content = board.SceneObject,
                activeButton = sign,
                world = fight[0],
                stage = fight[1],
                level = fight[2],
                weapon = Slot(1, "Weapon"),
                armor = Slot(2, "Armor"),
                belt = Slot(3, "Belt"),
                necklace = Slot(4, "Necklace"),
                ringR = Slot(5, "Ring"),
                ringL = Slot(6, "Ring"),
                food = board.Fields(Top + (7 * Line), "Food", "Item", "Item", "Item", "Item"),
                trials = board.Fields(Top + (8 * Line) + 14, "Trials", "1")[0],
                simulateButton = board.Button(At.BottomLeft(296, 41, 144, 52), text: "Simulate"),
                clear = board.Label(At.BottomLeft(452, 47, 66, 40), Look.Value),
                odds = board.Label(At.BottomLeft(522, 47, 84, 40), Look.Value),
                goButton = board.Button(At.BottomRight(30, 41, 136, 52), Dye.Heather, "Go"),
            };
        });
}
