/*
 * Wraps a plain list and a plain dictionary so that streams can follow their changes. Each change
 * is stored first and then pushed through an R3 subject before the changing call returns, so a
 * listener that reads the collection finds it already changed. Subscribing replays nothing; a late
 * listener has to read the present contents itself.
 */
namespace Velmora.Engine;

using System.Collections;
using System.Diagnostics.CodeAnalysis;
using R3;

/// <summary>A list that tells after every change how many items it holds.</summary>
public sealed class ReactiveList<T> : IReadOnlyList<T>
{
    private readonly Subject<int> _count = new();
    private List<T> _items = [];

    public Observable<int> CountChanged => _count;

    public int Count => _items.Count;

    public T this[int index] => _items[index];

    public void Add(T item)
    {
        _items.Add(item);
        _count.OnNext(Count);
    }

    public bool Remove(T item)
    {
        // With duplicates only the first equal item goes; without a match nobody is told.
        if (!_items.Remove(item))
        {
            return false;
        }

        _count.OnNext(Count);
        return true;
    }

    /// <summary>Holds these items from now on, and tells so once.</summary>
    public void Set(IEnumerable<T> items)
    {
        // The new list is built in full before it replaces the old one, so the items may come from
        // a query over this very list.
        _items = [.. items];
        _count.OnNext(Count);
    }

    public IEnumerator<T> GetEnumerator() => _items.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

/// <summary>A map that tells what comes and goes. Replacing is remove and add.</summary>
public sealed class ReactiveMap<TKey, TValue> : IReadOnlyDictionary<TKey, TValue>
    where TKey : notnull
{
    private readonly Dictionary<TKey, TValue> _items = [];
    private readonly Subject<(TKey Key, TValue Value)> _added = new();
    private readonly Subject<(TKey Key, TValue Value)> _removed = new();

    public Observable<(TKey Key, TValue Value)> Added => _added;

    public Observable<(TKey Key, TValue Value)> Removed => _removed;

    public int Count => _items.Count;

    public IEnumerable<TKey> Keys => _items.Keys;

    public IEnumerable<TValue> Values => _items.Values;

    public TValue this[TKey key]
    {
        get => _items[key];
        set
        {
            // The old value is read before the store, since Removed hands it out. If key 1 holds A
            // and gets B, Removed tells (1, A) while the map already gives B, then Added tells (1,
            // B).
            var replaced = _items.TryGetValue(key, out var old);
            _items[key] = value;
            if (replaced)
            {
                _removed.OnNext((key, old!));
            }

            _added.OnNext((key, value));
        }
    }

    public bool Remove(TKey key)
    {
        if (!_items.Remove(key, out var value))
        {
            return false;
        }

        _removed.OnNext((key, value));
        return true;
    }

    public bool ContainsKey(TKey key) => _items.ContainsKey(key);

    public bool TryGetValue(TKey key, [MaybeNullWhen(false)] out TValue value) => _items.TryGetValue(key, out value);

    public IEnumerator<KeyValuePair<TKey, TValue>> GetEnumerator() => _items.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
