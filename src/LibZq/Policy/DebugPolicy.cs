namespace Velmora.Policy;

using Libzarn.Action;
using Libzarn.Blockchain;
using Libzarn.Blockchain.Policies;
using Libzarn.Types.Blocks;
using Libzarn.Types.Tx;
using Velmora.Action.ValidatorDelegation;

/// <summary>For local chains: accepts everything, and is the only one that punishes validators.</summary>
public class DebugPolicy : IBlockPolicy
{
    public IPolicyActionsRegistry PolicyActionsRegistry { get; } = new PolicyActionsRegistry(
        [new SlashValidator(), .. BlockPolicySource.PolicyActions.BeginBlockActions],
        BlockPolicySource.PolicyActions.EndBlockActions,
        BlockPolicySource.PolicyActions.BeginTxActions,
        BlockPolicySource.PolicyActions.EndTxActions);

    public TxPolicyViolationException? ValidateNextBlockTx(BlockChain blockChain, Transaction transaction) => null;

    public InvalidBlockException? ValidateNextBlock(BlockChain blockChain, Block nextBlock) => null;

    public long GetMaxTransactionsBytes(long index) => long.MaxValue;

    public int GetMinTransactionsPerBlock(long index) => 0;

    public int GetMaxTransactionsPerBlock(long index) => int.MaxValue;

    public int GetMaxTransactionsPerSignerPerBlock(long index) => int.MaxValue;

    public int GetMinBlockProtocolVersion(long index) => 0;

    public long GetMaxEvidencePendingDuration(long index) => 10;
}
