namespace Libzarn.Store.Trie.Nodes;

using System.Collections.Immutable;
using System.Runtime.InteropServices;
using Tagvex.Types;

/// <summary>A fork of sixteen ways, one for each next nibble, and a slot for the value whose key ends here.</summary>
public sealed class FullNode : INode, IEquatable<FullNode>
{
    public const byte ChildrenCount = 17;

    public static readonly FullNode Empty = new(ImmutableArray.Create(new INode?[ChildrenCount]));

    private static readonly IValue NoChild = Null.Value;

    public FullNode(ImmutableArray<INode?> children)
    {
        if (children.Length != ChildrenCount)
        {
            throw new InvalidTrieNodeException($"The number of {nameof(FullNode)}'s children should be {ChildrenCount}.");
        }

        Children = children;
    }

    public ImmutableArray<INode?> Children { get; }

    public INode? Value => Children[ChildrenCount - 1];

    public FullNode SetChild(int index, INode? childNode) => new(Children.SetItem(index, childNode));

    public FullNode RemoveChild(int index) => SetChild(index, null);

    public IValue ToTagvex()
    {
        var children = new IValue[ChildrenCount];
        for (var i = 0; i < ChildrenCount; i++)
        {
            children[i] = Children[i]?.ToTagvex() ?? NoChild;
        }

        return new List(ImmutableCollectionsMarshal.AsImmutableArray(children));
    }

    public bool Equals(FullNode? other) => other is not null && Children.SequenceEqual(other.Children);

    public override bool Equals(object? obj) => Equals(obj as FullNode);

    public override int GetHashCode()
    {
        var code = 0;
        for (var i = 0; i < ChildrenCount; i++)
        {
            code = Children[i] is { } child ? unchecked(code * 397) ^ i ^ child.GetHashCode() : code;
        }

        return code;
    }
}
