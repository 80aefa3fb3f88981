namespace Velmora.Battle;

using Velmora.Helper;

public static class DamageHelper
{
    private const long DamageReductionRateMax = 8100;

    /// <summary>What is left of the damage: 0.19 at the least, and nothing for a negative reduction.</summary>
    public static decimal GetDamageReductionRate(long drr) => drr < 0 ? 0 : 1 - (Math.Min(drr, DamageReductionRateMax) / 10000m);

    public static long GetFinalDefense(long targetDefense, long armorPenetration) => Math.Max(0, targetDefense - armorPenetration);

    /// <summary>Every hit does at least 1.</summary>
    public static long GetReducedDamage(long damage, long drv, long drr) =>
        Math.Max(1, NumberConversionHelper.SafeDecimalToInt64((damage - drv) * GetDamageReductionRate(drr)));
}
