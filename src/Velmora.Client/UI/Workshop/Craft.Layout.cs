namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.Item;
using static SubRecipeViewLayout;

public sealed partial class Craft
{
    public override IReadOnlyList<TutorialTarget> TutorialTargets =>
    [
        new(TutorialTargetType.CombineEquipmentCategoryButton, EquipmentToggle),
        new(TutorialTargetType.CombineEquipmentCategory, WeaponTab.Group!),
        new(TutorialTargetType.WeaponTabButton, WeaponTab),
        new(TutorialTargetType.EquipmentRecipeCellView, RecipeScroll.Cells.FirstOrDefault() ?? (Component)RecipeScroll),
        new(TutorialTargetType.CombineWithCostButton, EquipmentSubRecipeView.Button!),
        new(TutorialTargetType.BackButton, CloseButton),
        new(TutorialTargetType.CombineEquipmentPremiumRecipeButton, EquipmentSubRecipeView.NormalRecipeTabGroup.RecipeTabs[1]),
        new(TutorialTargetType.CombineEquipmentSuperCraftGauge, EquipmentSubRecipeView.HammerPoints.NowPoint),
        new(TutorialTargetType.CombineEquipmentSuperCraft, EquipmentSubRecipeView.HammerPoints.SuperCraftButton),
    ];

    private ToggleControl WeaponTab => RecipeScroll.EquipmentCategoryToggles.First(kind => kind.Type == ItemSubType.Weapon).Toggle;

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
        album.Button.SceneObject.Add(new StageLock
        {
            Cover = new Box(album.Button.SceneObject).LockCover(round: true),
            Stage = LiveAssets.GameConfig.RequiredStage.TutorialEnd,
        });
        return new Craft
        {
            EquipmentToggle = kinds[0],
            ConsumableToggle = kinds[1],
            EventConsumableToggle = kinds[2],
            CloseButton = back,
            RecipeScroll = board.RecipeScroll(),
            EquipmentSubRecipeView = views[0],
            ConsumableSubRecipeView = views[1],
            EventConsumableSubRecipeView = views[2],
            EventMaterialSubRecipeView = views[3],
            EventEquipmentSubRecipeView = views[4],
            NothingChosen = smith,
            CanvasGroup = page.SceneObject.Get<CanvasGroup>()!,
            CollectionButton = album.Button,
            CollectionCount = album.Count,
            CollectionMaxCount = album.All,
        };
    });

    /// <summary>How many collections are full, and the way to them.</summary>
    private static (Button Button, Label Count, Label All) Album(Box page)
    {
        var place = page.Add("Album", At.TopLeft(317, 420, 70, 94));
        var button = place.RoundButton(At.Top(0, 50, 50), "icon/album");
        var chip = place.Add("Count", At.Bottom(20, 60, 20), new Image { Sprite = Assets.Load<Sprite>("ui/chip"), TakesHits = false });
        place.Text(At.Along(0, 19, 0, 0), Look.Caption.At(13), "UI_COLLECTION");
        return (button, chip.Label(At.Fill(4, 0, 31, 1), Look.Caption.At(12.5f).To(Align.MiddleRight)), chip.Label(
            At.Fill(31, 0, 4, 1), Look.Quiet.At(12.5f)));
    }
}
