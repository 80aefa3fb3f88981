namespace Libzarn.Tests;

using Libzarn.Common;

/// <summary>Stops the time for one test alone, however slow the machine is. From then on it passes when the test says so.</summary>
internal sealed class TestTime : TimeProvider
{
    private static readonly AsyncLocal<DateTimeOffset?> Stopped = new();

    static TestTime() => Clock.Source = new TestTime();

    public static DateTimeOffset Stop() => (Stopped.Value = System.GetUtcNow()).Value;

    public static void Pass(TimeSpan time) => Stopped.Value = Stopped.Value!.Value + time;

    public override DateTimeOffset GetUtcNow() => Stopped.Value ?? System.GetUtcNow();
}
