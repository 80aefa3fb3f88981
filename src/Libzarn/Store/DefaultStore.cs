namespace Libzarn.Store;

using System.Security.Cryptography;
using System.Web;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Store.Trie;
using Libzarn.Types.Blocks;
using Libzarn.Types.Evidence;
using Libzarn.Types.Tx;
using Serilog;
using Tagvex;
using Tagvex.Types;
using Zio;

/// <summary>
/// Keeps chains in a directory without any native library: every record that never changes is a file, named by its hash; what changes
/// stands in a document database. Without a path all of it is in memory.
/// </summary>
public class DefaultStore : BaseStore
{
    private const string StatesKvPathDefault = "states";

    private static readonly UPath Txs = "/tx";
    private static readonly UPath Blocks = "/block";
    private static readonly UPath TxExecutions = "/txexec";
    private static readonly UPath TxIdBlockHashIndex = "/txbindex";
    private static readonly UPath BlockCommits = "/blockcommit";
    private static readonly UPath NextStateRootHashes = "/nextstateroothash";
    private static readonly UPath PendingEvidence = "/evidencep";
    private static readonly UPath CommittedEvidence = "/evidencec";

    private static readonly Codec Codec = new();

    private readonly ILogger _logger = Log.ForContext<DefaultStore>();
    private readonly IFileSystem _root;
    private readonly ChainDocuments _chains;
    private readonly LruCache<TxId, Transaction> _txCache;
    private readonly LruCache<BlockHash, BlockDigest> _blockCache;
    private readonly LruCache<EvidenceId, EvidenceBase> _evidenceCache;
    private readonly bool _flush;
    private bool _disposed;

    /// <param name="journal">Whether the database outlives a crash in the middle of a change.</param>
    /// <param name="indexCacheSize">How many heights are kept in memory.</param>
    /// <param name="flush">Whether a record is on the disk itself before anything refers to it. The database always is.</param>
    /// <param name="readOnly">Keeps the database as it is; records are still written.</param>
    public DefaultStore(
        string? path,
        bool journal = true,
        int indexCacheSize = 50000,
        int blockCacheSize = 512,
        int txCacheSize = 1024,
        int evidenceCacheSize = 1024,
        bool flush = true,
        bool readOnly = false)
    {
        _txCache = new(txCacheSize);
        _blockCache = new(blockCacheSize);
        _evidenceCache = new(evidenceCacheSize);
        _flush = flush;
        _root = FileTree.Open(path);
        UPath[] folders =
            [
                Txs, Blocks, TxExecutions, TxIdBlockHashIndex, "/blockpercept", BlockCommits, NextStateRootHashes,
                PendingEvidence, CommittedEvidence,
            ];
        Array.ForEach(folders, _root.CreateDirectory);
        var file = path is null ? null : Path.GetFullPath(Path.Combine(path, "index.ldb"));
        _chains = new(file, journal, indexCacheSize, readOnly, shared: !OperatingSystem.IsMacOS());
    }

    [StoreLoader("default+file")]
    public static (IStore Store, IStateStore StateStore) Loader(Uri storeUri)
    {
        var query = HttpUtility.ParseQueryString(storeUri.Query);
        var path = storeUri.LocalPath;
        var states = new TrieStateStore(new DefaultKeyValueStore(Path.Combine(path, query["states-dir"] ?? StatesKvPathDefault)));
        var store = new DefaultStore(
            path,
            query.GetBoolean("journal", true),
            query.GetInt32("index-cache", 50000),
            query.GetInt32("block-cache", 512),
            query.GetInt32("tx-cache", 1024),
            query.GetInt32("evidence-cache", 1024),
            query.GetBoolean("flush", true),
            query.GetBoolean("readonly"));
        return (store, states);
    }

    public override IEnumerable<Guid> ListChainIds() => _chains.ListIds();

    public override void DeleteChainId(Guid chainId) => _chains.Delete(chainId);

