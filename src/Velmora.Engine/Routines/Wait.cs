namespace Velmora.Engine;

/// <summary>What a routine waits for. Every wait lasts at least until the next frame, so that no loop can freeze one.</summary>
public abstract class Wait
{
    public static readonly Wait EndOfFrame = new EndWait();

    /// <summary>Waits for seconds of game time.</summary>
    public static Wait Seconds(double seconds) => new TimeWait(Clock.Span(seconds), false);

    public static Wait RealSeconds(double seconds) => new TimeWait(Clock.Span(seconds), true);

    /// <summary>When the limit (in game seconds) runs out, the routine goes on and the log says what never came.</summary>
    public static Wait Until(Func<bool> condition, double limit = double.PositiveInfinity, string what = "a condition") =>
        new ConditionWait(condition, limit, what);

    public static Wait While(Func<bool> condition, double limit = double.PositiveInfinity, string what = "a condition") =>
        Until(() => !condition(), limit, what);

    /// <summary>A part of the routine that waits: it stops and fails with it.</summary>
    public static Wait Run(Co steps) => new NestedWait(steps);

    /// <summary>Goes on when the task has ended, however it did.</summary>
    public static implicit operator Wait(Task task) => Until(() => task.IsCompleted);

    internal sealed class EndWait : Wait;

    internal sealed class TimeWait(TimeSpan duration, bool real) : Wait
    {
        public TimeSpan Duration => duration;

        public bool Real => real;
    }

    internal sealed class NestedWait(Co steps) : Wait
    {
        public Co Steps => steps;
    }

    internal sealed class ConditionWait(Func<bool> condition, double limit, string what) : Wait
    {
        private readonly TimeSpan _end = Clock.Game + Clock.Span(limit);

        public bool IsOver()
        {
            if (condition())
            {
                return true;
            }

            if (Clock.Game < _end)
            {
                return false;
            }

            Debug.Warning($"Waited {limit} seconds in vain for {what}.");
            return true;
        }
    }
}

/// <summary>A wait that knows itself when it is over: a routine, a tween.</summary>
public abstract class Awaited : Wait
{
    internal abstract bool IsOver { get; }
}
