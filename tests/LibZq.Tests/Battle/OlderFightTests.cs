/*
 * Runs the simulators of former rules next to those of today. Fights without skills, runes or
 * level differences must give the same log in both, which SameFights sets up in pairs and one
 * theory compares seed by seed. Where the old rules draw random numbers differently, a
 * ScriptedRandom supplies each draw, so the number and order of draws are part of what is tested.
 * The helpers at the end build the simulators from the same small tables and reduce a simulator to
 * its log.
 */
namespace Velmora.Tests.Battle;

using Libzarn.Action;
using Velmora.Battle;
using Velmora.Model;
using Velmora.Model.BattleStatus;
using Velmora.Model.State;
using Velmora.TableData;
using Velmora.Tests.Model;

/// <summary>Battles by the rules of former versions.</summary>
public class OlderFightTests
{
    /// <summary>
    /// Bars part the waves, and each number in a wave is one enemy.
    /// </summary>
    private const string Waves = "50 50 | 10 | 50";
    private static readonly (StageSheet Stages, StageWaveSheet Waves) Tables = SmallFights.StageTables(Waves);

    /// <summary>
    /// Each row holds today's fight first and the former one second. Both are functions of the
    /// random source, because a simulator uses up its source and has to be built anew for each
    /// seed. For V2 and V3 the wave rewards are drawn while the constructor's arguments are
    /// evaluated, so these draws come before any the constructor or the fight makes.
    /// </summary>
    public static TheoryData<Func<IRandom, BattleLog>, Func<IRandom, BattleLog>> SameFights => new()
    {
        { StageOfToday, random => LogOf(StageV1(random, StageSimulatorV1.ConstructorVersionV100080), stage => stage.Simulate(1)) },
        {
            StageOfToday,
            random => LogOf(
                new StageSimulatorV2(
                    random, SmallFights.Avatar(), [], [], 1, Tables.Stages[7], Tables.Waves[7], false, 60, SmallFights.Tables,
                    StageSimulatorV2.GetWaveRewards(random, Tables.Stages[7], Rows.Material)),
                stage => stage.Simulate())
        },
        {
            StageOfToday,
            random => LogOf(
                new StageSimulatorV3(
                    random, SmallFights.Avatar(), [], [], [], 1, Tables.Stages[7], Tables.Waves[7], false, 60, SmallFights.Tables,
                    StageSimulatorV3.GetWaveRewards(random, Tables.Stages[7], Rows.Material)),
                stage => stage.Simulate())
        },
        {
            random => SmallFights.Raid(random).Simulate(),
            random => new RaidSimulatorV1(9, random, SmallFights.Avatar(), [], RaidSheetsV1, SmallFights.CostumeStats).Simulate()
        },
        {
            random => SmallFights.Raid(random).Simulate(),
            random => new RaidSimulatorV2(9, random, SmallFights.Avatar(), [], [], SmallFights.RaidSheets, SmallFights.CostumeStats)
                .Simulate()
        },
    };

    /// <summary>Rules differ in what comes after special skills, in runes and in levels; where there are none, nothing differs.</summary>
    [Theory]
    [MemberData(nameof(SameFights))]
    public void Plain_fights_are_as_ever(Func<IRandom, BattleLog> today, Func<IRandom, BattleLog> before)
    {
        for (var seed = 0; seed < 20; seed++)
        {
            // Each side gets its own source with the same seed; a shared one would let the first
            // fight shift the draws of the second. Random is the one of Libzarn.Action, since a
            // using inside the namespace goes before the global ones.
            Assert.Equal(SmallFights.Show(today(new Random(seed))), SmallFights.Show(before(new Random(seed))));
        }
    }

    [Fact]
    public void The_first_fighters_drew_for_each_skill()
    {
        // Two blows of four draws each are enough for the single enemy, the second being doubled
        // by the chain. With three draws for the item that makes eleven.
        var random = new ScriptedRandom(
            1, 50000, 1, // one item at most, the only one, once
            99, 0, 0, 50, // the skill's own draw, the pick among the lucky ones, the hit, no critical hit
            99, 0, 0, 50);
        var stage = StageV1(random, StageSimulatorV1.ConstructorVersionDefault, "50");
        stage.SimulateV1();

        // The ranges are compared too: with a real seed, another range would give other values.
        // Picking the only lucky skill still costs a draw, 0..1, and leaving it out would shift
        // every later one.
        Assert.Equal(
            "1..4 1..100001 1..3 0..100 0..1 0..100 0..100 0..100 0..1 0..100 0..100", string.Join(' ', random.Drawn));
        Assert.Equal((BattleLog.Result.Win, 60), (stage.Log.Outcome, stage.Player.Exp.Current));
    }

    /// <summary>
    /// The draws that one turn takes under each version. The three oldest first draw for the skill
    /// and then pick it, as in the stage fight above; the newer two need one draw.
    /// </summary>
    public static TheoryData<Func<RankingSimulatorV1, Player>, int[]> RankingRules => new()
    {
        { duel => duel.Simulate(), [50] },
        { duel => duel.SimulateV4(), [50] },
        { duel => duel.SimulateV3(), [99, 0, 50] },
        { duel => duel.SimulateV2(), [99, 0, 50] },
        { duel => duel.SimulateV1(), [99, 0, 50] },
    };

