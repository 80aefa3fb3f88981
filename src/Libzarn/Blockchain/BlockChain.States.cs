namespace Libzarn.Blockchain;

using System.Security.Cryptography;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Store;
using Libzarn.Types.Blocks;

/// <summary>
/// Which state belongs to which block. Once a block carried the result of its own actions. Since
/// <see cref="BlockMetadata.SlothProtocolVersion"/> it carries the state that it starts from, and its result stands in the
/// next block; the tip's result only here.
/// </summary>
public partial class BlockChain
{
    /// <summary>
    /// Runs a stored block and says which state root hash the block after it must carry. Nobody has to wait for it
    /// who only reads the chain.
    /// </summary>
    public HashDigest<SHA256> DetermineNextBlockStateRootHash(Block block, out IReadOnlyList<ICommittedActionEvaluation> evaluations)
    {
        using var upgradeable = LockScope.UpgradeableRead(_lock);
        var timer = Clock.StartTimer();
        evaluations = EvaluateBlock(block);
        _logger.Debug(
            "Took {DurationMs} ms to evaluate block #{BlockIndex} hash {Hash} with {Count} action evaluations",
            timer.ElapsedMilliseconds,
            block.Index,
            block.Hash,
            evaluations.Count);
        return ResultOf(evaluations, block.Hash);
    }

    public IReadOnlyList<ICommittedActionEvaluation> EvaluateBlock(Block block) => ActionEvaluator.Evaluate(
        block,
        Store.GetStateRootHash(block.ProtocolVersion < BlockMetadata.SlothProtocolVersion ? block.PreviousHash : block.Hash));

    /// <summary>The world after the tip's actions.</summary>
    public IWorldState? GetNextWorldState()
    {
        if (GetNextStateRootHash() is not { } hash)
        {
            return null;
        }

        var trie = StateStore.GetStateRoot(hash);
        return trie.Recorded
            ? new WorldBaseState(trie, StateStore)
            : throw new InvalidOperationException($"Could not find state root {hash} in {nameof(StateStore)} for the current tip.");
    }

    /// <summary>The world of the tip: in newer blocks that is the one before its actions.</summary>
    public IWorldState GetWorldState() => GetWorldState(Tip.Hash);

    public IWorldState GetWorldState(BlockHash blockHash) => _blockChainStates.GetWorldState(blockHash);

    public IWorldState GetWorldState(HashDigest<SHA256>? stateRootHash) => _blockChainStates.GetWorldState(stateRootHash);

    internal HashDigest<SHA256>? GetNextStateRootHash() => _nextStateRootHash;

    internal HashDigest<SHA256>? GetNextStateRootHash(long index) => GetNextStateRootHash(this[index]);

    internal HashDigest<SHA256>? GetNextStateRootHash(BlockHash blockHash) => GetNextStateRootHash(this[blockHash]);

    internal HashDigest<SHA256> DetermineBlockPrecededStateRootHash(
        IPreEvaluationBlock block, out IReadOnlyList<ICommittedActionEvaluation> evaluations)
    {
        using var write = LockScope.Write(_lock);
        var timer = Clock.StartTimer();
        evaluations = EvaluateBlockPrecededStateRootHash(block);
        _logger.Debug(
            "Took {DurationMs} ms to evaluate block #{BlockIndex} pre-evaluation hash {PreEvaluationHash} "
            + "with {Count} action evaluations",
            timer.ElapsedMilliseconds,
            block.Index,
            block.PreEvaluationHash,
            evaluations.Count);
        return ResultOf(evaluations, block.PreviousHash);
    }

    internal IReadOnlyList<ICommittedActionEvaluation> EvaluateBlockPrecededStateRootHash(IPreEvaluationBlock block) =>
        ActionEvaluator.Evaluate(block, Store.GetStateRootHash(block.PreviousHash));

    /// <summary>Signs a block with the state root hash that its protocol version wants, which for an older one means to run it.</summary>
    internal Block EvaluateAndSign(PreEvaluationBlock block, PrivateKey privateKey)
    {
        if (block.ProtocolVersion < BlockMetadata.SlothProtocolVersion)
        {
            return block.ProtocolVersion < BlockMetadata.SignatureProtocolVersion
                ? throw new ArgumentException(
                    $"Given {nameof(block)} must have protocol version 2 or greater: {block.ProtocolVersion}", nameof(block))
                : block.Sign(privateKey, DetermineBlockPrecededStateRootHash(block, out _));
        }

        return block.PreviousHash is { } previousHash
            ? block.Sign(
                privateKey,
                GetNextStateRootHash(previousHash) ?? throw new InvalidOperationException("State root hash of block is not prepared"))
            : throw new ArgumentException($"Given {nameof(block)} must have block index higher than 0", nameof(block));
    }

    /// <summary>The newest states may be lost with the power. The blocks before the tip lead to them once more.</summary>
    private void RestoreStates(Block tip)
    {
        var last = tip;
        while (last.ProtocolVersion >= BlockMetadata.SlothProtocolVersion && !StateStore.GetStateRoot(last.StateRootHash).Recorded)
        {
            last = _blocks[last.PreviousHash
                ?? throw new InvalidOperationException($"The state of the first block {last.Hash} is missing.")];
        }

        for (; last.Index < tip.Index; last = this[last.Index + 1])
        {
            _logger.Information("Restoring the state after block #{BlockIndex} {BlockHash}...", last.Index, last.Hash);
            var next = DetermineNextBlockStateRootHash(last, out var evaluations);
            UpdateTxExecutions(MakeTxExecutions(last, evaluations));
            CheckStateRootHash(this[last.Index + 1], next);
            foreach (var renderer in Renderers)
            {
                renderer.RenderRestoration(last, tip);
            }
        }
    }

    private HashDigest<SHA256>? GetNextStateRootHash(Block block)
    {
        using var upgradeable = LockScope.UpgradeableRead(_lock); // the tip may just be running
        return block switch
        {
            { ProtocolVersion: < BlockMetadata.SlothProtocolVersion } => block.StateRootHash,
            _ when block.Index >= Tip.Index => GetNextStateRootHash(),
            _ => this[checked(block.Index + 1)].StateRootHash,
        };
    }

    /// <summary>Where nothing was evaluated, the state stays that of <paramref name="unchanged"/>.</summary>
    private HashDigest<SHA256> ResultOf(IReadOnlyList<ICommittedActionEvaluation> evaluations, BlockHash? unchanged) =>
        evaluations is [.., var last]
            ? last.OutputState
            : Store.GetStateRootHash(unchanged) ?? StateStore.GetStateRoot(null).Hash;
}
