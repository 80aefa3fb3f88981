namespace Libzarn.Blockchain;

using Libzarn.Action;
using Libzarn.Common;
using Libzarn.Types.Blocks;
using Libzarn.Types.Tx;
using Serilog;

/// <summary>
/// How a chain grows. Whatever a block is refused for is found before anything is written. A node may stop at any moment:
/// a block belongs to the chain from its index entry on, and what follows from it is made good when the chain is opened.
/// </summary>
public partial class BlockChain
{
    public void Append(Block block, BlockCommit? blockCommit) => Append(block, blockCommit, render: true);

    /// <summary>
    /// Appends a block of which the renderers may hear nothing. A block whose root is that after its own actions may bring their
    /// evaluations: then it is neither evaluated nor compared.
    /// </summary>
    internal void Append(
        Block block, BlockCommit? blockCommit, bool render, IReadOnlyList<ICommittedActionEvaluation>? evaluations = null)
    {
        if (Count == 0)
        {
            throw new ArgumentException("Cannot append a block to an empty chain.");
        }

        if (block.Index == 0)
        {
            throw new ArgumentException($"Cannot append genesis block #{block.Index} {block.Hash} to a chain.", nameof(block));
        }

        _logger.Information("Trying to append block #{BlockIndex} {BlockHash}...", block.Index, block.Hash);
        using var upgradeable = LockScope.UpgradeableRead(_lock);
        EvaluateTipAgain();
        var oldTip = Tip;
        if (block.Timestamp != EarliestAfter(oldTip))
        {
            block.ValidateTimestamp();
        }

        ValidateBlock(block);
        ValidateBlockCommit(block, blockCommit);
        ValidateBlockNonces(
            block.Transactions.Select(tx => tx.Signer).Distinct().ToDictionary(signer => signer, signer => Store.GetTxNonce(Id, signer)),
            block);
        ValidateActions(block.Transactions, block.Index, ActionEvaluator.ActionLoader);
        ValidatePolicy(block);

        using (LockScope.Write(_lock))
        {
            if (block.ProtocolVersion >= BlockMetadata.SlothProtocolVersion)
            {
                ValidateBlockStateRootHash(block);
                evaluations = null;
            }
            else if (evaluations is null)
            {
                _logger.Information("Executing actions in block #{BlockIndex} {BlockHash}...", block.Index, block.Hash);
                ValidateBlockPrecededStateRootHash(block, out evaluations);
                _logger.Information("Executed actions in block #{BlockIndex} {BlockHash}", block.Index, block.Hash);
            }

            Metric("BlockAppendTimestamp").Information(
                "Block #{BlockIndex} {BlockHash} with timestamp {BlockTimestamp} appended at {AppendTimestamp}",
                block.Index,
                block.Hash,
                Timestamp.ToText(block.Timestamp),
                Timestamp.ToText(Clock.UtcNow));
            StoreBlock(block, blockCommit);
        }

        try
        {
            evaluations = BecomeTip(oldTip, block, evaluations);
        }
        catch
        {
            _nextStateRootHash = null;
            throw;
        }

        _renderedTip = block.Hash;
        if (render)
        {
            Render(oldTip, block, evaluations);
        }
    }

    /// <summary>After a failed evaluation there is no next block until the tip's own actions have run.</summary>
    private void EvaluateTipAgain()
    {
        if (_nextStateRootHash is not null)
        {
            return;
        }

        using var upgradeable = LockScope.UpgradeableRead(_lock);
        var tip = Tip;
        _logger.Information("Evaluating block #{BlockIndex} {BlockHash} again...", tip.Index, tip.Hash);
        var evaluations = CompleteTip(tip);
        Unstage(tip);
        if (_renderedTip != tip.Hash)
        {
            _renderedTip = tip.Hash;
            Render(this[tip.PreviousHash!.Value], tip, evaluations);
        }
    }

