namespace Libzarn.Action;

using Libzarn.Common;

/// <summary>How often the running action reads states, and how long that takes: for the log, never for a rule.</summary>
public static class AccountMetrics
{
    private static readonly AsyncLocal<Readings?> Current = new();

    public static int GetStateCount => Current.Value?.Count ?? 0;

    public static TimeSpan GetStateTimer => Current.Value?.Time ?? TimeSpan.Zero;

    public static void Initialize() => Current.Value = new();

    internal static T Measure<T>(Func<T> getState)
    {
        if (Current.Value is not { } readings)
        {
            return getState();
        }
        var timer = Clock.StartTimer();
        try
        {
            return getState();
        }
        finally
        {
            readings.Count++;
            readings.Time += timer.Elapsed;
        }
    }

    private sealed class Readings
    {
        public int Count { get; set; }

        public TimeSpan Time { get; set; }
    }
}
