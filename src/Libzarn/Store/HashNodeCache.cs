namespace Libzarn.Store;

using System.Diagnostics.CodeAnalysis;
using System.Security.Cryptography;
using Libzarn.Common;
using Tagvex.Types;

/// <summary>The decoded records of recently used trie nodes, shared by all tries of a state store.</summary>
public class HashNodeCache
{
    private const int CacheSize = 0x80000;

    private readonly LruCache<HashDigest<SHA256>, IValue> _cache = new(CacheSize, TimeSpan.FromMinutes(10));

    public bool TryGetValue(HashDigest<SHA256> hash, [MaybeNullWhen(false)] out IValue value) => _cache.TryGet(hash, out value);

    public void AddOrUpdate(HashDigest<SHA256> hash, IValue value) => _cache.Set(hash, value);
}
