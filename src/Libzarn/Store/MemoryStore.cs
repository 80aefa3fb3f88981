namespace Libzarn.Store;

using System.Collections.Concurrent;
using System.Collections.Immutable;
using Libzarn.Crypto;
using Libzarn.Store.Trie;
using Libzarn.Types.Blocks;
using Libzarn.Types.Evidence;
using Libzarn.Types.Tx;

/// <summary>Keeps chains until the process ends.</summary>
public class MemoryStore : IStore
{
    private readonly ConcurrentDictionary<Guid, ImmutableList<BlockHash>> _indices = new();
    private readonly ConcurrentDictionary<BlockHash, BlockDigest> _blocks = new();
    private readonly ConcurrentDictionary<TxId, Transaction> _txs = new();
    private readonly ConcurrentDictionary<Guid, ConcurrentDictionary<Address, long>> _txNonces = new();
    private readonly ConcurrentDictionary<(BlockHash BlockHash, TxId TxId), TxExecution> _txExecutions = new();
    private readonly ConcurrentDictionary<TxId, ImmutableHashSet<BlockHash>> _txBlockIndices = new();
    private readonly ConcurrentDictionary<BlockHash, BlockCommit> _blockCommits = new();
    private readonly ConcurrentDictionary<Guid, BlockCommit> _chainCommits = new();
    private readonly ConcurrentDictionary<EvidenceId, EvidenceBase> _pendingEvidence = new();
    private readonly ConcurrentDictionary<EvidenceId, EvidenceBase> _committedEvidence = new();
    private Guid? _canonicalChainId;

    [StoreLoader("memory")]
    public static (IStore Store, IStateStore StateStore) Loader(Uri storeUri) =>
        (new MemoryStore(), new TrieStateStore(new MemoryKeyValueStore()));

    public IEnumerable<Guid> ListChainIds() => _indices.Keys;

    public void DeleteChainId(Guid chainId)
    {
        _indices.TryRemove(chainId, out _);
        _txNonces.TryRemove(chainId, out _);
    }

    public Guid? GetCanonicalChainId() => _canonicalChainId;

    public void SetCanonicalChainId(Guid chainId) => _canonicalChainId = chainId;

    public long CountIndex(Guid chainId) => IndexOf(chainId).Count;

    public IEnumerable<BlockHash> IterateIndexes(Guid chainId, int offset = 0, int? limit = null)
    {
        var rest = IndexOf(chainId).Skip(offset);
        return limit is { } count ? rest.Take(count) : rest;
    }

    public BlockHash? IndexBlockHash(Guid chainId, long index)
    {
        var hashes = IndexOf(chainId);
        index = index < 0 ? checked(index + hashes.Count) : index;
        return index >= 0 && index < hashes.Count ? hashes[(int)index] : null;
    }

    public long AppendIndex(Guid chainId, BlockHash hash)
    {
        var hashes = _indices.AddOrUpdate(chainId, _ => [hash], (_, known) => known.Add(hash));
        NoncesOf(chainId);
        return hashes.Count - 1;
    }

    public void ForkBlockIndexes(Guid sourceChainId, Guid destinationChainId, BlockHash branchpoint)
    {
        if (_indices.TryGetValue(sourceChainId, out var source))
        {
            _indices[destinationChainId] = source.GetRange(0, source.IndexOf(branchpoint) + 1);
        }
    }

    public Transaction? GetTransaction(TxId txid) => _txs.GetValueOrDefault(txid);

    public void PutTransaction(Transaction tx) => _txs[tx.Id] = tx;

    public IEnumerable<BlockHash> IterateBlockHashes() => _blocks.Keys;

    public Block? GetBlock(BlockHash blockHash) => _blocks.TryGetValue(blockHash, out var digest)
        ? new Block(
            digest.GetHeader(),
            [.. digest.TxIds.Select(id => _txs[new TxId(id)])],
            [.. digest.EvidenceIds.Select(id => _committedEvidence[new EvidenceId(id)])])
        : null;

    public long? GetBlockIndex(BlockHash blockHash) => GetBlockDigest(blockHash)?.Index;

    public BlockDigest? GetBlockDigest(BlockHash blockHash) => _blocks.TryGetValue(blockHash, out var digest) ? digest : null;

    public void PutBlock(Block block)
    {
        foreach (var tx in block.Transactions)
        {
            PutTransaction(tx);
        }

        foreach (var evidence in block.Evidence)
        {
            PutCommittedEvidence(evidence);
        }

        _blocks[block.Hash] = BlockDigest.FromBlock(block);
    }

    public bool DeleteBlock(BlockHash blockHash) => _blocks.TryRemove(blockHash, out _);

    public bool ContainsBlock(BlockHash blockHash) => _blocks.ContainsKey(blockHash);

    public void PutTxExecution(TxExecution txExecution) =>
        _txExecutions[(txExecution.BlockHash, txExecution.TxId)] = txExecution;