    /// <summary>Both have 100 hit points and hit for 30 and 60 in turn, so the one that begins wins with its third blow.</summary>
    [Theory]
    [MemberData(nameof(RankingRules))]
    public void A_ranking_duel_counts_and_gives(Func<RankingSimulatorV1, Player> simulate, int[] turn)
    {
        // Five turns end the duel: my blows are the first, third and fifth, and 30 + 60 + 30
        // exceeds 100. The last two numbers are for the reward, the second being the count of
        // items, so the script has 5 * 1 + 2 = 7 or 5 * 3 + 2 = 17 numbers.
        var random = new ScriptedRandom([.. Enumerable.Repeat(turn, 5).SelectMany(draws => draws), 50000, 2]);
        var me = SmallFights.Avatar();
        var you = SmallFights.Avatar();
        var mine = new ArenaInfo(me, SmallFights.Sheets.CharacterSheet, true);
        var yours = new ArenaInfo(you, SmallFights.Sheets.CharacterSheet, true);
        var duel = new RankingSimulatorV1(
            random, me, you, [], new(SmallFights.Sheets, Rows.Sheet<WeeklyArenaRewardSheet>("1,30100,1,2,3,1")), 7, mine, yours);
        simulate(duel);

        // Both begin with 1000 points, and a victory between equals brings 15 by the older score
        // tables.
        Assert.Equal(
            (BattleLog.Result.Win, 1, 15, 1015), (duel.Log.Outcome, duel.Log.ClearedWaveNumber, duel.Log.DiffScore, duel.Log.Score));
        Assert.Equal([30100, 30100], duel.Reward.Select(item => item.Id));
        // Nothing may be left over: a version that drew less could otherwise still win.
        Assert.Equal(0, random.Left);
    }

    [Fact]
    public void Scores_and_rewards_may_come_after_the_duel()
    {
        var duel = new RankingSimulator(
            new ScriptedRandom(50, 50, 50, 50, 50), SmallFights.Avatar(), SmallFights.Avatar(), [], new(SmallFights.Sheets, new()), 7);
        duel.Simulate();
        // The duel settles the outcome, and this call then adds what the caller worked out: no
        // items, a gain of 3 and a new score of 1003. The empty list is why the reward event below
        // shows nothing after its name.
        duel.PostSimulate([], 3, 1003);

        Assert.True(duel.Log is { IsClear: false, Outcome: BattleLog.Result.Win, Score: 1003, DiffScore: 3, StageId: 7 });
        Assert.Equal(["player SpawnEnemyPlayer", "reward "], SmallFights.Show(duel.Log));
    }

    [Fact]
    public void The_first_fighters_of_the_arena()
    {
        var sheets = new ArenaSimulatorSheetsV1(SmallFights.Sheets, SmallFights.CostumeStats, new());
        var digest = new ArenaPlayerDigest(
            SmallFights.Avatar(), new AllRuneState(), new RuneSlotState(Velmora.Model.EnumType.BattleType.Arena));
        var duel = new ArenaSimulator2(new ScriptedRandom(50, 50, 50, 50, 50), digest, digest, sheets);
        duel.Simulate();
        Assert.Equal((BattleLog.Result.Win, 4), (duel.Log.Outcome, duel.TurnNumber));

        // A single step without a simulator's loop: the characters are made by hand, the log has
        // to be supplied, and me must be given its opponent by SpawnV2 before it ticks. One blow
        // of 30 takes you from 200 to 170.
        var simulator = new Velmora.Arena.ArenaSimulator(new ScriptedRandom(50, 50)) { Log = new() };
        ArenaCharacter me = new(simulator, digest, sheets), you = new(simulator, digest, sheets, isEnemy: true);
        me.SpawnV2(you);
        me.Tick();
        Assert.Equal((200, 170), (me.CurrentHP, you.CurrentHP));
    }

    /// <summary>
    /// Repacks today's raid tables for the first raid simulator, so that both fights of the pair
    /// read the same rows.
    /// </summary>
    private static RaidSimulatorSheetsV1 RaidSheetsV1 => new(
        SmallFights.RaidSheets,
        SmallFights.RaidSheets.WorldBossCharacterSheet,
        SmallFights.RaidSheets.WorldBossActionPatternSheet,
        SmallFights.RaidSheets.WorldBossBattleRewardSheet,
        SmallFights.RaidSheets.RuneWeightSheet,
        SmallFights.RaidSheets.RuneSheet);

    /// <summary>
    /// The 60 experience points match the 60 handed to V2 and V3; another number would make the
    /// pairs differ for a reason outside the rules.
    /// </summary>
    private static BattleLog StageOfToday(IRandom random) => LogOf(SmallFights.Stage(random, Waves, exp: 60), stage => stage.Simulate());

    private static StageSimulatorV1 StageV1(IRandom random, int version, string waves = Waves)
    {
        var (stages, stageWaves) = SmallFights.StageTables(waves);
        return new(random, SmallFights.Avatar(), [], 1, 7, new(SmallFights.Sheets, stages, stageWaves, SmallFights.EnemySkills), version);
    }

    /// <summary>
    /// T keeps the concrete type, so that a lambda can call a Simulate which only that simulator
    /// has, while the log comes from the common base. The returned player isn't needed.
    /// </summary>
    private static BattleLog LogOf<T>(T simulator, Func<T, Player> simulate)
        where T : Simulator
    {
        simulate(simulator);
        return simulator.Log;
    }
}
