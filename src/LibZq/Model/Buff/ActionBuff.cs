/*
 * Common part of the buffs that work through their type instead of a stat modifier: it keeps the
 * table row, sorts buffs from debuffs and builds the records of an effect.
 */
namespace Velmora.Model.Buff;

using Velmora.Model.BattleStatus.Arena;
using Velmora.Model.Skill;
using Velmora.TableData;

/// <summary>Changes how a fighter acts or is acted upon.</summary>
public abstract class ActionBuff : Buff
{
    protected ActionBuff(ActionBuffSheet.Row row) : base(row, row.Duration) => RowData = row;

    /// <summary>
    /// Only the duration of the custom field is used here. A subclass with a number of its own
    /// reads BuffValue itself, as Bleed and Vampiric do.
    /// </summary>
    protected ActionBuff(SkillCustomField customField, ActionBuffSheet.Row row) : base(row, customField.BuffDuration) => RowData = row;

    protected ActionBuff(ActionBuff value) : base(value) => RowData = value.RowData;

    public ActionBuffSheet.Row RowData { get; }

    public override bool IsBuff() => !IsDebuff();

    /// <summary>
    /// A dispel removes only debuffs, so a new harmful kind has to be listed here or it will count
    /// as a good buff.
    /// </summary>
    public override bool IsDebuff() => RowData.ActionBuffType is ActionBuffType.Bleed or ActionBuffType.Stun;

    /// <summary>What the buff has done to its holder.</summary>
    protected BattleStatus.Skill.SkillInfo InfoOf(
        CharacterBase holder, long effect, SkillCategory skillCategory, int waveTurn, bool copyCharacter) => new(
        holder.Id,
        holder.IsDead,
        holder.Thorn,
        effect,
        critical: false,
        skillCategory,
        waveTurn,
        RowData.ElementalType,
        RowData.TargetType,
        target: holder.CloneIf(copyCharacter));

    /// <summary>
    /// Clones the holder at the time of the call, so call it after the effect has changed the hit
    /// points.
    /// </summary>
    protected ArenaSkill.ArenaSkillInfo InfoOf(ArenaCharacter holder, long effect, SkillCategory skillCategory, int turn) => new(
        holder.Clone(), effect, critical: false, skillCategory, turn, RowData.ElementalType, RowData.TargetType);
}
