namespace Velmora.Model.Skill.Arena;

using Velmora.Model.Buff;
using Velmora.Model.Stat;
using Velmora.TableData;

public class ArenaBuffSkill(SkillSheet.Row skillRow, long power, int chance, int statPowerRatio, StatType referencedStatType)
    : ArenaSkill(skillRow, power, chance, statPowerRatio, referencedStatType)
{
    public override BattleStatus.Arena.ArenaSkill Use(ArenaCharacter caster, ArenaCharacter target, int turn, IEnumerable<Buff> buffs)
    {
        var before = caster.Clone();
        return new BattleStatus.Arena.ArenaBuff(SkillRow.Id, before, ProcessBuff(caster, target, turn, buffs));
    }
}
