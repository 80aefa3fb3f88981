namespace Velmora.L10n;

using System.Numerics;

/// <summary>Amounts that have little room: all digits up to 99,999, then three and a letter at most: 123K, 4.5M.</summary>
public static class BigIntegerExtensions
{
    private const long Trillion = 1_000_000_000_000;

    /// <summary>What is left out is cut off: nobody has more than is there.</summary>
    public static string ToCurrencyNotation(this decimal value)
    {
        var unit = 0;
        for (; unit < 4 && value >= (unit == 0 ? 100_000 : 1000); unit++)
        {
            value /= 1000;
        }

        value = unit > 0 && value >= 10 ? Math.Truncate(value) : Math.Truncate(value * 10) / 10;
        return value.ToString("#,0.#", Numbers.Culture) + (unit == 0 ? string.Empty : "KMBT"[unit - 1]);
    }

    public static string ToCurrencyNotation(this long value) => ((decimal)value).ToCurrencyNotation();

    public static string ToCurrencyNotation(this int value) => ((decimal)value).ToCurrencyNotation();

    public static string ToCurrencyNotation(this BigInteger value) =>
        value < 1000 * (BigInteger)Trillion ? ((decimal)value).ToCurrencyNotation() : (value / Trillion).Parted() + "T";
}
