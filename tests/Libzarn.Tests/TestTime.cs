namespace Libzarn.Tests;

using Libzarn.Common;

/// <summary>Lets time pass for one test alone.</summary>
internal sealed class TestTime : TimeProvider
{
    private static readonly AsyncLocal<TimeSpan> Passed = new();

    static TestTime() => Clock.Source = new TestTime();

    public static void Pass(TimeSpan time) => Passed.Value += time;

    public override DateTimeOffset GetUtcNow() => System.GetUtcNow() + Passed.Value;
}
