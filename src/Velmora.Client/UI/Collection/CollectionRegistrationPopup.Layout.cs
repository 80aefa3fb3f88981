namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class CollectionRegistrationPopup
{
    [Template("UI/Prefabs/UI_CollectionRegistrationPopup")]
    private static SceneObject Create() => Kit.Popup("UI_CollectionRegistrationPopup", 600, 500, box =>
    {
        var row = box.Row(At.Across(62, 80), 12);
        CanvasGroup mood = new();
        var gift = box.Add("Gift", At.Across(154, 34), mood);
        box.Surface(At.Across(194, 6, 34, 34), "ui/notch");
        CanvasGroup hands = new();
        box.Scroll(At.Fill(36, 208, 34, 106), out var content);
        var grid = content.Grid(At.Size(530, 186), 68, 68, 8, Align.TopCenter);
        grid.With(hands);
        var title = box.Banner(width: 330);
        var stat = gift.CollectionStat(At.Fill(), Look.Heal.At(22));
        return new CollectionRegistrationPopup
        {
            closeButton = box.Close(),
            collectionStat = gift.With(new CollectionStat { nameText = title, statTexts = stat.statTexts }),
            collectionStatCanvasGroup = mood,
            collectionItemViews = [.. Enumerable.Range(0, CollectionPieces.MostItems).Select(_ => row.CollectionItem(78))],
            registrationButton = box.TextButton(At.Bottom(26, 250, 62), "UI_HAND_OVER"),
            collectionInventory = grid.With(new CollectionInventory { cell = () => grid.Cell(At.Size(68, 68)), canvasGroup = hands }),
            equipmentTooltip = box.Tooltip(),
        };
    });
}
