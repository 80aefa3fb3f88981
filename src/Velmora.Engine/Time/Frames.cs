namespace Velmora.Engine;

using System.Collections.Concurrent;

/// <summary>Waits for tasks, in game time. Hiding a screen does not end them; their token does.</summary>
public static class Frames
{
    public static Task Next(CancellationToken cancellationToken = default) => Wait(() => true, cancellationToken);

    public static Task Delay(double gameSeconds, CancellationToken cancellationToken = default)
    {
        var end = Clock.Game + Clock.Span(gameSeconds);
        return Wait(() => Clock.Game >= end, cancellationToken);
    }

    /// <summary>When the limit runs out, the task goes on and the log says what never came.</summary>
    public static Task Until(
        Func<bool> condition, double limit, string what = "a task's condition", CancellationToken cancellationToken = default) =>
        Wait(new Wait.ConditionWait(condition, limit, what).IsOver, cancellationToken);

    private static Task Wait(Func<bool> isOver, CancellationToken cancellationToken) =>
        EngineHost.Current.Queue.FrameWaits.Add(isOver, cancellationToken);
}

/// <summary>Tasks that wait for a frame. They go on with the rest of the main thread's work.</summary>
internal sealed class FrameWaits
{
    private readonly ConcurrentQueue<Entry> _new = new();
    private readonly List<Entry> _entries = [];

    public Task Add(Func<bool> isOver, CancellationToken cancellationToken)
    {
        var source = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        if (cancellationToken.CanBeCanceled)
        {
            var registration = cancellationToken.Register(() => source.TrySetCanceled(cancellationToken));
            source.Task.ContinueWith(_ => registration.Dispose(), TaskScheduler.Default);
        }

        _new.Enqueue(new(source, isOver, EngineHost.Current.FrameCount));
        return source.Task;
    }

    public void Run(long frame)
    {
        while (_new.TryDequeue(out var entry))
        {
            _entries.Add(entry);
        }

        if (_entries.Count > 0)
        {
            _entries.RemoveAll(entry => entry.Source.Task.IsCompleted || (entry.Frame < frame && IsOver(entry)));
        }
    }

    private static bool IsOver(Entry entry)
    {
        try
        {
            return entry.IsOver() && entry.Source.TrySetResult();
        }
        catch (Exception e)
        {
            return entry.Source.TrySetException(e);
        }
    }

    private sealed record Entry(TaskCompletionSource Source, Func<bool> IsOver, long Frame);
}
