namespace Velmora.Model.Skill;

using Velmora.Model.Stat;
using Velmora.TableData;

public class BuffRemovalAttack(SkillSheet.Row skillRow, long power, int chance, int statPowerRatio, StatType referencedStatType)
    : AttackSkill(skillRow, power, chance, statPowerRatio, referencedStatType)
{
    protected override BattleStatus.Skill ToEvent(
        CharacterBase? caster, List<BattleStatus.Skill.SkillInfo> skillInfos, List<BattleStatus.Skill.SkillInfo> buffInfos) =>
        new BattleStatus.BuffRemovalAttack(SkillRow.Id, caster, skillInfos, buffInfos);

    protected override void RemoveBuffs(CharacterBase caster)
    {
        foreach (var target in SkillRow.SkillTargetType.GetTarget(caster))
        {
            target.RemoveRecentStatBuff();
        }
    }
}
