namespace Velmora.Engine;

using System.Collections.Concurrent;

/// <summary>Work for the main thread, first in, first out; the framework's tasks come back through it.</summary>
internal sealed class MainQueue : SynchronizationContext
{
    private const int RoundsPerFrame = 16;

    private readonly ConcurrentQueue<(SendOrPostCallback Work, object? State)> _work = new();
    private readonly Thread _thread = Thread.CurrentThread;

    public bool IsCurrent => Thread.CurrentThread == _thread;

    public bool IsEmpty => _work.IsEmpty;

    public override void Post(SendOrPostCallback d, object? state) => _work.Enqueue((d, state));

    public override void Send(SendOrPostCallback d, object? state)
    {
        if (IsCurrent)
        {
            d(state);
            return;
        }

        using var done = new ManualResetEventSlim();
        Post(_ =>
        {
            try
            {
                d(state);
            }
            finally
            {
                done.Set();
            }
        }, null);
        done.Wait();
    }

    public override SynchronizationContext CreateCopy() => this;

    public void Run()
    {
        for (var round = 0; round < RoundsPerFrame && !_work.IsEmpty; round++)
        {
            for (var count = _work.Count; count > 0 && _work.TryDequeue(out var item); count--)
            {
                Guard.Run("posted work", () => item.Work(item.State));
            }
        }
    }
}

public static class MainThread
{
    public static bool IsCurrent => EngineHost.IsRunning && EngineHost.Current.Queue.IsCurrent;

    public static void Post(System.Action action) => EngineHost.Current.Queue.Post(_ => action(), null);

    /// <summary>Awaited, it brings a task back to the main thread.</summary>
    public static Switcher Switch() => new(EngineHost.Current.Queue);

    public readonly struct Switcher : System.Runtime.CompilerServices.INotifyCompletion
    {
        private readonly MainQueue _queue;

        internal Switcher(MainQueue queue) => _queue = queue;

        public bool IsCompleted => _queue.IsCurrent;

        public Switcher GetAwaiter() => this;

        public void OnCompleted(System.Action continuation) => _queue.Post(_ => continuation(), null);

        public void GetResult()
        {
        }
    }
}

public static class Workers
{
    private static readonly RunLocal<Counter> Running = new(() => new());

    /// <summary>Whether any work is still on its way; tests wait for it.</summary>
    internal static int Count => Running.Value.Count;

    /// <summary>Runs on the pool and comes back to the main thread.</summary>
    public static async Task<T> Run<T>(Func<T> work)
    {
        var running = Running.Value;
        Interlocked.Increment(ref running.Count);
        try
        {
            return await Task.Run(work);
        }
        finally
        {
            Interlocked.Decrement(ref running.Count);
        }
    }

    public static Task Run(System.Action work) => Run(() =>
    {
        work();
        return true;
    });

    private sealed class Counter
    {
        public int Count;
    }
}

public static class TaskExtensions
{
    /// <summary>Nobody waits for the task, but a failure is still told.</summary>
    public static async void Forget(this Task task, string what)
    {
        try
        {
            await task;
        }
        catch (OperationCanceledException)
        {
            // asked for
        }
        catch (Exception e)
        {
            Debug.Error($"{what}: {e.Message}", e);
        }
    }
}
