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
        CharacterBase affectedCharacter,
        BattleStatus.Skill.SkillInfo skillInfo,
        int simulatorWaveTurn,
        bool copyCharacter = true)
    {
        var before = copyCharacter ? (CharacterBase)affectedCharacter.Clone() : null;
        var heal = HealOf(skillInfo.Effect);
        affectedCharacter.Heal(heal);
        return new Tick(
            RowData.Id,
            before,
            [
                new BattleStatus.Skill.SkillInfo(
                    affectedCharacter.Id,
                    affectedCharacter.IsDead,
                    affectedCharacter.Thorn,
                    heal,
                    critical: false,
                    SkillCategory.Heal,
                    simulatorWaveTurn,
                    RowData.ElementalType,
                    RowData.TargetType,
                    target: copyCharacter ? (CharacterBase)affectedCharacter.Clone() : null),
            ],
            []);
    }

    public ArenaSkill GiveEffectForArena(
        ArenaCharacter affectedCharacter,
        ArenaSkill.ArenaSkillInfo skillInfo,
        int simulatorWaveTurn)
    {
        var before = (ArenaCharacter)affectedCharacter.Clone();
        var heal = HealOf(skillInfo.Effect);
        affectedCharacter.Heal(heal);
        return new ArenaTick(
            RowData.Id,
            before,
            [
                new ArenaSkill.ArenaSkillInfo(
                    (ArenaCharacter)affectedCharacter.Clone(),
                    heal,
                    critical: false,
                    SkillCategory.Heal,
                    simulatorWaveTurn,
                    RowData.ElementalType,
                    RowData.TargetType),
            ],
            null);
    }

    public override object Clone() => new Vampiric(this);

    private long HealOf(long damage) => NumberConversionHelper.SafeDecimalToInt64(damage * (BasisPoint / 10000m));
}
