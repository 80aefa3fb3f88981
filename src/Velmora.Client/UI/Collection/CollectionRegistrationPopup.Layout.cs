namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class CollectionRegistrationPopup
{
    private const float Cell = 68, Gap = 8, Rims = 338, Most = 500;

    private const int PerLine = 7;

    [Template("UI/Prefabs/UI_CollectionRegistrationPopup")]
    private static SceneObject Create() => Kit.Popup("UI_CollectionRegistrationPopup", 600, Most, box =>
    {
        var row = box.Row(At.Across(62, 80), 12);
        var gift = box.Add("Gift", At.Across(154, 34));
        box.Surface(At.Across(194, 6, 34, 34), "ui/notch");
        box.Text(At.Along(92, 22, 30, 30), Look.Quiet.At(15).To(Align.MiddleCenter), "UI_COLLECTION_DESCRIPTION");
        return new CollectionRegistrationPopup
        {
            Board = box.Rect,
            TitleText = box.Banner(width: 330),
            CollectionStat = gift.CollectionStat(At.Fill(), Look.Heal.At(22)),
            CollectionItemViews = [.. Enumerable.Range(0, CollectionPieces.MostItems).Select(_ => row.CollectionItem(78))],
            RegistrationButton = box.TextButton(At.Bottom(26, 250, 62), "UI_HAND_OVER"),
            CollectionInventory = box.List(At.Fill(32, 204, 32, 122), new InventoryScroll
            {
                Cell = () => InventoryCell.Create(Cell), CellsPerLine = PerLine, CellSize = new(Cell, Cell), Spacing = Gap,
                LineSpacing = Gap, PaddingHead = 6, PaddingTail = 6,
            }),
        };
    });
}
