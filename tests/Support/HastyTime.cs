namespace Velmora.Tests;

/// <summary>Waits end at once, and are added up.</summary>
public sealed class HastyTime : TimeProvider
{
    private DateTimeOffset _now = new(2026, 1, 1, 0, 0, 0, TimeSpan.Zero);

    public TimeSpan Waited { get; private set; }

    /// <summary>Until then waits take their time.</summary>
    public bool Hurries { get; set; } = true;

    public void Pass(TimeSpan time) => _now += time;

    public override DateTimeOffset GetUtcNow() => _now;

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        Waited += Hurries ? dueTime : TimeSpan.Zero;
        return System.CreateTimer(callback, state, Hurries ? TimeSpan.Zero : dueTime, period);
    }
}
