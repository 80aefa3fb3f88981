/*
 * Turns the weekly arena's reward table into a weighted draw for one player level. SelectorOf
 * fills the selector, and Select passes it to Simulator.DrawRewards; RankingSimulatorV1 uses
 * SelectorOf directly to choose its own draw.
 */
namespace Velmora.Battle;

using Libzarn.Action;
using Velmora.Model.Item;
using Velmora.TableData;

public static class RewardSelector
{
    /// <summary>The materials of the weekly arena: every reward for the level can come once, until there are enough.</summary>
    public static List<ItemBase> Select(
        IRandom random,
        WeeklyArenaRewardSheet weeklyArenaRewardSheet,
        MaterialItemSheet materialItemSheet,
        int playerLevel,
        int maxCount)
    {
        var selector = SelectorOf(random, weeklyArenaRewardSheet, playerLevel);
        return Simulator.DrawRewards(
            () => Simulator.Range(selector.Select(1)[0]), maxCount, random, materialItemSheet, ItemFactory.CreateMaterial);
    }

    internal static WeightedSelector<StageSheet.RewardData> SelectorOf(
        IRandom random, WeeklyArenaRewardSheet weeklyArenaRewardSheet, int playerLevel)
    {
        var selector = new WeightedSelector<StageSheet.RewardData>(random);
        // The required level itself is enough: at level 50 a reward for 50 is in, one for 51 is
        // not. If none fits, the selector stays empty.
        foreach (var reward in weeklyArenaRewardSheet.OrderedList!.Select(row => row.Reward)
            .Where(reward => playerLevel >= reward.RequiredLevel))
        {
            selector.Add(reward, reward.Ratio);
        }

        return selector;
    }
}
