namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.Quest;

public sealed partial class QuestPopup
{
    /// <summary>The left edge of the list; the tabs stand left of it.</summary>
    private const float Left = 204;

    [Template("UI/Prefabs/UI_QuestPopup")]
    private static SceneObject Create() => Kit.Popup("UI_QuestPopup", 810, 520, board =>
    {
        board.Surface(At.Fill(Left, 36, 22, 22), "ui/veil");
        board.Banner("UI_QUEST", width: 220);
        var cloths = board.SideTabs(
            At.TopLeft(22, 50, 172, 214), "UI_QUEST_ADVENTURE", "UI_QUEST_OBTAIN", "UI_QUEST_CRAFT", "UI_QUEST_EXCHANGE");
        board.Image(At.BottomLeft(-44, -22, 236, 236), "folk/pup");
        var empty = board.Nothing(At.Center(300, 150, 92, 10), "icon/quests", "UI_QUEST_EMPTY");
        var all = board.Add("ReceiveAll", At.Along(30, 56, Left + 12, 34));
        return new QuestPopup
        {
            Tabs = new(
                (QuestType.Adventure, cloths[0]), (QuestType.Obtain, cloths[1]), (QuestType.Craft, cloths[2]),
                (QuestType.Exchange, cloths[3])),
            Scroll = board.List(
                At.Fill(Left + 12, 50, 34, 98), new QuestScroll { Cell = QuestCell.Create, CellSize = QuestCell.Height, Spacing = 10 }),
            EmptyImage = empty.Whole,
            ReceiveAllContainer = all.SceneObject,
            ReceiveAllButton = all.TextButton(At.Center(260, 56), "UI_QUEST_RECEIVE_ALL"),
        };
    });
}
