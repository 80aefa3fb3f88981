namespace Velmora.Model;

using System.Collections;
using Libzarn.Action;
using Velmora.Model.Skill.Arena;

/// <summary>The skills of an arena fighter. One draw decides: of the skills whose chance is above it, the weakest is used.</summary>
public class ArenaSkills : IEnumerable<ArenaSkill>
{
    private readonly List<ArenaSkill> _skills = [];

    /// <summary>A skill in here rests, also when it is at 0.</summary>
    private readonly SortedDictionary<int, int> _skillsCooldown = [];

    public void Add(ArenaSkill? skill)
    {
        if (skill is not null)
        {
            _skills.Add(skill);
        }
    }

    public void Clear() => _skills.Clear();

    public void SetCooldown(int skillId, int cooldown)
    {
        if (!_skills.Exists(skill => skill.SkillRow.Id == skillId))
        {
            throw new Exception($"[{nameof(Skills)}.{nameof(SetCooldown)}()] Not found {nameof(skillId)}({skillId})");
        }

        _skillsCooldown[skillId] = cooldown;
    }

    public int GetCooldown(int skillId) => _skillsCooldown.GetValueOrDefault(skillId);

    public void ReduceCooldown()
    {
        foreach (var (skillId, cooldown) in _skillsCooldown.ToArray())
        {
            if (cooldown < 1)
            {
                _skillsCooldown.Remove(skillId);
            }
            else
            {
                _skillsCooldown[skillId] = cooldown - 1;
            }
        }
    }

    public IEnumerable<ArenaSkill> GetSelectableSkills() => _skills.Where(skill => !_skillsCooldown.ContainsKey(skill.SkillRow.Id));

    public ArenaSkill Select(IRandom random) => PostSelect(random, GetSelectableSkills());

    public ArenaSkill? SelectWithoutDefaultAttack(IRandom random) => PostSelectWithoutDefaultAttack(random, GetSelectableSkills());

    public ArenaSkill PostSelect(IRandom random, IEnumerable<ArenaSkill> skills)
    {
        var selectable = skills.ToList();
        var defaultAttack = selectable.Find(IsDefaultAttack) ?? throw new Exception("There is no default attack");
        return selectable.Count == 1 ? defaultAttack : SelectByChance(random, selectable) ?? defaultAttack;
    }

    public ArenaSkill? PostSelectWithoutDefaultAttack(IRandom random, IEnumerable<ArenaSkill> skills)
    {
        var selectable = skills.ToList();
        return selectable.Count == 0 ? null : SelectByChance(random, selectable);
    }

    public IEnumerator<ArenaSkill> GetEnumerator() => _skills.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private static bool IsDefaultAttack(ArenaSkill skill) => skill.SkillRow.Id == GameConfig.DefaultAttackId;

    private static ArenaSkill? SelectByChance(IRandom random, List<ArenaSkill> skills)
    {
        var draw = random.Next(0, 100);
        return skills.Where(skill => !IsDefaultAttack(skill) && skill.Chance > draw).MinBy(skill => skill.Power);
    }
}
