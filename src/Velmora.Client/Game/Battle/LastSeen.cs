namespace Velmora.Game.Battle;

using System.Collections;
using Velmora.Model;
using Velmora.Model.BattleStatus;
using Velmora.Model.BattleStatus.AdventureBoss;
using Velmora.Model.BattleStatus.Arena;
using Velmora.Model.Skill;
using Deed = Velmora.Model.BattleStatus.Skill;

/// <summary>
/// The values of each fighter at the newest step of the battle log that has begun. The steps are shown later, and sometimes in another
/// order.
/// </summary>
internal sealed class LastSeen
{
    private readonly Dictionary<Guid, Fighter> _fighters = [];

    public Fighter Of(Fighter fighter) => _fighters.GetValueOrDefault(fighter.Id, fighter);

    public void Clear() => _fighters.Clear();

    /// <summary>Notes a step at the moment at which it begins.</summary>
    public IEnumerator Follow(EventBase step, IStage stage)
    {
        Note(step switch
        {
            GetExp or Breakthrough => [], // these steps hold the hero's values of a later step
            SpawnWave wave => wave.Enemies,
            Tick tick =>
                [tick.Character, .. tick.SkillInfos.Where(info => info.SkillCategory == SkillCategory.Heal).Select(info => info.Target)],
            Deed skill => [skill.Character, .. skill.SkillInfos.Concat(skill.BuffInfos ?? []).Select(info => info.Target)],
            _ => [step.Character],
        });
        yield return step.CoExecute(stage);
    }

    /// <inheritdoc cref="Follow(EventBase, IStage)"/>
    public IEnumerator Follow(ArenaEventBase step, IArena arena)
    {
        Note(step switch
        {
            ArenaTick tick =>
                [tick.Character, .. tick.SkillInfos.Where(info => info.SkillCategory == SkillCategory.Heal).Select(info => info.Target)],
            ArenaSkill skill => [skill.Character, .. skill.SkillInfos.Concat(skill.BuffInfos ?? []).Select(info => info.Target)],
            _ => [step.Character],
        });
        yield return step.CoExecute(arena);
    }

    private void Note(IEnumerable<Fighter?> fighters)
    {
        foreach (var fighter in fighters.OfType<Fighter>())
        {
            _fighters[fighter.Id] = fighter;
        }
    }
}
