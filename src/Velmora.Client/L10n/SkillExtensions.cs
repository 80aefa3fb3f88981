namespace Velmora.L10n;

using Velmora.Game;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.TableData;

/// <summary>What a skill is called, and what it does.</summary>
public static class SkillExtensions
{
    public static string GetLocalizedName(this SkillSheet.Row row) => L10nManager.Localize($"SKILL_NAME_{row.Id}");

    /// <summary>What the skill does, and below it how often.</summary>
    public static string GetLocalizedDescription(this Skill skill) => (skill is BuffSkill
        ? $"{L10nManager.Localize("UI_SKILL_EFFECT")}: {skill.EffectToString()}"
        : $"{L10nManager.Localize("UI_SKILL_POWER")}: {skill.Power.Parted()}")
        + $"\n{L10nManager.Localize("UI_SKILL_CHANCE")}: {skill.Chance}%";

    public static string EffectToString(this Skill skill) =>
        EffectToString(skill.SkillRow.Id, skill.SkillRow.SkillType, skill.Power, skill.StatPowerRatio, skill.ReferencedStatType);

    public static string EffectToString(this SkillSheet.Row row, EquipmentItemOptionSheet.Row option, bool max) => max
        ? EffectToString(row.Id, row.SkillType, option.SkillDamageMax, option.StatDamageRatioMax, option.ReferencedStatType)
        : EffectToString(row.Id, row.SkillType, option.SkillDamageMin, option.StatDamageRatioMin, option.ReferencedStatType);

    public static string EffectToString(int skillId, SkillType skillType, long power, int statPowerRatio, StatType referencedStatType)
    {
        var tables = TableSheets.Instance;
        var category = tables.SkillSheet.TryGetValue(skillId, out var row) ? row.SkillCategory : default(SkillCategory?);
        var share = string.Create(Numbers.Culture, $"{statPowerRatio / 100m:N2}% {referencedStatType}");
        if (category == SkillCategory.ShatterStrike)
        {
            return $"({share})";
        }

        if ((category is SkillCategory.Focus or SkillCategory.Dispel || (power == 0 && statPowerRatio <= 0))
            && tables.SkillActionBuffSheet.TryGetValue(skillId, out var actions)
            && tables.ActionBuffSheet.TryGetValue(actions.BuffIds[0], out var action))
        {
            return $"{action.Chance}%";
        }

        var sign = string.Empty;
        if (skillType is SkillType.Buff or SkillType.Debuff && tables.SkillBuffSheet.TryGetValue(skillId, out var buffs))
        {
            var buff = tables.StatBuffSheet[buffs.BuffIds[0]];
            power += buff.Value;
            sign = buff.OperationType == StatModifier.OperationType.Percentage ? "%" : string.Empty;
        }

        return category is SkillCategory.CriticalDamageBuff or SkillCategory.DamageReductionBuff ? $"({power / 100}%)"
            : (statPowerRatio <= 0 || referencedStatType == StatType.NONE ? power.Parted()
                : power == 0 ? $"({share})"
                : $"({power.Parted()} + {share})") + sign;
    }
}
