namespace Velmora.Model;

using System.Collections;
using Libzarn.Action;
using Velmora.Battle;

/// <summary>The skills of a fighter, which of them rest, and the choice of the next one.</summary>
public class Skills : IEnumerable<Skill.Skill>
{
    private readonly List<Skill.Skill> _skills = [];

    /// <summary>A skill in here rests, also when it is at 0.</summary>
    private readonly SortedDictionary<int, int> _skillsCooldown = [];

    public void Add(Skill.Skill? skill)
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

    public void ReduceCooldown() => ReduceCooldown(last: 0);

    /// <summary>The older count: a skill is back one turn earlier.</summary>
    public void ReduceCooldownV1() => ReduceCooldown(last: 1);

    public IEnumerable<Skill.Skill> GetSelectableSkills() => _skills.Where(skill => !_skillsCooldown.ContainsKey(skill.SkillRow.Id));

    public Skill.Skill Select(IRandom random) => PostSelect(random, GetSelectableSkills());

    public Skill.Skill? SelectWithoutDefaultAttack(IRandom random) => PostSelectWithoutDefaultAttack(random, GetSelectableSkills());

    public Skill.Skill SelectV1(IRandom random) => PostSelectV1(random, GetSelectableSkills());

    public Skill.Skill SelectV2(IRandom random) => PostSelectV2(random, GetSelectableSkills());

    /// <summary>The other skills by their chances; what these leave of 100 belongs to the default attack.</summary>
    public Skill.Skill PostSelect(IRandom random, IEnumerable<Skill.Skill> skills)
    {
        var selectable = skills.ToList();
        var defaultAttack = selectable.Find(IsDefaultAttack) ?? throw new Exception("There is no default attack");
        return selectable.Count == 1
            ? defaultAttack
            : SelectByChance(random, selectable.Where(skill => !IsDefaultAttack(skill))) ?? defaultAttack;
    }

    public Skill.Skill? PostSelectWithoutDefaultAttack(IRandom random, IEnumerable<Skill.Skill> skills)
    {
        var selectable = skills.ToList();
        return selectable.Count == 0 ? null : SelectByChance(random, selectable);
    }

    /// <summary>The older choice: every skill draws for itself, then one more draw picks among the lucky ones.</summary>
    public Skill.Skill PostSelectV1(IRandom random, IEnumerable<Skill.Skill> skills)
    {
        var selected = skills
            .Select(skill => (Skill: skill, Draw: random.Next(0, 100)))
            .ToList()
            .FindAll(entry => entry.Draw < entry.Skill.Chance);
        if (selected.Count == 0)
        {
            throw new Exception($"[{nameof(Skills)}] There is no selected skills");
        }

        return selected
            .OrderBy(entry => entry.Skill.SkillRow.Id)
            .ThenBy(entry => entry.Draw == 0 ? 1m : entry.Draw / (decimal)entry.Skill.Chance)
            .ElementAt(random.Next(selected.Count))
            .Skill;
    }

    public Skill.Skill PostSelectV2(IRandom random, IEnumerable<Skill.Skill> skills) =>
        PostSelectV1(random, skills.OrderBy(skill => skill.SkillRow.Id));

    public IEnumerator<Skill.Skill> GetEnumerator() => _skills.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private static bool IsDefaultAttack(Skill.Skill skill) => skill.SkillRow.Id == GameConfig.DefaultAttackId;

    private static Skill.Skill? SelectByChance(IRandom random, IEnumerable<Skill.Skill> skills)
    {
        var candidates = skills.OrderBy(skill => skill.SkillRow.Id).ToList();
        var chances = candidates.Sum(skill => skill.Chance);
        if (chances < 100 && chances <= random.Next(0, 100))
        {
            return null;
        }

        var selector = new WeightedSelector<Skill.Skill>(random);
        candidates.ForEach(skill => selector.Add(skill, skill.Chance));
        return selector.Select(1)[0];
    }

    private void ReduceCooldown(int last)
    {
        foreach (var (skillId, cooldown) in _skillsCooldown.ToArray())
        {
            if (cooldown <= last)
            {
                _skillsCooldown.Remove(skillId);
            }
            else
            {
                _skillsCooldown[skillId] = cooldown - 1;
            }
        }
    }
}
