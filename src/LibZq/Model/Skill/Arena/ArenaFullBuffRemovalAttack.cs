namespace Velmora.Model.Skill.Arena;

using Velmora.Model.Stat;
using Velmora.TableData;

public class ArenaFullBuffRemovalAttack(SkillSheet.Row skillRow, long power, int chance, int statPowerRatio, StatType referencedStatType)
    : ArenaAttackSkill(skillRow, power, chance, statPowerRatio, referencedStatType);
