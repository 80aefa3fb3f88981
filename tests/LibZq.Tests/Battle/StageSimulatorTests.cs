namespace Velmora.Tests.Battle;

using Velmora.Battle;
using Velmora.TableData;
using Velmora.Tests.Model;

public class StageSimulatorTests
{
    [Fact]
    public void A_whole_stage_worked_out_by_hand()
    {
        var random = new ScriptedRandom(
            2, 77777, 2, // two items at most; the only reward, twice
            89, 50, // hits just so
            91, // misses just so, and the chain is broken
            0, // the monster is critical on a 0
            0, 50,
            0, 25, // the second link of a chain of two doubles the damage and is critical up to 25
            0, 50, // the second wave: the chain begins anew
            1, 1, 5, // one currency, the only one, five of it
            0, 26);
        var simulator = SmallFights.Stage(random, "50 | 10 | 10", favRewards: "CRYSTAL,1,4,6");

        simulator.Simulate();

        Assert.Equal(
            [
                "player SpawnPlayer",
                "wave 1: 50",
                "player NormalAttack 50-20=30",
                "turn 1 (2 of the wave)",
                "player NormalAttack 50-0=30",
                "turn 2 (3 of the wave)",
                "50 NormalAttack player-15!=85",
                "player NormalAttack 50-20=10",
                "turn 3 (4 of the wave)",
                "player NormalAttack 50-60!=0",
                "50 Dead",
                "turn 4 (5 of the wave)",
                "exp 25",
                "wave 2: 10",
                "player NormalAttack 10-20=0",
                "10 Dead",
                "turn 5 (2 of the wave)",
                "box 30100 30100",
                "reward 5 CRYSTAL",
                "wave 3: 10",
                "player NormalAttack 10-40=0",
                "10 Dead",
                "turn 6 (2 of the wave)",
            ],
            SmallFights.Show(simulator.Log));
        Assert.Equal(
            ["1..4", "1..100001", "1..3", .. Enumerable.Repeat("0..100", 10), "1..2", "1..100001", "4..7", "0..100", "0..100"],
            random.Drawn);
        Assert.Equal(0, random.Left);
        Assert.True(simulator.Log is { IsClear: true, NewlyCleared: true, ClearedWaveNumber: 3, StageId: 7, WorldId: 1 });
        Assert.Equal((2, 25), (simulator.Player.Level, simulator.Player.Exp.Current));
        Assert.Equal(2, simulator.ItemMap[30100]);
        Assert.Equal(2, simulator.Player.Inventory.Items.Single().Count);
        Assert.Equal([10, 50], simulator.Player.MonsterMap.Select(pair => pair.Key));
    }

    /// <summary>How far the player comes, and what that is worth; a monster of 5000 outlives everybody.</summary>
    [Theory]
    [InlineData("5000 5000 | 10", 100, "Lose 0 exp 7")]
    [InlineData("5000 | 10", 3, "Lose 0 exp 7")]
    [InlineData("10 | 5000 5000 | 10", 100, "Win 1 exp 25")]
    [InlineData("10 | 5000 | 10", 3, "TimeOver 1 exp 25")]
    [InlineData("10 | 10 | 5000", 3, "TimeOver 2 exp 25 items")]
    [InlineData("10 | 10", 100, "Win 2 exp 25 items")]
    [InlineData("10 | 10 | 10", 100, "Win 3 exp 25 items new")]
    [InlineData("10 | 10 | 10", 0, "Win 1 exp 25")]
    public void What_a_stage_gives(string waves, int turnLimit, string expected)
    {
        var simulator = SmallFights.Stage(new Libzarn.Action.Random(1), waves, turnLimit);

        simulator.Simulate();

        var log = simulator.Log;
        Assert.Equal(
            expected,
            $"{log.Outcome} {log.ClearedWaveNumber} exp {simulator.Player.Exp.Current}" +
            $"{(simulator.ItemMap.Count > 0 ? " items" : "")}{(log.NewlyCleared ? " new" : "")}");
    }

    [Fact]
    public void A_stage_is_newly_cleared_only_once()
    {
        var simulator = SmallFights.Stage(new Libzarn.Action.Random(1), "10 | 10 | 10", isCleared: true);

        simulator.Simulate();

        Assert.True(simulator.Log is { IsClear: true, NewlyCleared: false });
    }

    /// <summary>Counts of one item after a boost; a multiplier always makes more of a single one.</summary>
    [Theory]
    [InlineData("MUL,1.5", 1, 2)]
    [InlineData("MUL,1.5", 3, 4)]
    [InlineData("MUL,20", 3, 30)]
    [InlineData("MUL,0.5", 3, 1)]
    [InlineData("ADD,-5", 3, 0)]
    public void Boosted_items(string boost, int count, int boosted)
    {
        var row = Rows.Sheet<BoostScheduleSheet>($"1,STAGE_ITEM_REWARD,*,{boost},0,9")[1];
        var material = Rows.Material[30100];
        var rewards = Enumerable.Range(0, count).Select(_ => StageSimulator.CreateItemRewardBoostItem(material)).ToList();

        Assert.Equal(boosted, StageSimulator.ApplyItemRewardBoost(rewards, row, Rows.Material).Count);
    }
}
