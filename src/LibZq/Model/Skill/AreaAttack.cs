/*
 * Attacks as AttackSkill does, and differs only in its event: ToEvent puts the given results and
 * the skill's id into a BattleStatus.AreaAttack.
 */
namespace Velmora.Model.Skill;

using Velmora.Model.Stat;
using Velmora.TableData;

public class AreaAttack(SkillSheet.Row skillRow, long power, int chance, int statPowerRatio, StatType referencedStatType)
    : AttackSkill(skillRow, power, chance, statPowerRatio, referencedStatType)
{
    protected override BattleStatus.Skill ToEvent(
        CharacterBase? caster, List<BattleStatus.Skill.SkillInfo> skillInfos, List<BattleStatus.Skill.SkillInfo> buffInfos) =>
        new BattleStatus.AreaAttack(SkillRow.Id, caster, skillInfos, buffInfos);
}
