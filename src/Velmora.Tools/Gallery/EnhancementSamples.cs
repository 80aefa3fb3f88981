namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.UI;
using static Velmora.Tools.Gallery.SampleParts;

internal static class EnhancementSamples
{
    public static IEnumerable<Page> All =>
    [
        Views.Of<Enhancement>("workshop-enhancement"), Views.Of<Enhancement>("workshop-enhancement-empty", Empty), Views.Of<Enhancement>("workshop-enhancement-narrow", width: 1024, height: 768),
    ];

    private static readonly (int Id, int Level, int Count)[] Things =
    [
        (10151000, 7, 0), (10142000, 4, 0), (10141000, 2, 0), (10143000, 0, 0), (10141000, 0, 0), (10134000, 3, 0), (10133000, 1, 0), (10132000, 0, 0), (10131000, 0, 0), (10130000, 0, 0), (10124000, 0, 0),
        (10123000, 0, 0), (10122000, 0, 0), (10121000, 0, 0), (10120000, 0, 0), (10114000, 0, 0), (10113000, 0, 0), (600301, 0, 24), (600302, 0, 9), (600303, 0, 3),
    ];

    [Sample]
    private static void Fill(Enhancement view)
    {
        HeaderSamples.Over(view, AssetVisibleState.Combination);
        var bag = view.enhancementInventory;
        (bag.gradeFilter.Options, bag.elementalFilter.Options) = (["All grades"], ["All elements"]);
        int[] taken = [3, 4, 7, 8, 17];
        for (var i = 0; i < Things.Length; i++)
        {
            var (id, level, count) = Things[i];
            var cell = bag.cellTemplate();
            cell.Put(id, count, level, i == 0 ? CellMarks.Chosen : taken.Contains(i) ? CellMarks.Taken : CellMarks.None);
        }

        for (var i = 0; i < 6; i++)
        {
            var cell = view.enhancementSelectedMaterialItemScroll.cellTemplate();
            if (i < taken.Length)
            {
                cell.Put(Things[taken[i]].Id, i == 4 ? 3 : 0);
            }
        }

        view.baseSlot.itemImage.Sprite = Assets.Load<Sprite>(Goods.Icon(10151000));
        view.baseSlot.plusContainer.SetActive(false);
        view.baseSlot.emptyEffectContainer.SetActive(false);
        view.noneContainer.SetActive(false);
        view.materialGuideText.SceneObject.SetActive(false);
        (view.itemNameText.Text, view.currentLevelText.Text, view.nextLevelText.Text, view.levelStateText.Text) = (Goods.Name(10151000), "+7", "+9", "9 / 21");
        (view.currentEquipmentCP.Text, view.nextEquipmentCP.Text, view.requiredBlockTimeViewer.Text) = ("12,480", "14,910", "3h 20m");
        (view.enhancementExpSlider.slider.Value, view.enhancementExpSlider.next.Value, view.enhancementExpSlider.percentText.Text) = (0.32f, 0.78f, "78%");
        Show(view.mainStatView, "ATK", "1,024", "+186");
        foreach (var (i, type, now, gain) in ((int, string, string, string)[])[(0, "SPD", "146", "+12"), (1, "HIT", "310", "+28"), (2, "ATK", "84", "+9")])
        {
            Show(view.statViews[i], type, now, gain);
        }

        var skill = view.skillViews[0];
        (skill.titleText.Text, skill.contentText.Text, skill.cooldownText.Text, skill.buffIconImage.Sprite) = ("Ember Blow", "18% chance, 940 damage", "15 turns", Assets.Load<Sprite>("icon/fury"));
        Hide(view.statViews[3], view.skillViews[1]);
        view.upgradeButton.Ask(new Cost("icon/coin", 2400));
    }

    private static void Empty(Enhancement view)
    {
        view.baseSlot.plusContainer.SetActive(true);
        view.baseSlot.emptyEffectContainer.SetActive(true);
        view.baseSlot.stageEffectContainer.SetActive(false);
        view.baseSlot.itemContainer.SetActive(false);
        view.baseSlot.removeButtons[0].SceneObject.SetActive(false);
        view.itemInformationContainer.SetActive(false);
        view.noneContainer.SetActive(true);
        Hide(view.currentLevelText.Transform.Parent!.SceneObject.Get<Fitting>()!, view.enhancementExpSlider, view.itemNameText.Transform.Parent!.Parent!.SceneObject.Get<Fitting>()!);
        view.upgradeButton.Sleep();
        view.autoSelectButton.Interactable = view.removeAllButton.Interactable = false;
        view.materialGuideText.SceneObject.SetActive(true);
        Hide([.. view.enhancementSelectedMaterialItemScroll.SceneObject.GetAllInChildren<ItemCell>()]);
        foreach (var cell in view.enhancementInventory.SceneObject.GetAllInChildren<ItemCell>())
        {
            cell.Mark(CellMarks.None);
            cell.Icon.Colour = Colour.White;
        }
    }

    private static void Show(EnhancementOptionView line, string type, string now, string gain) => (line.typeText.Text, line.currentText.Text, line.addText.Text) = (type, now, gain);
}
