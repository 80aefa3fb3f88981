/*
 * Wraps one StatMap and decides which part of a stat each call touches: AddStatValue goes to the
 * base value, the AdditionalValue methods to the additional one. Reads and Serialize pass straight
 * through, so the stored form is that of StatMap. Changes go through the map's indexer, which
 * makes a missing entry for HP to Thorn and throws for another kind that was not loaded.
 */
namespace Velmora.Model.Stat;

using Tagvex.Types;
using Velmora.Model.State;

/// <summary>The stats of an item: base values from its table row, additional values from its options.</summary>
public class StatsMap : IStats, IBaseAndAdditionalStats, IState
{
    private StatMap _statMap = new();

    public long GetStat(StatType statType) => GetStatAsLong(statType);

    public long GetStatAsLong(StatType statType) => _statMap.GetStatAsLong(statType);

    public long GetBaseStat(StatType statType) => _statMap.GetBaseStat(statType);

    public long GetAdditionalStat(StatType statType) => _statMap.GetAdditionalStat(statType);

    public IEnumerable<(StatType StatType, long Value)> GetStats(bool ignoreZero = false) => _statMap.GetStats(ignoreZero);

    public IEnumerable<(StatType StatType, long BaseValue)> GetBaseStats(bool ignoreZero = false) => _statMap.GetBaseStats(ignoreZero);

    /// <summary>
    /// A call without arguments reaches the other overload, which yields live entries and also
    /// requires HasTotalValueAsLong.
    /// </summary>
    public IEnumerable<(StatType StatType, long AdditionalValue)> GetAdditionalStats(bool ignoreZero) =>
        _statMap.GetAdditionalStats(ignoreZero);

    /// <summary>The option stats of the item, live.</summary>
    public IEnumerable<DecimalStat> GetAdditionalStats() =>
        _statMap.GetDecimalStats(ignoreZero: true).Where(stat => stat.HasAdditionalValue);

    public IEnumerable<(StatType StatType, long BaseValue, long AdditionalValue)> GetBaseAndAdditionalStats(bool ignoreZero = false) =>
        _statMap.GetBaseAndAdditionalStats(ignoreZero);

    public IEnumerable<DecimalStat> GetDecimalStats(bool ignoreZero) => _statMap.GetDecimalStats(ignoreZero);

    public void AddStatValue(StatType statType, decimal value) => _statMap[statType].AddBaseValue(value);

    public void AddStatAdditionalValue(StatType statType, decimal value) => _statMap[statType].AddAdditionalValue(value);

    /// <summary>
    /// Adds Value as a plain amount; Operation is not read.
    /// </summary>
    public void AddStatAdditionalValue(StatModifier statModifier) =>
        AddStatAdditionalValue(statModifier.StatType, statModifier.Value);

    public void SetStatAdditionalValue(StatType statType, decimal value) => _statMap[statType].SetAdditionalValue(value);

    public IValue Serialize() => _statMap.Serialize();

    /// <summary>
    /// Puts a new map in place, so entries handed out earlier no longer belong to this object.
    /// </summary>
    public void Deserialize(IValue serialized) => _statMap = new StatMap(serialized);
}
