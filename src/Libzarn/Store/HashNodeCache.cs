namespace Libzarn.Store;

using System.Diagnostics.CodeAnalysis;
using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Store.Trie.Nodes;

/// <summary>The recently used nodes, shared by all tries of a state store.</summary>
public class HashNodeCache
{
    private const int CacheSize = 0x80000;

    private readonly LruCache<HashDigest<SHA256>, INode> _cache = new(CacheSize, TimeSpan.FromMinutes(10));

    public bool TryGetValue(HashDigest<SHA256> hash, [MaybeNullWhen(false)] out INode node) => _cache.TryGet(hash, out node);

    public void AddOrUpdate(HashDigest<SHA256> hash, INode node) => _cache.Set(hash, node);
}
