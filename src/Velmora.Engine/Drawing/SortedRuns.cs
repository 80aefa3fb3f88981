namespace Velmora.Engine;

/// <summary>Things in the order in which they were found, cut into runs that are put in order as wholes.</summary>
internal sealed class SortedRuns<T>
{
    private readonly List<T> _items = [];
    private readonly List<(long Key, int From, int To)> _runs = [];

    public void Sort(string layer, int order)
    {
        var key = ((long)Layers.Number(layer) << 32) + order;
        if (_runs.Count == 0 || _runs[^1].Key != key)
        {
            _runs.Add((key, _items.Count, _items.Count));
        }
    }

    public void Add(T item)
    {
        _items.Add(item);
        var (key, from, _) = _runs[^1];
        _runs[^1] = (key, from, _items.Count);
    }

    /// <summary>Hands over everything from back to front, and is empty again.</summary>
    public void MoveTo(List<T> target)
    {
        _runs.Sort(static (a, b) => a.Key != b.Key ? a.Key.CompareTo(b.Key) : a.From.CompareTo(b.From));
        foreach (var (_, from, to) in _runs)
        {
            for (var i = from; i < to; i++)
            {
                target.Add(_items[i]);
            }
        }

        _items.Clear();
        _runs.Clear();
    }
}
