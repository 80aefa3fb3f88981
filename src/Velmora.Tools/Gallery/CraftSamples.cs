namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.Extensions;
using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI;

internal static class CraftSamples
{
    private const int Sword = 10141000;

    public static IEnumerable<Page> All =>
    [
        Drawn.Of<Craft>("workshop-craft", craft => Choose(Sword)), Drawn.Of<Craft>("workshop-craft-locked", craft => Choose(10143000)),
        Drawn.Of<Craft>("workshop-craft-wanted", Want),
        Drawn.Of<Craft>("workshop-craft-food", Food),
        Drawn.Of<Craft>("workshop-craft-start"), Drawn.Of<Craft>("workshop-craft-new", Newcomer),
        Drawn.Of<Craft>("workshop-craft-finer", craft =>
        {
            Choose(Sword);
            craft.EquipmentSubRecipeView.ChangeTabToPremiumForTutorial();
        }),
        Drawn.Of<Craft>("workshop-craft-event", Event),
        Drawn.Of<Craft>("workshop-craft-rare", craft =>
        {
            craft.RecipeScroll.ShowAsEquipment(ItemSubType.EquipmentMaterial);
            Craft.SharedModel.SelectedRow.Value = Recipes[256];
        }),
        new("workshop-recipes", () => Stage.Draw(Recommend)),
        Drawn.Of<Craft>("workshop-craft-all", craft => OfferAll(craft.RecipeScroll)),
        Drawn.Of<Craft>("workshop-craft-narrow", craft => Choose(Sword), width: 1024, height: 768),
    ];

    private static EquipmentItemRecipeSheet Recipes => SampleTables.All.Get<EquipmentItemRecipeSheet>();

    /// <summary>The smith knows this hero: all but the newest recipes are open.</summary>
    [Sample]
    private static void Fill(Craft craft)
    {
        SamplePlayer.Tell();
        var hero = States.Instance.CurrentAvatarState!;
        foreach (var material in SampleTables.All.Get<MaterialItemSheet>().Values
            .Where(row => row.ItemSubType is ItemSubType.EquipmentMaterial or ItemSubType.FoodMaterial or ItemSubType.MonsterPart))
        {
            hero.Inventory.AddItem(ItemFactory.CreateMaterial(material), 7 + (material.Id % 5 * 24));
        }

        States.Instance.UnlockedRecipeIds.Set(Recipes.Values.Where(row => row.ResultEquipmentId < 10143000).Select(row => row.Id));
        States.Instance.AllCombinationSlotState = AllCombinationSlotState.MigrationLegacySlotState(_ => null, hero.Address);
        var recipe = Recipes.Values.First(row => row.ResultEquipmentId == Sword);
        HammerPointState points = new(default, recipe.Id);
        points.AddHammerPoint(6);
        States.Instance.HammerPointStates[recipe.Id] = points;
        HeaderSamples.Over(craft, AssetVisibleState.Combination);
        craft.CollectionCount.Text = "34";
        craft.CollectionMaxCount.Text = "/120";
        craft.RecipeScroll.ShowAsEquipment(ItemSubType.Weapon);
    }

    /// <summary>The hero has reached recipes that only wait for crystals.</summary>
    private static void OfferAll(RecipeScroll list)
    {
        States.Instance.UnlockedRecipeIds.Set([Recipes.Values.First().Id]);
        list.ShowAsEquipment(ItemSubType.Weapon);
    }

    /// <summary>A player who has just won the second stage.</summary>
    private static void Newcomer(Craft craft)
    {
        SamplePlayer.Tell(level: 2, clearedStage: 2, gold: 0, crystal: 120);
        States.Instance.UnlockedRecipeIds.Set([]);
        craft.RecipeScroll.ShowAsEquipment(ItemSubType.Weapon);
    }

    /// <summary>Recipes that stand alone: open and asked for, just reached, waiting for a key, closed, far away, and a meal.</summary>
    private static void Recommend(Box page)
    {
        SampleTables.FillIn(Velmora.Game.Game.Open().TableSheets);
        SamplePlayer.Tell(level: 60, clearedStage: 25, gold: 500, crystal: 400);
        var swords = Recipes.Values.Where(row => row.ResultEquipmentId / 10000 == 1011 || row.ResultEquipmentId / 10000 == 1012).ToArray();
        States.Instance.UnlockedRecipeIds.Set(swords.Take(2).Select(row => row.Id));
        foreach (var (i, recipe) in swords.Take(5).Index())
        {
            page.RecipeCard(At.TopLeft(40 + (i % 3 * 290), 50 + (i / 3 * 130))).Set(recipe, hasNotification: i == 0, isFirstOpen: i == 1);
        }

        page.RecipeCard(At.TopLeft(620, 180)).Set(SampleTables.All.Get<ConsumableItemRecipeSheet>().Values.First());
        page.RecipeRow(At.TopLeft(40, 340), 5).Show(1, [.. swords.Take(5)]);
    }

    /// <summary>Something that only an event makes.</summary>
    private static void Event(Craft craft)
    {
        var materials = SampleTables.All.Get<EventMaterialItemRecipeSheet>();
        RxProps.EventScheduleRowForRecipe.Value = SampleTables.All.Get<EventScheduleSheet>().Values
            .First(row => materials.GetRecipeRows(row.Id).Count > 0);
        craft.EventConsumableToggle.IsOn = true;
        craft.RecipeScroll.ShowAsEventConsumable();
        Craft.SharedModel.SelectedRow.Value = RxProps.EventMaterialItemRecipeRows[0];
    }

    private static void Choose(int itemId) =>
        Craft.SharedModel.SelectedRow.Value = Recipes.Values.First(row => row.ResultEquipmentId == itemId);

    /// <summary>The player was led to a recipe that he has yet to open.</summary>
    private static void Want(Craft craft)
    {
        States.Instance.UnlockedRecipeIds.Set([Recipes.Values.First().Id]);
        craft.ShowWithEquipmentRecipeId(Recipes.Values.First(row => row.ResultEquipmentId == 10131000).Id);
        Widget.Find<HeaderMenuStatic>().SetActiveAvatarInfo(false);
    }

    private static void Food(Craft craft)
    {
        craft.ConsumableToggle.IsOn = true;
        craft.RecipeScroll.ShowAsFood(StatType.HP);
        Craft.SharedModel.SelectedRow.Value = SampleTables.All.Get<ConsumableItemRecipeSheet>().Values
            .First(row => row.ResultConsumableItemId == 250104);
    }
}
