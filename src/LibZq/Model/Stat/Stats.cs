namespace Velmora.Model.Stat;

/// <summary>
/// One layer of a fighter's stats, or their sum. <c>CRI</c>, <c>HIT</c> and <c>SPD</c> are computed as exact decimals,
/// the others as whole numbers; every operation writes base values only.
/// </summary>
public class Stats : IStats
{
    protected readonly StatMap _statMap;

    public Stats() => _statMap = new StatMap();

    public Stats(Stats value) => _statMap = new StatMap(value._statMap);

    public long GetStatAsLong(StatType statType) => _statMap.GetStatAsLong(statType);

    public decimal GetStat(StatType statType) => _statMap.GetStat(statType);

    public IEnumerable<(StatType StatType, long Value)> GetStats(bool ignoreZero = false) => _statMap.GetStats(ignoreZero);

    public void Reset() => _statMap.Reset();

    /// <summary>Takes over whole numbers; what <paramref name="value"/> lacks keeps what it had here.</summary>
    public void Set(StatsMap value)
    {
        foreach (var (statType, stat) in value.GetStats(ignoreZero: true))
        {
            _statMap[statType].SetBaseValue(stat);
        }
    }

    /// <summary>Applies the modifiers to this very layer, each to what the one before it left.</summary>
    public void Modify(IEnumerable<StatModifier> statModifiers)
    {
        foreach (var modifier in statModifiers)
        {
            var stat = _statMap[modifier.StatType];
            stat.AddBaseValue(modifier.GetModifiedValue(Reference(this, modifier.StatType)));
        }
    }

    /// <summary>Rebuilds this layer from modifiers of the layers below it, whatever the order of the modifiers.</summary>
    public void Set(IEnumerable<StatModifier> statModifiers, params ReadOnlySpan<Stats> baseStats)
    {
        Reset();
        foreach (var modifier in statModifiers)
        {
            var change = modifier.GetModifiedValue(Sum(modifier.StatType, baseStats));
            _statMap[modifier.StatType].AddBaseValue(IsDecimal(modifier.StatType) ? change : (long)change);
        }
    }

    public void Set(StatMap statMap, params ReadOnlySpan<Stats> statsArray)
    {
        foreach (var stat in statMap.GetDecimalStats(ignoreZero: false))
        {
            stat.SetBaseValue(Sum(stat.StatType, statsArray));
        }
    }

    public void SetStatForTest(StatType statType, decimal value) => _statMap[statType].SetBaseValue(value);

    public virtual Stats Clone() => new(this);

    protected static bool IsDecimal(StatType statType) => statType is StatType.CRI or StatType.HIT or StatType.SPD;

    private static decimal Reference(Stats stats, StatType statType) =>
        IsDecimal(statType) ? stats.GetStat(statType) : stats.GetStatAsLong(statType);

    private static decimal Sum(StatType statType, ReadOnlySpan<Stats> layers)
    {
        if (!IsDecimal(statType))
        {
            var whole = 0L;
            foreach (var layer in layers)
            {
                whole += layer.GetStatAsLong(statType);
            }

            return whole;
        }

        var sum = 0m;
        foreach (var layer in layers)
        {
            sum += layer.GetStat(statType);
        }

        return sum;
    }
}
