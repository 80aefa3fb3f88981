namespace Libzarn.Store;

using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Blocks;
using LiteDB;
using LiteDB.Engine;

/// <summary>What changes as chains grow, in a document database: a collection for each chain's heights, nonces and commit.</summary>
/// <param name="journal">Whether changes are written beside the file first. Without it they cost less, and a crash
/// may spoil the file.</param>
/// <param name="indexCacheSize">How many heights are kept in memory.</param>
/// <param name="shared">Whether other programs may open the same file, which costs a little with each question.</param>
internal sealed class ChainDocuments(string? file, bool journal, int indexCacheSize, bool readOnly, bool shared) : IDisposable
{
    private const string IndexColPrefix = "index_";
    private const string TxNonceIdPrefix = "nonce_";
    private const string CommitColPrefix = "commit_";
    private const string CanonicalId = "canon";
    private const string CommitId = "c";
    private const int BatchSize = 5000;

    private readonly LiteDatabase _db = file is null ? new(new MemoryStream()) : new(Open(
        new() { Filename = file, ReadOnly = readOnly, Collation = Collation.Binary, LogStream = journal ? null : new MemoryStream() },
        shared));

    /// <summary>Once a height has its block, only the end of its chain takes it away.</summary>
    private LruCache<(Guid ChainId, long Height), BlockHash> _heights = new(indexCacheSize);

    public Guid? Canonical
    {
        get => _db.GetCollection(CanonicalId).FindById(CanonicalId)?["chainId"].AsBinary is { } id ? new Guid(id) : null;
        set => _db.GetCollection(CanonicalId).Upsert(new BsonDocument { ["_id"] = CanonicalId, ["chainId"] = value!.Value.ToByteArray() });
    }

    public IEnumerable<Guid> ListIds() => [.. _db.GetCollectionNames()
        .Where(name => name.StartsWith(IndexColPrefix, StringComparison.Ordinal))
        .Select(name => new Guid(ByteUtil.ParseHex(name[IndexColPrefix.Length..])))];

    public void Delete(Guid chainId)
    {
        foreach (var prefix in new[] { IndexColPrefix, TxNonceIdPrefix, CommitColPrefix })
        {
            _db.DropCollection(NameOf(prefix, chainId));
        }

        _heights = new(indexCacheSize);
    }

    /// <summary>The newest id: heights have neither gaps nor, one by one, an end.</summary>
    public long Count(Guid chainId) =>
        IndexOf(chainId).Query().OrderByDescending("$._id").Limit(1).ToList() is [var newest] ? newest["_id"].AsInt64 : 0;

    public IEnumerable<BlockHash> Iterate(Guid chainId, int offset, int? limit) =>
        Read(IndexOf(chainId), (long)Math.Max(0, offset), limit ?? int.MaxValue).Select(HashOf);

    public BlockHash? GetHash(Guid chainId, long index)
    {
        index = index < 0 ? checked(index + Count(chainId)) : index;
        if (_heights.TryGet((chainId, index), out var known))
        {
            return known;
        }

        if (index < 0 || IndexOf(chainId).FindById(checked(index + 1)) is not { } document)
        {
            return null;
        }

        var hash = HashOf(document);
        _heights.Set((chainId, index), hash);
        return hash;
    }

    public long Append(Guid chainId, BlockHash hash)
    {
        var height = Count(chainId);
        IndexOf(chainId).Insert(new BsonDocument { ["_id"] = height + 1, ["Hash"] = hash.ToByteArray() });
        return height;
    }

    public void Fork(Guid sourceId, Guid destinationId, BlockHash branchpoint)
    {
        if (GetHash(sourceId, 0) is not { } genesis || genesis == branchpoint)
        {
            return;
        }

        var before = Read(IndexOf(sourceId), 0L).TakeWhile(document => HashOf(document) != branchpoint).ToList();
        _db.BeginTrans();
        try
        {
            IndexOf(destinationId).DeleteAll();
            IndexOf(destinationId).InsertBulk(before, BatchSize);
            Append(destinationId, branchpoint);
            _db.Commit();
        }
        catch
        {
            _db.Rollback();
            throw;
        }
        finally
        {
            _heights = new(indexCacheSize);
        }
    }

    public IEnumerable<(Address Address, long Nonce)> ListNonces(Guid chainId) =>
        from document in Read(NoncesOf(chainId), BsonValue.MinValue)
        where document["_id"].IsBinary && document["v"] is { IsInt64: true, AsInt64: > 0 }
        select (new Address(document["_id"].AsBinary), document["v"].AsInt64);

    public long GetNonce(Guid chainId, Address signer) => NoncesOf(chainId).FindById(signer.ToByteArray())?["v"] is { IsInt64: true } nonce
        ? nonce.AsInt64
        : 0;

    public void IncreaseNonce(Guid chainId, Address signer, long delta) => NoncesOf(chainId).Upsert(
        new BsonDocument { ["_id"] = signer.ToByteArray(), ["v"] = checked(GetNonce(chainId, signer) + delta) });

    public void ForkNonces(Guid sourceId, Guid destinationId) =>
        NoncesOf(destinationId).Insert(Read(NoncesOf(sourceId), BsonValue.MinValue).ToList());

    public byte[]? GetCommit(Guid chainId) => CommitOf(chainId).FindById(CommitId)?["v"].AsBinary;

    public void PutCommit(Guid chainId, byte[] commit) =>
        CommitOf(chainId).Upsert(new BsonDocument { ["_id"] = CommitId, ["v"] = commit });

    public void Dispose() => _db.Dispose();

    private static ILiteEngine Open(EngineSettings settings, bool shared) => shared ? new SharedEngine(settings) : new LiteEngine(settings);

    /// <summary>
    /// In the order of the ids. Each batch is a question of its own, since an open answer belongs to the thread that asked.
    /// </summary>
    private static IEnumerable<BsonDocument> Read(ILiteCollection<BsonDocument> documents, BsonValue after, int limit = int.MaxValue)
    {
        while (limit > 0)
        {
            var size = Math.Min(limit, BatchSize);
            var batch = documents.Query().Where("$._id > @0", after).OrderBy("$._id").Limit(size).ToList();
            foreach (var document in batch)
            {
                yield return document;
            }

            if (batch.Count < size)
            {
                yield break;
            }

            after = batch[^1]["_id"];
            limit -= size;
        }
    }

    private static BlockHash HashOf(BsonDocument document) => new(document["Hash"].AsBinary);

    private static string NameOf(string prefix, Guid chainId) => prefix + ByteUtil.Hex(chainId.ToByteArray());

    private ILiteCollection<BsonDocument> IndexOf(Guid chainId) => _db.GetCollection(NameOf(IndexColPrefix, chainId));

    private ILiteCollection<BsonDocument> NoncesOf(Guid chainId) => _db.GetCollection(NameOf(TxNonceIdPrefix, chainId));

    private ILiteCollection<BsonDocument> CommitOf(Guid chainId) => _db.GetCollection(NameOf(CommitColPrefix, chainId));
}
