/*
 * Draws what a stage gives, items as well as currencies, and applies the boosts; the methods are
 * static and share no state. For items, GetWaveRewards draws play by play and sends each play
 * through ApplyItemRewardBoost, which trims the groups in SplitItemRewardBoost and has
 * CreateItemRewardBoostExtras build what comes on top. For currencies, GetFavWaveRewards sums its
 * picks by ticker before ApplyFavRewardBoost sees them. The results hang on the IRandom passed in,
 * so a change to the number or order of draws changes the rewards.
 */
namespace Velmora.Battle;

using Libzarn.Action;
using Velmora.Model.Item;
using Velmora.TableData;

public partial class StageSimulator
{
    /// <summary>However high a boost is, it makes no more than this many times the items of one kind.</summary>
    public const int MaxItemRewardBoostFactor = 10;

    /// <summary>The items that a number of plays would give; how many each may give is drawn once for all.</summary>
    public static List<ItemBase> GetWaveRewards(
        IRandom random,
        StageSheet.Row stageRow,
        MaterialItemSheet materialItemSheet,
        int playCount = 1,
        BoostScheduleSheet.Row? itemRewardBoost = null)
    {
        // Next excludes its upper bound, hence the + 1: limits of 2 and 4 give 2, 3 or 4.
        var maxCount = random.Next(stageRow.DropItemMin, stageRow.DropItemMax + 1);
        var rewards = new List<ItemBase>();
        for (var i = 0; i < playCount; i++)
        {
            // Selecting takes entries out of the selector, so each play needs a full one. The
            // boost also works on one play at a time, so its cap counts per play and not for the
            // sum.
            var selector = StageSimulatorV1.SetItemSelector(stageRow, random);
            rewards.AddRange(ApplyItemRewardBoost(
                SetRewardV2(selector, maxCount, random, materialItemSheet), itemRewardBoost, materialItemSheet));
        }

        return rewards;
    }

    public static List<ItemBase> ApplyItemRewardBoost(
        List<ItemBase> rewards, BoostScheduleSheet.Row? itemRewardBoost, MaterialItemSheet materialItemSheet)
    {
        var extraCounts = new Dictionary<int, int>();
        var kept = SplitItemRewardBoost(rewards, itemRewardBoost, extraCounts);
        // A boosted list is already ordered by id. Only the extras make another sort necessary,
        // and as the sort is stable they land behind the kept items of the same id.
        return extraCounts.Count == 0
            ? kept
            : [.. kept.Concat(CreateItemRewardBoostExtras(extraCounts, materialItemSheet)).OrderBy(item => item.Id)];
    }

    /// <summary>The rewards that remain, and in <paramref name="extraCounts"/> how many of each item come on top.</summary>
    public static List<ItemBase> SplitItemRewardBoost(
        List<ItemBase> rewards, BoostScheduleSheet.Row? itemRewardBoost, Dictionary<int, int> extraCounts)
    {
        if (itemRewardBoost is null)
        {
            // Without a boost the caller gets its own list back, in its own order and not as a
            // copy.
            return rewards;
        }

        var kept = new List<ItemBase>();
        foreach (var group in rewards.GroupBy(item => item.Id).OrderBy(group => group.Key))
        {
            var count = group.Count();
            var boosted = GetBoostedItemRewardCount(itemRewardBoost, count);
            // Take trims the group when the boost lowers the count and leaves it whole otherwise:
            // 3 items boosted to 5 keep all 3, and the other 2 go to extraCounts.
            kept.AddRange(group.Take(boosted));
            if (boosted > count)
            {
                // Adds to what the dictionary already holds, so a caller can collect the extras of
                // several calls in one.
                extraCounts[group.Key] = extraCounts.GetValueOrDefault(group.Key) + boosted - count;
            }
        }

        return kept;
    }

    /// <summary>A multiplier makes more even of a single item.</summary>
    public static int GetBoostedItemRewardCount(BoostScheduleSheet.Row itemRewardBoost, int count)
    {
        var boosted = itemRewardBoost.Apply(count);
        if (count == 1 && itemRewardBoost is { Op: BoostScheduleSheet.Operation.Mul, Value: > 1 })
        {
            boosted = Math.Max(boosted, 2);
        }

        // The cap comes last and also binds the minimum above: one item becomes 10 at most, three
        // become 30.
        return Math.Min(boosted, count * MaxItemRewardBoostFactor);
    }

    public static List<ItemBase> CreateItemRewardBoostExtras(Dictionary<int, int> extraCounts, MaterialItemSheet materialItemSheet)
    {
        var extras = new List<ItemBase>();
        foreach (var (itemId, count) in extraCounts.OrderBy(pair => pair.Key))
        {
            // An id that is not in the material sheet is skipped without an error, so its extra
            // count yields nothing.
            if (materialItemSheet.TryGetValue(itemId, out var row))
            {
                extras.AddRange(Enumerable.Range(0, count).Select(_ => CreateItemRewardBoostItem(row)));
            }
        }

        return extras;
    }

    public static ItemBase CreateItemRewardBoostItem(MaterialItemSheet.Row materialRow) => ItemFactory.CreateRewardMaterial(materialRow);

    public static List<(string Ticker, int Amount)> GetFavWaveRewards(
        IRandom random, StageSheet.Row stageRow, BoostScheduleSheet.Row? favRewardBoost = null) =>
        GetFavWaveRewards(random, stageRow.FavRewards, stageRow.FavDropMin, stageRow.FavDropMax, favRewardBoost);

    public static List<(string Ticker, int Amount)> GetFavWaveRewards(
        IRandom random,
        List<StageSheet.FavRewardData> favRewards,
        int favDropMin,
        int favDropMax,
        BoostScheduleSheet.Row? favRewardBoost = null)
    {
        // Leaves before a random number is drawn, so a stage without such rewards does not shift
        // the later draws.
        if (favRewards.Count == 0)
        {
            return [];
        }

        var picks = random.Next(favDropMin, favDropMax + 1);
        // One selector serves all picks, so an entry is picked once at most. There must be as many
        // entries with a ratio above 0 as there are picks, because Select throws on an empty pool.
        var selector = new WeightedSelector<StageSheet.FavRewardData>(random);
        favRewards.ForEach(reward => selector.Add(reward, reward.Ratio));
        var amounts = new OrderedDictionary<string, int>();
        for (var i = 0; i < picks; i++)
        {
            var reward = selector.Select(1)[0];
            // Entries may share a ticker and then add up: 3 and later 4 make 7. The ordered
            // dictionary lists the tickers by first pick.
            amounts[reward.Ticker] = amounts.GetValueOrDefault(reward.Ticker) + random.Next(reward.Min, reward.Max + 1);
        }

        return ApplyFavRewardBoost([.. amounts.Select(pair => (pair.Key, pair.Value))], favRewardBoost);
    }

    /// <summary>What a boost takes down to nothing is gone; what was nothing before stays in the list.</summary>
    public static List<(string Ticker, int Amount)> ApplyFavRewardBoost(
        List<(string Ticker, int Amount)> rewards, BoostScheduleSheet.Row? favRewardBoost) => favRewardBoost is null
        ? rewards
        : [.. rewards
            .Select(reward => (reward.Ticker, Amount: reward.Amount < 1 ? reward.Amount : favRewardBoost.Apply(reward.Amount), reward))
            .Where(boosted => boosted.Amount > 0 || boosted.reward.Amount < 1)
            .Select(boosted => (boosted.Ticker, boosted.Amount))];
}
