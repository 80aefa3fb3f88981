namespace Velmora.Model.State;

using LibZq;
using Tagvex.Types;
using Velmora.Model.Stat;

public static partial class StateExtensions
{
    /// <summary>A kind of stat is the one enumeration that is written as a number.</summary>
    public static IValue Serialize(this StatType statType) => StatTypeExtension.Serialize(statType);

    /// <summary>The form in which equipment keeps its own stat: the kind and the base value.</summary>
    public static IValue SerializeForLegacyEquipmentStat(this DecimalStat stat) => Dictionary.Empty
        .Add(SerializeKeys.LegacyEquipmentStatTypeKey, stat.StatType.Serialize())
        .Add(SerializeKeys.StatValueKey, stat.BaseValue.Serialize());

    public static DecimalStat ToDecimalStat(this IValue serialized) => serialized switch
    {
        Dictionary dictionary when dictionary.TryGetValue(SerializeKeys.LegacyEquipmentStatTypeKey, out var type) =>
            new DecimalStat(StatTypeExtension.Deserialize((Binary)type), dictionary[SerializeKeys.StatValueKey].ToDecimal()),
        Dictionary or List => new DecimalStat(serialized),
        _ => throw SerializedForm.Unsupported(serialized, "serialization format for DecimalStat"),
    };

    public static DecimalStat? GetDecimalStat(this Dictionary serialized, string key, DecimalStat? defaultValue = null) =>
        serialized.TryGetValue(key, out var value) ? value.ToDecimalStat() : defaultValue;
}
