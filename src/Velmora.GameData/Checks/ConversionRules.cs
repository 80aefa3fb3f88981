namespace Velmora.GameData.Checks;

using System.Numerics;
using Velmora.Action;
using Velmora.Battle;
using Velmora.GameData.Design;
using Velmora.GameData.Generation;
using Velmora.Helper;
using Velmora.Model.Pet;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.TableData;
using Velmora.TableData.AdventureBoss;

/// <summary>What the mill makes of things that were made for it.</summary>
internal static class ConversionRules
{
    private const int NeverByStage = 999;
    private const int Potion = 500000;

    /// <summary>From here on a hero finds hammers for a whole press of the mill.</summary>
    private const int FirstHammers = 150;

    private static readonly int[] Stages = [50, 150, 300, 400];

    /// <summary>
    /// Whoever pays every material in crystals gets fewer back, with every help, and also if he feeds a piece with its like.
    /// </summary>
    public static IEnumerable<Finding> Crafts(TableSet tables)
    {
        var mill = Read<CrystalEquipmentGrindingSheet>(tables);
        var pieces = Read<EquipmentItemSheet>(tables);
        var levels = Read<EnhancementCostSheetV3>(tables).Values.ToLookup(row => (row.ItemSubType, row.Grade));
        var bonus = BonusOf(tables);
        return from craft in CraftsOf(tables)
               let yield = BestOf(craft.Recipe.ResultEquipmentId) * bonus / craft.Cost
               where yield >= 1
               select tables[mill.Name].Whole($"gives {yield:0.00} crystals for each that recipe {craft.Recipe.Id} takes");

        // For each piece that went into it.
        decimal BestOf(int id) => levels[(pieces[id].ItemSubType, pieces[id].Grade)]
            .Where(row => row.Level <= CrystalCalculator.MaxLevelExponent)
            .Select(row => WorthOf(mill, id, row.Level) / Math.Ceiling((decimal)row.Exp / pieces[id].Exp!.Value))
            .Append(mill[id].CRYSTAL)
            .Max();
    }

    /// <summary>
    /// Whoever sells to the house what he has made, and buys there what the mill pays best for, gets fewer crystals than he has spent.
    /// </summary>
    public static IEnumerable<Finding> House(TableSet tables)
    {
        var mill = Read<CrystalEquipmentGrindingSheet>(tables);
        var pieces = Read<EquipmentItemSheet>(tables);
        var options = Read<EquipmentItemOptionSheet>(tables);
        var bonus = BonusOf(tables);
        var crystalsOfCoin = (
            from row in mill.Values
            from level in Enumerable.Range(0, CrystalCalculator.MaxLevelExponent + 1)
            let crystals = WorthOf(mill, row.ItemId, level) * bonus
            select crystals / (decimal)HousePrice.Asked(0, (BigInteger)crystals)).Max();
        return from craft in CraftsOf(tables)
               let coins = (decimal)HousePrice.Paid(BestCpOf(pieces[craft.Recipe.ResultEquipmentId], craft.Way))
               let yield = coins * crystalsOfCoin / craft.Cost
               where yield >= 1
               select tables[mill.Name].Whole($"gives {yield:0.00} crystals over the house for each of recipe {craft.Recipe.Id}");

        // With every option that the way can bring, and as high as it can be.
        long BestCpOf(EquipmentItemSheet.Row piece, EquipmentItemSubRecipeSheetV2.Row way)
        {
            var drawn = way.Options.ConvertAll(option => options[option.Id]);
            var stats = drawn.Where(option => option.StatType is not StatType.NONE)
                .Sum(option => CPHelper.GetStatCP(option.StatType, option.StatMax, characterLevel: 1));
            return CPHelper.DecimalToLong(
                (CPHelper.GetStatCP(piece.Stat.StatType, piece.Stat.BaseValue, characterLevel: 1) + stats)
                * CPHelper.GetSkillsMultiplier(drawn.Count(option => option.SkillId > 0)));
        }
    }

    /// <summary>
    /// One press of the mill, full of the best that a hero can make, brings less than a week of patrols with their potions.
    /// </summary>
    public static IEnumerable<Finding> Presses(TableSet tables)
    {
        var mill = Read<CrystalEquipmentGrindingSheet>(tables);
        var bonus = BonusOf(tables);
        var recipes = Read<EquipmentItemRecipeSheet>(tables);
        var weekAt = WeeksOf(tables);
        return from stage in Stages
               let level = stage < FirstHammers ? 0 : CrystalCalculator.MaxLevelExponent
               let press = Grinding.Limit * bonus * recipes.Values
                   .Where(recipe => recipe.UnlockStage <= stage)
                   .Max(recipe => WorthOf(mill, recipe.ResultEquipmentId, level))
               let week = weekAt(stage)
               where press > week
               select tables[mill.Name].Whole($"gives {press:0} crystals by one press to whom a week at stage {stage} brings {week}");
    }

