/*
 * Describes a change to one stat and works out its size. The GetModifiedValue overloads return
 * only the change, while GetModifiedAll adds it to the value given. An Add ignores that value when
 * sizing the change; a Percentage takes Value hundredths of it.
 */
namespace Velmora.Model.Stat;

using System.Globalization;

/// <summary>One change of one stat: an amount, or a percentage of a reference value.</summary>
public class StatModifier(StatType statType, StatModifier.OperationType operation, long value)
{
    public enum OperationType
    {
        Add = 0,
        Percentage = 1,
    }

    public StatModifier(DecimalStat decimalStat) : this(decimalStat.StatType, OperationType.Add, decimalStat.TotalValueAsLong)
    {
    }

    public StatType StatType { get; } = statType;

    public OperationType Operation { get; } = operation;

    public long Value { get; private set; } = value;

    public decimal GetModifiedValue(decimal value) => Operation switch
    {
        OperationType.Add => Value,
        OperationType.Percentage => value * Value / 100m,
        _ => throw new ArgumentOutOfRangeException(),
    };

    /// <summary>
    /// Integer division drops the fraction: 7 percent of 15 is 105 / 100 = 1, where the decimal
    /// overload gives 1.05.
    /// </summary>
    public long GetModifiedValue(int value) => Operation switch
    {
        OperationType.Add => Value,
        OperationType.Percentage => Value * value / 100,
        _ => throw new ArgumentOutOfRangeException(),
    };

    /// <summary>
    /// The change is worked out as a decimal and then cut toward zero, so 15 with 7 percent becomes
    /// 16, not 16.05.
    /// </summary>
    public long GetModifiedAll(long value) => value + (long)GetModifiedValue((decimal)value);

    public decimal GetModifiedAll(decimal value) => value + GetModifiedValue(value);

    /// <summary>Adds the modifier applied to its own value: the stat is changed, not consulted.</summary>
    public void Modify(DecimalStat value) => value.AddBaseValue(GetModifiedValue((decimal)Value));

    /// <summary>Replaces the value.</summary>
    public void SetForTest(int newValue) => Value = newValue;

    public override string ToString() =>
        $"{(Value >= 0 ? "+" : "")}{Value.ToString(CultureInfo.InvariantCulture)}{(Operation == OperationType.Percentage ? "%" : "")}";
}
