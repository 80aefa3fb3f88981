namespace Velmora.TableData;

using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Serilog;
using Tagvex.Types;

/// <summary>
/// A table of the game, read from CSV text without quotes: columns count by position, a header cell that begins with "_"
/// drops its column. A sheet is filled once and then shared; nobody changes it.
/// </summary>
public abstract class Sheet<TKey, TValue>(string name) : IDictionary<TKey, TValue>, IEnumerable<TValue>, ISheet
    where TKey : notnull
    where TValue : SheetRow<TKey>, new()
{
    private readonly Dictionary<TKey, TValue> _impl = [];
    private readonly List<int> _invalidColumnIndexes = [];
    private List<TValue>? _orderedList;
    private string? _csv;

    /// <summary>What messages call the sheet; it is stored under its class name.</summary>
    public string Name { get; } = name;

    public TValue? First { get; private set; }

    public TValue? Last { get; private set; }

    /// <summary>The rows by key; absent until the sheet is set.</summary>
    public IReadOnlyList<TValue>? OrderedList => _orderedList;

    /// <summary>The rows in the order of their lines.</summary>
    public ICollection<TValue> Values => _impl.Values;

    public ICollection<TKey> Keys => _impl.Keys;

    public int Count => _impl.Count;

    public bool IsReadOnly => false;

    public TValue this[TKey key]
    {
        get => _impl[key];
        set => _impl[key] = value;
    }

    public virtual void Set(string csv)
    {
        ArgumentException.ThrowIfNullOrEmpty(csv is "" ? null : csv, nameof(csv));

        var lines = csv.Trim().Split('\n');
        var header = lines[0].Trim().Split(',');
        _invalidColumnIndexes.AddRange(Enumerable.Range(0, header.Length).Where(i => header[i].StartsWith('_')));
        foreach (var line in lines.Skip(1))
        {
            if (line is ['_' or ',', ..])
            {
                continue;
            }

            var row = new TValue();
            row.Set(FieldsOf(line));
            AddRow(row.Key, row);
        }

        PostSet();
        _csv = csv;
    }

    /// <summary>Takes over the rows of another sheet; of several in a row only the last call executes the final step.</summary>
    public void Set<T>(Sheet<TKey, T> sheet, bool executePostSet = true)
        where T : TValue, new()
    {
        foreach (var row in (IEnumerable<T>)sheet)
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

    public IValue Serialize() => new Text(_csv!);

    public IEnumerator<TValue> GetEnumerator() =>
        (_orderedList ?? throw new InvalidOperationException($"{nameof(_orderedList)} is null.")).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    IEnumerator<KeyValuePair<TKey, TValue>> IEnumerable<KeyValuePair<TKey, TValue>>.GetEnumerator() => _impl.GetEnumerator();

    public void Add(TKey key, TValue value) => _impl.Add(key, value);

    public bool Remove(TKey key) => _impl.Remove(key);

    public void Add(KeyValuePair<TKey, TValue> item) => _impl.Add(item.Key, item.Value);

    public void Clear() => _impl.Clear();

    public bool Contains(KeyValuePair<TKey, TValue> item) => _impl.Contains(item);

    public void CopyTo(KeyValuePair<TKey, TValue>[] array, int arrayIndex) =>
        ((ICollection<KeyValuePair<TKey, TValue>>)_impl).CopyTo(array, arrayIndex);

    public bool Remove(KeyValuePair<TKey, TValue> item) => ((ICollection<KeyValuePair<TKey, TValue>>)_impl).Remove(item);

    /// <summary>Sheets whose rows gather several lines join them here.</summary>
    protected virtual void AddRow(TKey key, TValue value) => Add(key, value);

    /// <summary>Adds a row, or lets the one that already has its key take over what is new.</summary>
    protected void AddOrJoin(TKey key, TValue value, Action<TValue> join)
    {
        if (_impl.TryGetValue(key, out var row))
        {
            join(row);
        }
        else
        {
            Add(key, value);
        }
    }

    private string[] FieldsOf(string line)
    {
        var cells = line.Trim().Split(',');
        return _invalidColumnIndexes.Count == 0 ? cells : [.. cells.Where((_, i) => !_invalidColumnIndexes.Contains(i))];
    }

    private void PostSet()
    {
        foreach (var row in _impl.Values)
        {
            row.EndOfSheetInitialize();
        }

        _orderedList = [.. typeof(TKey) == typeof(string)
            ? _impl.Values.OrderBy(row => row.Key as string, StringComparer.Ordinal)
            : _impl.Values.OrderBy(row => row.Key)];
        First = _orderedList.FirstOrDefault();
        Last = _orderedList.LastOrDefault();
    }
}
