namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class OutfitInfoListPopup
{
    [Template("UI/Prefabs/UI_OutfitInfoListPopup")]
    private static SceneObject Create() => Kit.Popup("UI_OutfitInfoListPopup", 500, 490, box =>
    {
        box.Banner(width: 290).Says("UI_OUTFIT_CHANCES");
        box.Scroll(At.Fill(28, 48, 28, 30), out var content, 7);
        return new OutfitInfoListPopup { closeButton = box.Close(), scroll = content.With(new RandomOutfitScroll { cellTemplate = () => Outfit(content) }) };
    });

    private static RandomOutfitCell Outfit(Box content)
    {
        var strip = content.Surface(At.Size(444, 74), "ui/strip");
        return strip.With(new RandomOutfitCell
        {
            iconImage = strip.Cell(At.Left(10, 58, 58)),
            outfitNameText = strip.Label(At.Fill(82, 0, 118, 2), Look.Heading),
            ratioText = strip.Label(At.DownRight(20, 92, 0, 2), Look.Amount.At(19).To(Align.MiddleRight)),
        });
    }
}
