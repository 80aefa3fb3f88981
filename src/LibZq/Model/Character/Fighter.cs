/*
 * Keeps the state that a fight changes: hit points, buffs and the place in the attack chain. Buffs
 * are built on the same Stats object that the properties read, so HP, ATK and the others reflect
 * it at the time of reading. CurrentHP is clamped against HP, which makes the order matter: stats
 * and buffs first, hit points last. Subclasses supply the random source and the buff limits.
 */
namespace Velmora.Model;

using System.Globalization;
using Libzarn.Action;
using Velmora.Battle;
using Velmora.Helper;
using Velmora.Model.Buff;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>What fighters of the stages and of the arena share: stats, hit points, buffs and the chain of normal attacks.</summary>
public abstract class Fighter : ICloneable
{
    /// <summary>
    /// A copy keeps the Id of its source, so log entries and target lookups still point to the same
    /// fighter.
    /// </summary>
    public readonly Guid Id;
    public readonly CharacterStats Stats;
    public readonly BuffMap Buffs;

    private long _currentHP;

    protected Fighter(CharacterStats stats)
    {
        Id = NewId.Create();
        Stats = stats;
        Buffs = new BuffMap(stats);
    }

    protected Fighter(Fighter value)
    {
        Id = value.Id;
        Stats = new CharacterStats(value.Stats);
        // The copied buffs are tied to the copied Stats, not to those of the source.
        Buffs = new BuffMap(Stats, value.Buffs);
        // Comes last because the setter clamps to HP. AttackCount is not copied, so a copy starts
        // its chain at 0.
        CurrentHP = value.CurrentHP;
    }

    /// <summary>The place in a chain of normal attacks.</summary>
    public int AttackCount { get; protected set; }

    public int AttackCountMax { get; protected set; }

    public IEnumerable<StatBuff> StatBuffs => Buffs.StatBuffs;

    public IEnumerable<ActionBuff> ActionBuffs => Buffs.ActionBuffs;

    public long HP => Stats.HP;

    /// <summary>What buffs alone add.</summary>
    public long AdditionalHP => Stats.BuffStats.HP;

    public long ATK => Stats.ATK;

    public long DEF => Stats.DEF;

    public long CRI => Stats.CRI;

    public long HIT => Stats.HIT;

    public long SPD => Stats.SPD;

    public long DRV => Stats.DRV;

    public long DRR => Stats.DRR;

    public long CDMG => Stats.CDMG;

    public long ArmorPenetration => Stats.ArmorPenetration;

    public long Thorn => Stats.Thorn;

    public int Level
    {
        get => Stats.Level;
        // Changes the stats only; CurrentHP stays until someone sets or resets it.
        set => Stats.SetStats(value);
    }

    public long CurrentHP
    {
        get => _currentHP;
        // With HP 100, taking 50 from 30 gives 0, and adding 20 to 90 gives 100. The clamp happens
        // only on setting, so a later fall of HP does not lower the stored value by itself.
        // Math.Clamp throws if HP is negative.
        set => _currentHP = Math.Clamp(value, 0, HP);
    }

    public bool IsDead => CurrentHP <= 0;

    protected abstract IRandom Random { get; }

    protected abstract BuffLimitSheet? BuffLimitSheet { get; }

    public abstract object Clone();

    public void ResetCurrentHP() => CurrentHP = Math.Max(0, HP);

    public void Heal(long heal) => CurrentHP += heal;

    public IEnumerable<Buff.Buff>? AddBuff(Buff.Buff buff, bool updateImmediate = true) =>
        Buffs.Add(buff, Random, BuffLimitSheet, updateImmediate);

    public void RemoveStatBuff(StatBuff buff) => Buffs.Remove(buff);

    public void RemoveActionBuff(ActionBuff buff) => Buffs.Remove(buff);

    public void RemoveRecentStatBuff() => Buffs.RemoveRecentStatBuff();

    public void RemoveAllStatBuffs() => Buffs.RemoveAllStatBuffs();

    /// <summary>The damage of the next link in the chain of normal attacks.</summary>
    public long GetDamage(long damage, bool considerAttackCount = true)
    {
        if (!considerAttackCount)
        {
            // Leaves the chain untouched, so the next normal attack continues where the last one
            // stopped.
            return damage;
        }

        // With a maximum of 3 the count runs 1, 2, 3, 1. It moves before the multiplier is read,
        // so the first attack counts as 1.
        AttackCount = AttackCount < AttackCountMax ? AttackCount + 1 : 1;
        // An overflow wraps around instead of throwing, even in a checked build.
        return unchecked(damage * AttackCountHelper.GetDamageMultiplier(AttackCount, AttackCountMax));
    }

    public void SetRuneStats(IEnumerable<RuneState> runes, RuneOptionSheet runeOptionSheet, int runeLevelBonus)
    {
        foreach (var option in runeOptionSheet.OptionsOf(runes))
        {
            Stats.AddRuneStat(option, runeLevelBonus);
            // Fills the hit points after each option, because runes can raise HP. Without any
            // options they stay as they were.
            ResetCurrentHP();
        }
    }

    public static CharacterSheet.Row CharacterRow(CharacterSheet characterSheet, int characterId) =>
        characterSheet.TryGetValue(characterId, out var row)
            ? row
            : throw new SheetRowNotFoundException(nameof(CharacterSheet), characterId);

    protected static SkillSheet.Row SkillRow(SkillSheet skillSheet, int skillId) => skillSheet.TryGetValue(skillId, out var row)
        ? row
        : throw new KeyNotFoundException(skillId.ToString(CultureInfo.InvariantCulture));

    /// <summary>A miss ends the caster's chain.</summary>
    protected bool IsHit(Fighter caster, Func<long, long, long, long, long, bool> rule)
    {
        // Focus hits without a draw, so the rule is not asked and the random sequence does not
        // advance.
        if (caster.Buffs.Holds<Focus>())
        {
            return true;
        }

        var isHit = rule(caster.Level, caster.HIT, Level, HIT, Random.Next(0, 100));
        if (!isHit)
        {
            // The next GetDamage then starts the chain again at 1.
            caster.AttackCount = 0;
        }

        return isHit;
    }

    /// <summary>True when the fighter cannot use a skill.</summary>
    public virtual bool OnPreSkill() => Buffs.Holds<Stun>();

    /// <summary>The first runes counted as a part of the costume, without the bonus of their levels.</summary>
    protected void AddRuneAsCostume(RuneOptionSheet.Row.RuneOptionInfo option)
    {
        // Goes through AddCostume instead of AddRuneStat, so no level bonus is passed along.
        Stats.AddCostume(option.Stats.Select(stat => new StatModifier(stat.Stat.StatType, stat.OperationType, stat.Stat.TotalValueAsLong)));
        ResetCurrentHP();
    }
}
