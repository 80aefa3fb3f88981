namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class ItemCountAndPricePopup
{
    [Template("UI/Prefabs/UI_ItemCountAndPricePopup")]
    private static SceneObject Create() => Kit.Popup("UI_ItemCountAndPricePopup", 470, 330, board => new ItemCountAndPricePopup
    {
        titleText = board.Banner(width: 290),
        itemView = board.ItemInLight(At.TopLeft(42, 60, 116, 116)),
        informationText = board.Label(At.Fill(186, 54, 30, 190), Look.Body.At(16)),
        priceInputField = board.PriceField(At.TopLeft(190, 126, 246, 52)),
        cancelButton = board.TextButton(At.BottomLeft(28, 26, 150, 58), "UI_CANCEL", Dye.Heather),
        submitButton = board.CostButton(At.BottomRight(28, 26, 242, 58)),
    });
}
