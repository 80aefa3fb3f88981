/*
 * Runs a series of paid tries at raising a rune and adds up their cost, which a boost schedule may
 * lower. ResolveEnhancementCostBoost decides beforehand whether a boost can apply to the rune; its
 * result goes into TryEnhancement, which reprices each try through ApplyEnhancementCostBoost. The
 * block index passed to both selects the active schedule rows, so it should be the same in both
 * calls.
 */
namespace Velmora.Helper;

using Libzarn.Action;
using Velmora.Action;
using Velmora.TableData;

public static partial class RuneHelper
{
    /// <summary>The scale of success rates.</summary>
    public const int Certain = 10000;

    /// <summary>
    /// Tries to raise a rune; every try is paid. False when the highest level ended the tries early: the result then holds those
    /// that were made.
    /// </summary>
    public static bool TryEnhancement(
        int startRuneLevel,
        RuneCostSheet.Row costRow,
        IRandom random,
        int tryCount,
        out RuneEnhancement.LevelUpResult levelUpResult,
        RuneEnhancementCostBoost? boost = null,
        long blockIndex = 0)
    {
        // Starts from zeros, so a tryCount of zero or less returns true with nothing gained or
        // paid.
        levelUpResult = default;
        for (var i = 0; i < tryCount; i++)
        {
            // The target moves up only after a success; a failed try is repeated, and paid again,
            // at the same level.
            var target = startRuneLevel + levelUpResult.LevelUpCount + 1;
            if (!costRow.TryGetCost(target, out var range))
            {
                return false;
            }

            var cost = ApplyEnhancementCostBoost(range, costRow.RuneId, target, boost, blockIndex);
            // The draw runs from 0 to 9999, so a rate of 2500 succeeds on 0 to 2499, 10000 always
            // does and 0 never. Each try draws exactly once, which keeps the random sequence in
            // step. An overflow of the totals throws instead of wrapping.
            levelUpResult = checked(new(
                levelUpResult.LevelUpCount + (random.Next(0, Certain) < cost.LevelUpSuccessRate ? 1 : 0),
                levelUpResult.QmzCost + cost.QmzQuantity,
                levelUpResult.CrystalCost + cost.CrystalQuantity,
                levelUpResult.RuneCost + cost.RuneStoneQuantity));
        }

        return true;
    }

    /// <summary>Only runes that a summon can give become cheaper; the table of summons is not asked for without need.</summary>
    public static RuneEnhancementCostBoost? ResolveEnhancementCostBoost(
        BoostScheduleSheet? boostScheduleSheet, int runeId, long blockIndex, Func<RuneSummonSheet?> getRuneSummonSheet) =>
        boostScheduleSheet?.OrderedList?.Any(row => IsActiveEnhancementCostRow(row, blockIndex)) is true
        && getRuneSummonSheet()?.OrderedList?.Any(row => row.Recipes.Exists(recipe => recipe.RecipeId == runeId)) is true
            ? new(boostScheduleSheet, runeId)
            : null;

    public static bool IsActiveEnhancementCostRow(BoostScheduleSheet.Row row, long blockIndex) =>
        row.IsValid
        && row.Target is BoostScheduleSheet.Targets.SummonRuneEnhancementCrystalCost
            or BoostScheduleSheet.Targets.SummonRuneEnhancementRuneStoneCost
        && row.Lasts(blockIndex);

    public static RuneCostSheet.RuneCostData ApplyEnhancementCostBoost(
        RuneCostSheet.RuneCostData cost, int runeId, int targetLevel, RuneEnhancementCostBoost? boost, long blockIndex)
    {
        // A null boost also ends here, since a missing id never equals runeId.
        if (boost?.RuneId != runeId)
        {
            return cost;
        }

        // Crystals and rune stones have separate schedule rows, so one may be cheaper while the
        // other keeps its price. The target level takes part in the search, so a boost can begin
        // or end between two tries.
        var crystal = boost.BoostScheduleSheet.FindActive(
            BoostScheduleSheet.Targets.SummonRuneEnhancementCrystalCost, targetLevel, blockIndex);
        var stone = boost.BoostScheduleSheet.FindActive(
            BoostScheduleSheet.Targets.SummonRuneEnhancementRuneStoneCost, targetLevel, blockIndex);
        // A new cost is built so that the row from the sheet stays unchanged; the QMZ quantity and
        // the success rate are carried over.
        return crystal is null && stone is null
            ? cost
            : new(
                cost.LevelStart,
                cost.LevelEnd,
                ApplyEnhancementCostBoostQuantity(stone, cost.RuneStoneQuantity),
                ApplyEnhancementCostBoostQuantity(crystal, cost.CrystalQuantity),
                cost.QmzQuantity,
                cost.LevelUpSuccessRate);
    }

    /// <summary>Never dearer than before, never free.</summary>
    public static int ApplyEnhancementCostBoostQuantity(BoostScheduleSheet.Row? boost, int baseCost) =>
        boost is null || baseCost < 1 ? baseCost : Math.Clamp(boost.Apply(baseCost), 1, baseCost);

    /// <summary>
    /// With a base of 100, a boosted 130 becomes 100 and a boosted 0 becomes 1. A base below 1 must
    /// return early, because Math.Clamp throws when its minimum exceeds its maximum.
    /// </summary>
    public static long ApplyEnhancementCostBoostQuantity(BoostScheduleSheet.Row? boost, long baseCost) =>
        boost is null || baseCost < 1 ? baseCost : Math.Clamp(boost.Apply(baseCost), 1, baseCost);
}
