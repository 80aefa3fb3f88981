namespace Libzarn.Store;

using System.Diagnostics.CodeAnalysis;

/// <summary>
/// A thread-safe cache that forgets what was not used for longest, once it is full or once that was
/// <paramref name="idleTime"/> ago.
/// </summary>
public sealed class LruCache<TKey, TValue>(int capacity, TimeSpan? idleTime = null)
    where TKey : notnull
{
    private readonly int _capacity = capacity >= 2 ? capacity : throw new ArgumentOutOfRangeException(nameof(capacity));
    private readonly Lock _lock = new();
    private readonly Dictionary<TKey, LinkedListNode<Entry>> _entries = [];
    private readonly LinkedList<Entry> _recent = new();
    private readonly long _idleMilliseconds = (long?)idleTime?.TotalMilliseconds ?? long.MaxValue;

    public bool TryGet(TKey key, [MaybeNullWhen(false)] out TValue value)
    {
        lock (_lock)
        {
            if (_entries.TryGetValue(key, out LinkedListNode<Entry>? node) && !IsStale(node, Environment.TickCount64))
            {
                Touch(node);
                value = node.Value.Value;
                return true;
            }
        }

        value = default;
        return false;
    }

    public void Set(TKey key, TValue value)
    {
        lock (_lock)
        {
            if (_entries.TryGetValue(key, out LinkedListNode<Entry>? node))
            {
                node.Value.Value = value;
                Touch(node);
                return;
            }

            _entries[key] = _recent.AddFirst(new Entry(key, value, Environment.TickCount64));
            while (_recent.Last is { } last && (_entries.Count > _capacity || IsStale(last, Environment.TickCount64)))
            {
                Drop(last);
            }
        }
    }

    public bool Remove(TKey key)
    {
        lock (_lock)
        {
            if (!_entries.TryGetValue(key, out LinkedListNode<Entry>? node))
            {
                return false;
            }

            Drop(node);
            return true;
        }
    }

    private bool IsStale(LinkedListNode<Entry> node, long now) => now - node.Value.UsedAt > _idleMilliseconds;

    private void Touch(LinkedListNode<Entry> node)
    {
        node.Value.UsedAt = Environment.TickCount64;
        if (_recent.First != node)
        {
            _recent.Remove(node);
            _recent.AddFirst(node);
        }
    }

    private void Drop(LinkedListNode<Entry> node)
    {
        _recent.Remove(node);
        _entries.Remove(node.Value.Key);
    }

    private sealed class Entry(TKey key, TValue value, long usedAt)
    {
        public TKey Key => key;

        public TValue Value { get; set; } = value;

        public long UsedAt { get; set; } = usedAt;
    }
}
