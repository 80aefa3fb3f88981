namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.TableData;
using Velmora.ViewData;

/// <summary>What a skill does, on the tag beside its sign.</summary>
public static class SkillTooltips
{
    public static void PointAt(this Tooltip tooltip, RectTransform part, Skill skill) => tooltip.PointAt(
        part, skill.SkillRow, (skill.Chance, skill.Chance), (skill.Power, skill.Power), (skill.StatPowerRatio, skill.StatPowerRatio),
        skill.ReferencedStatType);

    /// <summary>Explains a skill, with the range that a craft may give.</summary>
    public static void PointAt(this Tooltip tooltip, RectTransform part, SkillSheet.Row skill, EquipmentItemOptionSheet.Row option) =>
        tooltip.PointAt(
            part, skill, (option.SkillChanceMin, option.SkillChanceMax), (option.SkillDamageMin, option.SkillDamageMax),
            (option.StatDamageRatioMin, option.StatDamageRatioMax),
            option.ReferencedStatType);

    public static void PointAt(this Tooltip tooltip, RectTransform part, SkillSheet.Row skill, RuneOptionSheet.Row.RuneOptionInfo option) =>
        tooltip.PointAt(
            part, skill.GetLocalizedName(), $"{skill.Describe(option)}\n{L10nManager.Localize("UI_COOLDOWN")} : {option.SkillCooldown}");

    public static void PointAt(
        this Tooltip tooltip, RectTransform part, SkillSheet.Row skill, (int Min, int Max) chance, (long Min, long Max) power,
        (int Min, int Max) ratio, StatType referencedStatType) =>
        tooltip.PointAt(
            part, skill.GetLocalizedName(),
            $"{Describe(skill, chance, power, ratio, referencedStatType)}\n{L10nManager.Localize("UI_COOLDOWN")}: {skill.Cooldown}",
            [.. skill.Changes()]);

    public static string Describe(this SkillSheet.Row skill, EquipmentItemOptionSheet.Row option) => Describe(
        skill, (option.SkillChanceMin, option.SkillChanceMax), (option.SkillDamageMin, option.SkillDamageMax),
        (option.StatDamageRatioMin, option.StatDamageRatioMax), option.ReferencedStatType);

    public static string Describe(this SkillSheet.Row skill, RuneOptionSheet.Row.RuneOptionInfo option) =>
        L10nManager.Localize($"SKILL_DESCRIPTION_{skill.Id}", option.SkillChance, option.BuffDuration, option.GetRuneValueString());

    /// <summary>What a skill does, with its numbers as they are given: "10% chance of a strong strike (200.00% ATK)."</summary>
    public static string Describe(this SkillSheet.Row skill, string chance, string effect)
    {
        var tables = TableSheets.Instance;
        var own = $"SKILL_DESCRIPTION_{skill.Id}";
        if (tables.SkillActionBuffSheet.ContainsKey(skill.Id))
        {
            return $"{L10nManager.Localize(own, chance, skill.Cooldown, effect)} {L10nManager.Localize("UI_SKILL_CHANCE")}: {chance}";
        }

        StatBuffSheet.Row[] buffs = tables.SkillBuffSheet.TryGetValue(skill.Id, out var row)
            ? [.. row.BuffIds.Select(id => tables.StatBuffSheet[id])]
            : [];
        return buffs is [var first, var second] && L10nManager.ContainsKey(own)
            ? L10nManager.Localize(own, chance, first.Duration, effect, second.Duration, second.Value)
            : skill.SkillType switch
            {
                SkillType.Attack => L10nManager.Localize("SKILL_DESCRIPTION_ATTACK", chance, effect),
                SkillType.Heal => L10nManager.Localize("SKILL_DESCRIPTION_HEAL", chance, effect),
                SkillType.Buff => L10nManager.Localize("SKILL_DESCRIPTION_STATBUFF", chance, buffs[0].StatType.GetAcronym(), effect),
                _ => L10nManager.Localize("SKILL_DESCRIPTION_STATDEBUFF", chance, buffs[0].StatType.GetAcronym(), effect),
            };
    }

