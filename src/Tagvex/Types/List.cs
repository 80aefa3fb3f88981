namespace Tagvex.Types;

using System.Collections;
using System.Collections.Immutable;
using System.Numerics;

public sealed class List : IValue, IEquatable<List>, IImmutableList<IValue>
{
    public static readonly List Empty = new(ImmutableArray<IValue>.Empty) { _encodingLength = 2 };

    private readonly ImmutableArray<IValue> _values;
    private long _encodingLength;

    public List(ImmutableArray<IValue> values) => _values = values.IsDefault ? [] : values;

    public List(params IValue[] values) : this(ImmutableArray.Create(values)) { }

    public List(IEnumerable<IValue> values) : this(values.ToImmutableArray()) { }

    public List(IEnumerable<Boolean> values) : this(values.Select(v => (IValue)v)) { }

    public List(IEnumerable<Integer> values) : this(values.Select(v => (IValue)v)) { }

    public List(IEnumerable<Binary> values) : this(values.Select(v => (IValue)v)) { }

    public List(IEnumerable<Text> values) : this(values.Select(v => (IValue)v)) { }

    public List(IEnumerable<bool> values) : this(values.Select(v => new Boolean(v))) { }

    public List(IEnumerable<short> values) : this(values.Select(v => new Integer(v))) { }

    public List(IEnumerable<ushort> values) : this(values.Select(v => new Integer(v))) { }

    public List(IEnumerable<int> values) : this(values.Select(v => new Integer(v))) { }

    public List(IEnumerable<uint> values) : this(values.Select(v => new Integer(v))) { }

    public List(IEnumerable<long> values) : this(values.Select(v => new Integer(v))) { }

    public List(IEnumerable<ulong> values) : this(values.Select(v => new Integer(v))) { }

    public List(IEnumerable<BigInteger> values) : this(values.Select(v => new Integer(v))) { }

    public List(IEnumerable<byte[]> values) : this(values.Select(v => new Binary(v))) { }

    public List(IEnumerable<ImmutableArray<byte>> values) : this(values.Select(v => new Binary(v))) { }

    public List(IEnumerable<string> values) : this(values.Select(v => new Text(v))) { }

    public int Count => _values.Length;

    public IValue this[int index] => _values[index];

    public override bool Equals(object? obj) => Equals(obj as List);

    public override int GetHashCode() => _values.Aggregate(17, (hash, value) => unchecked((hash * 31) + value.GetHashCode()));

    public override string ToString() => $"Tagvex.Types.List {this.Excerpt()}";

    public ValueKind Kind => ValueKind.List;

    public long EncodingLength
    {
        get
        {
            if (_encodingLength == 0)
            {
                var sum = 2L;
                foreach (var value in _values)
                {
                    sum = checked(sum + value.EncodingLength);
                }

                _encodingLength = sum;
            }

            return _encodingLength;
        }
    }

    public string Inspect() => Inspection.Whole(this);

    public bool Equals(IValue? other) => Equals(other as List);

    public List Clear() => Empty;

    public int IndexOf(IValue item, int index, int count, IEqualityComparer<IValue>? equalityComparer) =>
        _values.IndexOf(item, index, count, equalityComparer);

    public int LastIndexOf(IValue item, int index, int count, IEqualityComparer<IValue>? equalityComparer) =>
        _values.LastIndexOf(item, index, count, equalityComparer);

    public List Add(IValue value) => new(_values.Add(value))
    {
        _encodingLength = _encodingLength == 0 ? 0 : checked(_encodingLength + value.EncodingLength),
    };

    public List Add(NativeValue value) => Add(value.Value);

    public List AddRange(IEnumerable<IValue> items) => new(_values.AddRange(items));

    public List Insert(int index, IValue element) => new(_values.Insert(index, element));

    public List InsertRange(int index, IEnumerable<IValue> items) => new(_values.InsertRange(index, items));

    public List Remove(IValue value, IEqualityComparer<IValue>? equalityComparer = null) => new(_values.Remove(value, equalityComparer));

    public List RemoveAll(Predicate<IValue> match) => new(_values.RemoveAll(match));

    public List RemoveRange(IEnumerable<IValue> items, IEqualityComparer<IValue>? equalityComparer = null) =>
        new(_values.RemoveRange(items, equalityComparer));

    public List RemoveRange(int index, int count) => new(_values.RemoveRange(index, count));

    public List RemoveAt(int index) => new(_values.RemoveAt(index));

    public List SetItem(int index, IValue value) => new(_values.SetItem(index, value));

    public List Replace(IValue oldValue, IValue newValue, IEqualityComparer<IValue>? equalityComparer = null) =>
        new(_values.Replace(oldValue, newValue, equalityComparer));

    public ImmutableArray<IValue>.Enumerator GetEnumerator() => _values.GetEnumerator();

    public bool Equals(List? other) =>
        ReferenceEquals(this, other) || (other is not null && _values.AsSpan().SequenceEqual(other._values.AsSpan()));

    IEnumerator<IValue> IEnumerable<IValue>.GetEnumerator() => ((IEnumerable<IValue>)_values).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => ((IEnumerable)_values).GetEnumerator();

    IImmutableList<IValue> IImmutableList<IValue>.Clear() => Clear();

    IImmutableList<IValue> IImmutableList<IValue>.Add(IValue value) => Add(value);

    IImmutableList<IValue> IImmutableList<IValue>.AddRange(IEnumerable<IValue> items) => AddRange(items);

    IImmutableList<IValue> IImmutableList<IValue>.Insert(int index, IValue element) => Insert(index, element);

    IImmutableList<IValue> IImmutableList<IValue>.InsertRange(int index, IEnumerable<IValue> items) => InsertRange(index, items);

    IImmutableList<IValue> IImmutableList<IValue>.Remove(IValue value, IEqualityComparer<IValue>? comparer) => Remove(value, comparer);

    IImmutableList<IValue> IImmutableList<IValue>.RemoveAll(Predicate<IValue> match) => RemoveAll(match);

    IImmutableList<IValue> IImmutableList<IValue>.RemoveRange(IEnumerable<IValue> items, IEqualityComparer<IValue>? comparer) =>
        RemoveRange(items, comparer);

    IImmutableList<IValue> IImmutableList<IValue>.RemoveRange(int index, int count) => RemoveRange(index, count);

    IImmutableList<IValue> IImmutableList<IValue>.RemoveAt(int index) => RemoveAt(index);

    IImmutableList<IValue> IImmutableList<IValue>.SetItem(int index, IValue value) => SetItem(index, value);

    IImmutableList<IValue> IImmutableList<IValue>.Replace(IValue oldValue, IValue newValue, IEqualityComparer<IValue>? comparer) =>
        Replace(oldValue, newValue, comparer);
}
