namespace Libzarn.Store;

using System.Collections.Immutable;
using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Store.Trie;
using Libzarn.Store.Trie.Nodes;
using Serilog;
using Tagvex;
using Tagvex.Types;

/// <summary>Keeps every trie node that was ever committed, each under the hash of its encoding. Nothing is deleted.</summary>
public class TrieStateStore(IKeyValueStore stateKeyValueStore) : IStateStore
{
    private static readonly Codec Codec = new();

    private readonly ILogger _logger = Log.ForContext<TrieStateStore>();
    private readonly HashNodeCache _cache = new();
    private bool _disposed;

    public IKeyValueStore StateKeyValueStore => stateKeyValueStore;

    public ITrie GetStateRoot(HashDigest<SHA256>? stateRootHash) =>
        new MerkleTrie(stateKeyValueStore, stateRootHash is { } hash ? new HashNode(hash) : null, _cache);

    public ITrie Commit(ITrie trie) => Commit(trie, []);

    public ITrie Commit(ITrie trie, IEnumerable<(KeyBytes Key, ITrie Linked)> links)
    {
        var batch = new WriteBatch(stateKeyValueStore);
        foreach (var (key, linked) in links)
        {
            trie = trie.Set(key, new Binary(Commit(linked, batch).Hash.ByteArray));
        }

        var committed = Commit(trie, batch);
        batch.Flush();
        return committed;
    }

    /// <summary>Copies the records of these states, and of all accounts that they link to, into another store.</summary>
    public void CopyStates(IImmutableSet<HashDigest<SHA256>> stateRootHashes, TrieStateStore targetStateStore)
    {
        _logger.Verbose("Started {MethodName}()", nameof(CopyStates));
        var stopwatch = Stopwatch.StartNew();
        long count = 0;
        HashSet<HashDigest<SHA256>> copied = []; // states of one time differ in a few records only
        foreach (var stateRootHash in stateRootHashes)
        {
            var trie = OpenRecorded(stateRootHash);
            CopyRecords(trie);
            if (trie.GetMetadata() is null)
            {
                continue;
            }

            foreach ((var path, var value) in trie.IterateValues())
            {
                if (path.Length > 0)
                {
                    CopyRecords(OpenRecorded(new HashDigest<SHA256>(value)));
                }
            }
        }

        _logger.Debug(
            "Finished copying all states with {Count} key value pairs in {ElapsedMilliseconds} ms",
            count,
            stopwatch.ElapsedMilliseconds);
        _logger.Verbose("Finished {MethodName}()", nameof(CopyStates));

        void CopyRecords(MerkleTrie trie)
        {
            foreach ((var key, var value) in trie.IterateKeyValuePairs(copied))
            {
                targetStateStore.StateKeyValueStore.Set(key, value);
                count = checked(count + 1);
            }
        }
    }

    public void Dispose()
    {
        if (!_disposed)
        {
            stateKeyValueStore.Dispose();
            _disposed = true;
        }

        GC.SuppressFinalize(this);
    }

    private MerkleTrie OpenRecorded(HashDigest<SHA256> hash)
    {
        var trie = (MerkleTrie)GetStateRoot(hash);
        return trie.Recorded
            ? trie
            : throw new ArgumentException($"Failed to find a state root for given state root hash {hash}.");
    }

    private ITrie Commit(ITrie trie, WriteBatch batch)
    {
        if (trie.Root is null or HashNode)
        {
            return trie;
        }

        var committed = Commit(trie.Root, batch);
        committed = committed as HashNode ?? Write(committed, committed.ToTagvex(), batch);
        return new MerkleTrie(stateKeyValueStore, committed, _cache) { IsCommitted = true };
    }

    private INode Commit(INode node, WriteBatch batch)
    {
        var committed = node switch
        {
            HashNode or ValueNode => node,
            FullNode fullNode => CommitChildren(fullNode, batch),
            ShortNode shortNode => new ShortNode(shortNode.Key, Commit(shortNode.Value, batch)),
            _ => throw new NotSupportedException("Not supported node came."),
        };
        if (committed is HashNode)
        {
            return committed;
        }

        var encoded = committed.ToTagvex();
        return encoded.EncodingLength <= HashDigest<SHA256>.Size ? committed : Write(committed, encoded, batch);
    }

    private FullNode CommitChildren(FullNode node, WriteBatch batch)
    {
        var children = new INode?[FullNode.ChildrenCount];
        for (var i = 0; i < children.Length; i++)
        {
            children[i] = node.Children[i] is { } child ? Commit(child, batch) : null;
        }

        return new FullNode(ImmutableCollectionsMarshal.AsImmutableArray(children));
    }

    private HashNode Write(INode node, IValue encoded, WriteBatch batch)
    {
        var record = Codec.Encode(encoded);
        var hash = HashDigest<SHA256>.DeriveFrom(record);
        _cache.AddOrUpdate(hash, node, record.Length);
        batch.Add(new KeyBytes(hash.ByteArray), record);
        return new HashNode(hash);
    }

    private sealed class WriteBatch(IKeyValueStore store)
    {
        private const int Size = 4096;

        private readonly Dictionary<KeyBytes, byte[]> _batch = [];

        public void Add(KeyBytes key, byte[] value)
        {
            _batch[key] = value;
            if (_batch.Count == Size)
            {
                Flush();
            }
        }

        public void Flush()
        {
            if (_batch.Count > 0)
            {
                store.Set(_batch);
                _batch.Clear();
            }
        }
    }
}
