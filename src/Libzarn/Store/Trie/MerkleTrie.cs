namespace Libzarn.Store.Trie;

using System.Runtime.ExceptionServices;
using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Store.Trie.Nodes;
using Tagvex;
using Tagvex.Types;

/// <summary>
/// A Merkle trie of sixteen ways. Changes share all untouched nodes with the trie they started from; stored nodes are
/// read when they are needed, so a trie of any size opens from its root hash alone.
/// </summary>
public partial class MerkleTrie : ITrie
{
    public static readonly HashDigest<SHA256> EmptyRootHash = HashDigest<SHA256>.DeriveFrom(new Codec().Encode(Null.Value));

    private const int ParallelReads = 5;

    private static readonly Codec Codec = new();

    private readonly HashNodeCache _cache;

    public MerkleTrie(IKeyValueStore keyValueStore, HashDigest<SHA256> rootHash, HashNodeCache? cache = null)
        : this(keyValueStore, new HashNode(rootHash), cache)
    {
    }

    public MerkleTrie(IKeyValueStore keyValueStore, INode? root = null, HashNodeCache? cache = null)
    {
        KeyValueStore = keyValueStore;
        Root = root is HashNode { HashDigest: var hash } && hash.Equals(EmptyRootHash) ? null : root;
        _cache = cache ?? new HashNodeCache();
    }

    public INode? Root { get; }

    public IKeyValueStore KeyValueStore { get; }

    public HashDigest<SHA256> Hash => Root?.Hash() ?? EmptyRootHash;

    public bool Recorded => IsCommitted || Root is null || KeyValueStore.Exists(ToKey(Hash));

    /// <summary>The store has just written it, and need not be asked.</summary>
    internal bool IsCommitted { get; init; }

    public IValue? Get(KeyBytes key)
    {
        var node = Root;
        var cursor = new PathCursor(key);
        while (true)
        {
            switch (node)
            {
                case null:
                    return null;
                case ValueNode valueNode:
                    return cursor.RemainingAnyNibbles ? null : valueNode.Value;
                case ShortNode shortNode when cursor.RemainingNibblesStartWith(shortNode.Key):
                    node = shortNode.Value;
                    cursor = cursor.Next(shortNode.Key.Length);
                    break;
                case ShortNode:
                    return null;
                case FullNode fullNode when cursor.RemainingAnyNibbles:
                    node = fullNode.Children[cursor.NextNibble];
                    cursor = cursor.Next(1);
                    break;
                case FullNode fullNode:
                    node = fullNode.Value;
                    break;
                case HashNode hashNode:
                    node = ReadNode(hashNode);
                    break;
                default:
                    throw new InvalidTrieNodeException($"Invalid node value: {node.ToTagvex().Excerpt()}");
            }
        }
    }

    public IReadOnlyList<IValue?> Get(IReadOnlyList<KeyBytes> keys)
    {
        if (keys.Count < ParallelReads)
        {
            return [.. keys.Select(Get)];
        }

        try
        {
            return [.. keys.AsParallel().AsOrdered().Select(Get)];
        }
        catch (AggregateException e)
        {
            ExceptionDispatchInfo.Throw(e.InnerExceptions[0]);
            throw;
        }
    }

    public INode? GetNode(Nibbles nibbles)
    {
        var node = Root;
        var cursor = new PathCursor(nibbles);
        while (cursor.RemainingAnyNibbles)
        {
            switch (node)
            {
                case null or ValueNode:
                    return null;
                case ShortNode shortNode when cursor.RemainingNibblesStartWith(shortNode.Key):
                    node = shortNode.Value;
                    cursor = cursor.Next(shortNode.Key.Length);
                    break;
                case ShortNode:
                    return null;
                case FullNode fullNode:
                    node = fullNode.Children[cursor.NextNibble];
                    cursor = cursor.Next(1);
                    break;
                case HashNode hashNode:
                    node = ReadNode(hashNode);
                    break;
                default:
                    throw new InvalidTrieNodeException(
                        $"An unknown type of node was encountered at {cursor.GetConsumedNibbles().Hex}: {node.GetType()}");
            }
        }

        return node;
    }

    private static KeyBytes ToKey(HashDigest<SHA256> hash) => new(hash.ByteArray);

    private static InvalidTrieNodeException Unsupported(INode node) =>
        new($"Unsupported node value: {node.ToTagvex().Excerpt()}");

    private MerkleTrie WithRoot(INode? root) => ReferenceEquals(root, Root) ? this : new MerkleTrie(KeyValueStore, root, _cache);

    private INode ReadNode(HashNode hashNode)
    {
        var hash = hashNode.HashDigest;
        if (!_cache.TryGetValue(hash, out var node))
        {
            var record = ReadRecord(hash);
            node = DecodeRecord(hash, record);
            _cache.AddOrUpdate(hash, node, record.Length);
        }

        return node;
    }

    private byte[] ReadRecord(HashDigest<SHA256> hash)
    {
        try
        {
            return KeyValueStore.Get(ToKey(hash));
        }
        catch (KeyNotFoundException e)
        {
            throw new MissingTrieNodeException(hash, e);
        }
        catch (Exception e) when (e is not OutOfMemoryException)
        {
            throw new InvalidTrieNodeException($"The stored trie node {hash} cannot be read: {e.Message}", e);
        }
    }

    private static INode DecodeRecord(HashDigest<SHA256> hash, byte[] record)
    {
        try
        {
            return NodeDecoder.Decode(Codec.Decode(record), NodeDecoder.HashEmbeddedNodeType)!;
        }
        catch (Exception e) when (e is not OutOfMemoryException)
        {
            throw new InvalidTrieNodeException($"The stored trie node {hash} is damaged: {e.Message}", e);
        }
    }
}
