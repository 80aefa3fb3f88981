/*
 * Raises the damage of a critical hit by the caster's CDMG, with one formula for both kinds of
 * fighter.
 */
namespace Velmora.Battle;

using Velmora.Model;

public static class CriticalHelper
{
    public const decimal MinimumDamageMultiplier = 1m;

    private const decimal CriticalMultiplier = 1.5m;

    public static long GetCriticalDamage(CharacterBase caster, long originalDamage) => Multiply(originalDamage, caster.CDMG);

    public static long GetCriticalDamageForArena(ArenaCharacter caster, long originalDamage) => Multiply(originalDamage, caster.CDMG);

    /// <summary>
    /// A CDMG of 2500 gives 1.5 + 0.25, so 100 becomes 175. The floor of 1 keeps a negative CDMG
    /// from weakening the hit; fractions are dropped.
    /// </summary>
    private static long Multiply(long damage, long cdmg) =>
        (long)(damage * Math.Max(MinimumDamageMultiplier, CriticalMultiplier + (cdmg / 10000m)));
}