    public TxExecution? GetTxExecution(BlockHash blockHash, TxId txid) => _txExecutions.GetValueOrDefault((blockHash, txid));

    public void PutTxIdBlockHashIndex(TxId txId, BlockHash blockHash) =>
        _txBlockIndices.AddOrUpdate(txId, _ => [blockHash], (_, known) => known.Add(blockHash));

    public BlockHash? GetFirstTxIdBlockHashIndex(TxId txId) =>
        IterateTxIdBlockHashIndex(txId).Select(blockHash => (BlockHash?)blockHash).FirstOrDefault();

    public IEnumerable<BlockHash> IterateTxIdBlockHashIndex(TxId txId) => _txBlockIndices.GetValueOrDefault(txId, []);

    public void DeleteTxIdBlockHashIndex(TxId txId, BlockHash blockHash)
    {
        while (_txBlockIndices.TryGetValue(txId, out var known)
            && known.Contains(blockHash)
            && !_txBlockIndices.TryUpdate(txId, known.Remove(blockHash), known))
        {
            // Another thread changed the set in between.
        }
    }

    public IEnumerable<(Address Address, long Nonce)> ListTxNonces(Guid chainId) =>
        _txNonces.TryGetValue(chainId, out var nonces)
            ? nonces.Select(entry => (entry.Key, entry.Value))
            : [];

    public long GetTxNonce(Guid chainId, Address address) =>
        _txNonces.TryGetValue(chainId, out var nonces) ? nonces.GetValueOrDefault(address) : 0;

    public void IncreaseTxNonce(Guid chainId, Address signer, long delta = 1) =>
        NoncesOf(chainId).AddOrUpdate(signer, delta, (_, nonce) => checked(nonce + delta));

    public bool ContainsTransaction(TxId txId) => _txs.ContainsKey(txId);

    public long CountBlocks() => _blocks.Count;

    public void ForkTxNonces(Guid sourceChainId, Guid destinationChainId)
    {
        if (_txNonces.TryGetValue(sourceChainId, out var nonces))
        {
            _txNonces[destinationChainId] = new ConcurrentDictionary<Address, long>(nonces);
        }
    }

    public void PruneOutdatedChains(bool noopWithoutCanon = false)
    {
        if (_canonicalChainId is not { } canonical)
        {
            if (noopWithoutCanon)
            {
                return;
            }

            throw new InvalidOperationException("Canonical chain ID is not assigned.");
        }

        foreach (var outdated in _indices.Keys.Where(chainId => chainId != canonical))
        {
            DeleteChainId(outdated);
        }
    }

    public BlockCommit? GetChainBlockCommit(Guid chainId) => _chainCommits.GetValueOrDefault(chainId);

    public void PutChainBlockCommit(Guid chainId, BlockCommit blockCommit) => _chainCommits[chainId] = blockCommit;

    public BlockCommit? GetBlockCommit(BlockHash blockHash) => _blockCommits.GetValueOrDefault(blockHash);

    public void PutBlockCommit(BlockCommit blockCommit) => _blockCommits[blockCommit.BlockHash] = blockCommit;

    public void DeleteBlockCommit(BlockHash blockHash) => _blockCommits.TryRemove(blockHash, out _);

    public IEnumerable<BlockHash> GetBlockCommitHashes() => _blockCommits.Keys;

    public IEnumerable<EvidenceId> IteratePendingEvidenceIds() => _pendingEvidence.Keys;

    public EvidenceBase? GetPendingEvidence(EvidenceId evidenceId) => _pendingEvidence.GetValueOrDefault(evidenceId);

    public EvidenceBase? GetCommittedEvidence(EvidenceId evidenceId) => _committedEvidence.GetValueOrDefault(evidenceId);

    public void PutPendingEvidence(EvidenceBase evidence) => _pendingEvidence[evidence.Id] = evidence;

    public void PutCommittedEvidence(EvidenceBase evidence) => _committedEvidence[evidence.Id] = evidence;

    public void DeletePendingEvidence(EvidenceId evidenceId) => _pendingEvidence.TryRemove(evidenceId, out _);

    public void DeleteCommittedEvidence(EvidenceId evidenceId) => _committedEvidence.TryRemove(evidenceId, out _);

    public bool ContainsPendingEvidence(EvidenceId evidenceId) => _pendingEvidence.ContainsKey(evidenceId);

    public bool ContainsCommittedEvidence(EvidenceId evidenceId) => _committedEvidence.ContainsKey(evidenceId);

    public void Dispose() => GC.SuppressFinalize(this);

    private ImmutableList<BlockHash> IndexOf(Guid chainId) => _indices.GetValueOrDefault(chainId, []);

    private ConcurrentDictionary<Address, long> NoncesOf(Guid chainId) =>
        _txNonces.GetOrAdd(chainId, _ => new ConcurrentDictionary<Address, long>());
}
