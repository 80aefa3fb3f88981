namespace Libzarn.Store.Trie.Nodes;

using Tagvex.Types;

/// <summary>A run of nibbles that leads to a single node.</summary>
public sealed class ShortNode : INode, IEquatable<ShortNode>
{
    public ShortNode(Nibbles nibbles, INode value)
    {
        if (nibbles.Length == 0)
        {
            throw new ArgumentException($"Given {nameof(nibbles)} cannot be empty.", nameof(nibbles));
        }

        if (value is ShortNode)
        {
            throw new ArgumentException($"Given {nameof(value)} cannot be a {nameof(ShortNode)}.", nameof(value));
        }

        Key = nibbles;
        Value = value;
    }

    public Nibbles Key { get; }

    public INode Value { get; }

    public IValue ToTagvex() => new List(new Binary(Key.ByteArray), Value.ToTagvex());

    public bool Equals(ShortNode? other) => other is not null && Key == other.Key && Value.Equals(other.Value);

    public override bool Equals(object? obj) => Equals(obj as ShortNode);

    public override int GetHashCode() => unchecked(Key.GetHashCode() * 397) ^ Value.GetHashCode();
}
