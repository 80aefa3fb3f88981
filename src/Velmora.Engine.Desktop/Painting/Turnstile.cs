/*
 * Runs each work on its caller's thread, which blocks in Pass until Next hands it the turn.
 */
namespace Velmora.Engine;

/// <summary>Lets one work through at a time. Of those that wait, the one that was wanted last goes first.</summary>
internal sealed class Turnstile
{
    private readonly Lock _lock = new();
    private readonly List<(Func<long> WantedAt, TaskCompletionSource Turn)> _waiting = [];
    private bool _isTaken;

    /// <summary>
    /// A work must not call Pass on the same turnstile, as it would wait for itself.
    /// </summary>
    public T Pass<T>(Func<long> wantedAt, Func<T> work)
    {
        TaskCompletionSource turn = new();
        lock (_lock)
        {
            if (_isTaken)
            {
                _waiting.Add((wantedAt, turn));
            }
            else
            {
                _isTaken = true;
                turn.SetResult();
            }
        }

        turn.Task.Wait();
        try
        {
            return work();
        }
        finally
        {
            Next();
        }
    }

    private void Next()
    {
        lock (_lock)
        {
            // Stays true while handing over, so no newcomer slips in between.
            _isTaken = _waiting.Count > 0;
            if (_isTaken)
            {
                // Asked anew each time, so a waiting work can still gain rank; on a tie the
                // longest waiting goes.
                var next = _waiting.MaxBy(waiting => waiting.WantedAt());
                _waiting.Remove(next);
                next.Turn.SetResult();
            }
        }
    }
}
