namespace Libzarn.Blockchain.Policies;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Crypto;
using Libzarn.Types.Blocks;
using Libzarn.Types.Tx;

/// <summary>Takes everything, except from blocked miners; or nothing at all, when it was made with a refusal.</summary>
public class NullBlockPolicy(BlockPolicyViolationException? exceptionToThrow = null) : IBlockPolicy
{
    public ISet<Address> BlockedMiners { get; } = new HashSet<Address>();

    public IPolicyActionsRegistry PolicyActionsRegistry => new PolicyActionsRegistry();

    public ImmutableArray<IAction> BeginBlockActions => [];

    public ImmutableArray<IAction> EndBlockActions => [];

    public ImmutableArray<IAction> BeginTxActions => [];

    public ImmutableArray<IAction> EndTxActions => [];

    public TxPolicyViolationException? ValidateNextBlockTx(BlockChain blockChain, Transaction transaction) => null;

    public InvalidBlockException? ValidateNextBlock(BlockChain blockChain, Block nextBlock) => exceptionToThrow
        ?? (BlockedMiners.Contains(nextBlock.Miner)
            ? new BlockPolicyViolationException($"Disallowed #{nextBlock.Index} {nextBlock.Hash} mined by {nextBlock.Miner}.")
            : null);

    public long GetMaxTransactionsBytes(long index) => 1024 * 1024;

    public int GetMinTransactionsPerBlock(long index) => 0;

    public int GetMaxTransactionsPerBlock(long index) => int.MaxValue;

    public int GetMaxTransactionsPerSignerPerBlock(long index) => int.MaxValue;

    public long GetMaxEvidencePendingDuration(long index) => 10;
}
