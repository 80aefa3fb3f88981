/*
 * Holds a fighter's skills in a list and their rests in a table by skill id. A skill can be chosen
 * only while its id is missing from the table: SetCooldown puts it in, and ReduceCooldown counts
 * it down and takes it out. Derived classes choose from GetSelectableSkills and can set how early
 * a rest ends.
 */
namespace Velmora.Model;

using System.Collections;
using System.Runtime.InteropServices;
using Velmora.Model.Skill;

/// <summary>The skills of a fighter, and which of them rest.</summary>
public abstract class SkillSet<T> : IEnumerable<T>
    where T : SkillBase
{
    private readonly List<T> _skills = [];

    /// <summary>A skill in here rests, also when it is at 0.</summary>
    private readonly Dictionary<int, int> _skillsCooldown = [];

    public void Add(T? skill)
    {
        if (skill is not null)
        {
            _skills.Add(skill);
        }
    }

    /// <summary>Forgets the skills, not what rests.</summary>
    public void Clear() => _skills.Clear();

    public void SetCooldown(int skillId, int cooldown)
    {
        if (!_skills.Exists(skill => skill.SkillRow.Id == skillId))
        {
            throw new Exception($"[{nameof(Skills)}.{nameof(SetCooldown)}()] Not found {nameof(skillId)}({skillId})");
        }

        _skillsCooldown[skillId] = cooldown;
    }

    /// <summary>The turns that a skill still rests.</summary>
    public int GetCooldown(int skillId) => _skillsCooldown.GetValueOrDefault(skillId);

    public void ReduceCooldown() => ReduceCooldown(last: 0);

    /// <summary>
    /// An entry at 0 still bars its skill, so a 0 from GetCooldown does not prove that the skill is
    /// ready.
    /// </summary>
    public IEnumerable<T> GetSelectableSkills() => _skills.Where(skill => !_skillsCooldown.ContainsKey(skill.SkillRow.Id));

    public IEnumerator<T> GetEnumerator() => _skills.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    protected static bool IsDefaultAttack(T skill) => skill.SkillRow.Id == GameConfig.DefaultAttackId;

    protected static T DefaultAttackOf(List<T> skills) => skills.Find(IsDefaultAttack) ?? throw new Exception("There is no default attack");

    protected void ReduceCooldown(int last)
    {
        foreach (var skillId in _skillsCooldown.Keys)
        {
            ref var cooldown = ref CollectionsMarshal.GetValueRefOrNullRef(_skillsCooldown, skillId);
            // With last 0, a cooldown of 2 goes to 1, then to 0, and is removed by the third call;
            // with last 1 it goes to 1 and is removed by the second.
            if (cooldown <= last)
            {
                // Removing an entry does not break the running loop over the keys of a Dictionary.
                _skillsCooldown.Remove(skillId);
            }
            else
            {
                cooldown--;
            }
        }
    }
}
