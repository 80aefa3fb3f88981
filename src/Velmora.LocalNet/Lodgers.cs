namespace Velmora.LocalNet;

using Velmora.Rpc;

/// <summary>Programs that found a network running in their folder, and keep it running for clients of their own.</summary>
internal sealed class Lodgers
{
    /// <summary>A network answers at once, unless somebody has stopped its process.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(15);

    private readonly TaskCompletionSource _end = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private int _count;

    public int Count => _count;

    /// <summary>The second program's part: it ends with its own client, or with the network. False when that is gone already.</summary>
    public static async Task<bool> TryLodgeAsync(NetworkGreeting greeting, Task parentGone, CancellationToken cancellation)
    {
        using var web = new HttpClient { BaseAddress = greeting.Http, Timeout = Patience };
        try
        {
            await using var stay = await web.GetStreamAsync($"{LocalRoutes.Root}/stay", cancellation);
            Speaker.GreetFromBefore(greeting);
            await Task.WhenAny(stay.CopyToAsync(Stream.Null, cancellation), parentGone);
            return true;
        }
        catch (HttpRequestException)
        {
            return false;
        }
        catch (OperationCanceledException e) when (e.InnerException is TimeoutException)
        {
            throw new TimeoutException(
                $"A network runs in this folder already, but does not answer at {greeting.Http}. Let its program go on, or end it.");
        }
    }

    /// <summary>The network ends, and waits for no lodger. Whoever comes now waits until he can have one of his own.</summary>
    public void Close() => _end.TrySetResult();

    /// <summary>The network's part: an answer that begins at once and ends with the network.</summary>
    public async Task Host(HttpContext context)
    {
        if (_end.Task.IsCompleted)
        {
            context.Response.StatusCode = StatusCodes.Status503ServiceUnavailable;
            return;
        }

        Interlocked.Increment(ref _count);
        try
        {
            await context.Response.StartAsync();
            await context.Response.Body.FlushAsync();
            await _end.Task.WaitAsync(context.RequestAborted);
        }
        catch (OperationCanceledException)
        {
            context.Abort();
        }
        finally
        {
            Interlocked.Decrement(ref _count);
        }
    }
}
