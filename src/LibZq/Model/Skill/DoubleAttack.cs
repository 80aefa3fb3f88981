namespace Velmora.Model.Skill;

using Velmora.Model.Stat;
using Velmora.TableData;

public class DoubleAttack(SkillSheet.Row skillRow, long power, int chance, int statPowerRatio, StatType referencedStatType)
    : AttackSkill(skillRow, power, chance, statPowerRatio, referencedStatType)
{
    protected override BattleStatus.Skill ToEvent(
        CharacterBase? caster, List<BattleStatus.Skill.SkillInfo> skillInfos, List<BattleStatus.Skill.SkillInfo> buffInfos) =>
        SkillRow.Combo
            ? new BattleStatus.DoubleAttackWithCombo(SkillRow.Id, caster, skillInfos, buffInfos)
            : new BattleStatus.DoubleAttack(SkillRow.Id, caster, skillInfos, buffInfos);
}
