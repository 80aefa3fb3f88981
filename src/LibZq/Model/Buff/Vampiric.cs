/*
 * Turns the effect of one attack into healing, by a share that is fixed when the buff is made.
 * Each call heals once and returns one record; ArenaCharacter calls it for each attack info, so a
 * skill with three hits heals and logs three times.
 */
namespace Velmora.Model.Buff;

using Velmora.Helper;
using Velmora.Model.BattleStatus;
using Velmora.Model.BattleStatus.Arena;
using Velmora.Model.Skill;
using Velmora.TableData;

/// <summary>Heals its holder by a share of the damage that the holder deals.</summary>
public class Vampiric : ActionBuff
{
    public Vampiric(ActionBuffSheet.Row row, long basisPoint) : base(row) => BasisPoint = basisPoint;

    public Vampiric(SkillCustomField customField, ActionBuffSheet.Row row) : base(customField, row) => BasisPoint = customField.BuffValue;

    protected Vampiric(Vampiric value) : base(value) => BasisPoint = value.BasisPoint;

    public long BasisPoint { get; }

    public BattleStatus.Skill GiveEffect(
        CharacterBase affectedCharacter, BattleStatus.Skill.SkillInfo skillInfo, int simulatorWaveTurn, bool copyCharacter = true)
    {
        var before = affectedCharacter.CloneIf(copyCharacter);
        var heal = HealOf(skillInfo.Effect);
        // The record below holds the computed share, whatever Heal makes of it.
        affectedCharacter.Heal(heal);
        return new Tick(
            RowData.Id, before, [InfoOf(affectedCharacter, heal, SkillCategory.Heal, simulatorWaveTurn, copyCharacter)], []);
    }

    public ArenaSkill GiveEffectForArena(ArenaCharacter affectedCharacter, ArenaSkill.ArenaSkillInfo skillInfo, int simulatorWaveTurn)
    {
        // Copied before the healing, while InfoOf clones the holder after it.
        var before = affectedCharacter.Clone();
        var heal = HealOf(skillInfo.Effect);
        affectedCharacter.Heal(heal);
        return new ArenaTick(RowData.Id, before, [InfoOf(affectedCharacter, heal, SkillCategory.Heal, simulatorWaveTurn)], null);
    }

    public override object Clone() => new Vampiric(this);

    /// <summary>
    /// Basis points are ten-thousandths: 2000 of them turn a damage of 1234 into 246.8. Nothing is
    /// rounded here, so the fraction is left to the conversion.
    /// </summary>
    private long HealOf(long damage) => NumberConversionHelper.SafeDecimalToInt64(damage * (BasisPoint / 10000m));
}
