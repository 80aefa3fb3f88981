namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class OutfitInfoListPopup
{
    private const float Height = 74, Gap = 7, Rims = 74, Most = 490;

    [Template("UI/Prefabs/UI_OutfitInfoListPopup")]
    private static SceneObject Create() => Kit.Popup("UI_OutfitInfoListPopup", 500, Most, box =>
    {
        box.Banner("UI_CHANCES", width: 290);
        return new OutfitInfoListPopup
        {
            Board = box.Rect,
            Scroll = box.List(At.Fill(28, 48, 28, 30), new RandomOutfitScroll { Cell = Outfit, CellSize = Height, Spacing = Gap }),
        };
    });

    private static RandomOutfitCell Outfit() => ScrollLists.Cell(Height, place =>
    {
        var strip = place.Surface(At.Fill(), "ui/strip");
        return new RandomOutfitCell
        {
            IconImage = strip.Cell(At.Left(10, 58, 58)),
            OutfitNameText = strip.Label(At.Fill(82, 0, 118, 2), Look.Heading),
            RatioText = strip.Label(At.DownRight(20, 92, 0, 2), Look.Amount.At(19).To(Align.MiddleRight)),
        };
    });
}
