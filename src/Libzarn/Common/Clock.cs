namespace Libzarn.Common;

/// <summary>The one clock of the chain library. Tests replace it.</summary>
public static class Clock
{
    public static TimeProvider Source { get; set; } = TimeProvider.System;

    public static DateTimeOffset UtcNow => Source.GetUtcNow();

    /// <summary>Measures how long something takes, for the log.</summary>
    public static Timer StartTimer() => new(Source.GetTimestamp());

    public readonly struct Timer(long start)
    {
        public TimeSpan Elapsed => Source.GetElapsedTime(start);

        public long ElapsedMilliseconds => (long)Elapsed.TotalMilliseconds;
    }
}
