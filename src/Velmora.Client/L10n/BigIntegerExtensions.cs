namespace Velmora.L10n;

using System.Numerics;

/// <summary>Amounts that have little room: all digits up to 99,999, then two decimals and a letter at most: 123.99K, 4.52M.</summary>
public static class BigIntegerExtensions
{
    private const long Billion = 1_000_000_000;

    /// <summary>What is left out is cut off: nobody has more than is there.</summary>
    public static string ToCurrencyNotation(this decimal value) => Shorten(value, 100_000, decimal.MaxValue);

    /// <summary>For a cell, which has room for five characters: 9,999, then 28.5K.</summary>
    public static string ToCellNotation(this decimal value) => Shorten(value, 10_000, 100);

    public static string ToCellNotation(this long value) => ((decimal)value).ToCellNotation();

    public static string ToCellNotation(this BigInteger value) =>
        value < 1000 * (BigInteger)Billion ? ((decimal)value).ToCellNotation() : value.ToCurrencyNotation();

    public static string ToCurrencyNotation(this long value) => ((decimal)value).ToCurrencyNotation();

    public static string ToCurrencyNotation(this int value) => ((decimal)value).ToCurrencyNotation();

    /// <summary>Billions are the largest unit here: 5000B.</summary>
    public static string ToCurrencyNotation(this BigInteger value) => value < 2 * Billion
        ? ((decimal)value).ToCurrencyNotation()
        : $"{value / Billion}{((decimal)(value % Billion / (Billion / 100)) / 100).ToString(".##", Numbers.Culture)}B";

    /// <param name="value">What is told.</param>
    /// <param name="least">From here on it is shortened.</param>
    /// <param name="whole">A shortened number from here on has no decimal, and from a tenth of it on only one.</param>
    private static string Shorten(decimal value, decimal least, decimal whole)
    {
        var unit = 0;
        for (; unit < 4 && value >= (unit == 0 ? least : 1000); unit++)
        {
            value /= 1000;
        }

        var parts = unit == 0 ? 10 : value >= whole ? 1 : value >= whole / 10 ? 10 : 100;
        return (Math.Truncate(value * parts) / parts).ToString("#,0.##", Numbers.Culture) + (unit == 0 ? string.Empty : "KMBT"[unit - 1]);
    }
}
