/*
 * Turns two levels and two HIT stats into a percentage and compares it with a number that the
 * caller supplies. IsHit adds a level part from a table to a part from the stats, clamps the sum
 * and makes the comparison. Nothing is drawn or stored here, so equal inputs give equal answers.
 */
namespace Velmora.Battle;

/// <summary>
/// The chance to hit, in percent: from the difference of the levels and the ratio of the HIT stats, 10 at least, 90 at most.
/// </summary>
public static class HitHelper
{
    public const long GetHitStep1LevelDiffMin = -14;
    public const long GetHitStep1LevelDiffMax = 10;
    public const long GetHitStep1CorrectionMin = -5;
    public const long GetHitStep1CorrectionMax = 50;
    public const long GetHitStep2AdditionalCorrectionMin = 0;
    public const long GetHitStep2AdditionalCorrectionMax = 50;
    public const long GetHitStep3CorrectionMin = 10;
    public const long GetHitStep3CorrectionMax = 90;

    /// <summary>From the smallest difference to the largest.</summary>
    private static readonly long[] LevelCorrections =
    [
        GetHitStep1CorrectionMin, -4, -3, -2, -1, 0, 1, 2, 4, 6, 8, 13, 20, 28,
        40, 41, 42, 43, 44, 45, 46, 47, 48, 49, GetHitStep1CorrectionMax,
    ];

    public static bool IsHit(long attackerLevel, long attackerHit, long defenderLevel, long defenderHit, long lowLimitChance) =>
        GetHitStep4(
            lowLimitChance,
            GetHitStep3(GetHitStep1(attackerLevel, defenderLevel) + GetHitStep2(attackerHit, defenderHit)));

    /// <summary>Takes both for equally high.</summary>
    public static bool IsHitWithoutLevelCorrection(
        long attackerLevel, long attackerHit, long defenderLevel, long defenderHit, long lowLimitChance) =>
        IsHit(0, attackerHit, 0, defenderHit, lowLimitChance);

    public static long GetHitStep1(long attackerLevel, long defenderLevel)
    {
        var difference = Math.Clamp(attackerLevel - defenderLevel, GetHitStep1LevelDiffMin, GetHitStep1LevelDiffMax);
        // The smallest difference, -14, becomes index 0 and the largest, 10, index 24, so the
        // table needs exactly 25 entries. Equal levels land on index 14 and give 40; one level
        // below gives 28.
        return LevelCorrections[difference - GetHitStep1LevelDiffMin];
    }

    public static long GetHitStep2(long attackerHit, long defenderHit)
    {
        attackerHit = Math.Max(1, attackerHit);
        // Also the divisor below, which must not be zero.
        defenderHit = Math.Max(1, defenderHit);
        // The ratio less a third, in whole percent: 50 against 100 gives (500000 - 333333) / 100 /
        // 100 = 16. Equal stats of 100 give 66, which the clamp lowers to 50.
        var correction = ((attackerHit * 10000) - (defenderHit * 10000 / 3)) / defenderHit / 100;
        return Math.Clamp(correction, GetHitStep2AdditionalCorrectionMin, GetHitStep2AdditionalCorrectionMax);
    }

    public static long GetHitStep3(long correction) => Math.Clamp(correction, GetHitStep3CorrectionMin, GetHitStep3CorrectionMax);

    public static bool GetHitStep4(long lowLimitChance, long correction) => correction >= lowLimitChance;
}