    /// <summary>The stat that rises and the one that falls, or the state into which the skill puts somebody.</summary>
    public static IEnumerable<(Sprite Sign, string Name)> Changes(this SkillSheet.Row skill)
    {
        var tables = TableSheets.Instance;
        if (tables.SkillActionBuffSheet.TryGetValue(skill.Id, out var states))
        {
            var state = tables.ActionBuffSheet[states.BuffIds[0]];
            return [(SpriteHelper.GetBuffIcon(state.ActionBuffType), L10nManager.Localize($"BUFF_NAME_{state.Id}"))];
        }

        return tables.SkillBuffSheet.TryGetValue(skill.Id, out var buffs) && skill.SkillType is SkillType.Buff or SkillType.Debuff
            ? buffs.BuffIds.Take(2).Select((id, i) =>
            {
                var stat = tables.StatBuffSheet[id].StatType;
                return (SpriteHelper.GetBuffIcon(stat, i > 0 || skill.SkillType == SkillType.Debuff), stat.GetAcronym());
            })
            : [];
    }

    private static string Describe(
        SkillSheet.Row skill, (int Min, int Max) chance, (long Min, long Max) power, (int Min, int Max) ratio, StatType referencedStatType)
    {
        var key = $"SKILL_DESCRIPTION_{skill.Id}";
        if (!L10nManager.ContainsKey(key))
        {
            return CommonWords(skill, chance, power, ratio, referencedStatType);
        }

        // The words of strikes and healings have no numbers; those of the others lack only the chance.
        var numbers = skill.SkillType is SkillType.Attack or SkillType.Heal
            ? CommonWords(skill, chance, power, ratio, referencedStatType)
            : $"{L10nManager.Localize("UI_SKILL_CHANCE")}: {Percent(chance)}";
        return $"{OwnWords(key, skill, chance.Min, power, ratio)} {numbers}";
    }

    private static string OwnWords(string key, SkillSheet.Row skill, int chance, (long Min, long Max) power, (int Min, int Max) ratio)
    {
        var tables = TableSheets.Instance;
        if (tables.SkillBuffSheet.TryGetValue(skill.Id, out var buffs))
        {
            var rows = buffs.BuffIds.Select(id => tables.StatBuffSheet[id]).ToArray();
            object[] values =
                [chance, .. rows.SelectMany((buff, i) => new object[]
                {
                    buff.Duration, buff.StatType.ToPercent(i == 0 ? buff.Value + power.Min : buff.Value),
                })];
            return L10nManager.Localize(key, values)
                + (skill.SkillType == SkillType.Debuff || rows.Length > 1 ? Limit(rows[^1]) : string.Empty);
        }

        return L10nManager.Localize(key, chance, skill.Cooldown, tables.SkillActionBuffSheet.ContainsKey(skill.Id) ? power.Min.Parted()
            : skill.SkillCategory == SkillCategory.ShatterStrike ? Numbers.Range(Share(ratio.Min), Share(ratio.Max))
            : Numbers.Range(power.Min, power.Max));
    }

    private static string CommonWords(
        SkillSheet.Row skill, (int Min, int Max) chance, (long Min, long Max) power, (int Min, int Max) ratio, StatType referencedStatType)
    {
        string Effect(long power, int ratio) => SkillExtensions.EffectToString(skill.Id, skill.SkillType, power, ratio, referencedStatType);
        var tables = TableSheets.Instance;
        var limit = skill.SkillType == SkillType.Debuff
            ? Limit(tables.StatBuffSheet[tables.SkillBuffSheet[skill.Id].BuffIds[0]])
            : string.Empty;
        return skill.Describe(
            Percent(chance),
            Numbers.Range(Effect(power.Min, ratio.Min), Effect(power.Max, ratio.Max))) + limit;
    }

    /// <summary>The limit up to which a debuff adds up; empty when it has none.</summary>
    private static string Limit(StatBuffSheet.Row buff) => TableSheets.Instance.BuffLimitSheet.TryGetValue(buff.GroupId, out var limit)
        ? L10nManager.Localize("SKILL_DESCRIPTION_STATDEBUFF_LIMIT", buff.StatType.GetAcronym(), Math.Abs(limit.Value))
        : string.Empty;

    private static string Percent((int Min, int Max) chance) => Numbers.Range($"{chance.Min}", $"{chance.Max}") + "%";

    private static string Share(int ratio) => Numbers.Share(ratio / 10_000m);
}
