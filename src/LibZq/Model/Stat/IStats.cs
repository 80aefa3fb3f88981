namespace Velmora.Model.Stat;

/// <summary>The eleven whole-number stats. <see cref="StatsExtensions"/> gives each its own name.</summary>
public interface IStats
{
    long GetStatAsLong(StatType statType);

    IEnumerable<(StatType StatType, long Value)> GetStats(bool ignoreZero = false);
}

/// <summary>Stats of which one part is the owner's own and the rest came on top of it.</summary>
public interface IBaseAndAdditionalStats
{
    long GetBaseStat(StatType statType);

    long GetAdditionalStat(StatType statType);

    IEnumerable<(StatType StatType, long BaseValue)> GetBaseStats(bool ignoreZero = false);

    IEnumerable<(StatType StatType, long AdditionalValue)> GetAdditionalStats(bool ignoreZero = false);

    IEnumerable<(StatType StatType, long BaseValue, long AdditionalValue)> GetBaseAndAdditionalStats(bool ignoreZero = false);
}