    /// <summary>
    /// All hammers of one adventure boss, each on a piece of its own, add less than a week of patrols with their potions. A piece takes in
    /// whole hammers: what the best of them could do beyond one piece is lost to the mill.
    /// </summary>
    public static IEnumerable<Finding> Hammers(TableSet tables)
    {
        const int level = CrystalCalculator.MaxLevelExponent;
        var mill = Read<CrystalEquipmentGrindingSheet>(tables);
        var costs = Read<EnhancementCostSheetV3>(tables);
        var first = Read<AdventureBossFloorFirstRewardSheet>(tables);
        var needed = costs.Values.Where(row => row.Level == level).Min(row => row.Exp)
            - Read<EquipmentItemSheet>(tables).Values.Min(piece => piece.Exp!.Value);
        var gain = BonusOf(tables) * mill.Values.Max(row => WorthOf(mill, row.ItemId, level) - row.CRYSTAL);
        var bosses = Read<AdventureBossFloorSheet>(tables).Values.ToLookup(floor => floor.AdventureBossId);
        var weekAt = WeeksOf(tables);
        return from stage in Stages
               from boss in bosses
               let pieces = boss.Where(floor => floor.Floor * AdventureBossTables.StagesOfFloor <= stage).Sum(PiecesOf)
               let week = weekAt(stage)
               where pieces * gain > week
               select tables[mill.Name].Whole(
                   $"gives {pieces * gain:0} crystals for the hammers of boss {boss.Key} to whom a week at stage {stage} brings {week}");

        // With every draw a hammer, and as many as there can be.
        decimal PiecesOf(AdventureBossFloorSheet.Row floor) =>
            first[floor.Id].Rewards.Sum(reward => reward.Amount * ShareOf(reward.ItemId))
                + (floor.MaxDropItem * floor.Rewards.Max(reward => reward.Max * ShareOf(reward.ItemId)));

        decimal ShareOf(int item) => ItemEnhancement.HammerIds.Contains(item) ? Math.Min(1, (decimal)costs.GetHammerExp(item) / needed) : 0;
    }

    /// <summary>The crystals that patrols and their potions bring in a week, for a hero at a stage.</summary>
    private static Func<int, int> WeeksOf(TableSet tables)
    {
        GameConfigState config = new(tables["GameConfigSheet"].ToText());
        var patrols = Read<PatrolRewardSheet>(tables);
        var stages = Read<StageSheet>(tables);
        return stage =>
        {
            var patrol = patrols.FindByLevel(stage, 0);
            var fights = patrol.Rewards.Where(reward => reward.ItemId == Potion).Sum(reward => reward.Count)
                * config.ActionPointMax / stages[stage].CostAP;
            var crystals = patrol.Rewards.Where(reward => reward.Ticker == "CRYSTAL").Sum(reward => reward.Count)
                + (fights * stages[stage].FavRewards.Sum(reward => reward.Min + reward.Max) / 2);
            return (int)(crystals * 7 * config.DailyArenaInterval / Math.Max(1, patrol.Interval));
        };
    }

    /// <summary>Each way to make each piece, and the fewest crystals that can stand for all it takes.</summary>
    private static IEnumerable<(EquipmentItemRecipeSheet.Row Recipe, EquipmentItemSubRecipeSheetV2.Row Way, decimal Cost)> CraftsOf(
        TableSet tables)
    {
        var ways = Read<EquipmentItemSubRecipeSheetV2>(tables);
        var prices = Read<CrystalMaterialCostSheet>(tables);
        var superCrafts = Read<CrystalHammerPointSheet>(tables);
        var discount = Read<PetOptionSheet>(tables).Values
            .SelectMany(pet => pet.LevelOptionMap.Values)
            .Where(option => option.OptionType == PetOptionType.DiscountMaterialCostCrystal)
            .Max(option => option.OptionValue);
        var cheapest = Read<CrystalFluctuationSheet>(tables).Values.Min(row => row.MinimumRate) * (100 - discount) / 10000;
        return from recipe in Read<EquipmentItemRecipeSheet>(tables).Values
               where recipe.UnlockStage != NeverByStage
               from way in recipe.SubRecipeIds
               select (recipe, ways[way], CostOf(recipe, ways[way]));

        // After some crafts comes one that has a price of its own.
        decimal CostOf(EquipmentItemRecipeSheet.Row recipe, EquipmentItemSubRecipeSheetV2.Row way)
        {
            var cost = cheapest * way.Materials.Append(new(recipe.MaterialId, recipe.MaterialCount))
                .Sum(material => prices[material.Id].CRYSTAL * material.Count);
            var crafts = Math.Ceiling((decimal)superCrafts[recipe.Id].MaxPoint / way.RewardHammerPoint!.Value);
            return Math.Min(cost, ((crafts * cost) + superCrafts[recipe.Id].CRYSTAL) / (crafts + 1));
        }
    }

    /// <summary>What the highest savings make of each crystal of the mill.</summary>
    private static decimal BonusOf(TableSet tables) =>
        1 + (Read<CrystalMonsterCollectionMultiplierSheet>(tables).Values.Max(row => row.Multiplier) / 100m);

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
