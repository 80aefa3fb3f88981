/*
 * Checks that a logged fight ends like an unlogged one and that its log is enough to show it.
 * Compare fights the same seeds with and without a log and compares the ends as text. The two
 * tests of showing run each event against a Recorder in place of the real stage or arena, and keep
 * a table of hit points by character id. They advance that table by what the events say and hold
 * it against the snapshots within the same events.
 */
namespace Velmora.Tests.Battle;

using System.Collections;
using Velmora.Battle;
using Velmora.Model;
using Velmora.Model.BattleStatus;
using Velmora.Model.BattleStatus.Arena;
using Velmora.Model.Skill;
using Skill = Velmora.Model.BattleStatus.Skill;

/// <summary>A client fights a battle of the chain once more, with a log, and shows that log.</summary>
public class ReplayTests
{
    /// <summary>
    /// Seeds 0 to 299 are fought in each test; the draws of a seed are fixed, so a failure can be
    /// repeated.
    /// </summary>
    private const int Seeds = 300;

    [Fact]
    public void A_log_changes_nothing_of_a_stage() => Compare(ShippedFights.Stage);

    [Fact]
    public void A_log_changes_nothing_of_a_tower_floor() => Compare(ShippedFights.Tower);

    [Fact]
    public void A_log_changes_nothing_of_the_adventure_boss() => Compare(ShippedFights.AdventureBoss);

    /// <summary>Every event asks for one thing, and the hit points go from one picture to the next by what the event says.</summary>
    [Fact]
    public void A_stage_can_be_shown_from_its_log()
    {
        var stage = Recorder.Create<IStage>(out var recorder);
        for (var seed = 0; seed < Seeds; seed++)
        {
            var simulator = ShippedFights.Stage(seed, logEvent: true);

            // Hit points as a viewer knows them so far. A character has to appear before anything
            // happens to it, or the lookup below throws.
            var shown = new Dictionary<Guid, long>();
            foreach (var e in simulator.Log)
            {
                // Emptied for every event, so that Assert.Single counts the calls of this event
                // alone.
                recorder.Calls.Clear();
                var routine = e.CoExecute(stage);
                // The event must hand over exactly one routine and then end. The first MoveNext
                // makes the event call the stage, so the recorder is read only after it.
                Assert.True(routine.MoveNext() && routine.Current is IEnumerator && !routine.MoveNext());
                Assert.Single(recorder.Calls);

                foreach (var fighter in Spawned(e))
                {
                    shown[fighter.Id] = fighter.CurrentHP;
                }

                foreach (var info in Effects(e))
                {
                    var change = info.SkillCategory is SkillCategory.Heal ? info.Effect : -info.Effect;
                    // An effect may be larger than what it meets: 10 hit points less 40 are shown
                    // as 0, and a heal stops at the maximum. The snapshot's own value is carried
                    // on to the next effect.
                    Assert.Equal(Math.Clamp(shown[info.CharacterId] + change, 0, info.Target.HP), info.Target.CurrentHP);
                    shown[info.CharacterId] = info.Target.CurrentHP;
                }
            }

            // Nothing may change the player's hit points without an event, so the last value shown
            // is the one the fight ended with.
            Assert.Equal(simulator.Player.CurrentHP, shown[simulator.Player.Id]);
        }
    }

    [Fact]
    public void An_arena_fight_can_be_shown_from_its_log()
    {
        var arena = Recorder.Create<IArena>(out var recorder);
        for (var seed = 0; seed < Seeds; seed++)
        {
            var log = ShippedFights.Arena(seed);
            // The first two events bring in both fighters, so the table is complete before the
            // loop; it starts from their snapshots.
            var shown = log.Take(2).ToDictionary(e => e.Character.Id, e => e.Character.CurrentHP);
            foreach (var e in log)
            {
                recorder.Calls.Clear();
                var routine = e.CoExecute(arena);
                Assert.True(routine.MoveNext() && routine.Current is IEnumerator && !routine.MoveNext());
                Assert.Single(recorder.Calls);

                // A tick that names someone other than its own character repeats hits already
                // told, and counting it would take the damage twice. Entries with a buff are left
                // out because they don't change hit points.
                var effects = e is ArenaSkill skill && !(e is ArenaTick && skill.SkillInfos.Any(info => info.Target.Id != e.Character.Id))
                    ? skill.SkillInfos.Where(info => info.Buff is null)
                    : [];
                foreach (var info in effects)
                {
                    var change = info.SkillCategory is SkillCategory.Heal ? info.Effect : -info.Effect;
                    Assert.Equal(Math.Clamp(shown[info.Target.Id] + change, 0, info.Target.HP), info.Target.CurrentHP);
                    shown[info.Target.Id] = info.Target.CurrentHP;
                }
            }

            // Exactly one fighter dies, with 0 hit points shown, and the fight is won just when
            // that one is the enemy.
            var dead = Assert.Single(log.OfType<ArenaDead>()).Character;
            Assert.Equal((0, log.Result is ArenaLog.ArenaResult.Win), (shown[dead.Id], dead.IsEnemy));
        }
    }

    private static IEnumerable<CharacterBase> Spawned(EventBase e) => e switch
    {
        SpawnPlayer => [e.Character],
        SpawnWave wave => wave.Enemies,
        _ => [],
    };

    /// <summary>A frost bite tells the hits that brought it once more.</summary>
    private static IEnumerable<Skill.SkillInfo> Effects(EventBase e) =>
        e is Skill skill && !(e is Tick && skill.SkillInfos.Any(info => info.CharacterId != e.Character.Id))
            ? skill.SkillInfos.Where(info => info.Buff is null)
            : [];

    private static void Compare(Func<int, bool, Simulator> fight)
    {
        // One after the other without a log, all at once with it
        var logged = ParallelEnumerable.Range(0, Seeds).AsOrdered().Select(seed => Outcome(seed, true)).ToList();
        // AsOrdered keeps the results in the order of the seeds although they finish in any order;
        // without it the two lists could not be compared. Fighting in parallel also brings out
        // state that fights share by mistake.
        Assert.Equal(Enumerable.Range(0, Seeds).Select(seed => Outcome(seed, false)), logged);

        string Outcome(int seed, bool logEvent)
        {
            var simulator = fight(seed, logEvent);
            var log = simulator.Log;
            var player = simulator.Player;
            // The next draw tells whether both fights used up equally many random numbers, even if
            // they look alike otherwise. The serialized inventory covers every item gained.
            return $"seed {seed}: {log.Outcome} {log.ClearedWaveNumber} {log.NewlyCleared}, turn {simulator.TurnNumber}, " +
                $"level {player.Level}, {player.Exp.Current} exp, {player.CurrentHP} of {player.HP} left, next draw {simulator.Random.Next()}, " +
                $"{Tree.Show(player.Inventory.Serialize())}";
        }
    }
}
