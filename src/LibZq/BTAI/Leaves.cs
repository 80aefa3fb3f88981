/*
 * Holds the leaves of a behaviour tree and a base for nodes that wrap one child. Tick answers with
 * a BTState that tells the caller how the node ended, or that it needs more ticks. Of these nodes
 * only Action carries progress from one tick to the next.
 */
namespace BTAI;

/// <summary>Wraps one child.</summary>
public abstract class Decorator : BTNode
{
    protected BTNode? child;

    public Decorator Do(BTNode child)
    {
        this.child = child;
        return this;
    }
}

/// <summary>Calls a function, or goes one step through a routine with every tick.</summary>
public class Action : BTNode
{
    private readonly System.Action? _fn;
    private readonly Func<IEnumerator<BTState>>? _coroutineFactory;
    private IEnumerator<BTState>? _coroutine;

    public Action(System.Action fn) => _fn = fn;

    public Action(Func<IEnumerator<BTState>> coroutineFactory) => _coroutineFactory = coroutineFactory;

    public override BTState Tick()
    {
        if (_fn is not null)
        {
            _fn();
            return BTState.Success;
        }

        // The first tick of a run makes the routine and later ticks resume it. If it yields
        // Continue twice and then ends, the ticks give Continue, Continue, Success.
        _coroutine ??= _coroutineFactory!();
        var state = _coroutine.MoveNext() ? _coroutine.Current : BTState.Success;
        if (state is not BTState.Continue)
        {
            // Any state but Continue ends the run, so the next tick asks the factory for a new
            // routine.
            _coroutine = null;
        }

        return state;
    }

    public override string ToString() => $"Action : {_fn?.Method ?? _coroutineFactory!.Method}";
}

public class Condition(Func<bool> fn) : BTNode
{
    public override BTState Tick() => fn() ? BTState.Success : BTState.Failure;

    public override string ToString() => $"Condition : {fn.Method}";
}

/// <summary>Ends the whole tree.</summary>
public class Terminate : BTNode
{
    public override BTState Tick() => BTState.Abort;
}

/// <summary>A remark in the tree.</summary>
public class Log(string msg) : BTNode
{
    public string Msg { get; } = msg;

    public override BTState Tick() => BTState.Success;
}