    public override Guid? GetCanonicalChainId() => _chains.Canonical;

    public override void SetCanonicalChainId(Guid chainId) => _chains.Canonical = chainId;

    public override long CountIndex(Guid chainId) => _chains.Count(chainId);

    public override IEnumerable<BlockHash> IterateIndexes(Guid chainId, int offset = 0, int? limit = null) =>
        _chains.Iterate(chainId, offset, limit);

    public override BlockHash? IndexBlockHash(Guid chainId, long index) => _chains.GetHash(chainId, index);

    public override long AppendIndex(Guid chainId, BlockHash hash) => _chains.Append(chainId, hash);

    public override void ForkBlockIndexes(Guid sourceChainId, Guid destinationChainId, BlockHash branchpoint) =>
        _chains.Fork(sourceChainId, destinationChainId, branchpoint);

    public override void PruneOutdatedChains(bool noopWithoutCanon = false)
    {
        if (_chains.Canonical is { } canonical)
        {
            foreach (var outdated in _chains.ListIds().Where(id => id != canonical))
            {
                _chains.Delete(outdated);
            }
        }
        else if (!noopWithoutCanon)
        {
            throw new InvalidOperationException("Canonical chain ID is not assigned.");
        }
    }

    public override IEnumerable<(Address Address, long Nonce)> ListTxNonces(Guid chainId) => _chains.ListNonces(chainId);

    public override long GetTxNonce(Guid chainId, Address address) => _chains.GetNonce(chainId, address);

    public override void IncreaseTxNonce(Guid chainId, Address signer, long delta = 1) => _chains.IncreaseNonce(chainId, signer, delta);

    public override void ForkTxNonces(Guid sourceChainId, Guid destinationChainId) => _chains.ForkNonces(sourceChainId, destinationChainId);

    public override BlockCommit? GetChainBlockCommit(Guid chainId) => DecodeCommit(_chains.GetCommit(chainId));

    public override void PutChainBlockCommit(Guid chainId, BlockCommit blockCommit) =>
        _chains.PutCommit(chainId, Codec.Encode(blockCommit.Encoded));

    public override Transaction? GetTransaction(TxId txid)
    {
        if (_txCache.TryGet(txid, out var cached))
        {
            return cached;
        }

        if (_root.ReadIfExists(PathOf(txid)) is not { } bytes)
        {
            return null;
        }

        var value = Codec.Decode(bytes);
        var tx = TxMarshaler.UnmarshalTransactionWithoutVerification(value as Dictionary
            ?? throw new DecodingException($"Expected {typeof(Dictionary).FullName}, but {value.GetType().Name} is given"));
        _txCache.Set(txid, tx);
        return tx;
    }

    public override void PutTransaction(Transaction tx)
    {
        if (!_txCache.TryGet(tx.Id, out _))
        {
            Add(PathOf(tx.Id), tx.Serialize);
            _txCache.Set(tx.Id, tx);
        }
    }

    public override bool ContainsTransaction(TxId txId) => _txCache.TryGet(txId, out _) || _root.FileExists(PathOf(txId));

    public override IEnumerable<BlockHash> IterateBlockHashes() =>
        from folder in _root.EnumerateDirectories(Blocks)
        where folder.GetName().Length == 2
        from file in _root.EnumerateFiles(folder)
        let hash = ParseId(folder.GetName() + file.GetName())
        where hash is not null
        select new BlockHash(hash);

    public override BlockDigest? GetBlockDigest(BlockHash blockHash)
    {
        if (_blockCache.TryGet(blockHash, out var cached))
        {
            return cached;
        }

        if (_root.ReadIfExists(PathOf(blockHash)) is not { } bytes)
        {
            return null;
        }

        var digest = BlockDigest.Deserialize(bytes);
        _blockCache.Set(blockHash, digest);
        return digest;
    }

