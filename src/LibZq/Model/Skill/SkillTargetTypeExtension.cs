namespace Velmora.Model.Skill;

public static class SkillTargetTypeExtension
{
    public static IEnumerable<CharacterBase> GetTarget(this SkillTargetType value, CharacterBase caster) => value switch
    {
        SkillTargetType.Enemies => caster.Targets,
        SkillTargetType.Self or SkillTargetType.Ally => [caster],
        _ => [caster.Targets.First()],
    };
}
