namespace Libzarn.Store;

using Libzarn.Crypto;
using Libzarn.Types.Blocks;
using Libzarn.Types.Evidence;
using Libzarn.Types.Tx;

/// <summary>
/// All that a node keeps of its chains, apart from the states. What is missing is no error: look-ups answer nothing,
/// counts zero, and deleting it does nothing. Several operations are not one: callers that need that take turns.
/// </summary>
public interface IStore : IDisposable
{
    IEnumerable<Guid> ListChainIds();

    /// <summary>Removes a chain's index and nonces; its blocks stay, and so does the canonical chain id.</summary>
    void DeleteChainId(Guid chainId);

    Guid? GetCanonicalChainId();

    void SetCanonicalChainId(Guid chainId);

    long CountIndex(Guid chainId);

    IEnumerable<BlockHash> IterateIndexes(Guid chainId, int offset = 0, int? limit = null);

    /// <summary>The hash at a height; negative ones count from the end, so -1 is the tip.</summary>
    BlockHash? IndexBlockHash(Guid chainId, long index);

    /// <summary>Returns the height that the hash got.</summary>
    long AppendIndex(Guid chainId, BlockHash hash);

    /// <summary>Gives the destination the source's index up to and including <paramref name="branchpoint"/>.</summary>
    void ForkBlockIndexes(Guid sourceChainId, Guid destinationChainId, BlockHash branchpoint);

    Transaction? GetTransaction(TxId txid);

    void PutTransaction(Transaction tx);

    IEnumerable<BlockHash> IterateBlockHashes();

    Block? GetBlock(BlockHash blockHash);

    long? GetBlockIndex(BlockHash blockHash);

    BlockDigest? GetBlockDigest(BlockHash blockHash);

    /// <summary>Stores a block with its transactions. Its evidence is the caller's: <see cref="PutCommittedEvidence"/>.</summary>
    void PutBlock(Block block);

    bool DeleteBlock(BlockHash blockHash);

    bool ContainsBlock(BlockHash blockHash);

    void PutTxExecution(TxExecution txExecution);

    TxExecution? GetTxExecution(BlockHash blockHash, TxId txid);

    void PutTxIdBlockHashIndex(TxId txId, BlockHash blockHash);

    BlockHash? GetFirstTxIdBlockHashIndex(TxId txId);

    IEnumerable<BlockHash> IterateTxIdBlockHashIndex(TxId txId);

    void DeleteTxIdBlockHashIndex(TxId txId, BlockHash blockHash);

    IEnumerable<(Address Address, long Nonce)> ListTxNonces(Guid chainId);

    long GetTxNonce(Guid chainId, Address address);

    void IncreaseTxNonce(Guid chainId, Address signer, long delta = 1);

    bool ContainsTransaction(TxId txId);

    long CountBlocks();

    void ForkTxNonces(Guid sourceChainId, Guid destinationChainId);

    /// <summary>Deletes every chain but the canonical one.</summary>
    void PruneOutdatedChains(bool noopWithoutCanon = false);

    BlockCommit? GetChainBlockCommit(Guid chainId);

    void PutChainBlockCommit(Guid chainId, BlockCommit blockCommit);

    BlockCommit? GetBlockCommit(BlockHash blockHash);

    void PutBlockCommit(BlockCommit blockCommit);

    void DeleteBlockCommit(BlockHash blockHash);

    IEnumerable<BlockHash> GetBlockCommitHashes();

    IEnumerable<EvidenceId> IteratePendingEvidenceIds();

    EvidenceBase? GetPendingEvidence(EvidenceId evidenceId);

    EvidenceBase? GetCommittedEvidence(EvidenceId evidenceId);

    void PutPendingEvidence(EvidenceBase evidence);

    void PutCommittedEvidence(EvidenceBase evidence);

    void DeletePendingEvidence(EvidenceId evidenceId);

    void DeleteCommittedEvidence(EvidenceId evidenceId);

    bool ContainsPendingEvidence(EvidenceId evidenceId);

    bool ContainsCommittedEvidence(EvidenceId evidenceId);
}