    public override void PutBlock(Block block)
    {
        if (ContainsBlock(block.Hash))
        {
            return;
        }

        foreach (var tx in block.Transactions)
        {
            PutTransaction(tx);
        }

        var digest = BlockDigest.FromBlock(block);
        Add(PathOf(block.Hash), digest.Serialize);
        _blockCache.Set(block.Hash, digest);
    }

    public override bool DeleteBlock(BlockHash blockHash)
    {
        if (!_root.FileExists(PathOf(blockHash)))
        {
            return false;
        }

        _root.DeleteFile(PathOf(blockHash));
        _blockCache.Remove(blockHash);
        return true;
    }

    public override bool ContainsBlock(BlockHash blockHash) => _blockCache.TryGet(blockHash, out _) || _root.FileExists(PathOf(blockHash));

    /// <summary>What became of a transaction may be written again, and then the later record counts.</summary>
    public override void PutTxExecution(TxExecution txExecution) =>
        Write(PathOf(txExecution.BlockHash, txExecution.TxId), Codec.Encode(SerializeTxExecution(txExecution)), flush: false);

    public override TxExecution? GetTxExecution(BlockHash blockHash, TxId txid)
    {
        if (_root.ReadIfExists(PathOf(blockHash, txid)) is not { } bytes)
        {
            return null;
        }

        try
        {
            return DeserializeTxExecution(blockHash, txid, Codec.Decode(bytes), _logger);
        }
        catch (DecodingException e)
        {
            _logger.Error(e, "Uncaught exception during GetTxExecution");
            return null;
        }
    }

    /// <summary>The file's name says it all.</summary>
    public override void PutTxIdBlockHashIndex(TxId txId, BlockHash blockHash) =>
        Write(PathOf(txId, blockHash), blockHash.ToByteArray(), flush: false);

    public override IEnumerable<BlockHash> IterateTxIdBlockHashIndex(TxId txId)
    {
        var folder = Spread(TxIdBlockHashIndex, txId.ToHex());
        return _root.DirectoryExists(folder) ? ListIds(folder).Select(id => new BlockHash(id)) : [];
    }

    public override void DeleteTxIdBlockHashIndex(TxId txId, BlockHash blockHash) => Delete(PathOf(txId, blockHash));

    public override BlockCommit? GetBlockCommit(BlockHash blockHash) => DecodeCommit(_root.ReadIfExists(BlockCommits / $"{blockHash}"));

    public override void PutBlockCommit(BlockCommit blockCommit) =>
        Add(BlockCommits / $"{blockCommit.BlockHash}", () => Codec.Encode(blockCommit.Encoded));

    public override void DeleteBlockCommit(BlockHash blockHash) => Delete(BlockCommits / $"{blockHash}");

    public override IEnumerable<BlockHash> GetBlockCommitHashes() => [.. ListIds(BlockCommits).Select(id => new BlockHash(id))];

    public override HashDigest<SHA256>? GetNextStateRootHash(BlockHash blockHash) =>
        _root.ReadIfExists(NextStateRootHashes / $"{blockHash}") is { } hash ? new HashDigest<SHA256>(hash) : null;

    public override void PutNextStateRootHash(BlockHash blockHash, HashDigest<SHA256> nextStateRootHash) =>
        Add(NextStateRootHashes / $"{blockHash}", nextStateRootHash.ToByteArray);

    public override void DeleteNextStateRootHash(BlockHash blockHash) => Delete(NextStateRootHashes / $"{blockHash}");

    public override IEnumerable<EvidenceId> IteratePendingEvidenceIds() => ListIds(PendingEvidence).Select(id => new EvidenceId(id));

    public override EvidenceBase? GetPendingEvidence(EvidenceId evidenceId) => ReadEvidence(PendingEvidence / $"{evidenceId}");

    public override void PutPendingEvidence(EvidenceBase evidence)
    {
        if (!_evidenceCache.TryGet(evidence.Id, out _))
        {
            Add(PendingEvidence / $"{evidence.Id}", () => Codec.Encode(EvidenceBase.Encode(evidence)));
        }
    }

