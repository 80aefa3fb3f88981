/*
 * Maps keys to values in one fixed key order, holding a sorted array, a tree or both. Each
 * constructor fills one of the two, and the Entries and Tree properties build the missing one on
 * first use and keep it. Single changes to at most ArrayLimit entries go through Find and copy the
 * array; larger dictionaries and the range methods go through Tree and With. Changes return
 * another instance, or this one when nothing changed, and only the caches inside an instance are
 * ever filled in later. Equality, hash and encoding length walk Entries.
 */
namespace Tagvex.Types;

using System.Collections;
using System.Collections.Immutable;
using System.Diagnostics.CodeAnalysis;
using Tagvex.Misc;

/// <summary>
/// An immutable map in the order of <see cref="KeyComparer"/>. Its entries stand in a sorted array, which is quick to read and to walk
/// through, or in a tree, which a change copies only in part. Each is made from the other when it is needed first.
/// </summary>
public sealed class Dictionary : IValue, IEquatable<Dictionary>, IImmutableDictionary<IKey, IValue>
{
    /// <summary>
    /// Shared result of Clear and of removals that leave nothing. The constructors can make other
    /// empty instances, so test Count and not the reference. Its length is set here, as no entry
    /// adds to the 2 bytes.
    /// </summary>
    public static readonly Dictionary Empty = new(ImmutableArray<KeyValuePair<IKey, IValue>>.Empty) { _encodingLength = 2 };

    /// <summary>Up to this many entries a changed copy of the whole array is cheaper than one of a path through the tree.</summary>
    private const int ArrayLimit = 32;

    /// <summary>
    /// Default until Entries builds it from the tree. After construction at least one of _array and
    /// _tree is set, and neither is ever unset, which is what the null-forgiving uses of _tree rely
    /// on.
    /// </summary>
    private ImmutableArray<KeyValuePair<IKey, IValue>> _array;
    private ImmutableSortedDictionary<IKey, IValue>? _tree;
    /// <summary>
    /// Zero until computed; a computed length is at least 2, so anything up to 1 means that it is
    /// still missing.
    /// </summary>
    private long _encodingLength;

    public Dictionary(ImmutableSortedDictionary<IKey, IValue> entries)
    {
        // The very same comparer instance is required, because lookups in the tree and binary
        // searches in the array must agree on order and equality.
        _tree = ReferenceEquals(entries.KeyComparer, KeyComparer.Instance)
            ? entries
            : throw new ArgumentException("Given dict has an invalid key comparer.", nameof(entries));
        Count = entries.Count;
    }

    /// <summary>
    /// The spread copies the pairs into a fresh array, which Sort may then reorder without touching
    /// the caller's collection.
    /// </summary>
    public Dictionary(IEnumerable<KeyValuePair<IKey, IValue>> pairs)
        : this(Sort([.. pairs]))
    {
    }

    /// <summary>Takes entries whose keys ascend.</summary>
    internal Dictionary(ImmutableArray<KeyValuePair<IKey, IValue>> sorted)
    {
        // Kept as it is, without a check: keys must ascend strictly, with no repeats, or Find
        // misses entries and Equals compares the wrong pairs.
        _array = sorted;
        Count = sorted.Length;
    }

    /// <summary>
    /// Stored at construction, so that choosing between array and tree never forces the other form
    /// to be built.
    /// </summary>
    public int Count { get; }

    public IEnumerable<IKey> Keys => Entries.Select(entry => entry.Key);

    public IEnumerable<IValue> Values => Entries.Select(entry => entry.Value);

    public IValue this[IKey key] => TryGetValue(key, out var value)
        ? value
        : throw new KeyNotFoundException($"The key {key.Inspect()} is not in the dictionary.");

    public IValue this[NativeKey key] => this[key.Key];

    /// <summary>
    /// The tree enumerates in KeyComparer order, so the copy is already sorted.
    /// </summary>
    private ImmutableArray<KeyValuePair<IKey, IValue>> Entries => _array.IsDefault ? _array = [.. _tree!] : _array;

    private ImmutableSortedDictionary<IKey, IValue> Tree => _tree ??= ImmutableSortedDictionary.CreateRange(KeyComparer.Instance, _array);

    /// <summary>A dictionary of pairs whose keys and values may both be given in native forms.</summary>
    public static Dictionary Create<TKey, TValue>(IEnumerable<KeyValuePair<TKey, TValue>> pairs) =>
        new(pairs.Select(pair => KeyValuePair.Create(NativeKey.From(pair.Key), NativeValue.From(pair.Value))));

    public override bool Equals(object? obj) => Equals(obj as Dictionary);

