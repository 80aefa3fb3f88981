namespace Velmora.Model.Skill;

using Tagvex.Types;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>What a fighter of a stage-type battle does on its turn.</summary>
public abstract class Skill(SkillSheet.Row skillRow, long power, int chance, int statPowerRatio, StatType referencedStatType)
    : IState, ISkill, IEquatable<Skill>
{
    public SkillSheet.Row SkillRow { get; } = skillRow;

    public long Power { get; private set; } = power;

    public int Chance { get; private set; } = chance;

    public int StatPowerRatio { get; private set; } = statPowerRatio;

    public StatType ReferencedStatType { get; } = referencedStatType;

    public SkillCustomField? CustomField { get; set; }

    public void Update(int chance, long power, int statPowerRatio) =>
        (Chance, Power, StatPowerRatio) = (chance, power, statPowerRatio);

    public bool IsBuff() => SkillRow.SkillType is SkillType.Buff;

    public bool IsDebuff() => SkillRow.SkillType is SkillType.Debuff;

    public virtual IValue Serialize()
    {
        var serialized = new List(SkillRow.Serialize(), Power.Serialize(), Chance.Serialize());
        return StatPowerRatio == 0 || ReferencedStatType is StatType.NONE
            ? serialized
            : serialized.Add(StatPowerRatio.Serialize()).Add(ReferencedStatType.Serialize());
    }

    public bool Equals(Skill? other) =>
        other is not null && SkillRow.Equals(other.SkillRow) && Power == other.Power && Chance == other.Chance;

    public override bool Equals(object? obj) =>
        ReferenceEquals(this, obj) || (obj?.GetType() == GetType() && Equals((Skill)obj));

    public override int GetHashCode() =>
        unchecked((((SkillRow.GetHashCode() * 397) ^ Power.GetHashCode()) * 397) ^ Chance);
}
