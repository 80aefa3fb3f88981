namespace Velmora.Model.Skill.Arena;

using Velmora.Model.Stat;
using Velmora.TableData;

public class ArenaNormalAttack(SkillSheet.Row skillRow, long power, int chance, int statPowerRatio, StatType referencedStatType)
    : ArenaAttackSkill(skillRow, power, chance, statPowerRatio, referencedStatType)
{
    protected override bool IsNormalAttack => true;

    protected override BattleStatus.Arena.ArenaSkill ToEvent(
        ArenaCharacter caster,
        List<BattleStatus.Arena.ArenaSkill.ArenaSkillInfo> skillInfos,
        List<BattleStatus.Arena.ArenaSkill.ArenaSkillInfo> buffInfos) => new BattleStatus.Arena.ArenaNormalAttack(SkillRow.Id, caster, skillInfos, buffInfos);
}
