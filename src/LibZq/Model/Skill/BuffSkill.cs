namespace Velmora.Model.Skill;

using Velmora.Model.Buff;
using Velmora.Model.Stat;
using Velmora.TableData;

public class BuffSkill(SkillSheet.Row skillRow, long power, int chance, int statPowerRatio, StatType referencedStatType)
    : Skill(skillRow, power, chance, statPowerRatio, referencedStatType)
{
    public override BattleStatus.Skill Use(CharacterBase caster, int simulatorWaveTurn, IEnumerable<Buff> buffs, bool copyCharacter)
    {
        var before = caster.CloneIf(copyCharacter);
        return new BattleStatus.Buff(SkillRow.Id, before, ProcessBuff(caster, simulatorWaveTurn, buffs, copyCharacter));
    }
}
