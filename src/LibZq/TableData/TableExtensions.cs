namespace Velmora.TableData;

using System.Globalization;

/// <summary>Reads the cells of a table. What has no default refuses a bad cell, and with it the whole table.</summary>
public static partial class TableExtensions
{
    public static bool TryParseInt(string value, out int result) =>
        int.TryParse(value, NumberStyles.Integer, CultureInfo.InvariantCulture, out result);

    public static bool TryParseLong(string value, out long result) =>
        long.TryParse(value, NumberStyles.Integer, CultureInfo.InvariantCulture, out result);

    public static bool TryParseDecimal(string value, out decimal result) =>
        decimal.TryParse(value, NumberStyles.Number, CultureInfo.InvariantCulture, out result);

    public static int ParseInt(string value) => TryParseInt(value, out var result) ? result : throw new ArgumentException(value);

    public static int ParseInt(string value, int defaultValue) => TryParseInt(value, out var result) ? result : defaultValue;

    public static long ParseLong(string value) => TryParseLong(value, out var result) ? result : throw new ArgumentException(value);

    public static long ParseLong(string value, long defaultValue) => TryParseLong(value, out var result) ? result : defaultValue;

    public static decimal ParseDecimal(string value) =>
        TryParseDecimal(value, out var result) ? result : throw new ArgumentException(value);

    public static decimal ParseDecimal(string value, decimal defaultValue) =>
        TryParseDecimal(value, out var result) ? result : defaultValue;

    public static bool ParseBool(string value, bool defaultValue) => bool.TryParse(value, out var result) ? result : defaultValue;

    /// <summary>A member by its name in exact case, or by its number.</summary>
    public static T ParseEnum<T>(string value)
        where T : struct, Enum => Enum.Parse<T>(value);
}
