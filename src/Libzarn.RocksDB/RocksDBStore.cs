namespace Libzarn.RocksDBStore;

using System.Globalization;
using System.Runtime.CompilerServices;
using System.Security.Cryptography;
using System.Web;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Store;
using Libzarn.Types.Blocks;
using Libzarn.Types.Evidence;
using Libzarn.Types.Tx;
using Serilog;
using Tagvex;

/// <summary>
/// Keeps chains in a directory of RocksDB databases. When a database fails, a block or a transaction counts as absent, and the log says
/// so. A chain itself never does: somebody would begin another one in its place.
/// </summary>
public partial class RocksDBStore : BaseStore
{
    internal const string ChainDatabase = "chain";

    /// <summary>Lies in the chain's database for as long as the chain may be shorter than it was.</summary>
    internal const string DamageNote = "damage.txt";

    /// <summary>Lies there when a record could not be read. The next start makes the database anew.</summary>
    internal const string UnreadableNote = "unreadable.txt";

    private const string StatesDirectory = "states";

    private static readonly Codec Codec = new();
    private static readonly byte[] NewestCommit = "M"u8.ToArray();

    private readonly ILogger _logger = Log.ForContext<RocksDBStore>();
    private readonly EpochTable<BlockDigest> _blocks;
    private readonly EpochTable<Transaction> _txs;
    private readonly IOrderedDatabase _blockPerception;
    private readonly IOrderedDatabase _txExecutions;
    private readonly IOrderedDatabase _txBlockHashes;
    private readonly RecordTable _blockCommits;
    private readonly RecordTable _nextStateRootHashes;
    private readonly RecordTable _pendingEvidence;
    private readonly RecordTable _committedEvidence;
    private readonly LruCache<EvidenceId, EvidenceBase> _evidenceCache;
    private readonly ChainTable _chains;
    private bool _disposed;