    /// <summary>
    /// The hash depends on the order of entries, which is the same for equal dictionaries however
    /// they were built.
    /// </summary>
    public override int GetHashCode() =>
        Entries.Aggregate(19, (hash, entry) => unchecked((((hash * 31) + entry.Key.GetHashCode()) * 31) + entry.Value.GetHashCode()));

    public override string ToString() => $"Tagvex.Types.Dictionary {this.Excerpt()}";

    public ValueKind Kind => ValueKind.Dictionary;

    public long EncodingLength
    {
        get
        {
            if (_encodingLength <= 1)
            {
                // Starts with the 2 bytes of an empty dictionary. One entry with an empty binary
                // as key (2 bytes) and a boolean as value (1 byte) makes 5. An overflow throws
                // instead of wrapping.
                var sum = 2L;
                foreach (var (key, value) in Entries)
                {
                    sum = checked(sum + key.EncodingLength + value.EncodingLength);
                }

                _encodingLength = sum;
            }

            return _encodingLength;
        }
    }

    public string Inspect() => Inspection.Whole(this);

    public bool Equals(IValue? other) => Equals(other as Dictionary);

    public bool Equals(Dictionary? other)
    {
        if (ReferenceEquals(this, other))
        {
            return true;
        }

        // A null other gives a null count, which differs from any number, so null ends here as
        // unequal.
        if (other?.Count != Count)
        {
            return false;
        }

        // Both arrays follow the same order, so equal dictionaries match place by place and no
        // lookup is needed.
        var entries = Entries;
        var others = other.Entries;
        for (var i = 0; i < entries.Length; i++)
        {
            if (!entries[i].Key.Equals(others[i].Key) || !entries[i].Value.Equals(others[i].Value))
            {
                return false;
            }
        }

        return true;
    }

    /// <summary>
    /// Throws KeyNotFoundException when the key is missing and InvalidCastException when the value
    /// is of another type.
    /// </summary>
    public T GetValue<T>(NativeKey name)
        where T : IValue => (T)this[name];

    public Dictionary Clear() => Empty;

    /// <summary>
    /// Adding an equal value under an existing key returns this instance, and a different value
    /// throws; use SetItem to replace. With 32 entries the array is copied into one of 33, and the
    /// next Add goes through the tree.
    /// </summary>
    public Dictionary Add(IKey key, IValue value)
    {
        if (Count > ArrayLimit)
        {
            return With(Tree.Add(key, value));
        }

        var place = Find(key);
        return place < 0 ? new(Entries.Insert(~place, new(key, value)))
            : Entries[place].Value.Equals(value) ? this
            : throw Duplicate(key);
    }

    public Dictionary Add(IKey key, NativeValue value) => Add(key, value.Value);

    public Dictionary Add(NativeKey key, IValue value) => Add(key.Key, value);

    public Dictionary Add(NativeKey key, NativeValue value) => Add(key.Key, value.Value);

    /// <summary>
    /// The range methods use the tree at any size, building it first if need be, so that many
    /// changes do not copy the array each time.
    /// </summary>
    public Dictionary AddRange(IEnumerable<KeyValuePair<IKey, IValue>> pairs) => With(Tree.AddRange(pairs));

    public Dictionary SetItem(IKey key, IValue value)
    {
        if (Count > ArrayLimit)
        {
            return With(Tree.SetItem(key, value));
        }

        var place = Find(key);
        // A negative place is the complement of the insertion index, so ~place turns it back.
        return new(place < 0 ? Entries.Insert(~place, new(key, value)) : Entries.SetItem(place, new(key, value)));
    }

    public Dictionary SetItem(IKey key, NativeValue value) => SetItem(key, value.Value);

    public Dictionary SetItem(NativeKey key, IValue value) => SetItem(key.Key, value);

    public Dictionary SetItem(NativeKey key, NativeValue value) => SetItem(key.Key, value.Value);

    public Dictionary SetItems(IEnumerable<KeyValuePair<IKey, IValue>> items) => With(Tree.SetItems(items));

    public Dictionary RemoveRange(IEnumerable<IKey> keys) => With(Tree.RemoveRange(keys));

    public Dictionary Remove(IKey key)
    {
        if (Count > ArrayLimit)
        {
            return With(Tree.Remove(key));
        }

        var place = Find(key);
        return place < 0 ? this : Count == 1 ? Empty : new(Entries.RemoveAt(place));
    }

    public Dictionary Remove(NativeKey key) => Remove(key.Key);

    public bool Contains(KeyValuePair<IKey, IValue> pair) => TryGetValue(pair.Key, out var value) && value.Equals(pair.Value);

    /// <summary>
    /// On a miss the key that was asked for is handed back, along with false.
    /// </summary>
    public bool TryGetKey(IKey equalKey, out IKey actualKey)
    {
        var place = Find(equalKey);
        actualKey = place < 0 ? equalKey : Entries[place].Key;
        return place >= 0;
    }

