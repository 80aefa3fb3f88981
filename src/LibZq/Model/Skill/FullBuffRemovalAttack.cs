namespace Velmora.Model.Skill;

using Velmora.Model.Stat;
using Velmora.TableData;

public class FullBuffRemovalAttack(SkillSheet.Row skillRow, long power, int chance, int statPowerRatio, StatType referencedStatType)
    : AttackSkill(skillRow, power, chance, statPowerRatio, referencedStatType);
