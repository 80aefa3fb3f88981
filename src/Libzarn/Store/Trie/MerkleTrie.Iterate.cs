namespace Libzarn.Store.Trie;

using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Store.Trie.Nodes;
using Tagvex.Types;

public partial class MerkleTrie
{
    public IEnumerable<(KeyBytes Path, IValue Value)> IterateValues() => ValuesOf(IterateNodes());

    /// <summary>The values below the node that sits exactly at <paramref name="rootPath"/>; none if no node does.</summary>
    public IEnumerable<(KeyBytes Path, IValue Value)> IterateSubTrieValues(KeyBytes rootPath) =>
        ValuesOf(IterateSubTrieNodes(rootPath));

    public IEnumerable<(Nibbles Path, INode Node)> IterateNodes() => IterateNodes(Nibbles.Empty, Root);

    public IEnumerable<(Nibbles Path, INode Node)> IterateSubTrieNodes(KeyBytes rootPath)
    {
        var path = Nibbles.FromKeyBytes(rootPath);
        return IterateNodes(path, GetNode(path));
    }

    /// <summary>Exactly the stored records that this trie consists of.</summary>
    public IEnumerable<(KeyBytes Key, byte[] Value)> IterateKeyValuePairs() => IterateKeyValuePairs([]);

    /// <summary>Leaves out what is known, with all below it, and makes the rest known.</summary>
    internal IEnumerable<(KeyBytes Key, byte[] Value)> IterateKeyValuePairs(HashSet<HashDigest<SHA256>> known)
    {
        var stack = new Stack<INode>();
        PushIfAny(Root);
        while (stack.TryPop(out var node))
        {
            switch (node)
            {
                case HashNode { HashDigest: var hash } when known.Add(hash):
                    var record = ReadRecord(hash);
                    stack.Push(DecodeRecord(hash, record));
                    yield return (ToKey(hash), record);
                    break;
                case FullNode fullNode:
                    foreach (var child in fullNode.Children)
                    {
                        PushIfAny(child as HashNode);
                    }

                    break;
                case ShortNode shortNode:
                    PushIfAny(shortNode.Value as HashNode);
                    break;
            }
        }

        void PushIfAny(INode? node)
        {
            if (node is not null)
            {
                stack.Push(node);
            }
        }
    }

    private static IEnumerable<(KeyBytes Path, IValue Value)> ValuesOf(IEnumerable<(Nibbles Path, INode Node)> nodes)
    {
        foreach ((var path, var node) in nodes)
        {
            if (node is ValueNode valueNode)
            {
                yield return (path.ToKeyBytes(), valueNode.Value);
            }
        }
    }

    private static IEnumerable<(Nibbles Path, INode Node)> ChildrenOf(Nibbles path, INode node) => node switch
    {
        ShortNode shortNode => [(path.AddRange(shortNode.Key), shortNode.Value)],
        FullNode fullNode => fullNode.Children
            .Select((child, i) => (Path: i, Node: child))
            .Where(child => child.Node is not null)
            .Select(child => (child.Path == FullNode.ChildrenCount - 1 ? path : path.Add((byte)child.Path), child.Node!)),
        _ => [],
    };

    private IEnumerable<(Nibbles Path, INode Node)> IterateNodes(Nibbles rootPath, INode? root)
    {
        if (root is null)
        {
            yield break;
        }

        var stack = new Stack<(Nibbles Path, INode Node)>([(rootPath, root)]);
        while (stack.TryPop(out var entry))
        {
            yield return entry;
            if (entry.Node is HashNode hashNode)
            {
                stack.Push((entry.Path, ReadNode(hashNode)));
                continue;
            }

            foreach (var child in ChildrenOf(entry.Path, entry.Node))
            {
                stack.Push(child);
            }
        }
    }
}
