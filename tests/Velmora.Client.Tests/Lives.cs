/*
 * Checks a shown fight against its log. Follow reads the events before they are played and puts a
 * step of its own behind each that ends a turn; once played, that step compares the HP on the
 * screen with what the log had told up to there. See gathers the shown values, and Tell compares
 * the last of them with the end of the log and returns the faults. So Follow comes first, See runs
 * in each frame, and Tell closes; a new Follow empties both tables but keeps the faults.
 */
namespace Velmora.Client.Tests;

using System.Collections;
using Velmora.Game.Character;
using Velmora.Model;
using Velmora.Model.BattleStatus;
using Velmora.Model.BattleStatus.AdventureBoss;
using Velmora.Model.BattleStatus.Arena;
using Velmora.Model.Skill;
using Deed = Velmora.Model.BattleStatus.Skill;

/// <summary>Compares the lives that are shown with those that a log tells: after every turn, and at the end.</summary>
internal sealed class Lives(Func<IEnumerable<Combatant?>> fighters)
{
    private readonly List<string> _faults = [];
    private Dictionary<Guid, long> _last = [];
    private Dictionary<Guid, long> _shown = [];

    /// <summary>Looks whenever a turn of this log has been shown.</summary>
    public void Follow(BattleLog log) => Follow(log.Events, Told, step => step is WaveTurnEnd, look => new Look(look));

    /// <inheritdoc cref="Follow(BattleLog)"/>
    public void Follow(ArenaLog log) => Follow(log.Events, Told, step => step is ArenaTurnEnd, look => new ArenaLook(look));

    /// <summary>To be called in each frame: whoever has fallen is soon gone.</summary>
    public void See()
    {
        foreach (var fighter in fighters().Where(fighter => fighter is { Model: not null }))
        {
            _shown[fighter!.Model.Id] = fighter.CurrentHp;
        }
    }

    /// <summary>What was wrong; empty when all was right.</summary>
    public string Tell()
    {
        Compare("the end", _last);
        return string.Join(", ", _faults);
    }

    /// <summary>
    /// The acting fighter comes first, so where he is a target as well, the later value is the one
    /// that stays in the table. Of a Tick only heals count among the targets.
    /// </summary>
    private static IEnumerable<Fighter?> Told(EventBase step) => step switch
    {
        Breakthrough => [], // has the hero himself
        SpawnWave wave => wave.Enemies,
        // Frost repeats what was told before.
        Deed skill => skill.SkillInfos.Where(info => skill is not Tick || info.SkillCategory == SkillCategory.Heal)
            .Concat(skill.BuffInfos?.Where(_ => skill is not Tick) ?? []).Select(info => info.Target).Prepend(skill.Character),
        _ => [step.Character],
    };

    private static IEnumerable<Fighter?> Told(ArenaEventBase step) => step is not ArenaSkill skill
        ? [step.Character]
        : skill.SkillInfos.Where(info => skill is not ArenaTick || info.SkillCategory == SkillCategory.Heal)
            .Concat(skill.BuffInfos?.Where(_ => skill is not ArenaTick) ?? []).Select(info => info.Target).Prepend(skill.Character);

    private void Follow<T>(List<T> steps, Func<T, IEnumerable<Fighter?>> told, Func<T, bool> endsTurn, Func<System.Action, T> look)
    {
        _last = [];
        _shown = [];
        for (var i = 0; i < steps.Count; i++)
        {
            foreach (var fighter in told(steps[i]).OfType<Fighter>())
            {
                _last[fighter.Id] = fighter.CurrentHP;
            }

            if (endsTurn(steps[i]))
            {
                // A copy, since the table goes on changing while later steps are read, long before
                // this look is played.
                Dictionary<Guid, long> now = new(_last);
                var turn = $"step {i}";
                // Steps onto the inserted look, so that the loop does not read it: a turn that
                // ends at 4 gets its look at 5, and reading goes on at 6.
                steps.Insert(++i, look(() =>
                {
                    // Whoever has left the screen must not be judged by an old value.
                    _shown.Clear();
                    See();
                    Compare(turn, now);
                }));
            }
        }
    }

    /// <summary>
    /// A fighter of whom the log has told nothing is compared with his own value and passes, so the
    /// lookup in the message finds its key.
    /// </summary>
    private void Compare(string when, Dictionary<Guid, long> told) =>
        _faults.AddRange(_shown.Where(life => told.GetValueOrDefault(life.Key, life.Value) != life.Value)
            .Select(life => $"{life.Value} instead of {told[life.Key]} at {when}"));

    private sealed class Look(System.Action look) : EventBase(null)
    {
        protected override IEnumerator Play(IStage stage)
        {
            look();
            yield break;
        }
    }

    private sealed class ArenaLook(System.Action look) : ArenaEventBase(null!)
    {
        protected override IEnumerator Play(IArena arena)
        {
            look();
            yield break;
        }
    }
}
