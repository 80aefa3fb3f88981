namespace Velmora.Model.Skill;

using Velmora.Model.Buff;

public class HealSkill(SkillValues values) : Skill(values)
{
    public override BattleStatus.Skill Use(CharacterBase caster, int simulatorWaveTurn, IEnumerable<Buff> buffs, bool copyCharacter)
    {
        var before = caster.CloneIf(copyCharacter);
        var heal = ProcessHeal(caster, simulatorWaveTurn, copyCharacter);
        var buff = ProcessBuff(caster, simulatorWaveTurn, buffs, copyCharacter);
        return new BattleStatus.HealSkill(SkillRow.Id, before, heal, buff);
    }

    private List<BattleStatus.Skill.SkillInfo> ProcessHeal(CharacterBase caster, int simulatorWaveTurn, bool copyCharacter)
    {
        var amount = GetStatPower(caster.Stats) + caster.ATK + Power;
        var infos = new List<BattleStatus.Skill.SkillInfo>();
        foreach (var target in SkillRow.SkillTargetType.GetTarget(caster))
        {
            target.Heal(amount);
            infos.Add(new BattleStatus.Skill.SkillInfo(
                target.Id,
                target.IsDead,
                target.Thorn,
                amount,
                caster.IsCritical(considerAttackCount: false),
                SkillRow.SkillCategory,
                simulatorWaveTurn,
                target: target.CloneIf(copyCharacter) ?? target));
        }

        return infos;
    }
}
