namespace Velmora.Model.Skill.Arena;

using Velmora.Model.Stat;
using Velmora.TableData;

public abstract class ArenaAttackSkill(SkillSheet.Row skillRow, long power, int chance, int statPowerRatio, StatType referencedStatType)
    : ArenaSkill(skillRow, power, chance, statPowerRatio, referencedStatType);
