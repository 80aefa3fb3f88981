/*
 * Works out how one element fares against another and scales damage accordingly. Two lookup tables
 * give the element that is beaten and the one that beats; GetBattleResult asks both, GetMultiplier
 * turns a win into a bonus, and GetDamage applies it.
 */
namespace Velmora.Model.Elemental;

using Velmora.Helper;

/// <summary>Fire beats wind, wind beats land, land beats water, water beats fire.</summary>
public static class ElementalTypeExtension
{
    public const decimal WinMultiplier = 1.2m;

    private static readonly IReadOnlyList<ElementalType> AllTypes = Enum.GetValues<ElementalType>();

    public static IReadOnlyList<ElementalType> GetAllTypes() => AllTypes;

    /// <summary>
    /// Normal beats nothing: it yields false with Normal in the out parameter. A value outside the
    /// enum throws.
    /// </summary>
    public static bool TryGetWinCase(this ElementalType win, out ElementalType lose)
    {
        lose = win switch
        {
            ElementalType.Normal => ElementalType.Normal,
            ElementalType.Fire => ElementalType.Wind,
            ElementalType.Water => ElementalType.Fire,
            ElementalType.Land => ElementalType.Water,
            ElementalType.Wind => ElementalType.Land,
            _ => throw new ArgumentOutOfRangeException(nameof(win), win, null),
        };
        return lose is not ElementalType.Normal;
    }

    /// <summary>
    /// Must stay the inverse of TryGetWinCase: if Fire beats Wind there, Wind must lose to Fire
    /// here.
    /// </summary>
    public static bool TryGetLoseCase(this ElementalType lose, out ElementalType win)
    {
        win = lose switch
        {
            ElementalType.Normal => ElementalType.Normal,
            ElementalType.Fire => ElementalType.Water,
            ElementalType.Water => ElementalType.Land,
            ElementalType.Land => ElementalType.Wind,
            ElementalType.Wind => ElementalType.Fire,
            _ => throw new ArgumentOutOfRangeException(nameof(lose), lose, null),
        };
        return win is not ElementalType.Normal;
    }

    /// <summary>
    /// Fire against Wind is a win, against Water a loss, and against Land, Fire or Normal a draw.
    /// </summary>
    public static ElementalResult GetBattleResult(this ElementalType from, ElementalType to) =>
        from.TryGetWinCase(out var beaten) && beaten == to ? ElementalResult.Win
        : from.TryGetLoseCase(out var beating) && beating == to ? ElementalResult.Lose
        : ElementalResult.Draw;

    /// <summary>A losing element is not weakened.</summary>
    public static decimal GetMultiplier(this ElementalType from, ElementalType to) =>
        from.GetBattleResult(to) is ElementalResult.Win ? WinMultiplier : 1m;

    /// <summary>
    /// 100 damage from Fire becomes 120 against Wind and stays 100 against Water. The product is a
    /// decimal and can exceed the range of long, hence the conversion helper.
    /// </summary>
    public static long GetDamage(this ElementalType from, ElementalType to, long damage) =>
        NumberConversionHelper.SafeDecimalToInt64(damage * from.GetMultiplier(to));
}
