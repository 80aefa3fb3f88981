namespace Velmora.UI;

using Velmora.Engine;
using static SubRecipeViewLayout;

public sealed partial class Craft
{
    public override IReadOnlyList<TutorialTarget> tutorialTargets =>
    [
        new(TutorialTargetType.EquipmentRecipeCellView, recipeScroll.Cells.FirstOrDefault() ?? (Component)recipeScroll),
        new(TutorialTargetType.CombineWithCostButton, equipmentSubRecipeView.button!),
        new(TutorialTargetType.BackButton, closeButton),
        new(TutorialTargetType.CombineEquipmentPremiumRecipeButton, equipmentSubRecipeView.normalRecipeTabGroup.recipeTabs[1]),
        new(TutorialTargetType.CombineEquipmentSuperCraftGauge, equipmentSubRecipeView.hammerPointView.nowPoint),
        new(TutorialTargetType.CombineEquipmentSuperCraft, equipmentSubRecipeView.hammerPointView.superCraftButton),
    ];

    [Template("UI/Prefabs/UI_Craft")]
    private static SceneObject Create() => Kit.Screen("UI_Craft", "place/forge", page =>
    {
        page.With(new RoomyPage());
        var back = page.Header("UI_WORKSHOP_CRAFT", helpTopic: 3);
        SubRecipeView[] views =
        [
            page.SubRecipe("Equipment", Has.Ways | Has.Options),
            page.SubRecipe("Consumable", Has.Nothing),
            page.SubRecipe("EventConsumable", Has.Nothing),
            page.SubRecipe("EventMaterial", Has.Choice),
            page.SubRecipe("EventEquipment", Has.Options),
        ];
        foreach (var view in views[1..])
        {
            view.SceneObject.SetActive(false);
        }

        var smith = page.Speech(At.BottomRight(20, 22, 396, 104), "smith");
        smith.Name.Says("UI_WORKSHOP_SMITH");
        smith.Words.Says("UI_WORKSHOP_CHOOSE_RECIPE");
        smith.SceneObject.SetActive(false);
        var kinds = page.Bookmarks(At.TopLeft(294, 196, 84, 180), "icon/hammer", "icon/loaf", "icon/gift");
        var board = page.Panel(At.DownLeft(14, 300, 78, 16));
        var album = Album(page);
        return new Craft
        {
            equipmentToggle = kinds[0],
            consumableToggle = kinds[1],
            eventConsumableToggle = kinds[2],
            closeButton = back,
            recipeScroll = board.RecipeScroll(),
            equipmentSubRecipeView = views[0],
            consumableSubRecipeView = views[1],
            eventConsumableSubRecipeView = views[2],
            eventMaterialSubRecipeView = views[3],
            eventEquipmentSubRecipeView = views[4],
            nothingChosen = smith,
            canvasGroup = page.SceneObject.Get<CanvasGroup>()!,
            collectionButton = album.Button,
            collectionCount = album.Count,
            collectionMaxCount = album.All,
        };
    });

    /// <summary>How many collections are full, and the way to them.</summary>
    private static (Button Button, Label Count, Label All) Album(Box page)
    {
        var place = page.Add("Album", At.TopLeft(322, 420, 60, 74));
        var button = place.RoundButton(At.Top(0, 50, 50), "icon/album");
        var chip = place.Add("Count", At.Bottom(0, 60, 20), new Image { Sprite = Assets.Load<Sprite>("ui/chip"), TakesHits = false });
        return (button, chip.Label(At.Fill(4, 0, 31, 1), Look.Caption.At(12.5f).To(Align.MiddleRight)), chip.Label(
            At.Fill(31, 0, 4, 1), Look.Quiet.At(12.5f)));
    }
}
