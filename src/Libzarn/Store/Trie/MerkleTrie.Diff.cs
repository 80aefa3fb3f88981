namespace Libzarn.Store.Trie;

using Libzarn.Store.Trie.Nodes;
using Tagvex.Types;

public partial class MerkleTrie
{
    public IEnumerable<(KeyBytes Path, IValue? TargetValue, IValue SourceValue)> Diff(ITrie other)
    {
        if (Root is null)
        {
            yield break;
        }

        var queue = new Queue<(Nibbles Path, INode Node)>([(Nibbles.Empty, Root)]);
        while (queue.TryDequeue(out var entry))
        {
            (var path, var node) = entry;
            var target = other.GetNode(path);
            switch (node)
            {
                case HashNode hashNode when hashNode.Equals(target):
                    break;
                case HashNode hashNode:
                    queue.Enqueue((path, ReadNode(hashNode)));
                    break;
                case ValueNode valueNode:
                    var targetValue = ValueAtRoot(target);
                    if (!valueNode.Value.Equals(targetValue))
                    {
                        yield return (path.ToKeyBytes(), targetValue, valueNode.Value);
                    }

                    break;
                case ShortNode or FullNode:
                    foreach (var child in ChildrenOf(path, node))
                    {
                        queue.Enqueue(child);
                    }

                    break;
                default:
                    throw new InvalidTrieNodeException($"Unknown node type encountered at {path.Hex}: {node.GetType()}");
            }
        }
    }

    private IValue? ValueAtRoot(INode? node) => node switch
    {
        HashNode hashNode => ValueAtRoot(ReadNode(hashNode)),
        ValueNode valueNode => valueNode.Value,
        FullNode fullNode => ValueAtRoot(fullNode.Value),
        _ => null,
    };
}
