namespace Libzarn.Store.Trie;

using Libzarn.Store.Trie.Nodes;

public partial class MerkleTrie
{
    public ITrie Remove(KeyBytes key) => WithRoot(Remove(Root, new PathCursor(key)));

    /// <summary>Answers the very node that it was given when the key is not below it.</summary>
    private INode? Remove(INode? node, PathCursor cursor)
    {
        switch (node)
        {
            case null:
                return null;
            case HashNode hashNode:
                var stored = ReadNode(hashNode);
                var left = Remove(stored, cursor);
                return ReferenceEquals(left, stored) ? hashNode : left;
            case ValueNode:
                return cursor.RemainingAnyNibbles ? node : null;
            case ShortNode shortNode:
                return RemoveFromShortNode(shortNode, cursor);
            case FullNode fullNode:
                return RemoveFromFullNode(fullNode, cursor);
            default:
                throw Unsupported(node);
        }
    }

    private INode? RemoveFromShortNode(ShortNode shortNode, PathCursor cursor)
    {
        if (!cursor.RemainingNibblesStartWith(shortNode.Key))
        {
            return shortNode;
        }

        var child = Remove(shortNode.Value, cursor.Next(shortNode.Key.Length));
        return child is null ? null : ReferenceEquals(child, shortNode.Value) ? shortNode : Prepend(shortNode.Key, child);
    }

    private INode RemoveFromFullNode(FullNode fullNode, PathCursor cursor)
    {
        if (!cursor.RemainingAnyNibbles)
        {
            return fullNode.Value is null ? fullNode : Reduce(fullNode.RemoveChild(FullNode.ChildrenCount - 1));
        }

        var index = cursor.NextNibble;
        var child = Remove(fullNode.Children[index], cursor.Next(1));
        if (ReferenceEquals(child, fullNode.Children[index]))
        {
            return fullNode;
        }

        var changed = fullNode.SetChild(index, child);
        return child is null ? Reduce(changed) : changed;
    }

    /// <summary>A fork with a single way left is no fork: the shape of a trie depends only on its content.</summary>
    private INode Reduce(FullNode fullNode)
    {
        int[] present = [.. Enumerable.Range(0, FullNode.ChildrenCount).Where(i => fullNode.Children[i] is not null)];
        if (present.Length > 1)
        {
            return fullNode;
        }

        if (present is not [int index])
        {
            throw new ArgumentException($"Given {nameof(fullNode)} must have at least 1 child: 0", nameof(fullNode));
        }

        var child = fullNode.Children[index]!;
        child = child is HashNode hashNode ? ReadNode(hashNode) : child;
        return index == FullNode.ChildrenCount - 1 ? child : Prepend(Nibbles.Empty.Add((byte)index), child);
    }

    private static ShortNode Prepend(Nibbles key, INode child) => child is ShortNode shortChild
        ? new ShortNode(key.AddRange(shortChild.Key), shortChild.Value)
        : new ShortNode(key, child);
}
