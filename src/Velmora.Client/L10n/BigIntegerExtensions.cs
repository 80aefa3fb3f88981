namespace Velmora.L10n;

using System.Numerics;

/// <summary>Amounts that have little room: all digits up to 99,999, then two decimals and a letter at most: 123.45K, 4.52M.</summary>
public static class BigIntegerExtensions
{
    private const long Billion = 1_000_000_000;

    public static string ToCurrencyNotation(this decimal value) => Write(Shorten(value, 100_000));

    /// <summary>For a cell, which has room for five characters: 9,999, then 28.5K. What is left out is cut off.</summary>
    public static string ToCellNotation(this decimal value)
    {
        var (number, unit) = Shorten(value, 10_000);
        var parts = unit.Length == 0 ? 10 : number >= 100 ? 1 : number >= 10 ? 10 : 100;
        return Write((Math.Truncate(number * parts) / parts, unit));
    }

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
    private static (decimal Number, string Unit) Shorten(decimal value, decimal least)
    {
        var unit = 0;
        for (; unit < 4 && value >= (unit == 0 ? least : 1000); unit++)
        {
            value /= 1000;
        }

        return (value, unit == 0 ? string.Empty : $"{"KMBT"[unit - 1]}");
    }

    private static string Write((decimal Number, string Unit) amount) => amount.Number.ToString("#,0.##", Numbers.Culture) + amount.Unit;
}
