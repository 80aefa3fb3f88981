/*
 * Chooses the skill for an arena fighter's turn. The Select methods gather the selectable skills
 * and pass them to the PostSelect methods, which share one random draw in SelectByChance.
 */
namespace Velmora.Model;

using Libzarn.Action;
using Velmora.Model.Skill.Arena;

/// <summary>The skills of an arena fighter. One draw decides: of the skills whose chance is above it, the weakest is used.</summary>
public class ArenaSkills : SkillSet<ArenaSkill>
{
    public ArenaSkill Select(IRandom random) => PostSelect(random, GetSelectableSkills());

    public ArenaSkill? SelectWithoutDefaultAttack(IRandom random) => PostSelectWithoutDefaultAttack(random, GetSelectableSkills());

    public ArenaSkill PostSelect(IRandom random, IEnumerable<ArenaSkill> skills)
    {
        var selectable = skills.ToList();
        var defaultAttack = DefaultAttackOf(selectable);
        // A lone skill is returned without a draw, so the random sequence does not advance.
        // Otherwise the default attack steps in when no chance beats the draw.
        return selectable.Count == 1 ? defaultAttack : SelectByChance(random, selectable) ?? defaultAttack;
    }

    public ArenaSkill? PostSelectWithoutDefaultAttack(IRandom random, IEnumerable<ArenaSkill> skills)
    {
        var selectable = skills.ToList();
        return selectable.Count == 0 ? null : SelectByChance(random, selectable);
    }

    private static ArenaSkill? SelectByChance(IRandom random, List<ArenaSkill> skills)
    {
        var draw = random.Next(0, 100);
        // With chances 30 and 60, a draw of 40 leaves only the second; MinBy gives null when none
        // is left.
        return skills.Where(skill => !IsDefaultAttack(skill) && skill.Chance > draw).MinBy(skill => skill.Power);
    }
}
