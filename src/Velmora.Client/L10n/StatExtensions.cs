namespace Velmora.L10n;

using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.TableData;

/// <summary>Numbers of a hero as players read them. Some are kept in hundredths and shown as shares.</summary>
public static class StatExtensions
{
    /// <summary>Sets all that a hero's stats are made of, apart from what a fight adds.</summary>
    public static void SetAll(
        this CharacterStats stats, int level, IEnumerable<Equipment> equipments, IEnumerable<Costume> costumes,
        IEnumerable<Consumable> consumables, IEnumerable<StatModifier> runes, EquipmentItemSetEffectSheet setEffects,
        CostumeStatSheet costumeStats, IEnumerable<StatModifier> collections)
    {
        stats.SetStats(level);
        stats.SetEquipments(equipments, setEffects);
        stats.SetCostumeStat(costumes, costumeStats);
        stats.SetConsumables(consumables);
        stats.SetRunes(runes);
        stats.SetCollections(collections);
    }

    public static string ValueToString(this StatType statType, decimal value, bool isSigned = false) =>
        (isSigned && value >= 0 ? "+" : string.Empty) + statType switch
        {
            StatType.HP or StatType.ATK or StatType.DEF or StatType.HIT or StatType.SPD or StatType.DRV or StatType.ArmorPenetration
                or StatType.Thorn => Text(value),
            StatType.DRR or StatType.CDMG => $"{Text(value / 100)}%",
            StatType.CRI => $"{Text(value)}%",
            _ => throw new ArgumentOutOfRangeException(nameof(statType), statType, null),
        };

    public static string ValueToShortString(this StatType statType, long value) => statType switch
    {
        StatType.DRR or StatType.CDMG => $"{((decimal)(value / 100)).ToCurrencyNotation()}%",
        StatType.CRI => statType.ValueToString(value),
        _ => ((decimal)value).ToCurrencyNotation(),
    };

    /// <summary>The value to the last digit.</summary>
    public static string ValueToLongString(this StatType statType, long value) => statType is StatType.CRI or StatType.DRR or StatType.CDMG
        ? statType.ValueToString(value)
        : value.Parted();

    public static string DecimalStatToString(this DecimalStat stat)
    {
        var isShare = stat.StatType.IsInHundredths();
        return $"{stat.StatType} +{Text(isShare ? stat.BaseValue / 100 : stat.BaseValue)}{(isShare ? "%" : string.Empty)}";
    }

    /// <summary>What a thing has of its own, which is no gain and bears no sign.</summary>
    public static string OwnStatToString(this DecimalStat stat) =>
        $"{stat.StatType} {stat.StatType.ValueToString(stat.BaseValue)}";

    public static string StatModifierToString(this StatModifier modifier) =>
        $"{modifier.StatType} " + (modifier.Operation == StatModifier.OperationType.Percentage
            ? $"{(modifier.Value >= 0 ? "+" : string.Empty)}{modifier.Value}%"
            : modifier.StatType.ValueToString(modifier.Value, isSigned: true));

    /// <summary>What a reduction of damage does, in words.</summary>
    public static string DamageReductionToString(long value) => L10nManager.Localize("UI_BUFF_LESS_DAMAGE", StatType.DRR.ToPercent(value));

    /// <summary>By how many percent a buff of this value changes the stat.</summary>
    public static long ToPercent(this StatType statType, long value) => statType.IsInHundredths() ? value / 100 : value;

    /// <param name="row">The option that a craft may give.</param>
    /// <param name="ratio">How likely it is; 1 is certain.</param>
    /// <param name="showRatio">Whether the text tells the chance.</param>
    public static string OptionRowToString(this EquipmentItemOptionSheet.Row row, decimal ratio, bool showRatio = true) =>
        $"{row.StatType} {row.StatType.ValueToString(row.StatMin)}~{row.StatType.ValueToString(row.StatMax)}"
        + (showRatio ? string.Create(Numbers.Culture, $" ({ratio:0%})") : string.Empty);

    /// <summary>The stat's short name, which no language changes.</summary>
    public static string GetAcronym(this StatType statType) => statType == StatType.ArmorPenetration ? "A.PEN" : $"{statType}";

    private static bool IsInHundredths(this StatType statType) => statType is StatType.DRR or StatType.CDMG;

    private static string Text(decimal value) => value.ToString("#,0.##", Numbers.Culture);
}
