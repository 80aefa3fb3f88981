namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.Quest;

public sealed partial class QuestPopup
{
    [Template("UI/Prefabs/UI_QuestPopup")]
    private static SceneObject Create() => Kit.Popup("UI_QuestPopup", 620, 540, board =>
    {
        board.Banner("Quests");
        var cloths = board.Tabs(At.Top(34, 260, 62), "icon/battle", "icon/chest", "icon/hammer", "icon/coin");
        return new QuestPopup
        {
            tabs = new((QuestType.Adventure, cloths[0]), (QuestType.Obtain, cloths[1]), (QuestType.Craft, cloths[2]), (QuestType.Exchange, cloths[3])),
            scroll = board.List(At.Fill(24, 110, 24, 24), new QuestScroll { Cell = QuestCell.Create, CellSize = 74, Spacing = 8 }),
            closeButton = board.RoundButton(At.TopRight(-14, -14), "icon/back"),
        };
    });
}
