namespace Velmora.Proposer;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Blockchain;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Blocks;
using Libzarn.Types.Consensus;
using Libzarn.Types.Tx;
using Serilog;

/// <summary>Makes the blocks of a chain that has one validator.</summary>
public class Proposer(BlockChain chain, PrivateKey privateKey)
{
    private readonly BlockChain _chain = chain ?? throw new ArgumentNullException(nameof(chain));

    /// <summary>Why no block could be made the last time, where that does not pass with a transaction.</summary>
    public Exception? Failure { get; private set; }

    /// <summary>
    /// Proposes a block, commits it and appends it. What goes wrong is logged, and the next call starts afresh; whether the
    /// block that comes back became part of the chain, the chain knows. A block that is begun is finished.
    /// </summary>
    public Task<Block?> ProposeBlockAsync(CancellationToken cancellationToken)
    {
        Block? block = null;
        Failure = null;
        try
        {
            cancellationToken.ThrowIfCancellationRequested();
            block = _chain.ProposeBlock(privateKey, _chain.GetBlockCommit(_chain.Tip.Hash));
            var state = _chain.GetNextWorldState()
                ?? throw new InvalidOperationException("Failed to get next world state. Appending is not completed.");
            _chain.Append(block, block.Index == 0 ? null : Commit(block, state));
        }
        catch (OperationCanceledException)
        {
            Log.Debug("Mining was canceled due to change of tip.");
        }
        catch (InvalidTxException e)
        {
            Log.Debug("Tx[{TxId}] is invalid. mark to unstage.", e.TxId);
            Drop(e.TxId);
        }
        catch (UnexpectedlyTerminatedActionException e)
        {
            if (e.TxId is { } txId)
            {
                Log.Debug("Tx[{TxId}]'s action is invalid. mark to unstage. {Exception}", txId, e);
                Drop(txId);
            }
        }
        catch (InvalidBlockCommitException e)
        {
            Failure = e;
            Log.Debug("Proposed {BlockCommit} is invalid. {Exception}", nameof(BlockCommit), e);
        }
        catch (Exception e)
        {
            Failure = e;
            Log.Error(e, "exception was thrown. {Exception}", e);
        }

        return Task.FromResult(block);
    }

    private BlockCommit Commit(Block block, IWorldState state)
    {
        var power = state.GetValidatorSet().GetValidatorsPower([privateKey.PublicKey]);
        var vote = new VoteMetadata(block.Index, 0, block.Hash, Clock.UtcNow, privateKey.PublicKey, power, VoteFlag.PreCommit);
        return new(block.Index, 0, block.Hash, [vote.Sign(privateKey)]);
    }

    /// <summary>Removes a transaction with which no block can be made, so that it does not spoil the next ones, too.</summary>
    private void Drop(TxId txId)
    {
        _chain.StagePolicy.Ignore(_chain, txId);
        _chain.StagePolicy.Unstage(_chain, txId);
    }
}
