namespace Velmora.L10n;

using System.Globalization;
using System.Numerics;

/// <summary>Amounts in a few digits and a letter: 1.23K, 4.5M.</summary>
public static class BigIntegerExtensions
{
    private const long Billion = 1_000_000_000;

    public static string ToCurrencyNotation(this decimal value)
    {
        var unit = 0;
        for (; value >= 1000 && unit < 4; unit++)
        {
            value /= 1000;
        }

        return value.ToString("N2", CultureInfo.InvariantCulture).TrimEnd('0').TrimEnd('.') + (unit == 0 ? string.Empty : "KMBT"[unit - 1]);
    }

    public static string ToCurrencyNotation(this long value) => ((decimal)value).ToCurrencyNotation();

    public static string ToCurrencyNotation(this int value) => ((decimal)value).ToCurrencyNotation();

    /// <summary>From two billions on, decimals are cut off, and there is no larger unit.</summary>
    public static string ToCurrencyNotation(this BigInteger value)
    {
        if (value / Billion <= 1)
        {
            return ((decimal)value).ToCurrencyNotation();
        }

        var hundredths = (int)(value % Billion / (Billion / 100));
        return $"{value / Billion}{(hundredths == 0 ? string.Empty : $".{hundredths:D2}".TrimEnd('0'))}B";
    }
}
