namespace Velmora.Battle;

/// <summary>Normal attacks in a row grow stronger, up to a number that the level sets; then the chain begins anew.</summary>
public static class AttackCountHelper
{
    public const int CountMaxLowerLimit = 2;
    public const int CountMaxUpperLimit = 5;

    public static int GetCountMax(int level) => level switch
    {
        < 11 => CountMaxLowerLimit,
        < 100 => 3,
        < 250 => 4,
        _ => CountMaxUpperLimit,
    };

    public static int GetDamageMultiplier(int attackCount, int attackCountMax)
    {
        Validate(attackCount, attackCountMax);
        return attackCountMax <= CountMaxUpperLimit ? Math.Max(1, attackCount) : throw new ArgumentOutOfRangeException();
    }

    /// <summary>In percentage points; the last link of a chain gets 25 more than its place alone would give.</summary>
    public static int GetAdditionalCriticalChance(int attackCount, int attackCountMax)
    {
        Validate(attackCount, attackCountMax);
        return (attackCount, attackCountMax) switch
        {
            (1, _) => 0,
            (2, 2) => 25,
            (2, <= CountMaxUpperLimit) => 10,
            (3, 3) => 35,
            (3, <= CountMaxUpperLimit) => 20,
            (4, 4) => 45,
            (4, <= CountMaxUpperLimit) => 30,
            (5, 5) => 55,
            _ => throw new ArgumentOutOfRangeException(),
        };
    }

    private static void Validate(int attackCount, int attackCountMax)
    {
        if (attackCount > attackCountMax)
        {
            throw new ArgumentOutOfRangeException(
                $"{nameof(attackCount)}: {attackCount} / {nameof(attackCountMax)}: {attackCountMax}");
        }
    }
}
