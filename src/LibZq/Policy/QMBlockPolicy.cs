namespace Velmora.Policy;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Blockchain;
using Libzarn.Blockchain.Policies;
using Libzarn.Types.Blocks;
using Libzarn.Types.Tx;

/// <summary>A policy that acts around blocks, not around transactions.</summary>
public class QMBlockPolicy(
    ImmutableArray<IAction> beginBlockActions,
    ImmutableArray<IAction> endBlockActions,
    TimeSpan blockInterval,
    Func<BlockChain, Transaction, TxPolicyViolationException?>? validateNextBlockTx,
    Func<BlockChain, Block, InvalidBlockException?>? validateNextBlock,
    Func<long, long>? getMaxTransactionsBytes,
    Func<long, int>? getMinTransactionsPerBlock,
    Func<long, int>? getMaxTransactionsPerBlock,
    Func<long, int>? getMaxTransactionsPerSignerPerBlock)
    : BlockPolicy(
        new PolicyActionsRegistry(beginBlockActions, endBlockActions),
        blockInterval,
        validateNextBlockTx,
        validateNextBlock,
        getMaxTransactionsBytes,
        getMinTransactionsPerBlock,
        getMaxTransactionsPerBlock,
        getMaxTransactionsPerSignerPerBlock);
