/*
 * Decides when waiting routines run on. Step runs a routine to its next wait and files it by the
 * kind of wait: in a priority queue for game or real time, in _atEnd, or in _testing for the rest.
 * Resume collects the candidates and steps those whose wait is over; ResumeAtEnd steps those that
 * wait for the end of the frame. Stepping files routines anew, so both walk a list that new waits
 * cannot enter.
 */
namespace Velmora.Engine;

/// <summary>
/// Resumes routines in the order of their start. Those that wait for a time stand in queues and cost nothing until then;
/// only conditions are asked in every frame.
/// </summary>
internal sealed class RoutineRunner
{
    private readonly PriorityQueue<Entry, (TimeSpan, long)> _game = new();
    private readonly PriorityQueue<Entry, (TimeSpan, long)> _real = new();
    private List<Entry> _testing = [];
    private List<Entry> _atEnd = [];
    private List<Entry> _spare = [];
    private long _started;

    /// <summary>How many routines have not ended.</summary>
    public int Count { get; private set; }

    public Routine Make(Co steps, Component? owner)
    {
        Count++;
        return new(this, steps, owner, _started++);
    }

    public Routine Start(Co steps, Component? owner)
    {
        var routine = Make(steps, owner);
        Step(routine);
        return routine;
    }

    public void Ended() => Count--;

    public void Resume(long frame)
    {
        var due = _testing;
        // New waits go into the empty spare list while due is walked. The two swap roles with each
        // call, so none has to be allocated.
        _testing = _spare;
        TakeDue(_game, Clock.Game, due);
        TakeDue(_real, Clock.Real, due);
        due.Sort((a, b) => a.Routine.Order.CompareTo(b.Routine.Order));
        foreach (var entry in due)
        {
            // A stopped routine stays filed until its wait comes up, and is dropped here.
            if (entry.Routine.IsEnded)
            {
                continue;
            }

            // The frame test keeps a wait from ending in the frame in which it began. A timed wait
            // held back by it moves to _testing, where IsOver returns true for it in a later
            // frame.
            if (entry.Frame < frame && IsOver(entry))
            {
                Step(entry.Routine);
            }
            else if (!entry.Routine.IsEnded)
            {
                _testing.Add(entry);
            }
        }

        due.Clear();
        _spare = due;
    }

    public void ResumeAtEnd()
    {
        if (_atEnd.Count == 0)
        {
            return;
        }

        var due = _atEnd;
        // A routine that waits for the end of the frame again lands in this new list, which is
        // left for the next call.
        _atEnd = [];
        foreach (var entry in due)
        {
            Step(entry.Routine);
        }
    }

    public void Step(Routine routine)
    {
        var frame = EngineHost.Current.FrameCount;
        if (!routine.Advance(frame, out var wait))
        {
            return;
        }

        var entry = new Entry(routine, wait, frame);
        switch (wait)
        {
            case Wait.TimeWait { Real: false } time:
                // At a clock of 10 seconds, a wait of 0.5 is filed under 10.5, and the first
                // Resume at or after that takes it out.
                _game.Enqueue(entry, (Clock.Game + time.Duration, routine.Order));
                break;
            case Wait.TimeWait time:
                _real.Enqueue(entry, (Clock.Real + time.Duration, routine.Order));
                break;
            case Wait.EndWait:
                _atEnd.Add(entry);
                break;
            default:
                _testing.Add(entry);
                break;
        }
    }

    private static void TakeDue(PriorityQueue<Entry, (TimeSpan, long)> queue, TimeSpan now, List<Entry> due)
    {
        while (queue.TryPeek(out _, out var priority) && priority.Item1 <= now)
        {
            due.Add(queue.Dequeue());
        }
    }

    private static bool IsOver(Entry entry)
    {
        try
        {
            return entry.Wait switch
            {
                Wait.ConditionWait condition => condition.IsOver(),
                Awaited awaited => awaited.IsOver,
                _ => true,
            };
        }
        catch (Exception e)
        {
            entry.Routine.Fail(e);
            return false;
        }
    }

    private readonly record struct Entry(Routine Routine, Wait? Wait, long Frame);
}
