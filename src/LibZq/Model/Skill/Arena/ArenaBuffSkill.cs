namespace Velmora.Model.Skill.Arena;

using Velmora.Model.Buff;

public class ArenaBuffSkill(SkillValues values) : ArenaSkill(values)
{
    public override BattleStatus.Arena.ArenaSkill Use(ArenaCharacter caster, ArenaCharacter target, int turn, IEnumerable<Buff> buffs)
    {
        var before = caster.Clone();
        return new BattleStatus.Arena.ArenaBuff(SkillRow.Id, before, ProcessBuff(caster, target, turn, buffs));
    }
}