    /// <summary>All that follows from the tip's place in the chain, up to the state in which the next block begins.</summary>
    private IReadOnlyList<ICommittedActionEvaluation> CompleteTip(Block tip)
    {
        using var write = LockScope.Write(_lock);
        CompleteRecords(tip);
        if (tip.ProtocolVersion < BlockMetadata.SlothProtocolVersion)
        {
            _nextStateRootHash = tip.StateRootHash;
            return [];
        }

        var next = DetermineNextBlockStateRootHash(tip, out var evaluations);
        UpdateTxExecutions(MakeTxExecutions(tip, evaluations));
        _nextStateRootHash = next;
        return evaluations;
    }

    internal void RenderActions(IReadOnlyList<ICommittedActionEvaluation> evaluations, Block block)
    {
        var timer = Clock.StartTimer();
        _logger.Debug("Rendering actions in block #{BlockIndex} {BlockHash}...", block.Index, block.Hash);
        long count = 0;
        foreach (var evaluation in evaluations)
        {
            foreach (var renderer in ActionRenderers)
            {
                if (evaluation.Exception is { } exception)
                {
                    renderer.RenderActionError(evaluation.Action, evaluation.InputContext, exception);
                }
                else
                {
                    renderer.RenderAction(evaluation.Action, evaluation.InputContext, evaluation.OutputState);
                }

                count++;
            }
        }

        Metric("BlockRenderDuration").Debug(
            "Finished rendering {RenderCount} renders for actions in block #{BlockIndex} {BlockHash} in {DurationMs} ms",
            count,
            block.Index,
            block.Hash,
            timer.ElapsedMilliseconds);
    }

    /// <summary>What became of each transaction; the policy's own actions around them have none.</summary>
    internal IEnumerable<TxExecution> MakeTxExecutions(Block block, IReadOnlyList<ICommittedActionEvaluation> evaluations)
    {
        GetWorldState(block.StateRootHash);
        var count = 0;
        for (int start = 0, end; start < evaluations.Count; start = end)
        {
            var txId = evaluations[start].InputContext.TxId;
            for (end = start + 1; end < evaluations.Count && evaluations[end].InputContext.TxId == txId; end++)
            {
            }

            if (txId is not { } id)
            {
                continue;
            }

            Exception?[] exceptions =
                [.. evaluations.Take(start..end).Select(evaluation => evaluation.Exception?.InnerException ?? evaluation.Exception)];
            count++;
            yield return new TxExecution(
                block.Hash,
                id,
                exceptions.Any(exception => exception is not null),
                evaluations[start].InputContext.PreviousState,
                evaluations[end - 1].OutputState,
                exceptions);
        }

        _logger.Verbose(
            "Prepared TxExecutions for {Txs} transactions within the block #{BlockIndex} {BlockHash}", count, block.Index, block.Hash);
    }

    internal void UpdateTxExecutions(IEnumerable<TxExecution> txExecutions)
    {
        var count = 0;
        foreach (var execution in txExecutions)
        {
            Store.PutTxExecution(execution);
            _logger.Verbose("Updated TxExecution for tx {TxId} within block {BlockHash}", execution.TxId, execution.BlockHash);
            count++;
        }

        _logger.Verbose("Updated TxExecutions for {Txs} transactions", count);
    }

    internal void CleanupBlockCommitStore(long limit)
    {
        if (!IsCanonical)
        {
            throw new InvalidOperationException("Cannot perform CleanupBlockCommitStore() from a non canonical chain.");
        }

        var hashes = Store.GetBlockCommitHashes().ToList();
        _logger.Debug("Removing old BlockCommits with heights lower than {Limit}...", limit);
        foreach (var hash in hashes.Where(hash => Store.GetBlockCommit(hash)?.Height < limit))
        {
            Store.DeleteBlockCommit(hash);
        }
    }

    private ILogger Metric(string subtag) => _logger.ForContext("Tag", "Metric").ForContext("Subtag", subtag);

    private void ValidatePolicy(Block block)
    {
        if (Policy.ValidateNextBlock(this, block) is { } refusal)
        {
            throw refusal;
        }

        foreach (var tx in block.Transactions)
        {
            if (Policy.ValidateNextBlockTx(this, tx) is { } txRefusal)
            {
                throw new TxPolicyViolationException(
                    "According to BlockPolicy, this transaction is not valid.", tx.Id, txRefusal);
            }
        }
    }

