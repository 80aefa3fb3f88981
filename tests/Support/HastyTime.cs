namespace Velmora.Tests;

/// <summary>Waits end at once, and are added up.</summary>
public sealed class HastyTime : TimeProvider
{
    private DateTimeOffset _now = new(2026, 1, 1, 0, 0, 0, TimeSpan.Zero);

    public TimeSpan Waited { get; private set; }

    /// <summary>Longer waits take their time: they are for things that should come earlier.</summary>
    public TimeSpan Longest { get; init; } = TimeSpan.MaxValue;

    public void Pass(TimeSpan time) => _now += time;

    public override DateTimeOffset GetUtcNow() => _now;

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        if (dueTime > Longest)
        {
            return System.CreateTimer(callback, state, dueTime, period);
        }

        Waited += dueTime;
        return System.CreateTimer(callback, state, TimeSpan.Zero, period);
    }
}
