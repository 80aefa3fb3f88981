namespace Libzarn.Common;

/// <summary>The one clock of the chain library. Tests replace it.</summary>
public static class Clock
{
    public static TimeProvider Source { get; set; } = TimeProvider.System;

    public static DateTimeOffset UtcNow => Source.GetUtcNow();
}
