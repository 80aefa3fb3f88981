/*
 * Picks a fighter's next skill from those that are not resting. Select and
 * SelectWithoutDefaultAttack share SelectByChance and differ in what a miss gives: the default
 * attack or null. SelectV1 and SelectV2 follow an older scheme of separate draws. How many draws
 * are made, and in which order, matters beyond the choice itself, since the caller's random source
 * moves on with each.
 */
namespace Velmora.Model;

using Libzarn.Action;
using Velmora.Battle;

/// <summary>
/// The skills of a fighter of the stages. Chances decide which one is next; what they leave of 100 is the default attack's.
/// </summary>
public class Skills : SkillSet<Skill.Skill>
{
    /// <summary>The older count: a skill is back one turn earlier.</summary>
    public void ReduceCooldownV1() => ReduceCooldown(last: 1);

    public Skill.Skill Select(IRandom random) => PostSelect(random, GetSelectableSkills());

    public Skill.Skill? SelectWithoutDefaultAttack(IRandom random) => PostSelectWithoutDefaultAttack(random, GetSelectableSkills());

    public Skill.Skill SelectV1(IRandom random) => PostSelectV1(random, GetSelectableSkills());

    public Skill.Skill SelectV2(IRandom random) => PostSelectV2(random, GetSelectableSkills());

    public Skill.Skill PostSelect(IRandom random, IEnumerable<Skill.Skill> skills)
    {
        var selectable = skills.ToList();
        // Throws if the default attack is missing, even when other skills are ready.
        var defaultAttack = DefaultAttackOf(selectable);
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
        // ToList fixes one draw per skill, in the order given. Draws run from 0 to 99, so chance
        // 100 passes every time and chance 0 not at all.
        var selected = skills
            .Select(skill => (Skill: skill, Draw: random.Next(0, 100)))
            .ToList()
            .FindAll(entry => entry.Draw < entry.Skill.Chance);
        if (selected.Count == 0)
        {
            throw new Exception($"[{nameof(Skills)}] There is no selected skills");
        }

        // A draw of 20 against chance 40 sorts as 0.5; a draw of 0 counts as 1 and goes last among
        // equal ids.
        return selected
            .OrderBy(entry => entry.Skill.SkillRow.Id)
            .ThenBy(entry => entry.Draw == 0 ? 1m : entry.Draw / (decimal)entry.Skill.Chance)
            .ElementAt(random.Next(selected.Count))
            .Skill;
    }

    /// <summary>
    /// Sorting first hands out the draws by skill id, whatever order the skills came in.
    /// </summary>
    public Skill.Skill PostSelectV2(IRandom random, IEnumerable<Skill.Skill> skills) =>
        PostSelectV1(random, skills.OrderBy(skill => skill.SkillRow.Id));

    private static Skill.Skill? SelectByChance(IRandom random, IEnumerable<Skill.Skill> skills)
    {
        var candidates = skills.OrderBy(skill => skill.SkillRow.Id).ToList();
        var chances = candidates.Sum(skill => skill.Chance);
        // Chances of 30 and 20 make 50, so a draw from 50 to 99 misses. From a sum of 100 on there
        // is no miss, and this draw is not made.
        if (chances < 100 && chances <= random.Next(0, 100))
        {
            return null;
        }

        var selector = new WeightedSelector<Skill.Skill>(random);
        candidates.ForEach(skill => selector.Add(skill, skill.Chance));
        return selector.Select(1)[0];
    }
}
