namespace Velmora.Engine;

using System.Runtime.ExceptionServices;

/// <summary>
/// A work in parts, done by the thread that wants it and by others that come in time. The pool may be busy with long works, so nobody waits
/// for a helper that has not begun.
/// </summary>
internal sealed class SharedWork : IThreadPoolWorkItem
{
    private readonly int _parts;
    private readonly CountdownEvent _open;
    private Action<int>? _work;
    private Exception? _failure;
    private int _taken;

    private SharedWork(int parts, Action<int> work)
    {
        _parts = parts;
        _open = new(parts);
        _work = work;
    }

    /// <summary>Comes back when all parts are done, also when one has failed.</summary>
    public static void Do(int parts, Action<int> work)
    {
        SharedWork shared = new(parts, work);
        for (var helpers = Math.Min(parts, Environment.ProcessorCount) - 1; helpers > 0; helpers--)
        {
            ThreadPool.UnsafeQueueUserWorkItem(shared, preferLocal: false);
        }

        ((IThreadPoolWorkItem)shared).Execute();
        shared._open.Wait();
        shared._work = null; // late helpers find no part any more, and keep nothing in memory until they come
        if (shared._failure is { } failure)
        {
            ExceptionDispatchInfo.Throw(failure);
        }
    }

    void IThreadPoolWorkItem.Execute()
    {
        while (Interlocked.Increment(ref _taken) is var part && part <= _parts)
        {
            try
            {
                _work!(part - 1);
            }
            catch (Exception e)
            {
                _failure = e;
            }

            _open.Signal();
        }
    }
}
