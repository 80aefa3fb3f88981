namespace Velmora.LiveAssets;

using System.Globalization;

internal static class Period
{
    private const string Form = "yyyy-MM-ddTHH:mm:ss";

    public static bool TryRead(string text, out DateTimeOffset date) =>
        DateTimeOffset.TryParseExact(text, Form, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out date);

    /// <summary>Month and day in numbers: 3/5.</summary>
    public static string DayOf(string text) =>
        TryRead(text, out var date) ? date.ToString("M/d", CultureInfo.InvariantCulture) : string.Empty;

    /// <summary>Whether something begins on a later day of the player's calendar.</summary>
    public static bool BeginsAfter(DateTime day, string begin) => TryRead(begin, out var date) && date.LocalDateTime.Date > day;

    /// <summary>Whether two days without their years would mislead.</summary>
    public static bool LastsForYears(string begin, string end) =>
        TryRead(begin, out var from) && TryRead(end, out var to) && to > from.AddYears(2);
}
