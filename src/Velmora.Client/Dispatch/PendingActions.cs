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

    /// <summary>Makes the changes. When one cannot be made, none is.</summary>
    public Entry Add(ActionBase action, Sending how, long blockIndex)
    {
        Entry entry = new(action, how, blockIndex);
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

    /// <summary>Takes back the changes of the one that was sent as this action: from here on the chain's own state counts.</summary>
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

    /// <summary>The player wants once more what is late: he waits for that, and does not pay twice.</summary>
    public Entry? WaitAgain(ActionBase action, Sending how)
    {
        var entry = _entries.Find(entry => entry.IsLate && entry.Action.GetType() == action.GetType() && Wish(entry.Action).Equals(Wish(action)));
        if (entry is not null)
        {
            entry.IsLate = false;
            Make(how.Marks, entry.Marks);
        }

        return entry;
    }

    public bool Has(Entry entry) => _entries.Contains(entry);

    public IReadOnlyList<ActionBase> SentBefore(long blockIndex) =>
        [.. _entries.Where(entry => entry.BlockIndex < blockIndex).Select(entry => entry.Action)];

    /// <summary>Actions without an id of their own are known by what they say.</summary>
    public static bool IsSame(ActionBase sent, ActionBase evaluated) => sent is GameAction game
        ? evaluated is GameAction other && other.Id == game.Id
        : sent.GetType() == evaluated.GetType() && sent.PlainValue.Equals(evaluated.PlainValue);

    /// <summary>What an action says, without the id that each has for itself.</summary>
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

    internal sealed class Entry(ActionBase action, Sending how, long blockIndex)
    {
        public ActionBase Action => action;

        public Sending How => how;

        public long BlockIndex => blockIndex;

        /// <summary>Known once it has left.</summary>
        public TxId? TxId { get; set; }

        /// <summary>Why it was held back.</summary>
        public Exception? Refusal { get; set; }

        /// <summary>The player waits for it no longer, but it may still happen.</summary>
        public bool IsLate { get; set; }

        /// <summary>The player has read that it did not come.</summary>
        public bool IsTold { get; set; }

        /// <summary>Tells whoever waits that no evaluation will come.</summary>
        public Subject<Exception> Lost { get; } = new();

        /// <summary>For the statistics of how long players wait.</summary>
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
                    QmDebug.LogException(e); // the others must still be taken back
                }
            }
        }
    }
}
