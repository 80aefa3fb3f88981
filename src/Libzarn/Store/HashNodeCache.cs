namespace Libzarn.Store;

using System.Diagnostics.CodeAnalysis;
using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Store.Trie.Nodes;

/// <summary>The recently used nodes, shared by all tries of a state store.</summary>
public class HashNodeCache
{
    /// <summary>
    /// Of stored records; in memory a node takes several times as much. A number of nodes would be no limit: one may hold a whole bag.
    /// </summary>
    private const int CacheBytes = 64 << 20;

    /// <summary>For what even the smallest node needs around it.</summary>
    private const int NodeBytes = 100;

    private readonly LruCache<HashDigest<SHA256>, INode> _cache = new(CacheBytes, TimeSpan.FromMinutes(10));

    public bool TryGetValue(HashDigest<SHA256> hash, [MaybeNullWhen(false)] out INode node) => _cache.TryGet(hash, out node);

    /// <summary>For a node that is about to be replaced: the next one takes its place.</summary>
    public bool TryTake(HashDigest<SHA256> hash, [MaybeNullWhen(false)] out INode node) => _cache.Remove(hash, out node);

    /// <param name="hash">Of the node.</param>
    /// <param name="node">The node.</param>
    /// <param name="bytes">The length of its record.</param>
    public void AddOrUpdate(HashDigest<SHA256> hash, INode node, int bytes) => _cache.Set(hash, node, bytes + NodeBytes);
}
