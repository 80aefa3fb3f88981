namespace Libzarn.Blockchain.Policies;

using Libzarn.Action;
using Libzarn.Blocks;
using Libzarn.Types.Blocks;
using Libzarn.Types.Tx;

/// <summary>A policy put together from its rules; each one left out has a sound default.</summary>
public class BlockPolicy : IBlockPolicy
{
    public static readonly TimeSpan DefaultTargetBlockInterval = TimeSpan.FromSeconds(5);

    private readonly Func<BlockChain, Transaction, TxPolicyViolationException?> _validateNextBlockTx;
    private readonly Func<BlockChain, Block, InvalidBlockException?> _validateNextBlock;
    private readonly Func<long, long> _getMaxTransactionsBytes;
    private readonly Func<long, int> _getMinTransactionsPerBlock;
    private readonly Func<long, int> _getMaxTransactionsPerBlock;
    private readonly Func<long, int> _getMaxTransactionsPerSignerPerBlock;
    private readonly Func<long, long> _getMaxEvidencePendingDuration;

    public BlockPolicy(
        IPolicyActionsRegistry? policyActionsRegistry = null,
        TimeSpan? blockInterval = null,
        Func<BlockChain, Transaction, TxPolicyViolationException?>? validateNextBlockTx = null,
        Func<BlockChain, Block, InvalidBlockException?>? validateNextBlock = null,
        Func<long, long>? getMaxTransactionsBytes = null,
        Func<long, int>? getMinTransactionsPerBlock = null,
        Func<long, int>? getMaxTransactionsPerBlock = null,
        Func<long, int>? getMaxTransactionsPerSignerPerBlock = null,
        Func<long, long>? getMaxEvidencePendingDuration = null)
    {
        PolicyActionsRegistry = policyActionsRegistry ?? new PolicyActionsRegistry();
        BlockInterval = blockInterval ?? DefaultTargetBlockInterval;
        _validateNextBlockTx = validateNextBlockTx ?? (static (_, _) => null);
        _validateNextBlock = validateNextBlock ?? ((_, block) => CheckLimits(block));
        _getMaxTransactionsBytes = getMaxTransactionsBytes ?? (static _ => 100 * 1024);
        _getMinTransactionsPerBlock = getMinTransactionsPerBlock ?? (static _ => 0);
        _getMaxTransactionsPerBlock = getMaxTransactionsPerBlock ?? (static _ => 100);
        _getMaxTransactionsPerSignerPerBlock = getMaxTransactionsPerSignerPerBlock ?? GetMaxTransactionsPerBlock;
        _getMaxEvidencePendingDuration = getMaxEvidencePendingDuration ?? (static _ => 10);
    }

    public IPolicyActionsRegistry PolicyActionsRegistry { get; }

    public TimeSpan BlockInterval { get; }

    public virtual TxPolicyViolationException? ValidateNextBlockTx(BlockChain blockChain, Transaction transaction) =>
        _validateNextBlockTx(blockChain, transaction);

    public virtual InvalidBlockException? ValidateNextBlock(BlockChain blockChain, Block nextBlock) =>
        _validateNextBlock(blockChain, nextBlock);

    public long GetMaxTransactionsBytes(long index) => _getMaxTransactionsBytes(index);

    public int GetMinTransactionsPerBlock(long index) => _getMinTransactionsPerBlock(index);

    public int GetMaxTransactionsPerBlock(long index) => _getMaxTransactionsPerBlock(index);

    public int GetMaxTransactionsPerSignerPerBlock(long index) => _getMaxTransactionsPerSignerPerBlock(index);

    public long GetMaxEvidencePendingDuration(long index) => _getMaxEvidencePendingDuration(index);

    private InvalidBlockException? CheckLimits(Block block)
    {
        var index = block.Index;
        var maxBytes = GetMaxTransactionsBytes(index);
        var minTransactions = GetMinTransactionsPerBlock(index);
        var maxTransactions = GetMaxTransactionsPerBlock(index);
        var maxPerSigner = GetMaxTransactionsPerSignerPerBlock(index);
        var evidenceDuration = GetMaxEvidencePendingDuration(index);

        var count = block.Transactions.Count;
        var bytes = BlockMarshaler.MarshalTransactions(block.Transactions).EncodingLength;
        if (bytes > maxBytes)
        {
            return new InvalidBlockBytesLengthException(
                $"The size of block #{index} {block.Hash} is too large where the maximum number of bytes allowed is {maxBytes}: {bytes}.",
                bytes);
        }

        if (count < minTransactions)
        {
            return new InvalidBlockTxCountException(
                $"Block #{index} {block.Hash} should include at least {minTransactions} transaction(s): {count}", count);
        }

        if (count > maxTransactions)
        {
            return new InvalidBlockTxCountException(
                $"Block #{index} {block.Hash} should include at most {maxTransactions} transaction(s): {count}", count);
        }

        if (block.Transactions.GroupBy(tx => tx.Signer).FirstOrDefault(group => group.Count() > maxPerSigner) is { } busiest)
        {
            return new InvalidBlockTxCountPerSignerException(
                $"Block #{index} {block.Hash} includes too many transactions from signer {busiest.Key} where "
                + $"the maximum number of transactions allowed by a single signer per block is {maxPerSigner}: {busiest.Count()}",
                busiest.Key,
                busiest.Count());
        }

        var oldestEvidence = checked(index - evidenceDuration);
        return block.Evidence.Any(evidence => evidence.Height < oldestEvidence)
            ? new InvalidBlockEvidencePendingDurationException(
                $"Block #{index} {block.Hash} includes evidence that is older than expiration height {oldestEvidence}")
            : null;
    }
}
