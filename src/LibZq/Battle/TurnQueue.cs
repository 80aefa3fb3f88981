namespace Velmora.Battle;

using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Runtime.InteropServices;

/// <summary>
/// The fighters that wait for their turn, the lowest priority first. Of equals the one that was put in earlier comes first:
/// another priority does not change that place, being put in again does.
/// </summary>
public class TurnQueue<T> : IEnumerable<T>
    where T : class
{
    // A battle has a handful of fighters and changes the priorities of all of them after every turn: a plain list is the fastest heap.
    private readonly List<Entry> _entries = [];

    public int Count => _entries.Count;

    /// <summary>New entries go to the end, so the list keeps the order of arrival.</summary>
    public void Enqueue(T item, decimal priority) => _entries.Add(new Entry(item, priority));

    public bool TryDequeue([MaybeNullWhen(false)] out T item)
    {
        if (_entries.Count == 0)
        {
            item = null;
            return false;
        }

        var first = 0;
        for (var i = 1; i < _entries.Count; i++)
        {
            if (_entries[i].Priority < _entries[first].Priority)
            {
                first = i;
            }
        }

        item = _entries[first].Item;
        _entries.RemoveAt(first);
        return true;
    }

    public bool TryRemove(T item)
    {
        var index = IndexOf(item);
        if (index >= 0)
        {
            _entries.RemoveAt(index);
        }

        return index >= 0;
    }

    public decimal GetPriority(T item) => _entries[IndexOf(item)].Priority;

    public void UpdatePriority(T item, decimal priority) => _entries[IndexOf(item)] = new Entry(item, priority);

    /// <summary>Brings everyone closer to the next turn, each by its own factor.</summary>
    public void Multiply(Func<T, decimal> factor)
    {
        foreach (ref var entry in CollectionsMarshal.AsSpan(_entries))
        {
            entry = new Entry(entry.Item, entry.Priority * factor(entry.Item));
        }
    }

    public IEnumerator<T> GetEnumerator() => _entries.Select(entry => entry.Item).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private int IndexOf(T item) => _entries.FindIndex(entry => ReferenceEquals(entry.Item, item));

    private readonly record struct Entry(T Item, decimal Priority);
}
