namespace Libzarn.Store.Trie;

using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Store.Trie.Nodes;
using Tagvex.Types;

public partial class MerkleTrie
{
    public ITrie Set(KeyBytes key, IValue value)
    {
        ArgumentNullException.ThrowIfNull(value);
        return WithRoot(Insert(Root, new PathCursor(key), new ValueNode(value)));
    }

    private static INode PlaceNew(PathCursor cursor, ValueNode value) =>
        cursor.RemainingAnyNibbles ? new ShortNode(cursor.GetRemainingNibbles(), value) : value;

    private static FullNode PlaceInFork(FullNode fork, PathCursor cursor, ValueNode value) => cursor.RemainingAnyNibbles
        ? fork.SetChild(cursor.NextNibble, PlaceNew(cursor.Next(1), value))
        : fork.SetChild(FullNode.ChildrenCount - 1, value);

    private INode Insert(INode? node, PathCursor cursor, ValueNode value) => node switch
    {
        null => PlaceNew(cursor, value),
        HashNode hashNode => Insert(TakeNode(hashNode.HashDigest), cursor, value),
        ValueNode when !cursor.RemainingAnyNibbles => value,
        ValueNode valueNode => PlaceInFork(FullNode.Empty.SetChild(FullNode.ChildrenCount - 1, valueNode), cursor, value),
        ShortNode shortNode => InsertToShortNode(shortNode, cursor, value),
        FullNode fullNode when cursor.RemainingAnyNibbles => fullNode.SetChild(
            cursor.NextNibble, Insert(fullNode.Children[cursor.NextNibble], cursor.Next(1), value)),
        FullNode fullNode => fullNode.SetChild(FullNode.ChildrenCount - 1, value),
        _ => throw Unsupported(node),
    };

    /// <summary>The changed trie has another node in its place, so it leaves the cache.</summary>
    private INode TakeNode(HashDigest<SHA256> hash) => _cache.TryTake(hash, out var node) ? node : DecodeRecord(hash, ReadRecord(hash));

    private INode InsertToShortNode(ShortNode shortNode, PathCursor cursor, ValueNode value)
    {
        var common = cursor.GetCommonStartingNibbles(shortNode.Key);
        cursor = cursor.Next(common.Length);
        if (common.Length == shortNode.Key.Length)
        {
            return new ShortNode(shortNode.Key, Insert(shortNode.Value, cursor, value));
        }

        var rest = shortNode.Key.Skip(common.Length + 1);
        var fork = FullNode.Empty.SetChild(
            shortNode.Key[common.Length],
            rest.Length > 0 ? new ShortNode(rest, shortNode.Value) : shortNode.Value);
        fork = PlaceInFork(fork, cursor, value);
        return common.Length > 0 ? new ShortNode(common, fork) : fork;
    }
}
