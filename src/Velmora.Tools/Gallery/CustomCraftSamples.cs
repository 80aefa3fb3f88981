namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.UI;

internal static class CustomCraftSamples
{
    public static IEnumerable<Page> All =>
    [
        Views.Of<CustomCraft>("workshop-custom"), Views.Of<RelationshipInfoPopup>("workshop-d-friend", behind: "place/atelier"),
        Views.Of<CustomCraftInfoPopup>("workshop-d-gifts", behind: "place/atelier"),
    ];

    [Sample]
    private static void Fill(CustomCraft view)
    {
        HeaderSamples.Over(view, AssetVisibleState.Combination);
        _ = Goods.Icon(10110000);
        foreach (var (i, icon, needs) in ((int, int, int)[])[(0, 0, 0), (1, 13101001, 0), (2, 13101002, 0), (3, 13101003, 50), (4, 13101004, 150), (5, 13101005, 400), (6, 13101006, 0)])
        {
            var cell = view.outfitScroll.cellTemplate();
            cell.cell.Show(icon == 0 ? "icon/masks" : $"UI/Icons/Item/{icon}", 5);
            cell.requiredRelationshipText.Text = $"{needs}";
            Seen(cell.selectionObject, i == 3);
            Seen(cell.disableObject, needs > 120);
            Seen(cell.randomOnlyObject, i == 6);
            Seen(cell.noRowObject, false);
            Seen(cell.notificationImage, i == 3);
            Seen(cell.requiredRelationshipText.Transform.Parent!.SceneObject, needs > 0);
        }

        (view.relationshipGaugeView.currentRelationshipText.Text, view.relationshipGaugeView.maxRelationshipText.Text, view.relationshipGaugeView.slider.Value) = ("120", "/ 150", 0.7f);
        view.notSelected.SetActive(false);
        view.selectedOutfitImage.Sprite = Assets.Load<Sprite>("UI/Icons/Item/13101003");
        view.craftedCountText.Text = "Made 1,240 times";
        view.speechBubbleObject.SceneObject.SetActive(false);
        var stats = view.statView;
        (stats.outfitNameText.Text, stats.baseStatText.Text, stats.expText.Text, stats.cpText.Text) = ("Wing of the First Leaf", "ATK 560", "EXP 8,100", "CP 1,383 – 5,993");
        (stats.maxMainStatText.Text, stats.maxSubStatTextFirst.Text, stats.maxSubStatTextSecond.Text) = ("ATK up to 620", "HP 4,200 / DEF 380", "HIT 910 / SPD 240");
        (stats.requiredBlockText.Text, stats.requiredLevelText.Text) = ("6h 40m", "Lv 120");
        foreach (var (i, id, has, wants) in ((int, int, int, int)[])[(0, 600401, 14, 8), (1, 600402, 3, 2), (2, 305001, 5, 2), (3, 305002, 1, 5)])
        {
            view.requiredItemRecipeView.requiredItemViews[i].Show(Goods.Icon(id), Goods.Grade(id), has, wants);
        }

        view.requiredItemRecipeView.plusImage.SetActive(false);
        view.conditionalCostButton.Ask(new Cost("icon/coin", 3600));
    }

    [Sample]
    private static void Fill(RelationshipInfoPopup popup)
    {
        foreach (var (from, power, level, isHere) in ((string, string, int, bool)[])
            [("0–49", "1,070 – 4,638", 30, false), ("50–149", "1,383 – 5,993", 60, true), ("150–399", "1,735 – 7,502", 90, false), ("400–799", "2,125 – 9,211", 120, false), ("800–", "2,554 – 11,068", 150, false)])
        {
            var band = popup.scroll.cellTemplate();
            (band.relationshipSectionText.Text, band.cpText.Text, band.requiredLevelText.Text) = (from, "CP " + power, $"Lv {level}");
            Seen(band.focusObject, isHere);
        }
    }

    [Sample]
    private static void Fill(CustomCraftInfoPopup popup)
    {
        foreach (var (mix, total) in ((string, string)[])[("HP 60%, DEF 40%", "HP 4,200, DEF 380"), ("HIT 70%, SPD 30%", "HIT 910, SPD 240"), ("HP 80%, SPD 20%", "HP 5,600, SPD 160"), ("DEF 100%", "DEF 950")])
        {
            var line = popup.statScroll.cellTemplate();
            (line.compositionText.Text, line.subStatTotalText.Text) = (mix, total);
        }
    }

    private static void Seen(SceneObject part, bool isSeen) => part.SetActive(isSeen);
}
