namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class CombinationSlotAllPopup
{
    private const int Slots = 8, Columns = 4;

    private const float Around = 182, Line = 88;

    [Template("UI/Prefabs/UI_CombinationSlotAllPopup")]
    private static SceneObject Create() => Kit.Popup("UI_CombinationSlotAllPopup", 480, Around + Line, box =>
    {
        box.Banner("UI_WORKSHOP_FINISH_ALL", width: 240);
        CenteredGridLayout rows =
            new() { CellSize = new(74, 74), Spacing = new(12, 14), Alignment = Align.MiddleCenter, Columns = Columns };
        var shelf = box.Parchment(At.Fill(28, 46, 28, 110)).Add("Items", At.Fill(10), rows);
        return new CombinationSlotAllPopup
        {
            Board = box.Rect,
            ItemViews = [.. Enumerable.Range(0, Slots).Select(_ => shelf.Cell(At.Size(74, 74)))],
            RapidCombinationButton = box.CostButton(At.Bottom(28, 330, 66)).Named("UI_WORKSHOP_FINISH"),
            BgButton = box.Beside(),
        };
    });
}
