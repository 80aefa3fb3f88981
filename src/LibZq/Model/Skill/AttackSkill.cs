namespace Velmora.Model.Skill;

using Velmora.Battle;
using Velmora.Helper;
using Velmora.Model.Buff;
using Velmora.Model.Elemental;
using Velmora.Model.Stat;
using Infos = List<Velmora.Model.BattleStatus.Skill.SkillInfo>;

public abstract class AttackSkill(SkillValues values) : Skill(values)
{
    /// <summary>Normal attacks can miss and build up a chain.</summary>
    protected virtual bool IsNormalAttack => false;

    private bool IsShatterStrike => SkillRow.SkillCategory is SkillCategory.ShatterStrike;

    public override BattleStatus.Skill Use(CharacterBase caster, int simulatorWaveTurn, IEnumerable<Buff> buffs, bool copyCharacter)
    {
        var before = caster.CloneIf(copyCharacter);
        var damage = ProcessDamage(caster, simulatorWaveTurn, copyCharacter);
        var buff = ProcessBuff(caster, simulatorWaveTurn, buffs, copyCharacter);
        foreach (var target in SkillRow.SkillTargetType.GetTarget(caster))
        {
            RemoveBuffs(target);
        }

        return ToEvent(before, damage, buff);
    }

    protected abstract BattleStatus.Skill ToEvent(CharacterBase? caster, Infos skillInfos, Infos buffInfos);

    /// <summary>What the attack takes from a target besides hit points.</summary>
    protected virtual void RemoveBuffs(CharacterBase target)
    {
    }

    private Infos ProcessDamage(CharacterBase caster, int simulatorWaveTurn, bool copyCharacter)
    {
        var targets = SkillRow.SkillTargetType.GetTarget(caster).ToList();
        var attack = NumberConversionHelper.SafeDecimalToInt64(caster.Stats.GetStat(StatType.ATK) + Power + GetStatPower(caster.Stats));
        var infos = new Infos();
        foreach (var multiplier in GetMultiplier(SkillRow.HitCount, 1))
        {
            foreach (var target in targets)
            {
                if (IsShatterStrike)
                {
                    attack = NumberConversionHelper.SafeDecimalToInt64(target.HP * Ratio);
                }

                var damage = 0L;
                var critical = false;
                if (!IsNormalAttack || target.IsHit(caster))
                {
                    (damage, critical) = GetDamage(caster, target, attack, multiplier);
                    target.CurrentHP -= damage;
                }

                infos.Add(new BattleStatus.Skill.SkillInfo(
                    target.Id,
                    target.IsDead,
                    target.Thorn,
                    damage,
                    critical,
                    SkillRow.SkillCategory,
                    simulatorWaveTurn,
                    SkillRow.ElementalType,
                    SkillRow.SkillTargetType,
                    target: target.CloneIf(copyCharacter),
                    iceShield: target.Buffs.Find<IceShield>()));
            }
        }

        return infos;
    }

    private (long Damage, bool Critical) GetDamage(CharacterBase caster, CharacterBase target, long attack, decimal multiplier)
    {
        var defense = DamageHelper.GetFinalDefense(target.DEF, caster.ArmorPenetration);
        var damage = DamageHelper.GetReducedDamage(
            NumberConversionHelper.SafeDecimalToInt64((attack - defense) * multiplier), target.DRV, target.DRR);
        if (damage < 2)
        {
            return (damage, false);
        }

        var combo = IsNormalAttack || SkillRow.Combo;
        damage = SkillRow.ElementalType.GetDamage(target.DefElementType, caster.GetDamage(damage, combo));
        if (IsShatterStrike)
        {
            return (Math.Clamp(damage, 1, caster.Simulator.ShatterStrikeMaxDamage), false);
        }

        var critical = caster.IsCritical(combo);
        return (
            critical ? CriticalHelper.GetCriticalDamage(caster, damage) : damage,
            critical || SkillRow.SkillCategory is SkillCategory.DoubleAttack);
    }
}
