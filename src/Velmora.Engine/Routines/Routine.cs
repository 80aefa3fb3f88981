namespace Velmora.Engine;

/// <summary>Steps that run over several frames, on the main thread. They end with their object, for good.</summary>
public sealed class Routine : Awaited
{
    private readonly Stack<Co> _steps = new();
    private bool _running;
    private bool _stopping;

    internal Routine(Co? steps, Component? owner, long order)
    {
        Owner = owner;
        Order = order;
        if (steps is null)
        {
            IsEnded = true;
            return;
        }

        Name = NameOf(steps);
        _steps.Push(steps);
    }

    public bool IsEnded { get; private set; }

    public Exception? Error { get; private set; }

    internal string Name { get; private set; } = string.Empty;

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

    /// <summary>Runs to the next wait; nothing when the routine has ended.</summary>
    internal bool Advance(out Wait? wait)
    {
        wait = null;
        while (!IsEnded)
        {
            bool more;
            _running = true;
            try
            {
                more = _steps.Peek().MoveNext();
                wait = more ? _steps.Peek().Current : null;
            }
            catch (Exception e)
            {
                Error = e;
                Debug.Error($"Routine {Name} of {Owner?.SceneObject.Path ?? "nobody"}: {e.Message}", e);
                _running = false;
                End();
                return false;
            }

            _running = false;
            if (_stopping)
            {
                End();
                return false;
            }

            if (more && wait is NestedWait nested)
            {
                _steps.Push(nested.Steps);
                continue;
            }

            if (more)
            {
                return true;
            }

            _steps.Pop().Dispose();
            if (_steps.Count == 0)
            {
                IsEnded = true;
            }
            else
            {
                wait = null;
                return true; // the part is over; its parent goes on in the next frame
            }
        }

        return false;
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
        while (_steps.TryPop(out var steps))
        {
            Guard.Run($"end of routine {Name}", steps.Dispose);
        }
    }
}
