/*
 * Runs an arena attack from damage to the event that reports it. Use works out the hits, then the
 * buffs, then RemoveBuffs, and passes the results to the subclass's ToEvent. ProcessDamage lowers
 * the target's hit points hit by hit, and GetDamage turns raw attack into final damage. Shatter
 * strikes take a path of their own for attack, critical and limit.
 */
namespace Velmora.Model.Skill.Arena;

using Velmora.Battle;
using Velmora.Helper;
using Velmora.Model.Buff;
using Velmora.Model.Elemental;
using Velmora.Model.Stat;
using Infos = List<Velmora.Model.BattleStatus.Arena.ArenaSkill.ArenaSkillInfo>;

/// <summary>
/// Attacks of the arena can all miss, and count combo, element and critical before the defence: the opposite order of the
/// stage battles.
/// </summary>
public abstract class ArenaAttackSkill(SkillValues values) : ArenaSkill(values)
{
    protected virtual bool IsNormalAttack => false;

    private bool IsShatterStrike => SkillRow.SkillCategory is SkillCategory.ShatterStrike;

    public override BattleStatus.Arena.ArenaSkill Use(ArenaCharacter caster, ArenaCharacter target, int turn, IEnumerable<Buff> buffs)
    {
        // Cloned first, so the event shows the caster as it was before the attack and its buffs.
        var before = caster.Clone();
        var damage = ProcessDamage(caster, target, turn);
        var buff = ProcessBuff(caster, target, turn, buffs);
        // Runs after the buffs and even if every hit missed.
        RemoveBuffs(target);
        return ToEvent(before, damage, buff);
    }

    protected abstract BattleStatus.Arena.ArenaSkill ToEvent(ArenaCharacter caster, Infos skillInfos, Infos buffInfos);

    /// <summary>What the attack takes from its target besides hit points.</summary>
    protected virtual void RemoveBuffs(ArenaCharacter target)
    {
    }

    private Infos ProcessDamage(ArenaCharacter caster, ArenaCharacter target, int turn)
    {
        var statPower = GetStatPower(caster.Stats);
        var element = IsNormalAttack ? caster.OffensiveElementalType : SkillRow.ElementalType;
        var infos = new Infos();
        foreach (var multiplier in GetMultiplier(SkillRow.HitCount, 1))
        {
            var damage = 0L;
            var critical = false;
            // A miss still adds an entry below, with damage 0, so there is one for each
            // multiplier.
            if (target.IsHit(caster))
            {
                // A shatter strike scales with the target's HP and ignores the caster's attack,
                // power and stat power.
                var attack = IsShatterStrike ? target.HP * Ratio : caster.Stats.GetStat(StatType.ATK) + Power + statPower;
                (damage, critical) = GetDamage(
                    caster, target, element, NumberConversionHelper.SafeDecimalToInt64(attack * multiplier));
                target.CurrentHP -= damage;
            }

            infos.Add(new BattleStatus.Arena.ArenaSkill.ArenaSkillInfo(
                target.Clone(),
                damage,
                critical,
                SkillRow.SkillCategory,
                turn,
                element,
                SkillRow.SkillTargetType,
                iceShield: target.Buffs.Find<IceShield>()));
        }

        return infos;
    }

    private (long Damage, bool Critical) GetDamage(ArenaCharacter caster, ArenaCharacter target, ElementalType element, long damage)
    {
        var combo = IsNormalAttack || SkillRow.Combo;
        damage = element.GetDamage(target.DefenseElementalType, caster.GetDamage(damage, combo));
        var critical = !IsShatterStrike && caster.IsCritical(combo);
        if (critical)
        {
            damage = CriticalHelper.GetCriticalDamageForArena(caster, damage);
        }

        // Defence cannot push a hit below 1 at this step: 120 damage against 150 defence gives 1,
        // not -30.
        damage = Math.Max(1, damage - DamageHelper.GetFinalDefense(target.DEF, caster.ArmorPenetration));
        damage = DamageHelper.GetReducedDamage(damage, target.DRV, target.DRR);
        // The limit applies last, after the reductions, and must be at least 1, or Clamp throws. A
        // double attack is reported as critical even when no critical damage was added.
        return IsShatterStrike
            ? (Math.Clamp(damage, 1, caster.Simulator.ShatterStrikeMaxDamage), false)
            : (damage, critical || SkillRow.SkillCategory is SkillCategory.DoubleAttack);
    }
}
