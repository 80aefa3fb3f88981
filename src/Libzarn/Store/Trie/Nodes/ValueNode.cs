namespace Libzarn.Store.Trie.Nodes;

using Tagvex.Types;

public sealed class ValueNode(IValue value) : INode, IEquatable<ValueNode>
{
    public IValue Value => value;

    public IValue ToTagvex() => new List(Null.Value, value);

    public bool Equals(ValueNode? other) => other is not null && value.Equals(other.Value);

    public override bool Equals(object? obj) => Equals(obj as ValueNode);

    public override int GetHashCode() => value.GetHashCode();
}
