namespace Velmora.TableData;

using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Serilog;
using Tagvex.Types;

/// <summary>
/// A table of the game, read once from its CSV text and shared by every reader from then on. The keys, values and pairs
/// come in the order of the text, the rows themselves in the order of their keys.
/// </summary>
public abstract class Sheet<TKey, TValue>(string name) : IDictionary<TKey, TValue>, ISheet
    where TKey : notnull
    where TValue : SheetRow<TKey>, new()
{
    private static readonly IComparer<TKey> KeyOrder =
        StringComparer.Ordinal as IComparer<TKey> ?? Comparer<TKey>.Default;

    private readonly OrderedDictionary<TKey, TValue> _impl = [];
    private readonly List<int> _invalidColumnIndexes = [];
    private List<TValue>? _orderedList;
    private string? _csv;

    public string Name { get; } = name;

    public TValue? First { get; private set; }

    public TValue? Last { get; private set; }

    public IReadOnlyList<TValue>? OrderedList => _orderedList;

    public ICollection<TKey> Keys => _impl.Keys;

    public ICollection<TValue> Values => _impl.Values;

    public int Count => _impl.Count;

    public bool IsReadOnly => false;

    public TValue this[TKey key]
    {
        get => _impl[key];
        set => _impl[key] = value;
    }

    public virtual void Set(string csv)
    {
        ArgumentException.ThrowIfNullOrEmpty(csv);

        var lines = csv.Trim().Split('\n');
        var header = lines[0].Trim().Split(',');
        _invalidColumnIndexes.AddRange(Enumerable.Range(0, header.Length).Where(i => header[i].StartsWith('_')));

        foreach (var line in lines.Skip(1).Where(line => !line.StartsWith(',') && !line.StartsWith('_')))
        {
            var row = new TValue();
            row.Set([.. line.Trim().Split(',').Where((_, i) => !_invalidColumnIndexes.Contains(i))]);
            AddRow(row.Key, row);
        }

        PostSet();
        _csv = csv;
    }

    /// <summary>Takes over the rows of another sheet, the same objects, so that several sheets make one.</summary>
    public void Set<T>(Sheet<TKey, T> sheet, bool executePostSet = true)
        where T : TValue, new()
    {
        foreach (var row in sheet)
        {
            AddRow(row.Key, row);
        }

        if (executePostSet)
        {
            PostSet();
        }
    }

    public bool TryGetValue(TKey key, [MaybeNullWhen(false)] out TValue value) => _impl.TryGetValue(key, out value);

    public bool TryGetValue(TKey key, [MaybeNullWhen(false)] out TValue value, bool throwException)
    {
        if (_impl.TryGetValue(key, out value))
        {
            return true;
        }

        var text = Convert.ToString(key, CultureInfo.InvariantCulture) ?? string.Empty;
        if (throwException)
        {
            throw new SheetRowNotFoundException(Name, text);
        }

        Log.Debug("{sheetName}: Key - {value}", Name, text);
        return false;
    }

    public bool ContainsKey(TKey key) => _impl.ContainsKey(key);

    public void Add(TKey key, TValue value) => _impl.Add(key, value);

    public void Add(KeyValuePair<TKey, TValue> item) => _impl.Add(item.Key, item.Value);

    public bool Remove(TKey key) => _impl.Remove(key);

    public bool Remove(KeyValuePair<TKey, TValue> item) => Pairs.Remove(item);

    public void Clear() => _impl.Clear();

    public bool Contains(KeyValuePair<TKey, TValue> item) => Pairs.Contains(item);

    public void CopyTo(KeyValuePair<TKey, TValue>[] array, int arrayIndex) => Pairs.CopyTo(array, arrayIndex);

    public IEnumerator<TValue> GetEnumerator() =>
        (_orderedList ?? throw new InvalidOperationException("_orderedList is null.")).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    IEnumerator<KeyValuePair<TKey, TValue>> IEnumerable<KeyValuePair<TKey, TValue>>.GetEnumerator() => _impl.GetEnumerator();

    public IValue Serialize() => new Text(_csv!);

    protected virtual void AddRow(TKey key, TValue value) => Add(key, value);

    private ICollection<KeyValuePair<TKey, TValue>> Pairs => _impl;

    private void PostSet()
    {
        foreach (var row in _impl.Values)
        {
            row.EndOfSheetInitialize();
        }

        _orderedList = [.. _impl.Values.OrderBy(row => row.Key, KeyOrder)];
        First = _orderedList.FirstOrDefault();
        Last = _orderedList.LastOrDefault();
    }
}
