namespace Libzarn.Store;

using System.Collections.Immutable;
using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Blocks;
using Libzarn.Types.Evidence;
using Libzarn.Types.Tx;
using Serilog;
using Tagvex.Types;

/// <summary>What every store on disk does alike.</summary>
public abstract class BaseStore : IStore
{
    public abstract IEnumerable<Guid> ListChainIds();

    public abstract Guid? GetCanonicalChainId();

    public abstract void SetCanonicalChainId(Guid chainId);

    public abstract long CountIndex(Guid chainId);

    public abstract IEnumerable<BlockHash> IterateIndexes(Guid chainId, int offset = 0, int? limit = null);

    public abstract BlockHash? IndexBlockHash(Guid chainId, long index);

    public abstract long AppendIndex(Guid chainId, BlockHash hash);

    public abstract void ForkBlockIndexes(Guid sourceChainId, Guid destinationChainId, BlockHash branchpoint);

    public abstract Transaction? GetTransaction(TxId txid);

    public abstract void PutTransaction(Transaction tx);

    public abstract IEnumerable<BlockHash> IterateBlockHashes();

    public Block? GetBlock(BlockHash blockHash)
    {
        if (GetBlockDigest(blockHash) is not { } digest)
        {
            return null;
        }

        var header = digest.GetHeader();
        TxId[] txIds = [.. digest.TxIds.Select(id => new TxId(id)).Order()];
        ImmutableArray<Transaction> txs = [.. txIds.Select(GetTransaction).OfType<Transaction>()];
        EvidenceId[] evidenceIds = [.. digest.EvidenceIds.Select(id => new EvidenceId(id)).Order()];
        ImmutableArray<EvidenceBase> evidence = [.. evidenceIds.Select(GetCommittedEvidence).OfType<EvidenceBase>()];

        CheckAllFound("tx(s)", blockHash, txIds, txs.Select(tx => tx.Id));
        CheckAllFound("evidence(s)", blockHash, evidenceIds, evidence.Select(found => found.Id));
        return new Block(header, txs, evidence);
    }

    public long? GetBlockIndex(BlockHash blockHash) => GetBlockDigest(blockHash)?.Index;

    public abstract BlockDigest? GetBlockDigest(BlockHash blockHash);

    public abstract void PutBlock(Block block);

    public abstract bool DeleteBlock(BlockHash blockHash);

    public abstract bool ContainsBlock(BlockHash blockHash);

    public abstract void PutTxExecution(TxExecution txExecution);

    public abstract TxExecution? GetTxExecution(BlockHash blockHash, TxId txid);

    public abstract void PutTxIdBlockHashIndex(TxId txId, BlockHash blockHash);

    public BlockHash? GetFirstTxIdBlockHashIndex(TxId txId)
    {
        foreach (var blockHash in IterateTxIdBlockHashIndex(txId))
        {
            return blockHash;
        }

        return null;
    }

    public abstract IEnumerable<BlockHash> IterateTxIdBlockHashIndex(TxId txId);

    public abstract void DeleteTxIdBlockHashIndex(TxId txId, BlockHash blockHash);

    public abstract IEnumerable<(Address Address, long Nonce)> ListTxNonces(Guid chainId);

    public abstract long GetTxNonce(Guid chainId, Address address);

    public abstract void IncreaseTxNonce(Guid chainId, Address signer, long delta = 1);

    public virtual long CountBlocks() => IterateBlockHashes().LongCount();

    public abstract bool ContainsTransaction(TxId txId);

    public abstract void DeleteChainId(Guid chainId);

    public abstract void Dispose();

    public abstract void ForkTxNonces(Guid sourceChainId, Guid destinationChainId);

    public abstract void PruneOutdatedChains(bool noopWithoutCanon = false);

    public abstract BlockCommit? GetChainBlockCommit(Guid chainId);

    public abstract void PutChainBlockCommit(Guid chainId, BlockCommit blockCommit);

    public abstract BlockCommit? GetBlockCommit(BlockHash blockHash);

    public abstract void PutBlockCommit(BlockCommit blockCommit);

    public abstract void DeleteBlockCommit(BlockHash blockHash);

    public abstract IEnumerable<BlockHash> GetBlockCommitHashes();

    public abstract HashDigest<SHA256>? GetNextStateRootHash(BlockHash blockHash);

    public abstract void PutNextStateRootHash(BlockHash blockHash, HashDigest<SHA256> nextStateRootHash);

    public abstract void DeleteNextStateRootHash(BlockHash blockHash);

    public abstract IEnumerable<EvidenceId> IteratePendingEvidenceIds();

    public abstract EvidenceBase? GetPendingEvidence(EvidenceId evidenceId);

    public abstract EvidenceBase? GetCommittedEvidence(EvidenceId evidenceId);

    public abstract void PutPendingEvidence(EvidenceBase evidence);

    public abstract void PutCommittedEvidence(EvidenceBase evidence);

    public abstract void DeletePendingEvidence(EvidenceId evidenceId);

    public abstract void DeleteCommittedEvidence(EvidenceId evidenceId);

    public abstract bool ContainsPendingEvidence(EvidenceId evidenceId);

    public abstract bool ContainsCommittedEvidence(EvidenceId evidenceId);

    protected static IValue SerializeTxExecution(TxExecution txExecution) => txExecution.ToTagvex();

    /// <summary>A record that cannot be read counts as absent; the log says why.</summary>
    protected static TxExecution? DeserializeTxExecution(BlockHash blockHash, TxId txid, IValue decoded, ILogger? logger)
    {
        try
        {
            if (decoded is Dictionary record)
            {
                return new TxExecution(blockHash, txid, record);
            }

            logger?.Error("TxExecution must be serialized as a Tagvex dictionary, not {ActualValue}", decoded.Excerpt());
        }
        catch (Exception e)
        {
            logger?.Error(e, "Uncaught exception during deserializing a TxExecution");
        }

        return null;
    }

    private static void CheckAllFound<T>(string kind, BlockHash blockHash, IReadOnlyCollection<T> ids, IEnumerable<T> found)
    {
        T[] missing = [.. ids.Except(found)];
        if (missing.Length > 0)
        {
            throw new IncompleteBlockException(
                $"Failed to find {missing.Length} {kind} (out of {ids.Count}) at block {blockHash}:\n{string.Join("\n  ", missing)}");
        }
    }
}
