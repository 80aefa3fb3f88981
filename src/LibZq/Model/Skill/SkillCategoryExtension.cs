namespace Velmora.Model.Skill;

public static class SkillCategoryExtension
{
    /// <summary>The attacks that thorns, ice shields and stolen life answer to. A shatter strike is none of them.</summary>
    public static bool IsAttack(this SkillCategory category) => category
        is SkillCategory.NormalAttack
        or SkillCategory.BlowAttack
        or SkillCategory.DoubleAttack
        or SkillCategory.AreaAttack
        or SkillCategory.BuffRemovalAttack
        or SkillCategory.FullBuffRemovalAttack;
}