    /// <summary>Everything that must be there when the block enters the chain. Until then nothing refers to it.</summary>
    private void StoreBlock(Block block, BlockCommit? blockCommit)
    {
        _blocks.Put(block);
        foreach (var evidence in block.Evidence)
        {
            Store.PutCommittedEvidence(evidence);
        }

        if (blockCommit is not null)
        {
            Store.PutBlockCommit(blockCommit);
        }
    }

    private IReadOnlyList<ICommittedActionEvaluation> BecomeTip(
        Block oldTip, Block block, IReadOnlyList<ICommittedActionEvaluation>? evaluations)
    {
        using (LockScope.Write(_lock))
        {
            Store.AppendIndex(Id, block.Hash);
            CompleteRecords(block);
            if (evaluations is not null)
            {
                _nextStateRootHash = block.StateRootHash;
                UpdateTxExecutions(MakeTxExecutions(block, evaluations));
            }

            foreach (var expired in GetPendingEvidence().Where(IsEvidenceExpired))
            {
                Store.DeletePendingEvidence(expired.Id);
            }
        }

        Unstage(block);
        TipChanged?.Invoke(this, (oldTip, block));
        _logger.Information("Appended the block #{BlockIndex} {BlockHash}", block.Index, block.Hash);

        if (evaluations is null)
        {
            _nextStateRootHash = DetermineNextBlockStateRootHash(block, out evaluations);
            UpdateTxExecutions(MakeTxExecutions(block, evaluations));
        }

        return evaluations;
    }

    /// <summary>Whatever follows from the tip's place in the chain. Doing it twice changes nothing.</summary>
    private void CompleteRecords(Block tip)
    {
        foreach (var transactions in tip.Transactions.GroupBy(tx => tx.Signer))
        {
            var missing = transactions.Max(tx => tx.Nonce) + 1 - Store.GetTxNonce(Id, transactions.Key);
            if (missing > 0)
            {
                Store.IncreaseTxNonce(Id, transactions.Key, missing);
            }
        }

        foreach (var tx in tip.Transactions)
        {
            Store.PutTxIdBlockHashIndex(tx.Id, tip.Hash);
        }

        foreach (var evidence in tip.Evidence)
        {
            DeletePendingEvidence(evidence.Id);
        }

        if (Store.GetBlockCommit(tip.Hash) is { } commit)
        {
            Store.PutChainBlockCommit(Id, commit);
            Store.DeleteBlockCommit(tip.Hash);
        }
    }

    private void Unstage(Block block)
    {
        if (!IsCanonical)
        {
            _logger.Information(
                "Skipping unstaging transactions from block #{BlockIndex} {BlockHash} for non-canonical chain {ChainID}",
                block.Index,
                block.Hash,
                Id);
            return;
        }

        _logger.Information(
            "Unstaging {TxCount} transactions from block #{BlockIndex} {BlockHash}...", block.Transactions.Count, block.Index, block.Hash);
        foreach (var tx in block.Transactions)
        {
            UnstageTransaction(tx);
        }

        _logger.Information(
            "Unstaged {TxCount} transactions from block #{BlockIndex} {BlockHash}...", block.Transactions.Count, block.Index, block.Hash);
    }

    private void Render(Block oldTip, Block block, IReadOnlyList<ICommittedActionEvaluation> evaluations)
    {
        object[] properties = [Renderers.Length, ActionRenderers.Length, block.Index, block.Hash];
        _logger.Information(
            "Invoking {RendererCount} renderers and {ActionRendererCount} action renderers for #{BlockIndex} {BlockHash}", properties);
        foreach (var renderer in Renderers)
        {
            renderer.RenderBlock(oldTip, block);
        }

        if (!ActionRenderers.IsEmpty)
        {
            RenderActions(evaluations, block);
            foreach (var renderer in ActionRenderers)
            {
                renderer.RenderBlockEnd(oldTip, block);
            }
        }

        _logger.Information(
            "Invoked {RendererCount} renderers and {ActionRendererCount} action renderers for #{BlockIndex} {BlockHash}", properties);
    }
}