    public override void DeletePendingEvidence(EvidenceId evidenceId) => Delete(PendingEvidence / $"{evidenceId}");

    public override bool ContainsPendingEvidence(EvidenceId evidenceId) => _root.FileExists(PendingEvidence / $"{evidenceId}");

    public override EvidenceBase? GetCommittedEvidence(EvidenceId evidenceId) =>
        _evidenceCache.TryGet(evidenceId, out var cached) ? cached : ReadEvidence(CommittedEvidence / $"{evidenceId}");

    public override void PutCommittedEvidence(EvidenceBase evidence)
    {
        if (!ContainsCommittedEvidence(evidence.Id))
        {
            Add(CommittedEvidence / $"{evidence.Id}", () => Codec.Encode(EvidenceBase.Encode(evidence)));
            _evidenceCache.Set(evidence.Id, evidence);
        }
    }

    public override void DeleteCommittedEvidence(EvidenceId evidenceId)
    {
        _evidenceCache.Remove(evidenceId);
        Delete(CommittedEvidence / $"{evidenceId}");
    }

    public override bool ContainsCommittedEvidence(EvidenceId evidenceId) =>
        _evidenceCache.TryGet(evidenceId, out _) || _root.FileExists(CommittedEvidence / $"{evidenceId}");

    public override void Dispose()
    {
        if (!_disposed)
        {
            _disposed = true;
            _chains.Dispose();
            _root.Dispose();
            GC.SuppressFinalize(this);
        }
    }

    private static UPath PathOf(TxId txId) => Spread(Txs, txId.ToHex());

    private static UPath PathOf(BlockHash blockHash) => Spread(Blocks, $"{blockHash}");

    private static UPath PathOf(BlockHash blockHash, TxId txId) => Spread(TxExecutions, $"{blockHash}") / txId.ToHex();

    private static UPath PathOf(TxId txId, BlockHash blockHash) => Spread(TxIdBlockHashIndex, txId.ToHex()) / $"{blockHash}";

    /// <summary>Over 256 directories, as no file system likes a million names in one.</summary>
    private static UPath Spread(UPath folder, string id) => folder / id[..2] / id[2..];

    private static BlockCommit? DecodeCommit(byte[]? record) => record is null ? null : new BlockCommit(Codec.Decode(record));

    private static byte[]? ParseId(string name) =>
        name.Length == 2 * BlockHash.Size && name.All(char.IsAsciiHexDigit) ? ByteUtil.ParseHex(name) : null;

    /// <summary>What a stopped node left half-written beside the records has another name.</summary>
    private IEnumerable<byte[]> ListIds(UPath folder) =>
        _root.EnumerateFiles(folder).Select(file => ParseId(file.GetName())).OfType<byte[]>();

    /// <summary>Evidence that cannot be read proves nothing.</summary>
    private EvidenceBase? ReadEvidence(UPath path)
    {
        if (_root.ReadIfExists(path) is not { } bytes)
        {
            return null;
        }

        try
        {
            return EvidenceBase.Decode(Codec.Decode(bytes));
        }
        catch (Exception e)
        {
            _logger.Error(e, "The evidence {Path} cannot be read", path);
            return null;
        }
    }

    private void Add(UPath path, Func<byte[]> bytes)
    {
        if (!_root.FileExists(path))
        {
            Write(path, bytes(), _flush);
        }
    }

    private void Write(UPath path, byte[] bytes, bool flush)
    {
        var folder = path.GetDirectory();
        _root.CreateDirectory(folder);
        _root.WriteWhole(path, folder / $".{Guid.NewGuid():N}.tmp", bytes, flush);
    }

    private void Delete(UPath path)
    {
        if (_root.FileExists(path))
        {
            _root.DeleteFile(path);
        }
    }
}
