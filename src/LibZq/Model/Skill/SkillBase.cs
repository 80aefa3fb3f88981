namespace Velmora.Model.Skill;

using Velmora.Helper;
using Velmora.Model.Stat;
using Velmora.TableData;

public readonly record struct SkillValues(SkillSheet.Row Row, long Power, int Chance, int StatPowerRatio, StatType ReferencedStatType);

/// <summary>A row of the skill table with the numbers that its owner gives it.</summary>
public abstract class SkillBase(SkillValues values) : ISkill, IEquatable<SkillBase>
{
    public SkillSheet.Row SkillRow { get; } = values.Row;

    public long Power { get; private set; } = values.Power;

    public int Chance { get; private set; } = values.Chance;

    public int StatPowerRatio { get; private set; } = values.StatPowerRatio;

    public StatType ReferencedStatType { get; } = values.ReferencedStatType;

    public SkillCustomField? CustomField { get; set; }

    protected decimal Ratio => StatPowerRatio / 10000m;

    public void Update(int chance, long power, int statPowerRatio)
    {
        Chance = chance;
        Power = power;
        StatPowerRatio = statPowerRatio;
    }

    public bool IsBuff() => SkillRow.SkillType is SkillType.Buff;

    public bool IsDebuff() => SkillRow.SkillType is SkillType.Debuff;

    public bool Equals(SkillBase? other) =>
        other is not null && SkillRow.Equals(other.SkillRow) && Power == other.Power && Chance == other.Chance;

    public override bool Equals(object? obj) =>
        ReferenceEquals(this, obj) || (obj?.GetType() == GetType() && Equals((SkillBase)obj));

    public override int GetHashCode() =>
        unchecked((((SkillRow.GetHashCode() * 397) ^ Power.GetHashCode()) * 397) ^ Chance);

    /// <summary>How one attack is dealt out over its hits; the last one is the strongest.</summary>
    protected static decimal[] GetMultiplier(int hitCount, decimal total)
    {
        if (hitCount == 1)
        {
            return [total];
        }

        var last = total / hitCount * 1.3m;
        var multipliers = new decimal[hitCount];
        Array.Fill(multipliers, (total - last) / (hitCount - 1));
        multipliers[^1] = last;
        return multipliers;
    }

    /// <summary>What the stat that the skill refers to adds to its power.</summary>
    protected long GetStatPower(CharacterStats stats) =>
        ReferencedStatType is StatType.NONE ? 0 : NumberConversionHelper.SafeDecimalToInt64(stats.GetStat(ReferencedStatType) * Ratio);
}
