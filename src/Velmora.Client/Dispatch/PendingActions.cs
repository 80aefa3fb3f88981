namespace Velmora.Dispatch;

using Libzarn.Types.Tx;
using R3;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Engine;
using Velmora.State;

/// <summary>The player's actions that are under way, and what each has changed on his screens. For the main thread.</summary>
internal sealed class PendingActions
{
    private readonly List<Entry> _entries = [];

    public bool AreAwaited => _entries.Exists(entry => entry.IsAwaited);

    /// <summary>Those that no transaction carries yet.</summary>
    public IReadOnlyList<Entry> Unsent => _entries.FindAll(entry => entry.TxId is null);

    /// <summary>Makes the changes. When one cannot be made, none is.</summary>
    public Entry Add(ActionBase action, Sending how)
    {
        Entry entry = new(action, how);
        try
        {
            Make(how.Marks, entry.Marks);
            Make(how.Changes, entry.Changes);
        }
        catch
        {
            entry.TakeBack();
            entry.EndMarks();
            throw;
        }

        _entries.Add(entry);
        return entry;
    }

    /// <summary>Takes back the changes of the sent action: from here on the chain's state counts.</summary>
    public Entry? Settle(ActionBase action)
    {
        var entry = _entries.Find(entry => entry.Action == action) ?? _entries.Find(entry => IsSame(entry.Action, action));
        if (entry is not null)
        {
            _entries.Remove(entry);
            entry.TakeBack();
        }

        return entry;
    }

    /// <summary>For an action that repeats one which was given up: the player waits for that one again, and does not pay twice.</summary>
    public Entry? WaitAgain(ActionBase action, Sending how)
    {
        var entry = _entries.Find(
            entry => !entry.IsAwaited && entry.Action.GetType() == action.GetType() && Wish(entry.Action).Equals(Wish(action)));
        if (entry is not null)
        {
            entry.IsAwaited = true;
            Make(how.Marks, entry.Marks);
        }

        return entry;
    }

    public bool Has(Entry entry) => _entries.Contains(entry);

    /// <summary>Compares actions by id, or by their values where they have none.</summary>
    public static bool IsSame(ActionBase sent, ActionBase evaluated) => sent is GameAction game
        ? evaluated is GameAction other && other.Id == game.Id
        : sent.GetType() == evaluated.GetType() && sent.PlainValue.Equals(evaluated.PlainValue);

    /// <summary>The action's values without its id.</summary>
    private static IValue Wish(ActionBase action) =>
        action is GameAction ? ((Dictionary)((Dictionary)action.PlainValue)["values"]).Remove((Text)"id") : action.PlainValue;

    private static void Make(IEnumerable<LocalChange> changes, Stack<LocalChange> made)
    {
        foreach (var change in changes)
        {
            change.Make();
            made.Push(change);
        }
    }

    internal sealed class Entry(ActionBase action, Sending how)
    {
        public ActionBase Action => action;

        public Sending How => how;

        /// <summary>The transaction; null until it is sent.</summary>
        public TxId? TxId { get; set; }

        /// <summary>Whether the player waits for the answer; not after being told that none came.</summary>
        public bool IsAwaited { get; set; } = true;

        /// <summary>Whether the player is told how the action ended.</summary>
        public bool IsAnswered { get; set; }

        /// <summary>Whether it is still true that no answer came.</summary>
        public bool IsSilent => !IsAwaited && !IsAnswered;

        /// <summary>Tells the waiting callers that no evaluation will come, whether the action was done or not.</summary>
        public Subject<Exception> Unheard { get; } = new();

        /// <summary>When the action was sent; the usage statistics tell how long players wait.</summary>
        public TimeSpan QueuedAt { get; } = Clock.Real;

        public Stack<LocalChange> Changes { get; } = [];

        public Stack<LocalChange> Marks { get; } = [];

        public void TakeBack() => End(Changes);

        public void EndMarks() => End(Marks);

        private static void End(Stack<LocalChange> changes)
        {
            while (changes.TryPop(out var change))
            {
                try
                {
                    change.TakeBack();
                }
                catch (Exception e)
                {
                    QmDebug.LogException(e); // the other changes must still be taken back
                }
            }
        }
    }
}
