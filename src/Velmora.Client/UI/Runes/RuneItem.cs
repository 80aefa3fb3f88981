namespace Velmora.UI.Model;

using Libzarn.Types.Assets;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Helper;
using Velmora.Lookup;
using Velmora.State;
using Velmora.TableData;
using Velmora.ViewData;

/// <summary>
/// A rune as the hero has it, and whether its next level can be paid. Level 0 stands for a rune that he does not have yet.
/// </summary>
public sealed class RuneItem
{
    public RuneItem(RuneListSheet.Row row, int level)
    {
        var tables = TableSheets.Instance;
        var states = States.Instance;
        (Row, Level) = (row, level);
        OptionRow = tables.RuneOptionSheet.TryGetValue(row.Id, out var options) ? options : null;
        CostRow = tables.RuneCostSheet.TryGetValue(row.Id, out var costs) ? costs : null;
        var stones = RuneHelper.ToCurrency(tables.RuneSheet[row.Id]);
        RuneStone = states.CurrentAvatarBalances.TryGetValue(stones.Ticker, out var balance) ? balance : stones * 0;
        NextCost = CostRow?.TryGetBoostedCost(level + 1, out var next) == true ? next : null;
        if (NextCost is { } cost)
        {
            EnoughRuneStone = RuneStone.MajorUnit >= cost.RuneStoneQuantity;
            EnoughCrystal = CostType.Crystal.IsEnough(cost.CrystalQuantity);
            EnoughQmz = CostType.QMZ.IsEnough(cost.QmzQuantity);
        }
    }

    public RuneListSheet.Row Row { get; }

    public int Level { get; }

    public RuneOptionSheet.Row? OptionRow { get; }

    public RuneCostSheet.Row? CostRow { get; }

    public FungibleAssetValue RuneStone { get; }

    /// <summary>The cost of the next level; null at the highest.</summary>
    public RuneCostSheet.RuneCostData? NextCost { get; }

    public bool EnoughRuneStone { get; }

    public bool EnoughCrystal { get; }

    public bool EnoughQmz { get; }

    public bool HasNotification => EnoughRuneStone && EnoughCrystal && EnoughQmz;

    public Sprite Icon => SpriteHelper.GetFavIcon(RuneStone.Currency.Ticker);

    /// <summary>How many levels the purse pays for, one after the other, if they are paid in that block.</summary>
    public int GetMaxTryCount(int limit, long blockIndex) => CostRow is null || States.Instance.GoldBalanceState is not { } gold
        ? 0
        : CostRow.GetMaxTryCount(Level, (gold.Gold, States.Instance.CrystalBalance, RuneStone), limit, blockIndex);
}
