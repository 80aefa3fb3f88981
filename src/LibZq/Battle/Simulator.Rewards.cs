/*
 * Draws material rewards for the battles. The public methods and RewardSelector differ in how they
 * select a reward and create its material, and pass both steps as functions to DrawRewards, which
 * holds the loop, the limit and the final order.
 */
namespace Velmora.Battle;

using Libzarn.Action;
using Velmora.Model.Item;
using Velmora.TableData;

public abstract partial class Simulator
{
    /// <summary>Draws reward after reward, each with its count, until there are enough items or no rewards left.</summary>
    public static List<ItemBase> SetRewardV2(
        WeightedSelector<StageSheet.RewardData> itemSelector, int maxCount, IRandom random, MaterialItemSheet materialItemSheet) =>
        DrawRewards(() => Range(itemSelector.Select(1)[0]), maxCount, random, materialItemSheet, ItemFactory.CreateRewardMaterial);

    /// <summary>The older draw, which knows no tradable materials.</summary>
    public static List<ItemBase> SetReward(
        WeightedSelector<StageSheet.RewardData> itemSelector, int maxCount, IRandom random, MaterialItemSheet materialItemSheet) =>
        DrawRewards(() => Range(itemSelector.SelectV2(1)[0]), maxCount, random, materialItemSheet, ItemFactory.CreateMaterial);

    internal static (int ItemId, int Min, int Max) Range(StageSheet.RewardData reward) => (reward.ItemId, reward.Min, reward.Max);

    internal static List<ItemBase> DrawRewards(
        Func<(int ItemId, int Min, int Max)> draw,
        int maxCount,
        IRandom random,
        MaterialItemSheet materialItemSheet,
        Func<MaterialItemSheet.Row, Material> create)
    {
        var rewards = new List<ItemBase>();
        // Ends at maxCount or when draw throws ListEmptyException. Rewards with unknown ids add
        // nothing, so draw must run dry or come to a known one. A maxCount of 0 draws nothing.
        while (rewards.Count < maxCount)
        {
            (int ItemId, int Min, int Max) data;
            try
            {
                data = draw();
            }
            catch (ListEmptyException)
            {
                break;
            }

            if (materialItemSheet.TryGetValue(data.ItemId, out var row))
            {
                // Next excludes its upper bound, so the 1 makes Max possible: 2 to 4 gives 2, 3 or
                // 4.
                var count = random.Next(data.Min, data.Max + 1);
                // The last reward is cut to fit: with 4 of 5 items present, a count of 3 adds one.
                for (var i = 0; i < count && rewards.Count < maxCount; i++)
                {
                    rewards.Add(create(row));
                }
            }
        }

        return [.. rewards.OrderBy(item => item.Id)];
    }
}
