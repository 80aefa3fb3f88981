namespace Velmora.Tools.Gallery;

using System.Numerics;
using Velmora.Engine;
using Velmora.UI;
using static Velmora.Tools.Gallery.SampleParts;

internal static class CraftSamples
{
    public static IEnumerable<Page> All =>
    [
        Views.Of<Craft>("workshop-craft"), Views.Of<Craft>("workshop-craft-locked", Locked), Views.Of<Craft>("workshop-craft-food", Food), Views.Of<Craft>("workshop-craft-start", Start), Views.Of<Craft>("workshop-craft-narrow", width: 1024, height: 768),
    ];

    /// <summary>Swords in the order in which they open: five elements of every metal.</summary>
    private static readonly (int Id, int Strike)[] Swords = [.. Enumerable.Range(0, 15).Select(i => (10130000 + (i / 5 * 10000) + (i % 5 * 1000), (int)(214 * Math.Pow(1.75, i / 5)) + (i % 5 * 9)))];

    [Sample]
    private static void Fill(Craft craft)
    {
        HeaderSamples.Over(craft, AssetVisibleState.Combination);
        (craft.collectionCount.Text, craft.collectionMaxCount.Text) = ("34", "/120");
        var list = craft.recipeScroll;
        list.sortArea.filter.Options = ["By stage", "By name", "By level", "By grade"];
        for (var i = 0; i < 15; i++)
        {
            var cell = list.cellTemplate();
            Show(cell.equipmentView, Swords[i].Id, $"ATK {Swords[i].Strike}");
            cell.selectedObject.SetActive(i == 6);
            cell.notificationObject.SetActive(i == 7);
            if (i > 7)
            {
                cell.equipmentView.SceneObject.SetActive(false);
                cell.lockedObject.container.SetActive(true);
                cell.lockedObject.gradeBg.Sprite = cell.equipmentView.enabledBgImage.Sprite;
                cell.lockedObject.gradeBg.Colour = new(0.42f, 0.38f, 0.55f);
                cell.lockedObject.vfxObject.SetActive(i == 8);
                cell.lockedObject.unlockInfoContainer.SetActive(i < 10);
                cell.lockedObject.unlockPriceText.Text = $"{140 + (i * 40)}";
                cell.lockedObject.unlockConditionText.Text = i < 10 ? string.Empty : $"Stage {i * 20}";
            }
        }

        Show(craft.equipmentSubRecipeView);
    }

    private static void Show(SubRecipeView view)
    {
        Show(view.recipeCell.equipmentView, 10141000, string.Empty);
        (view.titleText.Text, view.blockIndexText.Text, view.slotText.Text, view.levelText.Text, view.expText!.Text) = (Goods.Name(10141000), "2h 14m", "2 free", "Lv 85", "EXP 2,187");
        (view.mainStatTexts[0].Text, view.collectionCount!.Text) = ("ATK 383", "1 / 3");
        Hide(view.mainStatTexts[1], view.mainStatTexts[2]);
        foreach (var (i, id, has, wants) in ((int, int, int, int)[])[(0, 303104, 260, 96), (1, 306031, 41, 18), (2, 306032, 22, 18), (3, 306033, 7, 18)])
        {
            view.requiredItemRecipeView.requiredItemViews[i].Show(Goods.Icon(id), Goods.Grade(id), has, wants);
        }

        var options = view.optionView;
        foreach (var (i, text, chance) in ((int, string, int)[])[(0, "SPD 31–46", 100), (1, "HIT 54–80", 50), (2, "ATK 12–18", 30)])
        {
            Show(options.optionViews[i], text, chance);
        }

        Show(options.skillViews[0], "Ember Blow", 25);
        options.optionViews[3].parentObject.SetActive(false);
        var hammer = view.hammerPointView;
        (hammer.nowPoint.Value, hammer.increasePointImage.Value, hammer.hammerPointText.Text) = (0.6f, 0.8f, "6 / 10");
        view.button!.Ask(new Cost("icon/crystal", 44));
    }

