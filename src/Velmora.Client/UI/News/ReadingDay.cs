namespace Velmora.UI;

using System.Globalization;
using R3;
using Velmora.Engine;

/// <summary>The day on which a window was opened last. Some windows open by themselves, once a day.</summary>
internal static class ReadingDay
{
    private const string Form = "yyyy-MM-ddTHH:mm:ss";

    private static readonly RunLocal<Subject<Unit>> Read = new(() => new());

    /// <summary>Tells that one of the windows was opened, and its day stored.</summary>
    public static Observable<Unit> Changed => Read.Value;

    private static IPreferences Preferences => EngineHost.Current.Services.Preferences;

    /// <summary>The first of all days when the window has never been opened.</summary>
    public static DateTime Of(string key) =>
        DateTime.TryParseExact(Preferences.GetText(key), Form, CultureInfo.InvariantCulture, DateTimeStyles.None, out var day)
            ? day.Date
            : DateTime.MinValue;

    public static bool IsToday(string key) => Of(key) == Clock.LocalNow.Date;

    public static void Remember(string key)
    {
        Preferences.Set(key, Clock.LocalNow.Date.ToString(Form, CultureInfo.InvariantCulture));
        Read.Value.OnNext(default);
    }
}
