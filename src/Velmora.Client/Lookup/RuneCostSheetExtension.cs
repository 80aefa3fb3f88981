namespace Velmora.Lookup;

using System.Diagnostics.CodeAnalysis;
using Libzarn.Types.Assets;
using Velmora.Game;
using Velmora.Helper;
using Velmora.TableData;

public enum RuneCostType
{
    RuneStone = 0,
    Crystal = 1,
    Qmz = 2,
}

/// <summary>What raising a rune takes, with the discounts of the day.</summary>
public static class RuneCostSheetExtension
{
    public static bool TryGetBoostedCost(this RuneCostSheet.Row row, int level, [NotNullWhen(true)] out RuneCostSheet.RuneCostData? cost) =>
        (cost = row.CostsFrom(level - 1, BoostScheduleFrontHelper.NextBlockIndex).FirstOrDefault()) is not null;

    /// <summary>The least and the most that these tries cost. A failed try repeats its level, which costs less than the next one.</summary>
    public static ((long Qmz, long Crystal, long RuneStone) Least, (long Qmz, long Crystal, long RuneStone) Most) GetCostRange(
        this RuneCostSheet.Row row, int startLevel, int tryCount, long blockIndex)
    {
        RuneCostSheet.RuneCostData[] costs = [.. row.CostsFrom(startLevel, blockIndex).Take(tryCount)];
        var first = costs.FirstOrDefault(cost => cost.LevelUpSuccessRate < RuneHelper.Certain);
        var unlucky = costs.TakeWhile(cost => cost != first).ToList();
        unlucky.AddRange(Enumerable.Repeat(first!, costs.Length - unlucky.Count));
        return (unlucky.Aggregate((0L, 0L, 0L), Add), costs.Aggregate((0L, 0L, 0L), Add));
    }

    /// <summary>What one currency of these levels costs when no try fails.</summary>
    public static long GetCostQuantity(this RuneCostSheet.Row row, int startLevel, int tryCount, RuneCostType costType) =>
        row.CostsFrom(startLevel, BoostScheduleFrontHelper.NextBlockIndex).Take(tryCount).Sum(cost => costType switch
        {
            RuneCostType.RuneStone => cost.RuneStoneQuantity,
            RuneCostType.Crystal => cost.CrystalQuantity,
            RuneCostType.Qmz => cost.QmzQuantity,
            _ => 0,
        });

    /// <summary>How many levels the player can pay for, one after the other.</summary>
    public static int GetMaxTryCount(
        this RuneCostSheet.Row row, int startLevel,
        (FungibleAssetValue Qmz, FungibleAssetValue Crystal, FungibleAssetValue RuneStone) balance, int limit, long? blockIndex = null)
    {
        var sum = (Qmz: 0L, Crystal: 0L, RuneStone: 0L);
        var count = 0;
        foreach (var cost in row.CostsFrom(startLevel, blockIndex ?? BoostScheduleFrontHelper.NextBlockIndex).Take(Math.Max(0, limit)))
        {
            sum = Add(sum, cost);
            if (balance.Qmz < balance.Qmz.Currency * sum.Qmz || balance.Crystal < balance.Crystal.Currency * sum.Crystal
                || balance.RuneStone < balance.RuneStone.Currency * sum.RuneStone)
            {
                break;
            }

            count++;
        }

        return count;
    }

    private static (long Qmz, long Crystal, long RuneStone) Add(
        (long Qmz, long Crystal, long RuneStone) sum, RuneCostSheet.RuneCostData cost) =>
        (sum.Qmz + cost.QmzQuantity, sum.Crystal + cost.CrystalQuantity, sum.RuneStone + cost.RuneStoneQuantity);

    /// <summary>The costs of the levels after this one, up to the last.</summary>
    private static IEnumerable<RuneCostSheet.RuneCostData> CostsFrom(this RuneCostSheet.Row row, int level, long blockIndex)
    {
        var tables = TableSheets.Instance;
        var boost = RuneHelper.ResolveEnhancementCostBoost(tables.BoostScheduleSheet, row.RuneId, blockIndex, () => tables.RuneSummonSheet);
        while (row.TryGetCost(++level, out var cost))
        {
            yield return RuneHelper.ApplyEnhancementCostBoost(cost, row.RuneId, level, boost, blockIndex);
        }
    }
}
