/*
 * Takes a challenger up the floors of an adventure boss, by fighting in Explore and BossFloor or
 * without a fight in Sweep. Explore and Sweep are lazy: nothing is drawn, paid or fought until the
 * caller asks for the next floor, and a caller that stops early leaves the rest undone. They share
 * one random source, so the order of draws, floor by floor, decides the outcome and must not
 * change.
 */
namespace Velmora.Battle;

using Velmora.Battle.AdventureBoss;
using Velmora.Helper;
using Velmora.TableData;
using Velmora.TableData.AdventureBoss;

using RewardAmountData = Velmora.TableData.AdventureBoss.AdventureBossSheet.RewardAmountData;
using Targets = Velmora.TableData.BoostScheduleSheet.Targets;

public sealed partial class Fights
{
    /// <summary>
    /// Fights its way up the boss's floors until a fight is lost or the bag has no potions for the next. Each floor is fought when it is
    /// asked for, and only the first one with food.
    /// </summary>
    public IEnumerable<PassedFloor> Explore(Challenger challenger, int bossId, int firstFloor, int lastFloor)
    {
        var boss = tables.Get<AdventureBossSheet>().GetBoss(bossId);
        var potion = tables.Get<MaterialItemSheet>().ApStone;
        for (var number = firstFloor; number <= lastFloor; number++)
        {
            // Looked up before the potions are taken, so a missing row throws without costing any
            // for that floor.
            var floor = FindFloor(boss, number);
            // Potions are paid before the fight, and a lost floor does not give them back.
            if (!challenger.Avatar.Inventory.RemoveFungibleItem(potion.ItemId, blockIndex, boss.ExploreAp))
            {
                yield break;
            }

            // The copy without food still holds the same avatar, so what a fight changes on it
            // carries over to the next floor.
            var fight = FightFloor(number == firstFloor ? challenger : challenger with { Foods = [] }, bossId, floor);
            if (!fight.Log.IsClear)
            {
                // The lost floor is handed out too, so the caller can show its fight; no points or
                // rewards are drawn for it.
                yield return new(floor, fight, Points: 0, [], []);
                yield break;
            }

            var points = DrawPoints(floor);
            var firstRewards = tables.Get<AdventureBossFloorFirstRewardSheet>()[floor.Id].Rewards
                .ConvertAll(reward => Boost(Targets.AdventureBossFirstClearReward, floor, reward));
            // The points were drawn above and the floor's reward is drawn here, after them. Sweep
            // keeps the same order, because arguments are evaluated from left to right.
            yield return new(floor, fight, points, firstRewards, [DrawReward(floor)]);
        }
    }

    /// <summary>Fights on one floor of the boss, which takes no potions.</summary>
    public AdventureBossSimulator BossFloor(Challenger challenger, int bossId, int number) =>
        FightFloor(challenger, bossId, FindFloor(tables.Get<AdventureBossSheet>().GetBoss(bossId), number));

    /// <summary>Passes the floors from the first to this one once more, without a fight.</summary>
    public IEnumerable<PassedFloor> Sweep(int bossId, int lastFloor)
    {
        var boss = tables.Get<AdventureBossSheet>().GetBoss(bossId);
        // Starts at floor 1, so a lastFloor of 0 yields nothing. No potions are taken here.
        for (var number = 1; number <= lastFloor; number++)
        {
            var floor = FindFloor(boss, number);
            yield return new(floor, null, DrawPoints(floor), [], [DrawReward(floor)]);
        }
    }

    /// <summary>
    /// The number counts floors within one boss, so both columns must match; the row's own id is
    /// what the other floor sheets are read by.
    /// </summary>
    private AdventureBossFloorSheet.Row FindFloor(AdventureBossSheet.Row boss, int number) =>
        tables.Get<AdventureBossFloorSheet>().OrderedList!.FirstOrDefault(row => row.AdventureBossId == boss.Id && row.Floor == number)
            ?? throw new SheetRowNotFoundException(AddressesHex, "floorSheet", number);

    private AdventureBossSimulator FightFloor(Challenger challenger, int bossId, AdventureBossFloorSheet.Row floor)
    {
        // These items go to the simulator alone; the rewards of a PassedFloor come from
        // DrawReward. The draws still move the shared random source on before the fight, so
        // leaving them out would change the fight and what follows.
        var rewards = AdventureBossSimulator.GetWaveRewards(random, floor, tables.Get<MaterialItemSheet>());
        var simulator = new AdventureBossSimulator(
            bossId, random, challenger, tables, floor, rewards, LogEvents, shatterStrikeMaxDamage);
        simulator.Simulate();
        return simulator;
    }

    private int DrawPoints(AdventureBossFloorSheet.Row floor)
    {
        var points = tables.Get<AdventureBossFloorPointSheet>()[floor.Id];
        // Both limits can come up, as the upper bound of Next is exclusive.
        return random.Next(points.MinPoint, points.MaxPoint + 1);
    }

    /// <summary>
    /// Draws one entry by its ratio and then its amount: a Min of 2 and a Max of 4 give 2, 3 or 4.
    /// The boost is applied to the drawn amount, so it does not affect the draws.
    /// </summary>
    private RewardAmountData DrawReward(AdventureBossFloorSheet.Row floor)
    {
        var selector = new WeightedSelector<AdventureBossFloorSheet.RewardData>(random);
        floor.Rewards.ForEach(reward => selector.Add(reward, reward.Ratio));
        var drawn = selector.Select(1)[0];
        return Boost(
            Targets.AdventureBossFloorReward, floor, new(drawn.ItemType, drawn.ItemId, random.Next(drawn.Min, drawn.Max + 1)));
    }

    /// <summary>
    /// Boosts are looked up by the floor's number, not by the id of its row.
    /// </summary>
    private RewardAmountData Boost(string target, AdventureBossFloorSheet.Row floor, RewardAmountData reward) =>
        AdventureBossHelper.ApplyRewardBoost(reward, BoostOf(target, floor.Floor));

    /// <summary>A lost floor gives nothing, a swept one has no fight.</summary>
    public sealed record PassedFloor(
        AdventureBossFloorSheet.Row Row,
        AdventureBossSimulator? Fight,
        int Points,
        List<RewardAmountData> FirstRewards,
        List<RewardAmountData> Rewards)
    {
        /// <summary>
        /// A floor without a fight was swept and counts as won.
        /// </summary>
        public bool IsWon => Fight?.Log.IsClear ?? true;
    }
}
