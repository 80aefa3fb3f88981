namespace Velmora.LocalNet;

using Grpc.Core;

/// <summary>A fault on order: <paramref name="On"/> names where, <paramref name="Do"/> what, so many <paramref name="Times"/>.</summary>
public sealed record Switch(string On, string Do, int Times = 1, long Value = 0, string? Name = null);

/// <summary>Makes the network misbehave, so that clients can be watched in bad weather.</summary>
public sealed class Switches
{
    private readonly Lock _lock = new();
    private readonly List<Switch> _switches = [];

    internal event Action<Switch>? Added;

    public void Add(params ReadOnlySpan<Switch> switches)
    {
        foreach (var item in switches)
        {
            lock (_lock)
            {
                _switches.Add(item);
            }

            Added?.Invoke(item);
        }
    }

    public void Clear()
    {
        lock (_lock)
        {
            _switches.Clear();
        }
    }

    internal void Remove(Predicate<Switch> which)
    {
        lock (_lock)
        {
            _switches.RemoveAll(which);
        }
    }

    /// <summary>Uses up one time of the oldest switch that is meant for this place.</summary>
    internal Switch? Take(string on, params ReadOnlySpan<string> kinds)
    {
        lock (_lock)
        {
            for (var i = 0; i < _switches.Count; i++)
            {
                var item = _switches[i];
                if (item.On == on && kinds.Contains(item.Do))
                {
                    if (item.Times > 1)
                    {
                        _switches[i] = item with { Times = item.Times - 1 };
                    }
                    else
                    {
                        _switches.RemoveAt(i);
                    }

                    return item;
                }
            }

            return null;
        }
    }

    internal bool IsDead(string authority)
    {
        lock (_lock)
        {
            return _switches.Any(item => item.Do == "dead-host" && item.Name == authority.Split(':')[0]);
        }
    }

    /// <summary>Runs one call as its switches want it; <paramref name="refusal"/> is what a refused one answers.</summary>
    internal async Task<T> RunAsync<T>(string on, string authority, Func<Task<T>> call, T refusal, CancellationToken cancellation)
    {
        if (IsDead(authority))
        {
            throw new RpcException(new Status(StatusCode.Unavailable, "This host is dead."));
        }

        if (Take(on, "delay") is { } delay)
        {
            await Task.Delay(TimeSpan.FromMilliseconds(delay.Value), cancellation);
        }

        if (Take(on, "silent") is not null)
        {
            await Task.Delay(Timeout.Infinite, cancellation);
        }

        if (Take(on, "status") is { } status)
        {
            throw new RpcException(new Status((StatusCode)status.Value, "As switched."));
        }

        if (Take(on, "refuse") is not null)
        {
            return refusal;
        }

        var answer = await call();
        return Take(on, "drop-answer") is null
            ? answer
            : throw new RpcException(new Status(StatusCode.Unavailable, "The answer was lost."));
    }
}
