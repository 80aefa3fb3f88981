/*
 * Plays a tower floor, a raid and a floor of the adventure boss with scripted draws and compares
 * the whole log with one worked out by hand. In the logs "10-40=0" reads as target, damage and hit
 * points left. The player's blows alternate between single and double damage, because a chain at
 * low level has two places. Two further tests use a seeded source, since they look only at how a
 * floor is lost and at the order of the first events.
 */
namespace Velmora.Tests.Battle;

using Velmora.Model.BattleStatus;
using Velmora.TableData.AdventureBoss;
using Velmora.Tests.Model;

/// <summary>The tower, the world boss and the adventure boss, each worked out by hand.</summary>
public class OtherFightTests
{
    [Fact]
    public void A_tower_floor()
    {
        // Each of the player's four blows takes two draws, the hit and then the critical hit; the
        // enemy's one blow takes a single draw, the lone 50 after the sixth. Together that is
        // nine.
        var random = new ScriptedRandom(0, 50, 0, 50, 0, 50, 50, 0, 50);
        var simulator = SmallFights.Tower(random, "10 | 50 50");

        simulator.Simulate();

        Assert.Equal(
            [
                "player SpawnPlayer",
                "wave 1: 10",
                "player NormalAttack 10-40=0",
                "10 Dead",
                "turn 1 (2 of the wave)",
                "wave 2: 50 50",
                "player NormalAttack 50-80=0",
                "50 Dead",
                "turn 2 (2 of the wave)",
                "player NormalAttack 50-40=10",
                "turn 3 (3 of the wave)",
                "50 NormalAttack player-15=85",
                "player NormalAttack 50-80=0",
                "50 Dead",
                "turn 4 (4 of the wave)",
                "box 10100 10100 10100",
                "reward 35 CRYSTAL",
            ],
            SmallFights.Show(simulator.Log));
        // The 16 bytes are drawn once and after the fight, although the box shows three items.
        Assert.Equal([.. Enumerable.Repeat("0..100", 9), "16 bytes"], random.Drawn);
        Assert.True(simulator.Log is { IsClear: true, NewlyCleared: true });
        // The three entries of the box are one and the same item, so they count as one when
        // compared.
        Assert.Single(simulator.RewardItems.Distinct());
        // The log must keep enemies as they were when they appeared. If it held the fighting
        // enemies themselves, they would all be dead by now.
        Assert.DoesNotContain(simulator.Log.OfType<SpawnWave>().SelectMany(wave => wave.Enemies), enemy => enemy.IsDead);
    }

    /// <summary>
    /// The first wave falls at once, so one wave is cleared in both rows. Three turns are too few
    /// for 5000 hit points; with 100 turns there is time enough for two such enemies to kill the
    /// player.
    /// </summary>
    [Theory]
    [InlineData("10 | 5000", 3, BattleLog.Result.TimeOver)]
    [InlineData("10 | 5000 5000", 100, BattleLog.Result.Lose)]
    public void A_lost_wave_ends_the_tower_floor(string waves, int turnLimit, BattleLog.Result result)
    {
        var simulator = SmallFights.Tower(new Libzarn.Action.Random(1), waves, turnLimit);

        simulator.Simulate();

        Assert.Equal((result, 1), (simulator.Log.Outcome, simulator.Log.ClearedWaveNumber));
        Assert.Empty(simulator.Reward);
    }

    [Fact]
    public void A_raid()
    {
        var random = new ScriptedRandom(
            0, 50, 0, 50,
            50, 50, // the rage, then the boss's own turn
            0, 50, 0, 50,
            2, 25000, 10000); // two runes: the lighter one of two, then the lighter one of three

        var simulator = SmallFights.Raid(random);
        simulator.Simulate();

        Assert.Equal(
            [
                "player SpawnPlayer",
                "wave 1: 9",
                "player NormalAttack 9-20=80",
                "turn 1 (2 of the wave)",
                "player NormalAttack 9-40=40",
                "turn 2 (3 of the wave)",
                "9 AreaAttack player-26=74",
                "9 BlowAttack player-26=48",
                "player NormalAttack 9-20=20",
                "turn 3 (4 of the wave)",
                "player NormalAttack 9-40=0",
                "9 Dead",
                "turn 4 (5 of the wave)",
                "wave 2: 9",
            ],
            SmallFights.Show(simulator.Log));
        Assert.Equal([.. Enumerable.Repeat("0..100", 10), "1..3", "1..100001", "1..100001"], random.Drawn);
        // The four blows add up to 20 + 40 + 20 + 40 = 120, but the last one meets only 20 hit
        // points, and just the 100 really taken away count. The second wave appears without being
        // fought, so one wave is cleared and time is over.
        Assert.Equal((BattleLog.Result.TimeOver, 1, 100), (simulator.Log.Outcome, simulator.Log.ClearedWaveNumber, simulator.DamageDealt));
        Assert.Equal(["2 RUNE_A", "40 CRYSTAL"], simulator.AssetReward.Select(asset => $"{asset}"));
    }

    [Fact]
    public void A_floor_of_the_adventure_boss()
    {
        // The order matters: items are drawn first, then the buff, then two draws for each blow.
        // Rewards are therefore settled before anyone strikes.
        var random = new ScriptedRandom(
            5, 100000, 2, 50000, 3, // five items: two of the one kind, three of the other
            99, // the floor's buff
            0, 50, 0, 50);

        var simulator = SmallFights.AdventureBoss(random, "10 50");
        simulator.Simulate();

        Assert.Equal(
            [
                "player SpawnPlayer",
                "wave 1: 10 50",
                "player StageBuff player-0=100",
                "player NormalAttack 10-40=0",
                "10 Dead",
                "turn 1 (2 of the wave)",
                "player NormalAttack 50-80=0",
                "50 Dead",
                "turn 2 (3 of the wave)",
            ],
            SmallFights.Show(simulator.Log));
        Assert.Equal(0, random.Left);
        // The items are not in the order of drawing: the two of 30200 were drawn first and yet
        // come last.
        Assert.Equal([30100, 30100, 30100, 30200, 30200], simulator.Reward.Select(item => item.Id));
        Assert.True(simulator.Log is { IsClear: true, NewlyCleared: true });
    }

    [Fact]
    public void Floors_that_were_passed_follow_the_first_event()
    {
        var waves = Rows.Sheet<AdventureBossFloorWaveSheet>("101,1,10,1,1,,,,,,,,,,0", "102,1,50,1,1,,,,,,,,,,0");
        var simulator = SmallFights.AdventureBoss(new Libzarn.Action.Random(1), "10", stageBuffSkillId: 0);
        // The passed floors have to be added before the fight is simulated. Each gives one
        // Breakthrough event, and the player then appears a second time, ahead of the first wave.
        simulator.AddBreakthrough([101, 102], waves);
        simulator.Simulate();

        // Only the first five events are fixed; what follows depends on the seed.
        Assert.Equal(
            ["player SpawnPlayer", "player Breakthrough", "player Breakthrough", "player SpawnPlayer", "wave 1: 10"],
            SmallFights.Show(simulator.Log)[..5]);
    }
}
