/*
 * Works out ranks, ticket prices, refills and rewards of world boss raids from the rows and
 * numbers passed in. CalculateReward draws runes, counts them by id, and turns runes, crystals and
 * circles into assets and materials, with each amount going through ApplyRewardBoost.
 * CalculateContribution gives a share in percent, the unit in which CalculateContributionReward
 * expects it. These methods keep nothing between calls, and the random source comes from the
 * caller.
 */
namespace Velmora.Helper;

using System.Numerics;
using Libzarn.Action;
using Libzarn.Types.Assets;
using Velmora.Battle;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>What damage done to a world boss is worth.</summary>
public static partial class WorldBossHelper
{
    /// <summary>
    /// Counted in blocks, like the indexes it divides.
    /// </summary>
    private const int RefillIntervalV1 = 7200;
    private const int MaxRewardBoostFactor = 5;

    /// <summary>The number of waves that the damage gets through.</summary>
    public static int CalculateRank(WorldBossCharacterSheet.Row row, long score) =>
        row.WaveStats.TakeWhile(wave => (score -= (long)wave.HP) >= 0).Count();

    /// <summary>Each further ticket of a season is dearer.</summary>
    public static FungibleAssetValue CalculateTicketPrice(WorldBossListSheet.Row row, RaiderState raiderState, Currency currency) =>
        currency * checked(row.TicketPrice + (row.AdditionalTicketPrice * raiderState.PurchaseCount));

    public static bool CanRefillTicketV1(long blockIndex, long refilledIndex, long startedIndex) =>
        CanRefillTicket(blockIndex, refilledIndex, startedIndex, RefillIntervalV1);

    /// <summary>True in a later period of the season than that of the last refill.</summary>
    public static bool CanRefillTicket(long blockIndex, long refilledIndex, long startedIndex, int refillInterval) =>
        refillInterval > 0 &&
        (blockIndex - startedIndex) / refillInterval > (refilledIndex - startedIndex) / refillInterval;

    /// <summary>
    /// Runes by weight, then crystals and circles. Every draw puts all runes into the pool once more, so what was not drawn
    /// before becomes likelier.
    /// </summary>
    public static (List<FungibleAssetValue> Assets, Dictionary<TradableMaterial, int> Materials) CalculateReward(
        int rank,
        int bossId,
        RuneWeightSheet sheet,
        IWorldBossRewardSheet rewardSheet,
        RuneSheet runeSheet,
        MaterialItemSheet materialSheet,
        IRandom random,
        BoostScheduleSheet.Row? rewardBoost = null)
    {
        // First throws when no row fits both rank and boss, so an unlisted rank ends the call
        // instead of giving an empty reward.
        var weightRow = sheet.Values.First(row => row.Rank == rank && row.BossId == bossId);
        var rewardRow = rewardSheet.OrderedRows.First(row => row.Rank == rank && row.BossId == bossId);
        // A drawn row takes its rune count from the same random source, so this has to stay ahead
        // of the rune draws.
        var runeCount = rewardRow is WorldBossDrawnRewardRow drawn ? drawn.DrawRune(random) : rewardRow.Rune;

        var selector = new WeightedSelector<int>(random);
        // Keeps the runes in the order in which they were first drawn, and the asset list below
        // follows that order.
        var counts = new OrderedDictionary<int, int>();
        for (var i = 0; i < runeCount; i++)
        {
            // The selector is made outside the loop, so entries left from earlier rounds stay in
            // it. With runes A and B of weight 1 each, once A is drawn the next pool holds B, A
            // and B, which gives B two chances in three.
            weightRow.RuneInfos.ForEach(rune => selector.Add(rune.RuneId, rune.Weight));
            var runeId = selector.Select(1)[0];
            counts[runeId] = counts.GetValueOrDefault(runeId) + 1;
        }

        var assets = new List<FungibleAssetValue>();
        foreach (var (runeId, count) in counts)
        {
            // The boost works on the total of each rune, not on each draw, so the cap and any
            // rounding apply once per rune. An amount of 0 adds no entry.
            if (ApplyRewardBoost(rewardBoost, count) is var boosted and > 0)
            {
                assets.Add(RuneHelper.ToFungibleAssetValue(runeSheet[runeId], boosted));
            }
        }

        if (ApplyRewardBoost(rewardBoost, rewardRow.Crystal) is var crystal and > 0)
        {
            assets.Add(CrystalCalculator.CRYSTAL * crystal);
        }

        var materials = new Dictionary<TradableMaterial, int>();
        if (ApplyRewardBoost(rewardBoost, rewardRow.Circle) is var circle and > 0)
        {
            // Looked up only when there are circles to give, so a sheet without a Circle row fails
            // only then. The first such row in sheet order is used.
            var row = materialSheet.Values.First(row => row.ItemSubType is ItemSubType.Circle);
            materials.Add(ItemFactory.CreateTradableMaterial(row), circle);
        }

        return (assets, materials);
    }

    /// <summary>
    /// No boost, or an amount below 1, returns the amount as it is. Otherwise the cap is five times
    /// the amount: 10 boosted to 80 gives 50. The product is taken as a long so that it cannot
    /// overflow before the comparison.
    /// </summary>
    public static int ApplyRewardBoost(BoostScheduleSheet.Row? rewardBoost, int amount) => rewardBoost is null || amount < 1
        ? amount
        : (int)Math.Min(rewardBoost.Apply(amount), (long)MaxRewardBoostFactor * amount);

    /// <summary>In percent, cut off after four places.</summary>
    public static decimal CalculateContribution(BigInteger totalDamage, long myDamage) => totalDamage > 0
        ? Math.Min(Math.Floor(myDamage / (decimal)totalDamage * 100 * 10000) / 10000, 100)
        : throw new ArgumentOutOfRangeException(nameof(totalDamage), "total damage must be greater than 0.");

    /// <summary>
    /// Takes the contribution in percent, so 100 pays each reward in full. Items and assets each
    /// keep the order of the row's rewards.
    /// </summary>
    public static (List<(int ItemId, int Count)> Items, List<FungibleAssetValue> Assets) CalculateContributionReward(
        WorldBossContributionRewardSheet.Row row, decimal contribution)
    {
        var items = new List<(int ItemId, int Count)>();
        var assets = new List<FungibleAssetValue>();
        foreach (var reward in row.Rewards)
        {
            // The cast drops the fraction: a count of 150 at 33.3333 percent is 49.99995 and pays
            // 49. A count of 2 at 40 percent is 0.8, becomes 0 and is skipped below.
            var amount = (BigInteger)((decimal)reward.Count * contribution * 0.01m);
            if (amount < 1)
            {
                continue;
            }

            // The ticker alone decides the form: a reward without one is an item named by its id,
            // and a reward with one is an amount of that currency.
            if (string.IsNullOrEmpty(reward.Ticker))
            {
                items.Add((reward.ItemId, NumberConversionHelper.SafeBigIntegerToInt32(amount)));
            }
            else
            {
                assets.Add(Currencies.GetMinterlessCurrency(reward.Ticker) * amount);
            }
        }

        return (items, assets);
    }
}
