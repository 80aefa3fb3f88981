namespace Velmora.Model.Skill;

using Velmora.Model.Stat;
using Velmora.TableData;

public abstract class AttackSkill(SkillSheet.Row skillRow, long power, int chance, int statPowerRatio, StatType referencedStatType)
    : Skill(skillRow, power, chance, statPowerRatio, referencedStatType);
