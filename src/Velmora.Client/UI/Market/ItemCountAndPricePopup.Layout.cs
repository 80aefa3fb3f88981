namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class ItemCountAndPricePopup
{
    [Template("UI/Prefabs/UI_ItemCountAndPricePopup")]
    private static SceneObject Create() => Kit.Popup("UI_ItemCountAndPricePopup", 560, 320, board =>
    {
        board.Text(At.TopLeft(218, 66, 200, 20), Look.Quiet.At(14.5f), "UI_TOTAL_PRICE");
        return new ItemCountAndPricePopup
        {
            TitleText = board.Banner(width: 330),
            ItemView = board.ItemInLight(At.TopLeft(48, 64, 132, 132)),
            PriceInputField = board.PriceField(At.TopLeft(214, 88, 306, 50)),
            InformationText = board.Label(At.TopLeft(218, 148, 300, 44), Look.Quiet.At(15) with { Wraps = true }),
            CancelButton = board.TextButton(At.BottomLeft(30, 28, 190, 60), "UI_CANCEL", Dye.Heather).TurnsBack(),
            SubmitButton = board.CostButton(At.BottomRight(30, 28, 280, 60)),
        };
    });
}
