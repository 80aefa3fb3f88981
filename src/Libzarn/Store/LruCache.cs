namespace Libzarn.Store;

using System.Diagnostics.CodeAnalysis;

/// <summary>
/// A thread-safe cache that forgets what was not used for longest, once all together weighs more than the capacity or once that was
/// <paramref name="idleTime"/> ago.
/// </summary>
/// <remarks>
/// The order of use is kept in numbers, not in references: a big cache that is read all the time would otherwise make
/// every garbage collection walk through it.
/// </remarks>
public sealed class LruCache<TKey, TValue>(int capacity, TimeSpan? idleTime = null)
    where TKey : notnull
{
    /// <summary>The slot between the newest and the oldest entry.</summary>
    private const int Ends = 0;

    private readonly int _capacity = capacity >= 2 ? capacity : throw new ArgumentOutOfRangeException(nameof(capacity));
    private readonly long _idleMilliseconds = (long?)idleTime?.TotalMilliseconds ?? long.MaxValue;
    private readonly Lock _lock = new();
    private readonly Dictionary<TKey, int> _slots = [];
    private readonly Stack<int> _free = new();
    private Entry[] _entries = new Entry[16];
    private long _weight;

    public bool TryGet(TKey key, [MaybeNullWhen(false)] out TValue value)
    {
        lock (_lock)
        {
            if (_slots.TryGetValue(key, out var slot) && !IsStale(slot))
            {
                Unlink(slot);
                LinkAsNewest(slot);
                value = _entries[slot].Value;
                return true;
            }
        }

        value = default;
        return false;
    }

    /// <summary>Unless a weight is given, the capacity is a number of entries.</summary>
    public void Set(TKey key, TValue value, int weight = 1)
    {
        lock (_lock)
        {
            if (_slots.TryGetValue(key, out var slot))
            {
                Unlink(slot);
                _weight -= _entries[slot].Weight;
            }
            else
            {
                slot = TakeSlot();
                _slots[key] = slot;
            }

            _entries[slot].Key = key;
            _entries[slot].Value = value;
            _entries[slot].Weight = weight;
            _weight += weight;
            LinkAsNewest(slot);
            while (_slots.Count > 0 && (_weight > _capacity || IsStale(_entries[Ends].Newer)))
            {
                Drop(_entries[Ends].Newer);
            }
        }
    }

    public bool Remove(TKey key) => Remove(key, out _);

    public bool Remove(TKey key, [MaybeNullWhen(false)] out TValue value)
    {
        lock (_lock)
        {
            if (!_slots.TryGetValue(key, out var slot))
            {
                value = default;
                return false;
            }

            value = _entries[slot].Value;
            Drop(slot);
            return true;
        }
    }

    private bool IsStale(int slot) => Environment.TickCount64 - _entries[slot].UsedAt > _idleMilliseconds;

    private int TakeSlot()
    {
        if (_free.TryPop(out var slot))
        {
            return slot;
        }

        slot = _slots.Count + 1;
        if (slot == _entries.Length)
        {
            Array.Resize(ref _entries, slot * 2);
        }

        return slot;
    }

    private void LinkAsNewest(int slot)
    {
        var second = _entries[Ends].Older;
        _entries[slot].UsedAt = Environment.TickCount64;
        _entries[slot].Newer = Ends;
        _entries[slot].Older = second;
        _entries[second].Newer = slot;
        _entries[Ends].Older = slot;
    }

    private void Unlink(int slot)
    {
        var entry = _entries[slot];
        _entries[entry.Newer].Older = entry.Older;
        _entries[entry.Older].Newer = entry.Newer;
    }

    private void Drop(int slot)
    {
        Unlink(slot);
        _weight -= _entries[slot].Weight;
        _slots.Remove(_entries[slot].Key);
        _entries[slot] = default;
        _free.Push(slot);
    }

    /// <summary>The ring runs from the newest entry over ever older ones back to the slot between its ends.</summary>
    private struct Entry
    {
        public TKey Key;
        public TValue Value;
        public long UsedAt;
        public int Weight;
        public int Newer;
        public int Older;
    }
}
