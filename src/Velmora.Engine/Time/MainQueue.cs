/*
 * Collects work from any thread and runs it on the thread that created the queue, whenever that
 * thread calls Run. Frame waits are settled first, so that tasks they release can post their
 * continuations in time for the same call.
 */
namespace Velmora.Engine;

using System.Collections.Concurrent;

/// <summary>Work for the main thread, first in, first out; the framework's tasks come back through it.</summary>
internal sealed class MainQueue : SynchronizationContext
{
    private const int RoundsPerFrame = 16;

    private readonly ConcurrentQueue<(SendOrPostCallback Work, object? State)> _work = new();
    private readonly Thread _thread = Thread.CurrentThread;

    public FrameWaits FrameWaits { get; } = new();

    public bool IsCurrent => Thread.CurrentThread == _thread;

    public bool IsEmpty => _work.IsEmpty;

    public override void Post(SendOrPostCallback d, object? state) => _work.Enqueue((d, state));

    /// <summary>
    /// On the main thread it runs at once, since waiting there would block the only thread that
    /// empties the queue. Other threads block until Run reaches the work, and get its failure
    /// wrapped.
    /// </summary>
    public override void Send(SendOrPostCallback d, object? state)
    {
        if (IsCurrent)
        {
            d(state);
            return;
        }

        using var done = new ManualResetEventSlim();
        Exception? error = null;
        Post(_ =>
        {
            try
            {
                d(state);
            }
            catch (Exception e)
            {
                error = e;
            }
            finally
            {
                done.Set();
            }
        }, null);
        done.Wait();
        if (error is not null)
        {
            throw new InvalidOperationException("Work on the main thread failed.", error);
        }
    }

    public override SynchronizationContext CreateCopy() => this;

    /// <summary>What the work brings up itself still runs, but not without end: the rest waits for the next frame.</summary>
    public void Run(long frame)
    {
        FrameWaits.Run(frame);
        for (var round = 0; round < RoundsPerFrame && !_work.IsEmpty; round++)
        {
            // The count is taken beforehand, so work posted meanwhile falls to the next round;
            // work that always posts itself again runs 16 times, then waits for the next frame.
            for (var count = _work.Count; count > 0 && _work.TryDequeue(out var item); count--)
            {
                try
                {
                    item.Work(item.State);
                }
                catch (Exception e)
                {
                    Debug.Error($"Work on the main thread: {e.Message}", e);
                }
            }
        }
    }
}