    /// <summary>A recipe that can be bought: it is seen, but in the dark.</summary>
    private static void Locked(Craft craft)
    {
        var view = craft.equipmentSubRecipeView;
        (view.titleText.Text, view.lockedText.Text) = (Goods.Name(10143000), "Open the recipe first");
        Show(view.recipeCell.equipmentView, 10143000, string.Empty);
        view.recipeCell.equipmentView.iconImage.Colour = new(0.4f, 0.3f, 0.62f);
        view.lockedObject.SetActive(true);
        var cells = craft.recipeScroll.viewport.SceneObject.GetAllInChildren<RecipeCell>().ToArray();
        cells[6].selectedObject.SetActive(false);
        cells[8].selectedObject.SetActive(true);
        Hide(view.button!, view.recipeCell.gradeEffectObject);
        view.hammerPointView.parentObject.SetActive(false);
        craft.recipeScroll.openAllRecipeArea.container.SetActive(true);
        craft.recipeScroll.viewport.SizeDelta -= new Vector2(0, 62);
        craft.recipeScroll.viewport.AnchoredPosition += new Vector2(0, 31);
        craft.recipeScroll.openAllRecipeArea.costText.Text = "960";
    }

    private static void Start(Craft craft)
    {
        Hide(craft.equipmentSubRecipeView);
        craft.nothingChosen.SceneObject.SetActive(true);
        craft.recipeScroll.viewport.SceneObject.GetAllInChildren<RecipeCell>().ElementAt(6).selectedObject.SetActive(false);
    }

    private static void Food(Craft craft)
    {
        craft.consumableToggle.IsOn = true;
        var list = craft.recipeScroll;
        list.sortArea.filter.SetSilently(2);
        list.equipmentTab.SetActive(false);
        list.consumableTab.SetActive(true);
        var cells = list.viewport.SceneObject.GetAllInChildren<RecipeCell>(inactive: true).ToArray();
        for (var i = 0; i < cells.Length; i++)
        {
            cells[i].SceneObject.SetActive(i < 5);
            Show(cells[i].equipmentView, 250101 + (i % 5), $"HP {240 + (i * 110)}");
            cells[i].selectedObject.SetActive(i == 3);
        }

        Hide(craft.equipmentSubRecipeView);
        var view = craft.consumableSubRecipeView;
        view.SceneObject.SetActive(true);
        Show(view.recipeCell.equipmentView, 250104, string.Empty);
        (view.titleText.Text, view.blockIndexText.Text, view.slotText.Text, view.levelText.Text) = (Goods.Name(250104), "2m", "2 free", "Lv 30");
        (view.mainStatTexts[0].Text, view.mainStatTexts[1].Text, view.collectionCount!.Text) = ("HP 570", "DEF 24", "0 / 2");
        Hide(view.mainStatTexts[2], view.expText!);
        foreach (var (i, id, has, wants) in ((int, int, int, int)[])[(0, 302001, 41, 3), (1, 302005, 12, 2), (2, 306011, 4, 1), (3, 302007, 0, 1)])
        {
            view.requiredItemRecipeView.requiredItemViews[i].Show(Goods.Icon(id), Goods.Grade(id), has, wants);
        }

        view.button!.Ask(new Cost("icon/coin", 20));
    }

    private static void Show(RecipeView view, int item, string stat)
    {
        (view.iconImage.Sprite, view.elementImage.Sprite, view.normalLevelText.Text) = (Assets.Load<Sprite>(Goods.Icon(item)), Goods.Element(item), stat);
        view.enabledBgImage.Sprite = Assets.Load<Sprite>($"UI/Textures/item_bg_{Goods.Grade(item)}");
    }

    private static void Show(RecipeOptionView.OptionView view, string text, int chance) =>
        (view.optionText.Text, view.percentText.Text, view.percentageSlider.Value) = (text, $"{chance}%", chance / 100f);
}
