/*
 * Sums counts under integer ids and keeps them as state. Add raises a count, while the indexer
 * replaces it. The constructor reads a plain dictionary or the versioned list that Serialize
 * writes. Enumeration sorts by key, and Serialize goes through it, so two maps with equal entries
 * are written alike however they were filled.
 */
namespace Velmora.Model;

using System.Collections;
using Tagvex.Types;
using Velmora.Model.State;

/// <summary>
/// Counts by id. Keys and counts come in the order in which they were first added, the pairs in the order of their keys.
/// </summary>
public class CollectionMap : IDictionary<int, int>, IState
{
    public const int SerializationVersion = 1;
    public const int CollectionMapFieldCount = 2;

    private static readonly string[] FieldNames = ["version", "entries"];

    public CollectionMap()
    {
    }

    public CollectionMap(IValue serialized)
    {
        switch (serialized)
        {
            case Dictionary dictionary:
                foreach (var (key, count) in dictionary)
                {
                    // A repeated key throws here, while in the list form below the later pair
                    // wins.
                    Dictionary.Add(key.ToInteger(), count.ToInteger());
                }

                break;
            case List list:
                // Length and version are checked before the entries are touched.
                SerializedForm.CheckLength(list, CollectionMapFieldCount, nameof(CollectionMap), FieldNames);
                SerializedForm.CheckVersion(list, SerializationVersion);
                foreach (var pair in ((List)list[1]).Cast<List>())
                {
                    Dictionary[pair[0].ToInteger()] = pair[1].ToInteger();
                }

                break;
            default:
                throw SerializedForm.Unsupported(serialized);
        }
    }

    public OrderedDictionary<int, int> Dictionary { get; set; } = [];

    public ICollection<int> Keys => Dictionary.Keys;

    public ICollection<int> Values => Dictionary.Values;

    public int Count => Dictionary.Count;

    public bool IsReadOnly => false;

    /// <summary>
    /// Reading a missing key throws; writing one creates it.
    /// </summary>
    public int this[int key]
    {
        get => Dictionary[key];
        set => Dictionary[key] = value;
    }

    /// <summary>Adds to the count of the key.</summary>
    public void Add(int key, int value) => Dictionary[key] = unchecked(Dictionary.GetValueOrDefault(key) + value);

    /// <summary>
    /// Goes to the Add above: a key that is already there is summed, not refused, so 3 and then 2
    /// give 5, and a sum beyond int.MaxValue wraps round to a negative count.
    /// </summary>
    public void Add(KeyValuePair<int, int> item) => Add(item.Key, item.Value);

    /// <summary>Adds all counts of another map, and returns this one.</summary>
    public CollectionMap With(CollectionMap more)
    {
        // A key in both maps gets the sum; keys new to this one are appended in rising order, as
        // the other map is enumerated sorted.
        foreach (var pair in more)
        {
            Add(pair);
        }

        return this;
    }

    public bool ContainsKey(int key) => Dictionary.ContainsKey(key);

    public bool Contains(KeyValuePair<int, int> item) => TryGetValue(item.Key, out var count) && count == item.Value;

    public bool TryGetValue(int key, out int value) => Dictionary.TryGetValue(key, out value);

    public bool Remove(int key) => Dictionary.Remove(key);

    public bool Remove(KeyValuePair<int, int> item) => Remove(item.Key);

    public void Clear() => Dictionary.Clear();

    public void CopyTo(KeyValuePair<int, int>[] array, int arrayIndex) => throw new NotImplementedException();

    public IEnumerator<KeyValuePair<int, int>> GetEnumerator() => Dictionary.OrderBy(pair => pair.Key).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>
    /// Counts added as 7:1 and then 3:2 are written as 3:2, 7:1, after the version.
    /// </summary>
    public IValue Serialize() => new List(
        new Integer(SerializationVersion),
        new List(this.Select(pair => new List(pair.Key.Serialize(), pair.Value.Serialize()))));

    public IReadOnlyList<string> GetFieldNames() => FieldNames;
}
