/*
 * Finds rows by a staked amount or by a block index. The raid id look-ups go through the row
 * look-ups and so fail as they do: First and Last throw when no row fits.
 */
namespace Velmora.TableData;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Velmora.Helper;

/// <summary>Look-ups that several actions share.</summary>
public static partial class SheetsExtensions
{
    /// <summary>The highest level that the staked amount reaches.</summary>
    public static int FindLevelByStakedAmount(this IStakeRewardSheet sheet, Address agentAddress, FungibleAssetValue balance)
    {
        // Last below needs ascending requirements to land on the highest one reached. With 50, 500
        // and 5000 required, a balance of 600 gives the level of the 500 row, and 40 throws.
        IStakeRewardRow[] rows = [.. sheet.OrderedRows.OrderBy(row => row.RequiredGold)];
        var minimum = balance.Currency * rows.First().RequiredGold;
        return balance >= minimum
            ? rows.Last(row => balance.Currency * row.RequiredGold <= balance).Level
            : throw new InsufficientBalanceException(
                $"The account {agentAddress}'s balance of {balance.Currency} is insufficient to staked minimum amount: {balance} < {minimum}.",
                agentAddress,
                balance);
    }

    /// <summary>The action points of a number of plays at a staking level; however many, they never become cheap.</summary>
    public static int GetActionPointByStaking(this StakeActionPointCoefficientSheet sheet, int originAp, int playCount, int level) =>
        NumberConversionHelper.SafeDecimalToInt32((decimal)originAp * playCount * sheet[level].Coefficient * 0.01m);

    /// <summary>The season that the block lies in.</summary>
    public static WorldBossListSheet.Row FindRowByBlockIndex(this WorldBossListSheet sheet, long blockIndex) =>
        sheet.OrderedList!.First(row => row.StartedBlockIndex <= blockIndex && blockIndex <= row.EndedBlockIndex);

    /// <summary>
    /// Takes the last season that ended before the block, so it also answers between seasons. With
    /// seasons 1 to 10 and 20 to 30, blocks 15 and 25 both give the first, while block 10 still
    /// belongs to it and does not count.
    /// </summary>
    public static WorldBossListSheet.Row FindPreviousRowByBlockIndex(this WorldBossListSheet sheet, long blockIndex) =>
        sheet.OrderedList!.Last(row => row.EndedBlockIndex < blockIndex);

    public static int FindRaidIdByBlockIndex(this WorldBossListSheet sheet, long blockIndex) => sheet.FindRowByBlockIndex(blockIndex).Id;

    public static int FindPreviousRaidIdByBlockIndex(this WorldBossListSheet sheet, long blockIndex) =>
        sheet.FindPreviousRowByBlockIndex(blockIndex).Id;
}
