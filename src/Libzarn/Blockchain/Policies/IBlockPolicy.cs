namespace Libzarn.Blockchain.Policies;

using Libzarn.Action;
using Libzarn.Types.Blocks;
using Libzarn.Types.Tx;

/// <summary>What a network asks of the next block. Refusals are answers, not throws: the caller decides what they mean.</summary>
public interface IBlockPolicy
{
    IPolicyActionsRegistry PolicyActionsRegistry { get; }

    TxPolicyViolationException? ValidateNextBlockTx(BlockChain blockChain, Transaction transaction);

    InvalidBlockException? ValidateNextBlock(BlockChain blockChain, Block nextBlock);

    long GetMaxTransactionsBytes(long index);

    int GetMinTransactionsPerBlock(long index);

    int GetMaxTransactionsPerBlock(long index);

    int GetMaxTransactionsPerSignerPerBlock(long index);

    /// <summary>For how many blocks evidence stays acceptable.</summary>
    long GetMaxEvidencePendingDuration(long index);
}
