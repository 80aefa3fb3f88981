namespace Velmora.Engine;

/// <summary>The two times of a run, in whole ticks. Motion and waits use game time, limits of the outside world real time.</summary>
public static class Clock
{
    public static TimeSpan Game => State.Game;

    public static float Delta => (float)State.GameDelta.TotalSeconds;

    public static TimeSpan Real => State.Real;

    /// <summary>Real time as the player has seen it: a frame that took long counts as a short one.</summary>
    public static TimeSpan Seen => State.Seen;

    /// <summary>For what the player's hand moves: it does not slow down with the game.</summary>
    public static float RealDelta => (float)State.RealDelta.TotalSeconds;

    /// <summary>How fast game time passes: 1.25 from the start.</summary>
    public static float Scale
    {
        get => State.Scale;
        set => State.Scale = Math.Max(0, value);
    }

    /// <summary>While it is set, game time stands still for everything but the motion of this object and of what lies in it.</summary>
    public static SceneObject? Free
    {
        get => State.Free;
        set => State.Free = value;
    }

    public static DateTimeOffset UtcNow => State.UtcNow;

    public static DateTimeOffset LocalNow => UtcNow.ToLocalTime();

    private static ClockState State => EngineHost.Current.Time;

    /// <summary>Any number of seconds as a time; endless ones are as long as times can be.</summary>
    internal static TimeSpan Span(double seconds) => double.IsNaN(seconds) || seconds <= 0 ? TimeSpan.Zero
        : seconds < 1e9 ? TimeSpan.FromSeconds(seconds)
        : TimeSpan.FromSeconds(1e9);
}

internal sealed class ClockState(DateTimeOffset utcStart, TimeProvider? wallClock)
{
    /// <summary>A frame that took long (a breakpoint, a busy machine) must not make everything jump.</summary>
    private static readonly TimeSpan LongestGameFrame = TimeSpan.FromSeconds(0.1);

    /// <summary>In a frame that took so long, the machine was asleep, and whoever waits for an answer could get none.</summary>
    private static readonly TimeSpan ShortestSleep = TimeSpan.FromSeconds(30);

    public DateTimeOffset UtcNow { get; private set; } = wallClock?.GetUtcNow() ?? utcStart;

    public TimeSpan Real { get; private set; }

    public TimeSpan RealDelta { get; private set; }

    public TimeSpan Seen { get; private set; }

    public TimeSpan Game { get; private set; }

    public TimeSpan GameDelta { get; private set; }

    public float Scale { get; set; } = 1.25f;

    public SceneObject? Free { get; set; }

    public void Advance(TimeSpan real)
    {
        UtcNow = wallClock?.GetUtcNow() ?? UtcNow + real;
        real = real < ShortestSleep ? real : TimeSpan.Zero;
        Real += real;
        RealDelta = real < LongestGameFrame ? real : LongestGameFrame;
        Seen += RealDelta;
        GameDelta = Free is null ? TimeSpan.FromTicks((long)Math.Round(RealDelta.Ticks * (double)Scale)) : TimeSpan.Zero;
        Game += GameDelta;
    }
}
