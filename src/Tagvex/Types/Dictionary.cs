namespace Tagvex.Types;

using System.Collections;
using System.Collections.Immutable;
using System.Diagnostics.CodeAnalysis;
using Tagvex.Misc;

/// <summary>An immutable map in the order of <see cref="KeyComparer"/>.</summary>
public sealed class Dictionary : IValue, IEquatable<Dictionary>, IImmutableDictionary<IKey, IValue>
{
    public static readonly Dictionary Empty = new(ImmutableSortedDictionary.Create<IKey, IValue>(KeyComparer.Instance)) { _encodingLength = 2 };

    private readonly ImmutableSortedDictionary<IKey, IValue> _entries;
    private long _encodingLength;

    public Dictionary(ImmutableSortedDictionary<IKey, IValue> entries) =>
        _entries = ReferenceEquals(entries.KeyComparer, KeyComparer.Instance)
            ? entries
            : throw new ArgumentException("Given dict has an invalid key comparer.", nameof(entries));

    public Dictionary(IEnumerable<KeyValuePair<IKey, IValue>> pairs)
        : this(ImmutableSortedDictionary.CreateRange(KeyComparer.Instance, pairs))
    {
    }

    public int Count => _entries.Count;

    public IEnumerable<IKey> Keys => _entries.Keys;

    public IEnumerable<IValue> Values => _entries.Values;

    public IValue this[IKey key] => _entries[key];

    public IValue this[NativeKey key] => _entries[key.Key];

    public override bool Equals(object? obj) => Equals(obj as Dictionary);

    public override int GetHashCode() =>
        _entries.Aggregate(19, (hash, entry) => unchecked((((hash * 31) + entry.Key.GetHashCode()) * 31) + entry.Value.GetHashCode()));

    public override string ToString() => $"Tagvex.Types.Dictionary {Inspect()}";

    public ValueKind Kind => ValueKind.Dictionary;

    public long EncodingLength
    {
        get
        {
            if (_encodingLength <= 1)
            {
                var sum = 2L;
                foreach (var (key, value) in _entries)
                {
                    sum = checked(sum + key.EncodingLength + value.EncodingLength);
                }

                _encodingLength = sum;
            }

            return _encodingLength;
        }
    }

    public string Inspect() => Count == 0
        ? "{}"
        : $"{{\n{string.Concat(_entries.Select(e => $"  {e.Key.Inspect()}: {List.Indent(e.Value)},\n").Order(StringComparer.Ordinal))}}}";

    public bool Equals(IValue? other) => Equals(other as Dictionary);

    public bool Equals(Dictionary? other) =>
        ReferenceEquals(this, other) || (other is not null && Count == other.Count && _entries.SequenceEqual(other._entries));

    public T GetValue<T>(NativeKey name)
        where T : IValue => (T)this[name];

    public Dictionary Clear() => Empty;

    public Dictionary Add(IKey key, IValue value) => With(_entries.Add(key, value));

    public Dictionary Add(IKey key, NativeValue value) => Add(key, value.Value);

    public Dictionary Add(NativeKey key, IValue value) => Add(key.Key, value);

    public Dictionary Add(NativeKey key, NativeValue value) => Add(key.Key, value.Value);

    public Dictionary AddRange(IEnumerable<KeyValuePair<IKey, IValue>> pairs) => With(_entries.AddRange(pairs));

    public Dictionary SetItem(IKey key, IValue value) => With(_entries.SetItem(key, value));

    public Dictionary SetItem(IKey key, NativeValue value) => SetItem(key, value.Value);

    public Dictionary SetItem(NativeKey key, IValue value) => SetItem(key.Key, value);

    public Dictionary SetItem(NativeKey key, NativeValue value) => SetItem(key.Key, value.Value);

    public Dictionary SetItems(IEnumerable<KeyValuePair<IKey, IValue>> items) => With(_entries.SetItems(items));

    public Dictionary RemoveRange(IEnumerable<IKey> keys) => With(_entries.RemoveRange(keys));

    public Dictionary Remove(IKey key) => With(_entries.Remove(key));

    public Dictionary Remove(NativeKey key) => Remove(key.Key);

    public bool Contains(KeyValuePair<IKey, IValue> pair) => _entries.Contains(pair);

    public bool TryGetKey(IKey equalKey, out IKey actualKey) => _entries.TryGetKey(equalKey, out actualKey);

    public bool ContainsKey(IKey key) => _entries.ContainsKey(key);

    public bool ContainsKey(NativeKey key) => _entries.ContainsKey(key.Key);

    public bool TryGetValue(IKey key, [MaybeNullWhen(false)] out IValue value) => _entries.TryGetValue(key, out value);

    public bool TryGetValue(NativeKey key, [MaybeNullWhen(false)] out IValue value) => _entries.TryGetValue(key.Key, out value);

    public ImmutableSortedDictionary<IKey, IValue>.Enumerator GetEnumerator() => _entries.GetEnumerator();

    IEnumerator<KeyValuePair<IKey, IValue>> IEnumerable<KeyValuePair<IKey, IValue>>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    IImmutableDictionary<IKey, IValue> IImmutableDictionary<IKey, IValue>.Clear() => Clear();

    IImmutableDictionary<IKey, IValue> IImmutableDictionary<IKey, IValue>.Add(IKey key, IValue value) => Add(key, value);

    IImmutableDictionary<IKey, IValue> IImmutableDictionary<IKey, IValue>.AddRange(IEnumerable<KeyValuePair<IKey, IValue>> pairs) => AddRange(pairs);

    IImmutableDictionary<IKey, IValue> IImmutableDictionary<IKey, IValue>.SetItem(IKey key, IValue value) => SetItem(key, value);

    IImmutableDictionary<IKey, IValue> IImmutableDictionary<IKey, IValue>.SetItems(IEnumerable<KeyValuePair<IKey, IValue>> items) => SetItems(items);

    IImmutableDictionary<IKey, IValue> IImmutableDictionary<IKey, IValue>.RemoveRange(IEnumerable<IKey> keys) => RemoveRange(keys);

    IImmutableDictionary<IKey, IValue> IImmutableDictionary<IKey, IValue>.Remove(IKey key) => Remove(key);

    private Dictionary With(ImmutableSortedDictionary<IKey, IValue> entries) =>
        ReferenceEquals(entries, _entries) ? this : entries.IsEmpty ? Empty : new(entries);
}