    public bool ContainsKey(IKey key) => TryGetValue(key, out _);

    public bool ContainsKey(NativeKey key) => ContainsKey(key.Key);

    /// <summary>
    /// Uses the array if there is one and the tree otherwise, so a lookup after a change to a large
    /// dictionary does not flatten the tree.
    /// </summary>
    public bool TryGetValue(IKey key, [MaybeNullWhen(false)] out IValue value)
    {
        if (_array.IsDefault)
        {
            return _tree!.TryGetValue(key, out value);
        }

        var place = Find(key);
        value = place < 0 ? null : _array[place].Value;
        return place >= 0;
    }

    public bool TryGetValue(NativeKey key, [MaybeNullWhen(false)] out IValue value) => TryGetValue(key.Key, out value);

    public ImmutableArray<KeyValuePair<IKey, IValue>>.Enumerator GetEnumerator() => Entries.GetEnumerator();

    IEnumerator<KeyValuePair<IKey, IValue>> IEnumerable<KeyValuePair<IKey, IValue>>.GetEnumerator() =>
        ((IEnumerable<KeyValuePair<IKey, IValue>>)Entries).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => ((IEnumerable)Entries).GetEnumerator();

    IImmutableDictionary<IKey, IValue> IImmutableDictionary<IKey, IValue>.Clear() => Clear();

    IImmutableDictionary<IKey, IValue> IImmutableDictionary<IKey, IValue>.Add(IKey key, IValue value) => Add(key, value);

    IImmutableDictionary<IKey, IValue> IImmutableDictionary<IKey, IValue>.AddRange(IEnumerable<KeyValuePair<IKey, IValue>> pairs) =>
        AddRange(pairs);

    IImmutableDictionary<IKey, IValue> IImmutableDictionary<IKey, IValue>.SetItem(IKey key, IValue value) => SetItem(key, value);

    IImmutableDictionary<IKey, IValue> IImmutableDictionary<IKey, IValue>.SetItems(IEnumerable<KeyValuePair<IKey, IValue>> items) =>
        SetItems(items);

    IImmutableDictionary<IKey, IValue> IImmutableDictionary<IKey, IValue>.RemoveRange(IEnumerable<IKey> keys) => RemoveRange(keys);

    IImmutableDictionary<IKey, IValue> IImmutableDictionary<IKey, IValue>.Remove(IKey key) => Remove(key);

    /// <summary>Sorts entries in place; equal ones become one.</summary>
    private static ImmutableArray<KeyValuePair<IKey, IValue>> Sort(KeyValuePair<IKey, IValue>[] entries)
    {
        Array.Sort(entries, static (one, other) => KeyComparer.Instance.Compare(one.Key, other.Key));
        var count = 0;
        // Compacts in place: count never passes the index being read, so no unread entry is
        // overwritten. Sorted pairs a=1, a=1, b=2 leave a=1, b=2 and a count of 2. As equal keys
        // need equal values, it does not matter that Array.Sort is unstable.
        foreach (var entry in entries)
        {
            if (count == 0 || !entries[count - 1].Key.Equals(entry.Key))
            {
                entries[count++] = entry;
            }
            else if (!entries[count - 1].Value.Equals(entry.Value))
            {
                throw Duplicate(entry.Key);
            }
        }

        return ImmutableArray.Create(entries, 0, count);
    }

    private static ArgumentException Duplicate(IKey key) =>
        new($"Another value is already stored under the key {key.Inspect()}.", nameof(key));

    /// <summary>The place of a key, or the complement of the place where it belongs.</summary>
    private int Find(IKey key)
    {
        // Needed because KeyComparer does not throw on null but would give it a place in the
        // order.
        ArgumentNullException.ThrowIfNull(key);
        var entries = Entries;
        var low = 0;
        var high = entries.Length - 1;
        while (low <= high)
        {
            var middle = (low + high) / 2;
            var order = KeyComparer.Instance.Compare(entries[middle].Key, key);
            if (order == 0)
            {
                return middle;
            }

            (low, high) = order < 0 ? (middle + 1, high) : (low, middle - 1);
        }

        // Here low is the index of the first larger key. With keys a and c, a search for b ends
        // with low = 1 and returns ~1 = -2, and ~(-2) gives back 1.
        return ~low;
    }

    /// <summary>
    /// The tree returns itself when a change has no effect, and the Tree property has stored it in
    /// _tree by then, so the reference test finds unchanged content.
    /// </summary>
    private Dictionary With(ImmutableSortedDictionary<IKey, IValue> tree) =>
        ReferenceEquals(tree, _tree) ? this : tree.IsEmpty ? Empty : new(tree);
}
