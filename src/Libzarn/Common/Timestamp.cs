namespace Libzarn.Common;

using System.Globalization;

/// <summary>The text form of times in everything that is signed or stored.</summary>
public static class Timestamp
{
    public const string Format = "yyyy-MM-ddTHH:mm:ss.ffffffZ";

    /// <summary>Writes the clock reading as it is: whoever holds another offset converts first.</summary>
    public static string ToText(DateTimeOffset time, string format = Format) => time.ToString(format, CultureInfo.InvariantCulture);

    public static DateTimeOffset Parse(string text, string format = Format) => DateTimeOffset.ParseExact(
        text, format, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal);
}
