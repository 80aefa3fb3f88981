/*
 * Holds one stat as two decimals, a base and an addition, so that each can be changed, truncated
 * and stored by itself. Serialize writes a versioned list of four fields, and the constructor for
 * IValue reads that list or a dictionary; the dictionary constructor and Deserialize share
 * ReadDictionary with it. Whole-number properties are derived from the decimals on each read, so
 * nothing has to be refreshed after a change.
 */
namespace Velmora.Model.Stat;

using LibZq;
using Tagvex.Types;
using Velmora.Model.State;

/// <summary>One stat: what its owner has by itself, and what came on top.</summary>
public class DecimalStat : IState, IEquatable<DecimalStat>
{
    public const int SerializationVersion = 1;
    /// <summary>
    /// Serialize, the list branch of the constructor and FieldNames must agree on this count and on
    /// the order of the fields.
    /// </summary>
    public const int DecimalStatFieldCount = 4;

    private static readonly string[] FieldNames = ["version", "statType", "baseValue", "additionalValue"];

    public DecimalStat(StatType type, decimal value = 0, decimal additionalValue = 0) =>
        (StatType, BaseValue, AdditionalValue) = (type, value, additionalValue);

    public DecimalStat(DecimalStat value) : this(value.StatType, value.BaseValue, value.AdditionalValue)
    {
    }

    public DecimalStat(Dictionary serialized) => ReadDictionary(serialized);

    public DecimalStat(IValue serialized)
    {
        switch (serialized)
        {
            case Dictionary dictionary:
                ReadDictionary(dictionary);
                break;
            case List list:
                SerializedForm.CheckLength(list, DecimalStatFieldCount, nameof(DecimalStat), FieldNames);
                SerializedForm.CheckVersion(list, SerializationVersion);
                StatType = StatTypeExtension.Deserialize((Binary)list[1]);
                BaseValue = list[2].ToDecimal();
                AdditionalValue = list[3].ToDecimal();
                break;
            default:
                throw SerializedForm.Unsupported(serialized);
        }
    }

    public StatType StatType { get; private set; }

    public decimal BaseValue { get; set; }

    public decimal AdditionalValue { get; set; }

    public decimal TotalValue => BaseValue + AdditionalValue;

    /// <summary>
    /// The cast cuts toward zero, so 2.9 gives 2 and -2.9 gives -2; a value beyond the range of
    /// long throws OverflowException.
    /// </summary>
    public long BaseValueAsLong => (long)BaseValue;

    public long AdditionalValueAsLong => (long)AdditionalValue;

    /// <summary>Each part is truncated by itself: 10.9 and 0.9 make 10.</summary>
    public long TotalValueAsLong => BaseValueAsLong + AdditionalValueAsLong;

    public bool HasBaseValue => BaseValue > 0;

    public bool HasAdditionalValue => AdditionalValue > 0;

    /// <summary>A base of 0.5 counts.</summary>
    public bool HasBaseValueAsLong => HasBaseValue;

    public bool HasAdditionalValueAsLong => HasAdditionalValue;

    /// <summary>
    /// Looks at the parts, not at their sum: 0.5 and 0 give true although TotalValueAsLong is 0,
    /// and so do 5 and -5.
    /// </summary>
    public bool HasTotalValueAsLong => HasBaseValueAsLong || HasAdditionalValueAsLong;

    public void SetBaseValue(decimal value) => BaseValue = value;

    public void SetAdditionalValue(decimal value) => AdditionalValue = value;

    public void AddBaseValue(decimal value) => BaseValue += value;

    public void AddAdditionalValue(decimal value) => AdditionalValue += value;

    public virtual void Reset()
    {
        BaseValue = 0;
        AdditionalValue = 0;
    }

    public virtual DecimalStat Clone() => new(this);

    public virtual IValue Serialize() => new List(
        new Integer(SerializationVersion),
        StatType.Serialize(),
        BaseValue.Serialize(),
        AdditionalValue.Serialize());

    /// <summary>
    /// Stores the sum as the value: base 10 with 5 on top is read back by a constructor as base 15
    /// with no addition.
    /// </summary>
    public IValue SerializeWithoutAdditional() => Dictionary.Empty
        .Add(SerializeKeys.StatTypeKey, StatType.Serialize())
        .Add(SerializeKeys.StatValueKey, TotalValue.Serialize());

    public virtual void Deserialize(Dictionary serialized) => ReadDictionary(serialized);

    public IReadOnlyList<string> GetFieldNames() => FieldNames;

    public bool Equals(DecimalStat? other) =>
        other is not null && BaseValue == other.BaseValue && AdditionalValue == other.AdditionalValue && StatType == other.StatType;

    /// <summary>
    /// Needs the same runtime type, whereas the typed overload accepts a derived one.
    /// </summary>
    public override bool Equals(object? obj) =>
        ReferenceEquals(this, obj) || (obj?.GetType() == GetType() && Equals((DecimalStat)obj));

    /// <summary>
    /// The hash follows values that can change, so an instance must not be altered while it is a
    /// key in a set or dictionary.
    /// </summary>
    public override int GetHashCode() =>
        unchecked((((BaseValue.GetHashCode() * 397) ^ AdditionalValue.GetHashCode()) * 397) ^ (int)StatType);

    private void ReadDictionary(Dictionary serialized)
    {
        StatType = StatTypeExtension.Deserialize((Binary)serialized[SerializeKeys.StatTypeKey]);
        BaseValue = serialized[SerializeKeys.StatValueKey].ToDecimal();
        // The present addition is the fallback for a missing key: 0 in a new object, the old value
        // when Deserialize runs on a used one.
        AdditionalValue = serialized.GetDecimal(SerializeKeys.AdditionalValueKey, AdditionalValue);
    }
}
