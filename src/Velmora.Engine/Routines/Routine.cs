namespace Velmora.Engine;

/// <summary>Steps that run over several frames, on the main thread. They end with their object, for good.</summary>
public sealed class Routine : Awaited
{
    private readonly Stack<(Co Steps, long Frame)> _parts = new();
    private readonly RoutineRunner? _runner;
    private bool _running;
    private bool _stopping;

    internal Routine(RoutineRunner runner, Co steps, Component? owner, long order)
    {
        (_runner, Owner, Order) = (runner, owner, order);
        Name = NameOf(steps);
        _parts.Push((steps, 0));
    }

    private Routine() => IsEnded = true;

    /// <summary>The routine that a start on a hidden object returns.</summary>
    public static Routine Refused { get; } = new();

    public bool IsEnded { get; private set; }

    public Exception? Error { get; private set; }

    internal string Name { get; } = string.Empty;

    internal Component? Owner { get; }

    internal long Order { get; }

    internal override bool IsOver => IsEnded;

    /// <summary>A running stretch still reaches its next wait; then the finally blocks run.</summary>
    public void Stop()
    {
        _stopping = true;
        if (!_running)
        {
            End();
        }
    }

    /// <summary>Runs to the next wait; false when the routine has ended.</summary>
    internal bool Advance(long frame, out Wait? wait)
    {
        wait = null;
        while (!IsEnded)
        {
            var (steps, since) = _parts.Peek();
            bool more;
            _running = true;
            try
            {
                more = steps.MoveNext();
                wait = more ? steps.Current : null;
            }
            catch (Exception e)
            {
                Fail(e);
                more = false;
            }

            _running = false;
            if (_stopping)
            {
                End();
            }
            else if (wait is NestedWait nested)
            {
                _parts.Push((nested.Steps, frame));
            }
            else if (more)
            {
                return true;
            }
            else
            {
                _parts.Pop().Steps.Dispose();
                if (_parts.Count == 0)
                {
                    End();
                }
                else if (since >= frame)
                {
                    return true; // the part took no time, but every wait lasts until the next frame
                }
            }
        }

        return false;
    }

    internal void Fail(Exception error)
    {
        Error = error;
        Debug.Error($"Routine {Name} of {Owner?.SceneObject.Path ?? "nobody"}: {error.Message}", error);
        Stop();
    }

    private static string NameOf(Co steps)
    {
        var name = steps.GetType().Name;
        return name.StartsWith('<') && name.IndexOf('>', StringComparison.Ordinal) is > 1 and var end ? name[1..end] : name;
    }

    private void End()
    {
        if (IsEnded)
        {
            return;
        }

        IsEnded = true;
        _runner!.Ended();
        while (_parts.TryPop(out var part))
        {
            Guard.Run($"end of routine {Name}", part.Steps.Dispose);
        }
    }
}