    public RocksDBStore(
        string path,
        int blockCacheSize = 512,
        int txCacheSize = 1024,
        int evidenceCacheSize = 1024,
        ulong? maxTotalWalSize = null,
        ulong? keepLogFileNum = null,
        ulong? maxLogFileSize = null,
        int txEpochUnitSeconds = 86400,
        int blockEpochUnitSeconds = 86400,
        int dbConnectionCacheSize = 100,
        RocksDBInstanceType type = RocksDBInstanceType.Primary)
        : this(
            path,
            new RocksDBOpener(maxTotalWalSize, keepLogFileNum, maxLogFileSize, type).Enter(Path.GetFullPath(path)),
            blockCacheSize,
            txCacheSize,
            evidenceCacheSize,
            txEpochUnitSeconds,
            blockEpochUnitSeconds,
            dbConnectionCacheSize)
    {
        if (type is not RocksDBInstanceType.Primary)
        {
            return;
        }

        try
        {
            RestoreNewestBlocks();
            var note = Path.Combine(path, ChainDatabase, DamageNote);
            if (File.Exists(note))
            {
                RestoreHeights();
                File.Delete(note);
            }
            else if (HasLostItsEnd())
            {
                TryRestoreHeights();
            }
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    /// <summary>Keeps the same records in other databases, which <paramref name="open"/> opens by their paths.</summary>
    public RocksDBStore(
        string path,
        Func<string, IOrderedDatabase> open,
        int blockCacheSize = 512,
        int txCacheSize = 1024,
        int evidenceCacheSize = 1024,
        int txEpochUnitSeconds = 86400,
        int blockEpochUnitSeconds = 86400,
        int dbConnectionCacheSize = 100)
    {
        ArgumentNullException.ThrowIfNull(path);
        CheckUnit(txEpochUnitSeconds, nameof(txEpochUnitSeconds));
        CheckUnit(blockEpochUnitSeconds, nameof(blockEpochUnitSeconds));
        var root = Path.GetFullPath(path);
        var databases = OpenAll(
            name => open(Path.Combine(root, name)),
            "block/blockindex", "blockpercept", "tx/txindex", "txexec", "txbindex", "blockcommit", "nextstateroothash", "evidencep",
            "evidencec", ChainDatabase);
        _blocks = new(
            'B', blockEpochUnitSeconds, blockCacheSize, databases["block/blockindex"], Epochs("block"), BlockDigest.Deserialize);
        _blockPerception = databases["blockpercept"];
        _txs = new(
            'T', txEpochUnitSeconds, txCacheSize, databases["tx/txindex"], Epochs("tx"),
            TxMarshaler.DeserializeTransactionWithoutVerification);
        _txExecutions = databases["txexec"];
        _txBlockHashes = databases["txbindex"];
        _blockCommits = new(databases["blockcommit"], 'm');
        _nextStateRootHashes = new(databases["nextstateroothash"], 's');
        _pendingEvidence = new(databases["evidencep"], 'v');
        _committedEvidence = new(databases["evidencec"], 'V');
        _evidenceCache = new(evidenceCacheSize);
        _chains = new(databases[ChainDatabase]);

        EpochDatabases Epochs(string name) => new(dbConnectionCacheSize, epoch => open(Path.Combine(root, name, epoch)));

        static void CheckUnit(int seconds, string parameter)
        {
            if (seconds < 1)
            {
                throw new ArgumentException("It must be greater than 0.", parameter);
            }
        }
    }

    /// <summary>
    /// Why some record counted as absent that may well be there: the disk has refused something. Null when nothing like that has happened.
    /// </summary>
    public Exception? Refusal { get; private set; }

    [StoreLoader("rocksdb+file")]
    public static (IStore Store, IStateStore StateStore) Loader(Uri storeUri)
    {
        var query = HttpUtility.ParseQueryString(storeUri.Query);
        var type = query["instance-type"] is { } name
            ? Enum.Parse<RocksDBInstanceType>(name)
            : RocksDBInstanceType.Primary;
        var store = new RocksDBStore(
            storeUri.LocalPath,
            Number<int>("block-cache") ?? 512,
            Number<int>("tx-cache") ?? 1024,
            Number<int>("evidence-cache") ?? 1024,
            Number<ulong>("max-total-wal-size"),
            Number<ulong>("keep-log-file-num"),
            Number<ulong>("max-log-file-size"),
            Number<int>("tx-epoch-unit-secs") ?? 86400,
            Number<int>("block-epoch-unit-secs") ?? 86400,
            Number<int>("connection-cache") ?? 100,
            type);
        var states = Path.Combine(storeUri.LocalPath, query["states-dir"] ?? StatesDirectory);
        try
        {
            return (store, new TrieStateStore(new RocksDBKeyValueStore(states, type)));
        }
        catch
        {
            store.Dispose();
            throw;
        }

        T? Number<T>(string option)
            where T : struct, IParsable<T> => T.TryParse(query[option], CultureInfo.InvariantCulture, out var number) ? number : null;
    }

    /// <summary>Whether opening the store once more would bring back what could not be read of its chains.</summary>
    public static bool HasUnreadableChain(string path) => File.Exists(Path.Combine(path, ChainDatabase, UnreadableNote));

    /// <summary>Converts a chain database of the older layout, which gave each chain a column family of its own.</summary>
    public static void MigrateChainDBFromColumnFamilies(string path) => ChainMigration.Run(path);

    public override IEnumerable<Guid> ListChainIds() => _chains.ListIds();

    public override void DeleteChainId(Guid chainId) => Logged(() =>
    {
        _logger.Debug("Deleting chainID: {ChainId}", chainId);
        _chains.Delete(chainId);
        ForgetLostEnd();
    });

    public override Guid? GetCanonicalChainId() => Logged(() => _chains.Canonical);

    public override void SetCanonicalChainId(Guid chainId) => Logged(() => _chains.Canonical = chainId);

    public override long CountIndex(Guid chainId) => Logged(() => _chains.Count(chainId));

    public override IEnumerable<BlockHash> IterateIndexes(Guid chainId, int offset = 0, int? limit = null) =>
        _chains.Iterate(chainId, offset, limit);

    public override BlockHash? IndexBlockHash(Guid chainId, long index) => Logged(() => _chains.GetHash(chainId, index));

    public override void ForkBlockIndexes(Guid sourceChainId, Guid destinationChainId, BlockHash branchpoint)
    {
        if (_blocks.TryGet(branchpoint.ToByteArray(), out var digest))
        {
            _chains.Fork(sourceChainId, destinationChainId, branchpoint, digest.Index);
            ForgetLostEnd();
        }
    }

    public override void PruneOutdatedChains(bool noopWithoutCanon = false)
    {
        if (_chains.Canonical is { } canonical)
        {
            _chains.Prune(canonical);
            ForgetLostEnd();
        }
        else if (!noopWithoutCanon)
        {
            throw new InvalidOperationException("Canonical chain ID is not assigned.");
        }
    }

    public override IEnumerable<(Address Address, long Nonce)> ListTxNonces(Guid chainId) => _chains.ListNonces(chainId);

    public override long GetTxNonce(Guid chainId, Address address) => Logged(() => _chains.GetNonce(chainId, address));

    public override void IncreaseTxNonce(Guid chainId, Address signer, long delta = 1) =>
        Logged(() => _chains.IncreaseNonce(chainId, signer, delta));

    public override void ForkTxNonces(Guid sourceChainId, Guid destinationChainId) =>
        Logged(() => _chains.ForkNonces(sourceChainId, destinationChainId));

    public override BlockCommit? GetChainBlockCommit(Guid chainId) => Logged(() => DecodeCommit(_chains.GetCommit(chainId)));

    /// <summary>
    /// The newest one stands elsewhere once more: without it no block can follow, whatever else a damaged chain finds again.
    /// </summary>
    public override void PutChainBlockCommit(Guid chainId, BlockCommit blockCommit) => Logged(() =>
    {
        var record = Codec.Encode(blockCommit.Encoded);
        _blockPerception.Put(NewestCommit, record);
        _chains.PutCommit(chainId, record);
    });

    public override Transaction? GetTransaction(TxId txid) =>
        Default(() => _txs.TryGet(txid.ToByteArray(), out var tx) ? tx : null);

    public override void PutTransaction(Transaction tx) => Logged(() =>
    {
        var id = tx.Id.ToByteArray();
        if (!_txs.Contains(id))
        {
            _txs.Put(id, tx.Timestamp, tx, tx.Serialize());
        }
    });

    public override bool ContainsTransaction(TxId txId) => Default(() => _txs.Contains(txId.ToByteArray()));

    public override IEnumerable<BlockHash> IterateBlockHashes() => _blocks.Ids().Select(id => new BlockHash(id));

    public override BlockDigest? GetBlockDigest(BlockHash blockHash) =>
        Default(() => _blocks.TryGet(blockHash.ToByteArray(), out var digest) ? digest : (BlockDigest?)null);

    /// <summary>Stores a block, and writes again what a stored one has lost.</summary>
    public override void PutBlock(Block block) => Logged(() =>
    {
        // By the block's time: whoever signs a transaction may date it as he likes, and each day is a database.
        foreach (var tx in block.Transactions.Where(tx => !_txs.Contains(tx.Id.ToByteArray())))
        {
            _txs.Put(tx.Id.ToByteArray(), block.Timestamp, tx, tx.Serialize());
        }

        var id = block.Hash.ToByteArray();
        if (!_blocks.Contains(id))
        {
            var digest = BlockDigest.FromBlock(block);
            _blocks.Put(id, block.Timestamp, digest, digest.Serialize());
        }
    });

    public override bool DeleteBlock(BlockHash blockHash) => Logged(() => _blocks.Delete(blockHash.ToByteArray()));

    public override bool ContainsBlock(BlockHash blockHash) => Default(() => _blocks.Contains(blockHash.ToByteArray()));

    public override void PutTxExecution(TxExecution txExecution) => _txExecutions.Put(
        Key('e', txExecution.TxId, txExecution.BlockHash), Codec.Encode(SerializeTxExecution(txExecution)));

    public override TxExecution? GetTxExecution(BlockHash blockHash, TxId txid) =>
        _txExecutions.Get(Key('e', txid, blockHash)) is { } record
            ? DeserializeTxExecution(blockHash, txid, Codec.Decode(record), _logger)
            : null;

    public override void PutTxIdBlockHashIndex(TxId txId, BlockHash blockHash) =>
        _txBlockHashes.Put(Key('i', txId, blockHash), blockHash.ToByteArray());

    public override IEnumerable<BlockHash> IterateTxIdBlockHashIndex(TxId txId) =>
        _txBlockHashes.ScanPrefix([(byte)'i', .. txId.ByteArray]).Select(record => new BlockHash(record.Value));

    public override void DeleteTxIdBlockHashIndex(TxId txId, BlockHash blockHash) =>
        _txBlockHashes.Delete(Key('i', txId, blockHash));

    public override BlockCommit? GetBlockCommit(BlockHash blockHash) =>
        Default(() => DecodeCommit(_blockCommits.Get(blockHash.ByteArray.AsSpan())));

    public override void PutBlockCommit(BlockCommit blockCommit) =>
        Logged(() => _blockCommits.Add(blockCommit.BlockHash.ByteArray.AsSpan(), Codec.Encode(blockCommit.Encoded)));

    public override void DeleteBlockCommit(BlockHash blockHash) =>
        Logged(() => _blockCommits.Delete(blockHash.ByteArray.AsSpan()));

    public override IEnumerable<BlockHash> GetBlockCommitHashes() =>
        Logged(() => _blockCommits.Ids().Select(id => new BlockHash(id)).ToArray());

    public override HashDigest<SHA256>? GetNextStateRootHash(BlockHash blockHash) => Default(() =>
        _nextStateRootHashes.Get(blockHash.ByteArray.AsSpan()) is { } hash ? new HashDigest<SHA256>(hash) : (HashDigest<SHA256>?)null);

    public override void PutNextStateRootHash(BlockHash blockHash, HashDigest<SHA256> nextStateRootHash) =>
        Logged(() => _nextStateRootHashes.Add(blockHash.ByteArray.AsSpan(), nextStateRootHash.ToByteArray()));

    public override void DeleteNextStateRootHash(BlockHash blockHash) =>
        Logged(() => _nextStateRootHashes.Delete(blockHash.ByteArray.AsSpan()));

    public override IEnumerable<EvidenceId> IteratePendingEvidenceIds() => _pendingEvidence.Ids().Select(id => new EvidenceId(id));

    public override EvidenceBase? GetPendingEvidence(EvidenceId evidenceId) =>
        Default(() => DecodeEvidence(_pendingEvidence.Get(evidenceId.ByteArray.AsSpan())));

    public override void PutPendingEvidence(EvidenceBase evidence) => Logged(() =>
    {
        if (!_evidenceCache.TryGet(evidence.Id, out _))
        {
            _pendingEvidence.Add(evidence.Id.ByteArray.AsSpan(), Codec.Encode(EvidenceBase.Encode(evidence)));
        }
    });

    public override void DeletePendingEvidence(EvidenceId evidenceId) =>
        Logged(() => _pendingEvidence.Delete(evidenceId.ByteArray.AsSpan()));

    public override bool ContainsPendingEvidence(EvidenceId evidenceId) => _pendingEvidence.Contains(evidenceId.ByteArray.AsSpan());

    public override EvidenceBase? GetCommittedEvidence(EvidenceId evidenceId) => _evidenceCache.TryGet(evidenceId, out var cached)
        ? cached
        : Default(() => DecodeEvidence(_committedEvidence.Get(evidenceId.ByteArray.AsSpan())));

    public override void PutCommittedEvidence(EvidenceBase evidence) => Logged(() =>
    {
        _committedEvidence.Add(evidence.Id.ByteArray.AsSpan(), Codec.Encode(EvidenceBase.Encode(evidence)));
        _evidenceCache.Set(evidence.Id, evidence);
    });

    public override void DeleteCommittedEvidence(EvidenceId evidenceId) => Logged(() =>
    {
        _evidenceCache.Remove(evidenceId);
        _committedEvidence.Delete(evidenceId.ByteArray.AsSpan());
    });

    public override bool ContainsCommittedEvidence(EvidenceId evidenceId) =>
        _evidenceCache.TryGet(evidenceId, out _) || _committedEvidence.Contains(evidenceId.ByteArray.AsSpan());

    public override void Dispose()
    {
        if (_disposed)
        {
            return;
        }

        _disposed = true;
        foreach (var table in new IDisposable[]
        {
            _chains, _txs, _blocks, _blockPerception, _txExecutions, _txBlockHashes,
            _blockCommits, _nextStateRootHashes, _pendingEvidence, _committedEvidence,
        })
        {
            table.Dispose();
        }

        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// Side by side, as each waits for the disk, and on threads of their own: some may wait for seconds. When one fails, the others are
    /// closed again.
    /// </summary>
    private static Dictionary<string, IOrderedDatabase> OpenAll(Func<string, IOrderedDatabase> open, params string[] names)
    {
        var openings = names.ToDictionary(name => name, name => Task.Factory.StartNew(
            () => open(name), CancellationToken.None, TaskCreationOptions.LongRunning, TaskScheduler.Default));
        try
        {
            Task.WhenAll(openings.Values).GetAwaiter().GetResult();
            return openings.ToDictionary(opening => opening.Key, opening => opening.Value.Result);
        }
        catch
        {
            foreach (var opening in openings.Values.Where(opening => opening.IsCompletedSuccessfully))
            {
                opening.Result.Dispose();
            }

            throw;
        }
    }

    private static byte[] Key(char prefix, TxId txId, BlockHash blockHash) => [(byte)prefix, .. txId.ByteArray, .. blockHash.ByteArray];

    private static BlockCommit? DecodeCommit(byte[]? record) => record is null ? null : new BlockCommit(Codec.Decode(record));

    private static EvidenceBase? DecodeEvidence(byte[]? record) => record is null ? null : EvidenceBase.Decode(Codec.Decode(record));

    private T? Default<T>(Func<T> read, [CallerMemberName] string methodName = "")
    {
        try
        {
            return read();
        }
        catch (Exception e)
        {
            LogUnexpectedException(methodName, e);
            Refusal = e is IOException or RocksDbException { IsRefusal: true } ? e : Refusal;
            return default;
        }
    }

    private T Logged<T>(Func<T> write, [CallerMemberName] string methodName = "")
    {
        try
        {
            return write();
        }
        catch (Exception e)
        {
            LogUnexpectedException(methodName, e);
            throw;
        }
    }

    private void Logged(System.Action write, [CallerMemberName] string methodName = "") => Logged(
        () =>
        {
            write();
            return true;
        },
        methodName);

    private void LogUnexpectedException(string methodName, Exception e) =>
        _logger.Error(e, "An unexpected exception occurred on {MethodName}()", methodName);
}
