namespace Velmora.UI;

using System.Numerics;
using Velmora.State;
using Velmora.TableData;
using static Velmora.TableData.StakeRegularRewardSheet;

/// <summary>What savings bring: a thing, or a currency.</summary>
internal readonly record struct StakeYield(int ItemId, string? Ticker, decimal Amount)
{
    /// <param name="level">The level of the savings.</param>
    /// <param name="deposit">The savings in whole units.</param>
    /// <param name="times">The number of harvests to be taken.</param>
    public static IReadOnlyList<StakeYield> Of(int level, BigInteger deposit, long times = 1)
    {
        var regular = States.Instance.StakeRegularRewardSheet is { } sheet && sheet.TryGetValue(level, out var row) ? row.Rewards : [];
        var always = States.Instance.StakeRegularFixedRewardSheet is { } more && more.TryGetValue(level, out var fixedRow)
            ? fixedRow.Rewards
            : [];
        return
        [
            .. regular.Select(reward => new StakeYield(reward.ItemId, TickerOf(reward), GetReward(reward, always, deposit)))
                .Concat(always.Where(reward => regular.TrueForAll(known => known.ItemId != reward.ItemId))
                    .Select(reward => new StakeYield(reward.ItemId, null, reward.Count)))
                .Where(reward => reward.Amount > 0).Select(reward => reward with { Amount = reward.Amount * times }),
        ];
    }

    public void ShowIn(ItemCell cell)
    {
        if (Ticker is null)
        {
            cell.ShowItem(ItemId, (long)Amount);
        }
        else
        {
            cell.ShowCurrency(Ticker, Amount);
        }
    }

    private static decimal GetReward(RewardInfo reward, IEnumerable<StakeRegularFixedRewardSheet.RewardInfo> always, BigInteger deposit) =>
        (reward.DecimalRate > 0 ? Math.Truncate((decimal)deposit / reward.DecimalRate) : 0)
            + (always.FirstOrDefault(more => more.ItemId == reward.ItemId)?.Count ?? 0);

    private static string? TickerOf(RewardInfo reward) => reward.Type switch
    {
        StakeRewardType.Rune => Currencies.StakeRune.Ticker,
        StakeRewardType.Currency => reward.CurrencyTicker,
        _ => null,
    };
}
