/*
 * Turns a stake level and a number of elapsed periods into rewards, in two separate calculations.
 * The fixed one multiplies the table's counts by the periods; the regular one first divides the
 * staked amount by each reward's rate and keeps whole units. Both gather items through CreateItem
 * and Add, so equal items end up in one entry. The random source belongs to the caller, which
 * makes the order of calls and of table rows part of the result.
 */
namespace Velmora.Model.Stake;

using System.Globalization;
using System.Numerics;
using Libzarn.Action;
using Libzarn.Types.Assets;
using Velmora.Model.Item;
using Velmora.TableData;
using static Velmora.TableData.StakeRegularRewardSheet;

/// <summary>
/// What a claim gives: some items whatever the stake, and items, runes and currencies for so many units staked, each as often as
/// periods have passed. Items draw their ids in the order of the tables.
/// </summary>
public static class StakeRewardCalculator
{
    public static OrderedDictionary<ItemBase, int> CalculateFixedRewards(
        int stakeLevel, IRandom random, StakeRegularFixedRewardSheet stakeRegularFixedRewardSheet, ItemSheet itemSheet, int rewardSteps)
    {
        var items = new OrderedDictionary<ItemBase, int>();
        foreach (var reward in stakeRegularFixedRewardSheet[stakeLevel].Rewards)
        {
            Add(items, CreateItem(itemSheet[reward.ItemId], reward.Tradable, random), rewardSteps * reward.Count);
        }

        return items;
    }

    public static (OrderedDictionary<ItemBase, int> ItemResult, List<FungibleAssetValue> FavResult) CalculateRewards(
        Currency qmz,
        FungibleAssetValue stakedQmz,
        int stakingLevel,
        int rewardSteps,
        StakeRegularRewardSheet stakeRegularRewardSheet,
        ItemSheet itemSheet,
        IRandom random)
    {
        var items = new OrderedDictionary<ItemBase, int>();
        var assets = new List<FungibleAssetValue>();
        // The quantity string has a point for decimals; under a culture that groups digits with
        // points, "12.5" would be read as 125.
        var staked = decimal.Parse(stakedQmz.GetQuantityString(), CultureInfo.InvariantCulture);
        foreach (var reward in stakeRegularRewardSheet[stakingLevel].Rewards.Where(reward => reward.DecimalRate > 0))
        {
            // The fraction is cut off before the periods are multiplied in: 125 staked at a rate
            // of 50 gives 2 units, and 3 periods give 6, not 7.
            var quantity = new BigInteger(staked / reward.DecimalRate);
            if (quantity <= 0)
            {
                continue;
            }

            switch (reward.Type)
            {
                // The count is settled in the guard, so no item is created when it isn't positive.
                // The cast throws OverflowException if the units exceed an int.
                case StakeRewardType.Item when (int)quantity * rewardSteps is > 0 and var count:
                    Add(items, CreateItem(itemSheet[reward.ItemId], reward.Tradable, random), count);
                    break;
                case StakeRewardType.Rune when quantity * rewardSteps > 0:
                    assets.Add(Currencies.StakeRune * (quantity * rewardSteps));
                    break;
                case StakeRewardType.Currency:
                    assets.Add(CurrencyOf(reward) * (quantity * rewardSteps));
                    break;
                // Reached when a guard above fails; without it those rewards would fall to the
                // default and throw.
                case StakeRewardType.Item or StakeRewardType.Rune:
                    break;
                default:
                    throw new ArgumentException($"Can't handle reward type: {reward.Type}");
            }
        }

        return (items, assets);
    }

    /// <summary>
    /// The plain material arm would match tradable ones too, so it comes second. Random is handed
    /// only to the last arm, so materials leave its sequence untouched.
    /// </summary>
    private static ItemBase CreateItem(ItemSheet.Row row, bool tradable, IRandom random) => row switch
    {
        MaterialItemSheet.Row material when tradable => ItemFactory.CreateTradableMaterial(material),
        MaterialItemSheet.Row material => ItemFactory.CreateMaterial(material),
        _ => ItemFactory.CreateItem(row, random),
    };

    private static void Add(OrderedDictionary<ItemBase, int> items, ItemBase item, int count) =>
        items[item] = items.GetValueOrDefault(item) + count;

    /// <summary>One that the rules know, or else one by the table.</summary>
    private static Currency CurrencyOf(RewardInfo reward)
    {
        try
        {
            return Currencies.GetMinterlessCurrency(reward.CurrencyTicker);
        }
        catch (ArgumentException e) when (e is not ArgumentNullException)
        {
            // Reached for a ticker that the lookup refuses. The table must then give the decimal
            // places, and a number outside 0 to 255 throws OverflowException below.
            var places = reward.CurrencyDecimalPlaces
                ?? throw new ArgumentNullException(null, $"Decimal places of {reward.CurrencyTicker} is null");
            return Currency.Uncapped(reward.CurrencyTicker!, checked((byte)places), null);
        }
    }
}
