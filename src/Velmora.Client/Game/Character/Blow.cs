namespace Velmora.Game.Character;

using Velmora.Model;
using Velmora.Model.BattleStatus.Arena;
using Velmora.Model.Buff;
using Velmora.Model.Elemental;
using Velmora.Model.Skill;
using SkillInfo = Velmora.Model.BattleStatus.Skill.SkillInfo;

/// <summary>One effect on one fighter, whichever kind of battle recorded it.</summary>
public sealed record Blow(
    Fighter? Target, long Effect, bool IsCritical, SkillCategory Category, int Turn, ElementalType Element, SkillTargetType Aim,
    Buff? Buff, bool Affected, IEnumerable<Buff>? Dispelled)
{
    public static Blow Of(SkillInfo info) => new(
        info.Target, info.Effect, info.Critical, info.SkillCategory, info.WaveTurn, info.ElementalType, info.SkillTargetType,
        info.Buff, info.Affected, info.DispelList);

    public static Blow Of(ArenaSkill.ArenaSkillInfo info) => new(
        info.Target, info.Effect, info.Critical, info.SkillCategory, info.Turn, info.ElementalType, info.SkillTargetType,
        info.Buff, info.Affected, info.DispelList);

    /// <summary>The frost that ice leaves on a fighter who touched it.</summary>
    public static Blow FrostBitten(Fighter target, Buff frostBite, int turn) =>
        new(target, 0, false, SkillCategory.Debuff, turn, ElementalType.Normal, SkillTargetType.Enemy, frostBite, true, null);
}
