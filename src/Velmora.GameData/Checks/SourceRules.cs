/*
 * Reports items, runes and pets that no table hands out. Items and Stones each collect a set of
 * given values from lists of sheet and column, add the exempt ids in Sourceless, and report the
 * rows that are not in the set. Given reads those columns, numbered ones included. Only the naming
 * counts: amounts and chances are not looked at. A new table that gives something must join the
 * fitting list, or what it alone gives is reported.
 */
namespace Velmora.GameData.Checks;

/// <summary>Whatever players are shown, they can get.</summary>
internal static class SourceRules
{
    /// <summary>
    /// Compared as text with UnlockStage. A recipe that bears it needs another way to open before
    /// it counts as a source.
    /// </summary>
    private const string NeverByStage = "999";

    /// <summary>The columns that name what a table gives, without their numbers.</summary>
    private static readonly (string Sheet, string Column)[] Givers =
    [
        ("CreateAvatarItemSheet", "ItemId"), ("StageSheet", "ItemId"), ("EventDungeonStageSheet", "ItemId"),
        ("InfiniteTowerFloorSheet", "ItemRewardId"), ("AdventureBossFloorSheet", "ItemId"),
        ("AdventureBossFloorFirstRewardSheet", "ItemId"),
        ("AdventureBossContributionRewardSheet", "ItemId"), ("AdventureBossWantedRewardSheet", "ItemId"),
        ("AdventureBossWantedRewardSheet", "FixedItemId"), ("WorldBossContributionRewardSheet", "ItemId"), ("ArenaSheet", "MedalId"),
        ("QuestItemRewardSheet", "ItemId"), ("PatrolRewardSheet", "ItemId"), ("ClaimableGiftsSheet", "itemId"),
        ("StakeRegularFixedRewardSheet", "ItemId"), ("CrystalEquipmentGrindingSheet", "MaterialId"), ("CostumeSummonSheet", "RecipeId"),
        ("ConsumableItemRecipeSheet", "ResultConsumableItemId"), ("EventConsumableItemRecipeSheet", "ResultConsumableItemId"),
        ("EventMaterialItemRecipeSheet", "ResultMaterialItemId"), ("CustomEquipmentCraftRelationshipSheet", "WeaponItemId"),
        ("CustomEquipmentCraftRelationshipSheet", "ArmorItemId"), ("CustomEquipmentCraftRelationshipSheet", "BeltItemId"),
        ("CustomEquipmentCraftRelationshipSheet", "NecklaceItemId"), ("CustomEquipmentCraftRelationshipSheet", "RingItemId"),
    ];

    /// <summary>The columns that give runes and soul stones: they name a ticker, or a rune by its id.</summary>
    private static readonly (string Sheet, string Column)[] StoneGivers =
    [
        ("CreateAvatarFavSheet", "Currency"), ("StageSheet", "Ticker"), ("EventDungeonStageSheet", "Ticker"),
        ("InfiniteTowerFloorSheet", "FungibleAssetRewardTicker"), ("PatrolRewardSheet", "Ticker"),
        ("StakeRegularRewardSheet", "CurrencyTicker"), ("RuneSummonSheet", "RecipeId"),
        ("RuneWeightSheet", "RuneId"), ("WorldBossRankingRewardSheet", "RuneId"), ("WorldBossContributionRewardSheet", "Ticker"),
        ("AdventureBossFloorSheet", "ItemId"), ("AdventureBossFloorFirstRewardSheet", "ItemId"),
        ("AdventureBossContributionRewardSheet", "ItemId"), ("AdventureBossWantedRewardSheet", "ItemId"),
        ("AdventureBossWantedRewardSheet", "FixedItemId"),
    ];

    /// <summary>
    /// What nothing gives: what a hero is born with, two names that the client knows and never shows as something to have, and the items,
    /// runes and pets that are retired.
    /// </summary>
    public static readonly string[] Sourceless = ["10100000", "10200000", "500001", "600206"];

    /// <summary>
    /// Kinds matched against the second cell of an item's row; such items need no source.
    /// </summary>
    private static readonly string[] Looks = ["HairCostume", "EarCostume", "EyeCostume", "TailCostume"];

    public static IEnumerable<Finding> Items(TableSet tables)
    {
        // Holds recipe ids, not item ids, so it is compared with the first cell of a recipe below.
        var summoned = Given(tables, "EquipmentSummonSheet", "RecipeId").ToHashSet();
        var recipes = tables["EquipmentItemRecipeSheet"];
        var stage = recipes.IndexOf("UnlockStage");
        var price = recipes.IndexOf("CRYSTAL");
        // A recipe gives its item, the second cell, if any one of three things holds: its stage is
        // not 999, its CRYSTAL price is "0", or a summon names it. With stage "999", price "500"
        // and no summon it adds nothing, and its item must come from elsewhere.
        HashSet<string> given =
        [
            .. Givers.SelectMany(giver => Given(tables, giver.Sheet, giver.Column)), .. Sourceless,
            .. recipes.Rows.Where(row => row[stage] != NeverByStage || row[price] == "0" || summoned.Contains(row[0]))
                .Select(row => row[1]),
        ];
        return from name in new[] { "EquipmentItemSheet", "CostumeItemSheet", "ConsumableItemSheet", "MaterialItemSheet" }
               from line in tables[name].Lines()
               where !given.Contains(line.Cells[0]) && !Looks.Contains(line.Cells[1])
               select tables[name].At(line.Row, "Id", $"nothing gives {line.Cells[0]}");
    }

    public static IEnumerable<Finding> Runes(TableSet tables) => Stones(tables, "RuneSheet", "Ticker");

    public static IEnumerable<Finding> Companions(TableSet tables) => Stones(tables, "PetSheet", "SoulStoneTicker");

    /// <summary>
    /// A row passes when either its id or its ticker is given, because some giving columns name a
    /// rune by id and others by ticker. The set is shared by runes and pets, so values that belong
    /// to the other sheet simply match no row here.
    /// </summary>
    private static IEnumerable<Finding> Stones(TableSet tables, string sheet, string ticker)
    {
        // Stakes name their rune by its kind of reward.
        HashSet<string> given =
            [.. StoneGivers.SelectMany(giver => Given(tables, giver.Sheet, giver.Column)), Currencies.StakeRune.Ticker, .. Sourceless];
        var column = tables[sheet].IndexOf(ticker);
        return from line in tables[sheet].Lines()
               where !given.Contains(line.Cells[0]) && !given.Contains(line.Cells[column])
               select tables[sheet].At(line.Row, ticker, $"nothing gives {line.Cells[column]}");
    }

    /// <summary>
    /// Cuts the digits off the end of each column name before comparing, so "ItemId" collects
    /// ItemId1 and ItemId2 alike. The name asked for must therefore have no digits at its end, and
    /// its case must match, as with "itemId" in ClaimableGiftsSheet. A name that fits no column
    /// yields nothing and raises no error here.
    /// </summary>
    private static IEnumerable<string> Given(TableSet tables, string sheet, string column) =>
        from row in tables[sheet].Rows
        from i in Enumerable.Range(0, row.Length)
        where tables[sheet].Schema.ColumnAt(i)?.Name.TrimEnd([.. "0123456789"]) == column
        select row[i];
}
