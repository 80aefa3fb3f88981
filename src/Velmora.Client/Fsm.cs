namespace Velmora;

using Velmora.Engine;

/// <summary>Does one thing at a time. A state is a routine, and the one that was asked for begins when the running one has ended.</summary>
public sealed class Fsm<T>
    where T : struct, Enum
{
    private readonly Component _component;
    private readonly Dictionary<T, Func<Co>?> _states = [];
    private Routine? _running;
    private Routine? _state;

    public Fsm(Component component)
    {
        _component = component ?? throw new ArgumentNullException(nameof(component));
        foreach (var name in Enum.GetNames<T>())
        {
            InitState(Enum.Parse<T>(name), null);
        }
    }

    public bool IsRunning { get; private set; }

    public T Current { get; private set; }

    /// <summary>Asks for a state.</summary>
    public T Next { get; set; }

    public bool ShouldChange => !EqualityComparer<T>.Default.Equals(Current, Next);

    public void InitState(T state, Func<Co>? factory)
    {
        if (!_states.TryAdd(state, factory))
        {
            throw new StateAlreadyContainedException();
        }
    }

    public void RegisterStateRoutine(T state, Func<Co>? factory)
    {
        Check(state);
        _states[state] = factory;
    }

    public void Run(T state)
    {
        if (IsRunning)
        {
            QmDebug.LogWarning("Already started.");
            return;
        }

        Check(state);
        IsRunning = true;
        Current = state;
        Next = state;
        _running?.Stop();
        _running = _component.StartRoutine(Go());
    }

    public void Kill()
    {
        _state?.Stop();
        _running?.Stop();
        _state = null;
        _running = null;
        IsRunning = false;
    }

    private Co Go()
    {
        while (IsRunning)
        {
            if (_states[Current] is { } begin)
            {
                yield return _state = _component.StartRoutine(begin());
            }

            while (IsRunning && !ShouldChange)
            {
                yield return null;
            }

            Current = Next;
        }
    }

    private void Check(T state)
    {
        if (!_states.ContainsKey(state))
        {
            throw new InvalidStateException();
        }
    }
}

public class FsmException(string? message = null, Exception? inner = null) : Exception(message, inner);

public sealed class InvalidStateException(string? message = null, Exception? inner = null) : FsmException(message, inner);

/// <summary>An enumeration has two names for one value, so two states would be one.</summary>
public sealed class StateAlreadyContainedException(string? message = null, Exception? inner = null) : FsmException(message, inner);
