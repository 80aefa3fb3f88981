namespace Velmora.UI.Model;

using System.Numerics;
using System.Text.Json;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.Model.Quest;
using Velmora.Model.Stat;
using Velmora.State;
using Velmora.TableData;

/// <summary>What the hero can make, and what he has chosen of it.</summary>
public sealed class RecipeModel
{
    /// <summary>Stands in place of a stage in recipes that no stage opens.</summary>
    internal const int Never = 999;

    private static readonly Lazy<IReadOnlyList<int>> ConsumableOrder = new(
        () => [.. Read<Groups>("ConsumableRecipeGroup").All.SelectMany(group => group.RecipeIds)]);

    private static readonly Lazy<IReadOnlyDictionary<int, string[]>> SubRecipeTabs =
        new(() => Read<Tabs>("EquipmentSubRecipeTab").SubRecipeTabs.ToDictionary(tab => tab.RecipeId, tab => tab.TabNames));

    public ReactiveValue<SheetRow<int>?> SelectedRow { get; } = new(null, always: true);

    public ItemSubType DisplayingItemSubtype { get; set; } = ItemSubType.Weapon;

    /// <summary>Recipes that look locked until the tutorial has shown how a lock opens.</summary>
    public HashSet<int> DummyLockedRecipes { get; } = [];

    public bool HasNotification => NotifiedRow is not null;

    /// <summary>The recipe of the next quest, once the hero has won the stage that it belongs to.</summary>
    public EquipmentItemRecipeSheet.Row? NotifiedRow =>
        States.Instance.CurrentAvatarState?.QuestList?.OfType<CombinationEquipmentQuest>().Where(quest => !quest.Complete)
            .MinBy(quest => quest.StageId) is { } next
        && Recipes.TryGetValue(next.RecipeId, out var row)
        && States.Instance.LastClearedStage is > 0 and var last
        && row.UnlockStage <= last
            ? row
            : null;

    private static EquipmentItemRecipeSheet Recipes => TableSheets.Instance.EquipmentItemRecipeSheet;

    /// <summary>How the ways to make a legendary thing are called.</summary>
    public static IReadOnlyList<string> TabNamesOf(int recipeId) =>
        SubRecipeTabs.Value.TryGetValue(recipeId, out var keys) ? [.. keys.Select(key => L10nManager.Localize(key))] : ["A", "B", "C"];

    /// <summary>The recipes of a kind. Those that only events offer count as equipment materials.</summary>
    public static IEnumerable<EquipmentItemRecipeSheet.Row> EquipmentsOf(ItemSubType type) => Recipes.Values.Where(row =>
        (row.IsEventEquipmentRecipe() ? ItemSubType.EquipmentMaterial : row.GetResultEquipmentItemRow().ItemSubType) == type
        && (row.UnlockStage != Never || row.IsEventEquipmentRecipe()));

    public static IEnumerable<ConsumableItemRecipeSheet.Row> ConsumablesOf(StatType type) => ConsumableOrder.Value
        .Where(TableSheets.Instance.ConsumableItemRecipeSheet.ContainsKey).Select(id => TableSheets.Instance.ConsumableItemRecipeSheet[id])
        .Where(row => row.GetResultConsumableItemRow().GetUniqueStat().StatType == type);

    /// <summary>What the present event offers: its food, and the materials that are mixed.</summary>
    public static IReadOnlyList<SheetRow<int>> EventRecipes =>
        [.. RxProps.EventConsumableItemRecipeRows, .. RxProps.EventMaterialItemRecipeRows];

    /// <summary>The level that a hero needs to use the recipe's result.</summary>
    public static int LevelOf(SheetRow<int> row) =>
        TableSheets.Instance.ItemRequirementSheet.TryGetValue(ResultOf(row).Id, out var need) ? need.Level : 1;

    public static ItemSheet.Row ResultOf(SheetRow<int> row) => row switch
    {
        EquipmentItemRecipeSheet.Row equipment => equipment.GetResultEquipmentItemRow(),
        ConsumableItemRecipeSheet.Row food => food.GetResultConsumableItemRow(),
        _ => ((EventMaterialItemRecipeSheet.Row)row).GetResultMaterialItemRow(),
    };

    public static bool IsUnlocked(EquipmentItemRecipeSheet.Row row) =>
        row.CRYSTAL == 0 || States.Instance.UnlockedRecipeIds.Contains(row.Id);

    /// <summary>Whether the recipe is unlocked, and not locked for the tutorial.</summary>
    public bool IsOpen(EquipmentItemRecipeSheet.Row row) => IsUnlocked(row) && !DummyLockedRecipes.Contains(row.Id);

    /// <summary>Whether the hero is far enough for the recipe, which may still have a price.</summary>
    public static bool IsReached(EquipmentItemRecipeSheet.Row row) =>
        row.CRYSTAL == 0 || row.UnlockStage <= States.Instance.LastClearedStage;

    /// <summary>What a closed recipe waits for.</summary>
    internal static string GetLockText(EquipmentItemRecipeSheet.Row row) =>
        LoadingHelper.UnlockRecipes.Contains(row.Id) ? L10nManager.Localize("UI_LOADING_STATES")
        : IsReached(row) ? L10nManager.Localize("UI_INFORM_UNLOCK_RECIPE")
        : L10nManager.Localize(row.UnlockStage == Never ? "UI_RECIPE_LOCK_GUIDE" : "UI_REQUIRE_CLEAR_STAGE", row.UnlockStage);

    /// <summary>The next recipes that the player can pay for, at least one, and the price of all of them.</summary>
    public (IReadOnlyList<int> Ids, BigInteger Cost) GetUnlockable()
    {
        var budget = States.Instance.CrystalBalance.MajorUnit;
        var sum = BigInteger.Zero;
        var chosen = new List<int>();
        foreach (var row in EquipmentsOf(DisplayingItemSubtype)
            .Where(row => IsReached(row) && !IsUnlocked(row) && !LoadingHelper.UnlockRecipes.Contains(row.Id))
            .OrderBy(row => row.UnlockStage))
        {
            if (chosen.Count > 0 && sum + row.CRYSTAL > budget)
            {
                break;
            }

            sum += row.CRYSTAL;
            chosen.Add(row.Id);
        }

        return (chosen, sum);
    }

    private static T Read<T>(string name) =>
        JsonSerializer.Deserialize<T>(File.ReadAllText(Platform.GetStreamingAssetsPath($"Recipe/{name}.json")))
            ?? throw new FailedToLoadResourceException<T>(name);

    private sealed record Groups([property: System.Text.Json.Serialization.JsonPropertyName("Groups")] Group[] All);

    private sealed record Group(int Key, int Grade, int[] RecipeIds);

    private sealed record Tabs(Tab[] SubRecipeTabs);

    private sealed record Tab(int RecipeId, string[] TabNames);
}
