/*
 * Pins down how the nodes of the BTAI behaviour tree pass control from one tick to the next. The
 * leaves write their names into a shared list, and Ticks turns a run into text: the names called
 * during a tick, followed by the state it returned. The third tick of most tests shows whether a
 * node starts over after it has finished.
 */
namespace Velmora.Tests.Battle;

using BTAI;

public class BehaviourTreeTests
{
    private readonly List<string> _calls = [];

    [Fact]
    public void A_root_runs_its_children_until_one_needs_more_time()
    {
        // The first tick calls a and stops at the coroutine, which yields Continue. The second
        // resumes there, gets Success and goes on to c within the same tick.
        var root = BT.Root().OpenBranch(Call("a"), BT.RunCoroutine(Twice), Call("c"));

        Assert.Equal("a Continue, c Success, a Continue", Ticks(root, 3));
    }

    [Fact]
    public void A_sequence_begins_anew_after_a_failure()
    {
        var sequence = BT.Sequence().OpenBranch(Call("a"), BT.Condition(() => false), Call("c"));

        // A sequence runs one child per tick. The failing condition notes nothing, so the second
        // tick shows only its state, and c is not reached.
        Assert.Equal("a Continue, Failure, a Continue", Ticks(sequence, 3));
    }

    [Fact]
    public void A_selector_tries_its_children_one_by_one()
    {
        var selector = BT.Selector().OpenBranch(BT.Condition(() => false), BT.Condition(() => false), BT.Condition(() => false));

        Assert.Equal("Continue, Continue, Failure", Ticks(selector, 3));
    }

    [Fact]
    public void A_repeat_counts_anew_after_its_last_pass()
    {
        Assert.Equal("a Continue, a Success, a Continue", Ticks(BT.Repeat(2).OpenBranch(Call("a")), 3));
        // With no passes to make, the node succeeds without calling its child.
        Assert.Equal("Success", Ticks(BT.Repeat(0).OpenBranch(Call("a")), 1));
    }

    [Fact]
    public void A_condition_is_asked_once_for_each_pass()
    {
        var branch = BT.If(() => Note("?")).OpenBranch(Call("a"), Call("b"));

        Assert.Equal("? a Continue, b Success, ? a Continue", Ticks(branch, 3));
    }

    [Fact]
    public void A_while_starts_over_when_its_condition_holds_again()
    {
        // The three answers match the three ticks, as one more question would make Dequeue throw.
        // The false one comes before b has run, and the next pass begins at a again.
        var condition = new Queue<bool>([true, false, true]);

        Assert.Equal("a Continue, Failure, a Continue", Ticks(BT.While(condition.Dequeue).OpenBranch(Call("a"), Call("b")), 3));
    }

    [Fact]
    public void Nothing_runs_after_an_abort()
    {
        var root = BT.Root().OpenBranch(Call("a"), BT.Terminate());

        // The second tick repeats Abort without calling a, so the root remembers that it was
        // ended.
        Assert.Equal("a Abort, Abort", Ticks(root, 2));
    }

    private static IEnumerator<BTState> Twice()
    {
        yield return BTState.Continue;
        yield return BTState.Success;
    }

    private BTNode Call(string name) => BT.Call(() => Note(name));

    /// <summary>
    /// The returned true lets the same method serve as the condition of a branch.
    /// </summary>
    private bool Note(string name)
    {
        _calls.Add(name);
        return true;
    }

    private string Ticks(BTNode node, int count) => string.Join(", ", Enumerable.Range(0, count).Select(_ =>
    {
        // Names of an earlier tick must go first, and the tick must run before the list is read,
        // or calls would be shown with the wrong state.
        _calls.Clear();
        var state = node.Tick();
        return string.Join(' ', [.. _calls, $"{state}"]);
    }));
}
