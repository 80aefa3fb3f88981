namespace Libzarn.Store.Trie.Nodes;

using System.Runtime.InteropServices;
using Tagvex.Types;

public static class NodeDecoder
{
    public const NodeType AnyNodeType = NodeType.Null | NodeType.Value | NodeType.Short | NodeType.Full | NodeType.Hash;

    public const NodeType FullChildNodeType = AnyNodeType;

    public const NodeType FullValueNodeType = NodeType.Null | NodeType.Value | NodeType.Hash;

    public const NodeType ShortValueNodeType = NodeType.Value | NodeType.Short | NodeType.Full | NodeType.Hash;

    /// <summary>What a record of the store may be.</summary>
    public const NodeType HashEmbeddedNodeType = NodeType.Value | NodeType.Short | NodeType.Full;

    [Flags]
    public enum NodeType : short
    {
        Null = 1,
        Value = 2,
        Short = 4,
        Full = 8,
        Hash = 16,
    }

    public static INode? Decode(IValue value, NodeType allowed) => value switch
    {
        Null when allowed.HasFlag(NodeType.Null) => null,
        Binary when allowed.HasFlag(NodeType.Hash) => new HashNode(value),
        List { Count: FullNode.ChildrenCount } list when allowed.HasFlag(NodeType.Full) => DecodeFull(list),
        List { Count: 2 } list when list[0] is Binary && allowed.HasFlag(NodeType.Short) => DecodeShort(list),
        List { Count: 2 } list when list[0] is Null && allowed.HasFlag(NodeType.Value) => DecodeValue(list),
        List { Count: not (2 or FullNode.ChildrenCount) } =>
            throw new InvalidTrieNodeException($"Can't decode a node from the tagvex value: {value.Excerpt()}"),
        _ => throw new InvalidTrieNodeException($"Can't decode a node from value {value.Excerpt()}"),
    };

    private static FullNode DecodeFull(List list)
    {
        var children = new INode?[FullNode.ChildrenCount];
        for (var i = 0; i < children.Length; i++)
        {
            children[i] = Decode(list[i], i < children.Length - 1 ? FullChildNodeType : FullValueNodeType);
        }

        return new FullNode(ImmutableCollectionsMarshal.AsImmutableArray(children));
    }

    private static ShortNode DecodeShort(List list) =>
        new(new Nibbles(((Binary)list[0]).ByteArray), Decode(list[1], ShortValueNodeType)!);

    private static ValueNode DecodeValue(List list) => new(list[1]);
}
