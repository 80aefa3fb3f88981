namespace Velmora.Model.Skill.Arena;

using Velmora.Model.Buff;

/// <summary>Heals the one that uses it, whatever its row says.</summary>
public class ArenaHealSkill(SkillValues values) : ArenaSkill(values)
{
    public override BattleStatus.Arena.ArenaSkill Use(ArenaCharacter caster, ArenaCharacter target, int turn, IEnumerable<Buff> buffs)
    {
        var before = caster.Clone();
        var amount = GetStatPower(caster.Stats) + caster.ATK + Power;
        caster.Heal(amount);
        var info = new BattleStatus.Arena.ArenaSkill.ArenaSkillInfo(
            caster.Clone(), amount, caster.IsCritical(considerAttackCount: false), SkillRow.SkillCategory, turn);
        return new BattleStatus.Arena.ArenaHeal(SkillRow.Id, before, [info], ProcessBuff(caster, target, turn, buffs));
    }
}
