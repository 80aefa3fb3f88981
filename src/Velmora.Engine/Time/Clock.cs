namespace Velmora.Engine;

/// <summary>The two times of a run, in whole ticks. Motion and waits use game time, limits of the outside world real time.</summary>
public static class Clock
{
    public static TimeSpan Game => State.Game;

    public static TimeSpan GameDelta => State.GameDelta;

    public static float Delta => (float)State.GameDelta.TotalSeconds;

    public static TimeSpan Real => State.Real;

    public static TimeSpan SinceSceneLoad => State.Game - State.SceneLoadedAt;

    public static float Scale
    {
        get => State.Scale;
        set => State.Scale = Math.Max(0, value);
    }

    public static DateTimeOffset UtcNow => State.UtcStart + State.Real;

    public static DateTimeOffset LocalNow => UtcNow.ToLocalTime();

    private static ClockState State => EngineHost.Current.Time;
}

internal sealed class ClockState(DateTimeOffset utcStart)
{
    /// <summary>A frame that took long (a breakpoint, a busy machine) must not make everything jump.</summary>
    private static readonly TimeSpan LongestGameFrame = TimeSpan.FromSeconds(0.1);

    public DateTimeOffset UtcStart { get; } = utcStart;

    public TimeSpan Real { get; private set; }

    public TimeSpan RealDelta { get; private set; }

    public TimeSpan Game { get; private set; }

    public TimeSpan GameDelta { get; private set; }

    public TimeSpan SceneLoadedAt { get; set; }

    public float Scale { get; set; } = 1.25f;

    public void Advance(TimeSpan real)
    {
        RealDelta = real;
        Real += real;
        var capped = real < LongestGameFrame ? real : LongestGameFrame;
        GameDelta = TimeSpan.FromTicks((long)Math.Round(capped.Ticks * (double)Scale));
        Game += GameDelta;
    }
}
