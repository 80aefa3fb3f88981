namespace Velmora.Engine;

public static class Workers
{
    private static readonly RunLocal<Counter> Running = new(() => new());

    /// <summary>Whether any work is still on its way; tests wait for it.</summary>
    internal static int Count => Running.Value.Count;

    /// <summary>Runs on the pool and comes back to the thread that asked.</summary>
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
        catch (OperationCanceledException e) when (e.InnerException is not TimeoutException)
        {
            // somebody has asked for the cancellation
        }
        catch (Exception e)
        {
            Debug.Error($"{what}: {e.Message}", e);
        }
    }
}
