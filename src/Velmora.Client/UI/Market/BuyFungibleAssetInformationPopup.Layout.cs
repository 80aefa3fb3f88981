namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class BuyFungibleAssetInformationPopup
{
    [Template("UI/Prefabs/UI_BuyFungibleAssetInformationPopup")]
    private static SceneObject Create() => Kit.Popup("UI_BuyFungibleAssetInformationPopup", 530, 324, board =>
    {
        var item = board.ItemInLight(At.TopLeft(52, 56, 112, 112));
        var paper = board.Parchment(At.Fill(204, 48, 28, 108));
        var scroll = paper.Scroll(At.Fill(20, 14, 28, 14), out var words, bar: paper.ScrollBar(At.DownRight(8, 10, 12, 12)));
        return new BuyFungibleAssetInformationPopup
        {
            NameText = board.Banner(width: 300),
            FungibleAssetImage = item,
            CountText = board.Label(At.TopLeft(38, 174, 140, 40), Look.Hit.At(30)),
            ContentText = words.Words(Look.Paper.To(Align.TopLeft)),
            Scrollbar = scroll,
            CloseButton = board.TextButton(At.Bottom(26, 240, 60), "UI_WORKSHOP_TAKE"),
        };
    });
}
