/*
 * Wraps the node constructors in short calls that can be nested into a tree. Each call makes a new
 * node, so trees built separately share no progress.
 */
namespace BTAI;

/// <summary>Makes nodes, so that a tree reads like what it does.</summary>
public static class BT
{
    public static Root Root() => new();

    public static Sequence Sequence() => new();

    public static Selector Selector() => new();

    public static Action RunCoroutine(Func<IEnumerator<BTState>> coroutine) => new(coroutine);

    /// <summary>
    /// System.Action is written out because plain Action means the node type here.
    /// </summary>
    public static Action Call(System.Action fn) => new(fn);

    public static ConditionalBranch If(Func<bool> fn) => new(fn);

    public static While While(Func<bool> fn) => new(fn);

    public static Condition Condition(Func<bool> fn) => new(fn);

    public static Repeat Repeat(int count) => new(count);

    public static Terminate Terminate() => new();

    public static Log Log(string msg) => new(msg);
}
