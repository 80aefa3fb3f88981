namespace Velmora.Model.Skill.Arena;

using Velmora.Model.Stat;
using Velmora.TableData;

/// <summary>What a fighter of the arena does on its turn. Never stored: built anew for each battle.</summary>
public abstract class ArenaSkill(SkillSheet.Row skillRow, long power, int chance, int statPowerRatio, StatType referencedStatType)
    : SkillBase(skillRow, power, chance, statPowerRatio, referencedStatType);
