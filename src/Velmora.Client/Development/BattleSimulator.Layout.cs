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
                Content = board.SceneObject,
                ActiveButton = sign,
                World = fight[0],
                Stage = fight[1],
                Level = fight[2],
                Weapon = Slot(1, "Weapon"),
                Armor = Slot(2, "Armor"),
                Belt = Slot(3, "Belt"),
                Necklace = Slot(4, "Necklace"),
                RingR = Slot(5, "Ring"),
                RingL = Slot(6, "Ring"),
                Food = board.Fields(Top + (7 * Line), "Food", "Item", "Item", "Item", "Item"),
                Trials = board.Fields(Top + (8 * Line) + 14, "Trials", "1")[0],
                SimulateButton = board.Button(At.BottomLeft(296, 41, 144, 52), text: "Simulate"),
                Clear = board.Label(At.BottomLeft(452, 47, 66, 40), Look.Value),
                Odds = board.Label(At.BottomLeft(522, 47, 84, 40), Look.Value),
                GoButton = board.Button(At.BottomRight(30, 41, 136, 52), Dye.Heather, "Go"),
            };
        });
}
