namespace BTAI;

public abstract class Branch : BTNode
{
    protected readonly List<BTNode> children = [];
    protected int activeChild;

    public virtual Branch OpenBranch(params BTNode[] children)
    {
        this.children.AddRange(children);
        return this;
    }

    public List<BTNode> Children() => children;

    public int ActiveChild() => activeChild;

    /// <summary>Starts this branch and those below it with their first children. Counters and running routines go on.</summary>
    public virtual void ResetChildren()
    {
        activeChild = 0;
        foreach (var branch in children.OfType<Branch>())
        {
            branch.ResetChildren();
        }
    }

    protected static Exception Impossible() => new("This should never happen, but clearly it has.");

    protected BTState TickChild() => children[activeChild].Tick();

    /// <summary>Goes on to the next child; true after the last one, and then the first one is next.</summary>
    protected bool Advance()
    {
        activeChild = (activeChild + 1) % children.Count;
        return activeChild == 0;
    }

    protected BTState End(BTState state)
    {
        activeChild = 0;
        return state;
    }
}

/// <summary>Succeeds when all of its children do, one after the other.</summary>
public class Sequence : Branch
{
    public override BTState Tick() => TickChild() switch
    {
        BTState.Success => Advance() ? BTState.Success : BTState.Continue,
        BTState.Continue => BTState.Continue,
        BTState.Failure => End(BTState.Failure),
        BTState.Abort => End(BTState.Abort),
        _ => throw Impossible(),
    };
}

/// <summary>Succeeds when one of its children does.</summary>
public class Selector : Branch
{
    public override BTState Tick() => TickChild() switch
    {
        BTState.Failure => Advance() ? BTState.Failure : BTState.Continue,
        BTState.Continue => BTState.Continue,
        BTState.Success => End(BTState.Success),
        BTState.Abort => End(BTState.Abort),
        _ => throw Impossible(),
    };
}

/// <summary>Runs its children in turn, whatever comes of them.</summary>
public abstract class Block : Branch
{
    public override BTState Tick() => TickChild() is not BTState.Continue && Advance() ? BTState.Success : BTState.Continue;
}

/// <summary>The top of a tree. One tick runs its children until one needs more time or all have run; an abort ends it for good.</summary>
public class Root : Block
{
    public bool IsTerminated;

    public override BTState Tick()
    {
        while (!IsTerminated)
        {
            switch (TickChild())
            {
                case BTState.Continue:
                    return BTState.Continue;
                case BTState.Abort:
                    IsTerminated = true;
                    break;
                default:
                    if (Advance())
                    {
                        return BTState.Success;
                    }

                    break;
            }
        }

        return BTState.Abort;
    }
}

/// <summary>Runs its children when the condition holds; it is asked once for each pass.</summary>
public class ConditionalBranch(Func<bool> fn) : Block
{
    private bool _tested;

    public override BTState Tick()
    {
        _tested = _tested || fn();
        if (!_tested)
        {
            return BTState.Failure;
        }

        var state = base.Tick();
        _tested = state is BTState.Continue;
        return state;
    }

    public override string ToString() => $"ConditionalBranch : {fn.Method}";
}

/// <summary>Runs its children as long as the condition holds, and fails when it does not.</summary>
public class While(Func<bool> fn) : Block
{
    public override BTState Tick()
    {
        if (fn())
        {
            base.Tick();
            return BTState.Continue;
        }

        ResetChildren();
        return BTState.Failure;
    }

    public override string ToString() => $"While : {fn.Method}";
}

public class Repeat(int count) : Block
{
    private int _currentCount;

    public override BTState Tick()
    {
        if (_currentCount >= count)
        {
            return BTState.Success;
        }

        if (base.Tick() is BTState.Continue || ++_currentCount < count)
        {
            return BTState.Continue;
        }

        _currentCount = 0;
        return BTState.Success;
    }

    public override string ToString() => $"Repeat Until : {_currentCount} / {count}";
}
