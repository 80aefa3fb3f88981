/*
 * Replays a finished arena duel with notes in the debug log around each of its events. Enter
 * builds a second log in which every event stands between two Note steps, and hands it to the
 * arena in place of the first. The notes write only when the arena plays them, so turn numbers and
 * shown hit points belong to that moment and not to the building of the log. TellBefore writes the
 * event and its blows, TellAfter the buffs and stats that are left behind.
 */
namespace Velmora.UI;

using System.Collections;
using Velmora.Game.Battle;
using Velmora.Model;
using Velmora.Model.BattleStatus.Arena;
using Velmora.Model.Buff;
using Velmora.Model.Skill;

/// <summary>Shows duels of which no chain knows, and writes down what happens in them.</summary>
internal static class TestArena
{
    /// <summary>Shows a duel, in place of one that is still running. One without events only ends that.</summary>
    /// <param name="fight">The duel.</param>
    /// <param name="logCoExecute">Whether each event is written down before it is shown.</param>
    public static void Enter(ArenaFight fight, bool logCoExecute)
    {
        Arena.Instance.Leave();
        if (fight.Log.Events.Count == 0)
        {
            return;
        }

        Log($"[CoEnter] avatar1: {NameOf(fight.Player)}, avatar2: {NameOf(fight.Enemy)}");
        // The arena sees only this log, so result and score have to be carried over from the one
        // it replaces.
        ArenaLog told = new() { Result = fight.Log.Result, Score = fight.Log.Score };
        foreach (var step in fight.Log)
        {
            // Each pass of the loop has its own step, so a note that runs much later still tells
            // of the event it stands beside.
            told.Add(new Note(() => TellBefore(step, logCoExecute)));
            told.Add(step);
            told.Add(new Note(() => TellAfter(step)));
        }

        told.Add(new Note(() => Log($"[CoEnd] result: {told.Result}, turn: {Arena.Instance.TurnNumber}")));
        Arena.Instance.Enter(fight with { Log = told, IsTrial = true });
    }

    public static string StatStringFromArenaCharacter(ArenaCharacter fighter) =>
        $"level: {fighter.Level}\r\nhp: {fighter.CurrentHP}\r\natk: {fighter.ATK}\r\ndef: {fighter.DEF}\r\nspd: {fighter.SPD}\r\nhit: {fighter.HIT}\r\ncri: {fighter.CRI}\r\ncdmg: {fighter.CDMG}";

    /// <summary>
    /// Cuts at the first '&lt;': "Ann &lt;b&gt;#12&lt;/b&gt;" gives "Ann ", and a name without that
    /// sign stays whole.
    /// </summary>
    private static string NameOf(ArenaPlayerDigest digest) => digest.NameWithHash.Split('<')[0];

    private static void Log(string text) => QmDebug.Log($"[BattleSimulation] {text}");

    private static string SideOf(ArenaCharacter fighter) => fighter.IsEnemy ? "enemy" : "me";

    private static string Tell(Buff buff) =>
        $"buff: {buff.GetType().Name}, id: {buff.BuffInfo.Id}, duration: {buff.RemainedDuration}/{buff.OriginalDuration}";

    /// <summary>What a blow, a healing or a buff does, with the hit points before and after.</summary>
    private static string Tell(ArenaSkill.ArenaSkillInfo blow) => blow switch
    {
        { Buff: { } buff } => $"{Tell(buff)}, skillTarget: {buff.BuffInfo.SkillTargetType}, buffGroupId: {buff.BuffInfo.GroupId}",
        { Effect: <= 0 } => "MISS",
        { SkillCategory: SkillCategory.Heal } =>
            $"effect: {blow.Effect}, pre-HP: {Math.Max(0, blow.Target.CurrentHP - blow.Effect)}, processed-HP: {blow.Target.CurrentHP}",
        _ => $"dmg: {blow.Effect}, pre-HP: {blow.Target.CurrentHP + blow.Effect}, processed-HP: {blow.Target.CurrentHP}",
    };

    private static void TellBefore(ArenaEventBase step, bool logCoExecute)
    {
        if (logCoExecute)
        {
            Log($"[CoExecute] event: {step.GetType().Name}, turn: {Arena.Instance.TurnNumber}, character: {step.Character.Id}");
        }

        foreach (var blow in step is ArenaSkill skill ? skill.SkillInfos.Concat(skill.BuffInfos ?? []) : [])
        {
            // Tell takes the first case that fits, so a buff is told as a buff whatever its
            // effect, and an effect of 0 or less is a MISS even for a healing. CurrentHP is taken
            // as the value after the blow: damage of 30 with 70 left tells pre-HP 100.
            Log(
                $"[{blow.SkillCategory}] Caster: {SideOf(step.Character)}, Target: {SideOf(blow.Target)}, ElementalType: {blow.ElementalType}, {Tell(blow)}");
        }
    }

    private static void TellAfter(ArenaEventBase step)
    {
        if (step is ArenaRemoveBuffs)
        {
            Log($"[CoRemoveBuffs] Caster: {SideOf(step.Character)}, buffs: {string.Join('\n', step.Character.Buffs.Values.Select(Tell))}");
        }
        else if (step is ArenaTurnEnd)
        {
            // Pairs the hit points of the model with those its figure shows, so that a difference
            // between the two can be seen in one line.
            foreach (var (fighter, shown) in new[] { Arena.Instance.Me!, Arena.Instance.Enemy! }
                .Select(one => ((ArenaCharacter)one.Model, one.CurrentHp)))
            {
                Log(
            $"[CoTurnEnd({Arena.Instance.TurnNumber})] {SideOf(fighter)}, stat: {StatStringFromArenaCharacter(fighter)}, shown hp: {shown}, buffs: [{string.Join('\n', fighter.Buffs.Values.Select(Tell).DefaultIfEmpty("null"))}]");
            }
        }
    }

    /// <summary>A step of the log that only writes down what the fighters do next.</summary>
    private sealed class Note(System.Action tell) : ArenaEventBase(null!)
    {
        /// <summary>
        /// As an iterator it tells nothing until the arena takes its first step, and then ends
        /// without yielding. The base has null for a character, so whatever is told must come from
        /// the wrapped event.
        /// </summary>
        protected override IEnumerator Play(IArena arena)
        {
            tell();
            yield break;
        }
    }
}
