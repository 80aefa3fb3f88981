/*
 * Damage over time with a power that is fixed when the buff is made. Each effect method copies the
 * holder, takes the hit points and then builds the record, so the record shows both states only if
 * that order is kept.
 */
namespace Velmora.Model.Buff;

using Velmora.Helper;
using Velmora.Model.BattleStatus;
using Velmora.Model.BattleStatus.Arena;
using Velmora.Model.Skill;
using Velmora.TableData;

/// <summary>Hurts its holder after each of the holder's own turns.</summary>
public class Bleed : ActionBuff
{
    public Bleed(ActionBuffSheet.Row row, long power) : base(row) => Power = power;

    /// <summary>
    /// The value of the custom field is the power as it stands; neither attack nor the ratio of the
    /// row enters here.
    /// </summary>
    public Bleed(SkillCustomField customField, ActionBuffSheet.Row row) : base(customField, row) => Power = customField.BuffValue;

    protected Bleed(Bleed value) : base(value) => Power = value.Power;

    public long Power { get; }

    public BattleStatus.Skill GiveEffect(CharacterBase affectedCharacter, int simulatorWaveTurn, bool copyCharacter = true)
    {
        var before = affectedCharacter.CloneIf(copyCharacter);
        var damage = affectedCharacter.GetDamage(Power, considerAttackCount: false);
        affectedCharacter.CurrentHP -= damage;
        return new TickDamage(
            RowData.Id, before, [InfoOf(affectedCharacter, damage, SkillCategory.Debuff, simulatorWaveTurn, copyCharacter)], null);
    }

    /// <summary>The arena applies the ratio of the row again to a power that may already hold it.</summary>
    public ArenaSkill GiveEffectForArena(ArenaCharacter affectedCharacter, int simulatorWaveTurn)
    {
        var before = affectedCharacter.Clone();
        // With an attack of 1000 and a ratio of 0.3 the factory sets Power to 300, and 300 * 0.3
        // gives 90 here. A custom value of 300 gives 90 as well.
        var power = NumberConversionHelper.SafeDecimalToInt64(Math.Round(Power * RowData.ATKPowerRatio));
        var damage = affectedCharacter.GetDamage(power, considerAttackCount: false);
        affectedCharacter.CurrentHP -= damage;
        return new ArenaTickDamage(
            RowData.Id, before, [InfoOf(affectedCharacter, damage, SkillCategory.Debuff, simulatorWaveTurn)], null);
    }

    public override object Clone() => new Bleed(this);
}
