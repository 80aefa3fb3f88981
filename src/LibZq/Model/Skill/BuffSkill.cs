namespace Velmora.Model.Skill;

using Velmora.Model.Buff;

public class BuffSkill(SkillValues values) : Skill(values)
{
    public override BattleStatus.Skill Use(CharacterBase caster, int simulatorWaveTurn, IEnumerable<Buff> buffs, bool copyCharacter)
    {
        var before = caster.CloneIf(copyCharacter);
        return new BattleStatus.Buff(SkillRow.Id, before, ProcessBuff(caster, simulatorWaveTurn, buffs, copyCharacter));
    }
}
