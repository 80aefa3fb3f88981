namespace Velmora.GameData.Checks;

using Velmora.Action;
using Velmora.Helper;
using Velmora.Model.Pet;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>What the mill makes of things that were made for it.</summary>
internal static class ConversionRules
{
    private const int NeverByStage = 999;
    private const int Potion = 500000;

    /// <summary>From the first of them on, a hero finds hammers for a whole press of the mill.</summary>
    private static readonly int[] StagesOfHammers = [150, 300, 400];

    /// <summary>
    /// Whoever pays every material in crystals gets fewer back, with every help, and also if he feeds a piece with its like.
    /// </summary>
    public static IEnumerable<Finding> Crafts(TableSet tables)
    {
        var mill = Read<CrystalEquipmentGrindingSheet>(tables);
        var ways = Read<EquipmentItemSubRecipeSheetV2>(tables);
        var prices = Read<CrystalMaterialCostSheet>(tables);
        var superCrafts = Read<CrystalHammerPointSheet>(tables);
        var pieces = Read<EquipmentItemSheet>(tables);
        var levels = Read<EnhancementCostSheetV3>(tables).Values.ToLookup(row => (row.ItemSubType, row.Grade));
        var discount = Read<PetOptionSheet>(tables).Values
            .SelectMany(pet => pet.LevelOptionMap.Values)
            .Where(option => option.OptionType == PetOptionType.DiscountMaterialCostCrystal)
            .Max(option => option.OptionValue);
        var cheapest = Read<CrystalFluctuationSheet>(tables).Values.Min(row => row.MinimumRate) * (100 - discount) / 10000;
        var bonus = 1 + (Read<CrystalMonsterCollectionMultiplierSheet>(tables).Values.Max(row => row.Multiplier) / 100m);
        return from recipe in Read<EquipmentItemRecipeSheet>(tables).Values
               where recipe.UnlockStage != NeverByStage
               let yield = BestOf(recipe.ResultEquipmentId) * bonus / recipe.SubRecipeIds.Min(way => CostOf(recipe, ways[way]))
               where yield >= 1
               select tables[nameof(CrystalEquipmentGrindingSheet)].Whole(
                   $"gives {yield:0.00} crystals for each that recipe {recipe.Id} takes");

        // After some crafts comes one that has a price of its own.
        decimal CostOf(EquipmentItemRecipeSheet.Row recipe, EquipmentItemSubRecipeSheetV2.Row way)
        {
            var cost = cheapest * way.Materials.Append(new(recipe.MaterialId, recipe.MaterialCount))
                .Sum(material => prices[material.Id].CRYSTAL * material.Count);
            var crafts = Math.Ceiling((decimal)superCrafts[recipe.Id].MaxPoint / way.RewardHammerPoint!.Value);
            return Math.Min(cost, ((crafts * cost) + superCrafts[recipe.Id].CRYSTAL) / (crafts + 1));
        }

        // For each piece that went into it.
        decimal BestOf(int id) => levels[(pieces[id].ItemSubType, pieces[id].Grade)]
            .Where(row => row.Level <= CrystalCalculator.MaxLevelExponent)
            .Select(row => WorthOf(mill, id, row.Level) / Math.Ceiling((decimal)row.Exp / pieces[id].Exp!.Value))
            .Append(mill[id].CRYSTAL)
            .Max();
    }

    /// <summary>
    /// A press of the mill full of the cheapest pieces, all hammered, brings less than a week of patrols with their potions.
    /// </summary>
    public static IEnumerable<Finding> Hammers(TableSet tables)
    {
        var mill = Read<CrystalEquipmentGrindingSheet>(tables);
        var press = Grinding.Limit * WorthOf(mill, mill.Values.MinBy(row => row.CRYSTAL)!.ItemId, CrystalCalculator.MaxLevelExponent);
        GameConfigState config = new(tables["GameConfigSheet"].ToText());
        var patrols = Read<PatrolRewardSheet>(tables);
        var stages = Read<StageSheet>(tables);
        return from stage in StagesOfHammers
               let patrol = patrols.FindByLevel(stage, 0)
               let fights = patrol.Rewards.Where(reward => reward.ItemId == Potion).Sum(reward => reward.Count)
                   * config.ActionPointMax / stages[stage].CostAP
               let crystals = patrol.Rewards.Where(reward => reward.Ticker == "CRYSTAL").Sum(reward => reward.Count)
                   + (fights * stages[stage].FavRewards.Sum(reward => reward.Min + reward.Max) / 2)
               let week = crystals * 7 * config.DailyArenaInterval / patrol.Interval
               where press > week
               select tables[mill.Name].Whole($"gives {press} crystals by one press to whom a week at stage {stage} brings {week}");
    }

    private static decimal WorthOf(CrystalEquipmentGrindingSheet mill, int id, int level) =>
        mill[id].CRYSTAL + (((1 << level) - 1) * mill[mill[id].EnchantBaseId].CRYSTAL);

    private static T Read<T>(TableSet tables)
        where T : ISheet, new()
    {
        T sheet = new();
        sheet.Set(tables[typeof(T).Name].ToText());
        return sheet;
    }
}
