namespace Libzarn.Types.Tx;

using System.Collections;
using System.Collections.Immutable;
using System.Text.Json.Serialization;
using Tagvex;
using Tagvex.Types;

/// <summary>A transaction's actions, as plain values.</summary>
[JsonConverter(typeof(TxActionListJsonConverter))]
public sealed class TxActionList : IReadOnlyList<IValue>, IEquatable<TxActionList>, ITagvexable
{
    public static readonly TxActionList Empty = new(List.Empty);

    private readonly List _actions;

    public TxActionList(IEnumerable<IValue> actions)
        : this(new List(actions))
    {
    }

    public TxActionList(List actions) => _actions = actions;

    public TxActionList(IValue encoded)
        : this(encoded as List
            ?? throw new ArgumentException($"Given value must be a {nameof(List)}: {encoded?.GetType().Name}", nameof(encoded)))
    {
    }

    public IImmutableList<IValue> Actions => [.. (IEnumerable<IValue>)_actions];

    public int Count => _actions.Count;

    public IValue Encoded => _actions;

    public IValue this[int index] => index switch
    {
        < 0 => throw new ArgumentOutOfRangeException(nameof(index), $"Given {nameof(index)} must be non-negative: {index}"),
        _ when index >= Count => throw new IndexOutOfRangeException(
            $"The given index {index} is greater than the number of actions in this {nameof(TxActionList)} instance ({Count})."),
        _ => _actions[index],
    };

    public bool Equals(TxActionList? other) => other is not null && _actions.Equals(other._actions);

    public override bool Equals(object? obj) => Equals(obj as TxActionList);

    public override int GetHashCode() => _actions.GetHashCode();

    public override string ToString() => _actions.Excerpt();

    public IEnumerator<IValue> GetEnumerator() => ((IEnumerable<IValue>)_actions).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
