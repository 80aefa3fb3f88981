namespace Velmora.Tools.Gallery.Views;

using Velmora.Game;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.State;
using Velmora.TableData;
using Velmora.Tools.Worlds;
using Velmora.UI;
using static Velmora.UI.Widget;

internal static class WorkshopViews
{
    private const int LockedSword = 10143000, EarlySword = 10113000, RareRecipe = 256, SwordOfKinds = 10151000, Newt = 1004;

    public static IEnumerable<View> All =>
    [
        new("workshop-main", Hero.Played, _ => Find<CombinationMain>().Show()),
        new("workshop-main-new", Hero.New, _ => Find<CombinationMain>().Show()),
        new("workshop-n-main", Hero.Played, _ => Find<CombinationMain>().Show()) { Size = View.Narrow },
        new("workshop-slots", Hero.Played, _ => Find<CombinationSlotsPopup>().Show()),
        new("workshop-n-slots", Hero.Played, _ => Find<CombinationSlotsPopup>().Show()) { Size = View.Narrow },
        new("magic-pet-helpers", Hero.Played, _ =>
        {
            Find<CombinationSlotsPopup>().Show();
            Find<CombinationSlotsPopup>().Slots[0].PetSelectButton.Button.Press();
        }),
        new("workshop-p-slot", Hero.Played, _ => Find<CombinationSlotPopup>().Show(Works.First())),
        new("workshop-p-all", Hero.Played, _ => Find<CombinationSlotAllPopup>().Show([.. Works])),
        new("workshop-craft", Hero.Played, _ => Choose(Weapon.Id)),
        new("workshop-craft-narrow", Hero.Played, _ => Choose(Weapon.Id)) { Size = View.Narrow },
        new("workshop-craft-locked", Hero.Played, _ => Choose(LockedSword)),
        new("workshop-craft-wanted", Hero.Young, _ => Choose(EarlySword)),
        new("workshop-craft-food", Hero.Played, _ => ChooseFirst(tab: 1)),
        new("workshop-craft-event", Hero.Played, _ => ChooseFirst(tab: 2)),
        new("workshop-craft-start", Hero.Played, _ => Find<Craft>().Show()),
        new("workshop-craft-all", Hero.Played, _ =>
        {
            Find<Craft>().Show();
            Find<Craft>().RecipeScroll.ShowAsEquipment(ItemSubType.Necklace); // some of these are still to be opened
        }),
        new("workshop-craft-new", Hero.New, _ => Find<Craft>().Show()),
        new("workshop-craft-kinds", Hero.Played, _ =>
        {
            Choose(SwordOfKinds);
            Craft.SharedModel.SelectedRow.Value = RecipeOf(SwordOfKinds); // he would have to win many stages for it
        }),
        new("workshop-craft-rare", Hero.Played, _ => Find<Craft>().ShowWithEquipmentRecipeId(RareRecipe)),
        new("workshop-craft-finer", Hero.Played, _ =>
        {
            Choose(Weapon.Id);
            Find<Craft>().EquipmentSubRecipeView.ChangeTabToPremiumForTutorial();
        }),
        new("workshop-p-replace", Hero.Played, _ => Replace(count: 5)),
        new("workshop-p-replace-lack", Hero.Played, _ => Replace(count: 5000)),
        new("workshop-p-replace-newt", Hero.Played, _ => Replace(count: 55, Newt)),
        new("workshop-p-choose", Hero.Played, _ => Find<ItemMaterialSelectPopup>().Show(
            TableSheets.Instance.EventMaterialItemRecipeSheet.Values.First(), _ => { })),
        new("workshop-p-super", Hero.Played, _ => Find<SuperCraftPopup>().Show(RecipeOf(Weapon.Id), canSuperCraft: true)),
        new("workshop-p-loading", Hero.Played, _ => Find<CombinationLoadingScreen>().Take(Weapon, 1200)),
        new("workshop-p-loading-narrow", Hero.Played, _ => Find<CombinationLoadingScreen>().Take(Weapon, 1200)) { Size = View.Narrow },
        new("workshop-result-craft", Hero.Played, _ => Find<CombinationResultScreen>().Show(Weapon), Seconds: 5),
        new("workshop-result-skill", Hero.Played, _ => Find<CombinationResultScreen>().Show(Skilled), Seconds: 5),
        new("workshop-result-covered", Hero.Played, _ => Find<CombinationResultScreen>().Show(Weapon), Seconds: 2),
        new("workshop-n-result", Hero.Played, _ => Find<CombinationResultScreen>().Show(Weapon), Seconds: 5) { Size = View.Narrow },
        new("workshop-result-super", Hero.Played, _ =>
            Find<CraftResultPopup>().Show(Weapon, RecipeOf(Weapon.Id).SubRecipeIds![0]), Seconds: 5),
        new("workshop-result-super-covered", Hero.Played, _ =>
            Find<CraftResultPopup>().Show(Weapon, RecipeOf(Weapon.Id).SubRecipeIds![0]), Seconds: 0.6),
        new("workshop-result-mill", Hero.Played, _ => Find<GrindRewardPopup>().Show(
            [Currencies.Crystal * 1284], [(Gains.Of(600201, 20).ItemBase!, 20)])),
        new("workshop-result-design", Hero.Played, _ => Find<CustomCraftResultScreen>().Show(Weapon), Seconds: 5),
        new("workshop-result-design-super", Hero.Played, _ => Find<CustomCraftResultPopup>().Show(Weapon), Seconds: 5),
        new("workshop-d-gifts", Hero.Played, _ => Find<CustomCraftInfoPopup>().Show(ItemSubType.Weapon)),
    ];

    private static IEnumerable<CombinationSlotState> Works => States.Instance.GetUsedCombinationSlotState().Values;

    private static Equipment Weapon => States.Instance.CurrentAvatarState!.Inventory.Equipments
        .Where(piece => piece.ItemSubType == ItemSubType.Weapon).MaxBy(piece => piece.Grade)!;

    private static Equipment Skilled => States.Instance.CurrentAvatarState!.Inventory.Equipments.First(piece => piece.Skills.Count > 0);

    private static EquipmentItemRecipeSheet.Row RecipeOf(int item) =>
        TableSheets.Instance.EquipmentItemRecipeSheet.Values.First(row => row.ResultEquipmentId == item);

    private static void Choose(int item) => Find<Craft>().ShowWithEquipmentRecipeId(RecipeOf(item).Id);

    private static void ChooseFirst(int tab)
    {
        Find<Craft>().ShowWithToggleIndex(tab);
        Find<Craft>().RecipeScroll.Cells.First().Choose();
    }

    private static void Replace(int count, int? pet = null) => Find<ReplaceMaterialPopup>().Show(
        new Dictionary<int, int> { [306033] = count, [306032] = count }, () => { }, pet);
}
