/*
 * Builds the buffs of a skill from the table rows that are linked to the skill's id. GetBuffs
 * makes each one either plainly from its row or from a SkillCustomField that replaces duration and
 * value. That field is the skill's own or, for stat buffs alone, one that Enhance works out from
 * the skill's power and the caster's stats.
 */
namespace Velmora.Model.Buff;

using Velmora.Helper;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.TableData;

public static class BuffFactory
{
    /// <summary>The buffs that a skill brings, stat buffs first. Whether each takes hold is decided when the skill is used.</summary>
    public static List<Buff> GetBuffs(
        CharacterStats stats,
        ISkill skill,
        SkillBuffSheet skillBuffSheet,
        StatBuffSheet statBuffSheet,
        SkillActionBuffSheet skillActionBuffSheet,
        ActionBuffSheet actionBuffSheet,
        bool hasExtraValueBuff = false)
    {
        var buffs = new List<Buff>();
        if (skillBuffSheet.TryGetValue(skill.SkillRow.Id, out var statBuffs))
        {
            // A BuffSkill qualifies by itself when it has power or a stat to refer to; the flag
            // lets a caller demand the same for other skills, as ArenaCharacter does for its
            // ArenaBuffSkill.
            var enhances = hasExtraValueBuff ||
                (skill is BuffSkill && (skill.Power > 0 || skill.ReferencedStatType is not StatType.NONE));
            foreach (var buffId in statBuffs.BuffIds)
            {
                // An id without a row is skipped silently.
                if (statBuffSheet.TryGetValue(buffId, out var row))
                {
                    // The skill's own custom field wins over any enhancement, even for rows that
                    // are not enhanceable.
                    var customField = skill.CustomField ?? (enhances && row.IsEnhanceable ? Enhance(stats, skill, row) : null);
                    buffs.Add(customField is { } custom ? GetCustomStatBuff(row, custom) : GetStatBuff(row));
                }
            }
        }

        if (skillActionBuffSheet.TryGetValue(skill.SkillRow.Id, out var actionBuffs))
        {
            foreach (var buffId in actionBuffs.BuffIds)
            {
                if (actionBuffSheet.TryGetValue(buffId, out var row))
                {
                    buffs.Add(skill.CustomField is { } custom ? GetCustomActionBuff(custom, row) : GetActionBuff(stats, row));
                }
            }
        }

        return buffs;
    }

    public static StatBuff GetStatBuff(StatBuffSheet.Row row) => new(row);

    public static StatBuff GetCustomStatBuff(StatBuffSheet.Row row, SkillCustomField customField) => new(customField, row);

    /// <summary>
    /// Only a bleed uses the stats: an attack of 1005 at a ratio of 0.5 is 502.5, which Math.Round
    /// takes to the even 502. A vampiric buff made here has 0 basis points and so heals by 0.
    /// </summary>
    public static ActionBuff GetActionBuff(Stats stat, ActionBuffSheet.Row row) => row.ActionBuffType switch
    {
        ActionBuffType.Bleed => new Bleed(row, NumberConversionHelper.SafeDecimalToInt64(Math.Round(stat.ATK * row.ATKPowerRatio))),
        ActionBuffType.Stun => new Stun(row),
        ActionBuffType.Vampiric => new Vampiric(row, 0),
        ActionBuffType.Focus => new Focus(row),
        ActionBuffType.Dispel => new Dispel(row),
        ActionBuffType.IceShield => new IceShield(row),
        _ => throw new ArgumentOutOfRangeException(),
    };

    /// <summary>
    /// A new ActionBuffType needs an arm in both switches, or using a skill with such a buff
    /// throws.
    /// </summary>
    public static ActionBuff GetCustomActionBuff(SkillCustomField customField, ActionBuffSheet.Row row) => row.ActionBuffType switch
    {
        ActionBuffType.Bleed => new Bleed(customField, row),
        ActionBuffType.Stun => new Stun(customField, row),
        ActionBuffType.Vampiric => new Vampiric(customField, row),
        ActionBuffType.Focus => new Focus(customField, row),
        ActionBuffType.Dispel => new Dispel(customField, row),
        ActionBuffType.IceShield => new IceShield(customField, row),
        _ => throw new ArgumentOutOfRangeException(),
    };

    private static SkillCustomField Enhance(CharacterStats stats, ISkill skill, StatBuffSheet.Row row)
    {
        var power = skill.Power;
        if (skill.ReferencedStatType is not StatType.NONE)
        {
            // The stat is read without buffs, so those already held do not feed the new one. The
            // ratio counts in ten-thousandths: a stat of 3000 at 500 adds 150. With a skill power
            // of 5 and a row value of 20, a skill of type Buff then gives 175 and any other type
            // -135.
            power += NumberConversionHelper.SafeDecimalToInt64(
                Math.Round(stats.StatWithoutBuffs.GetStat(skill.ReferencedStatType) * skill.StatPowerRatio / 10000m));
        }

        return new SkillCustomField
        {
            BuffDuration = row.Duration,
            BuffValue = skill.SkillRow.SkillType is SkillType.Buff ? row.Value + power : row.Value - power,
        };
    }
}
