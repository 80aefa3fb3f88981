namespace Libzarn.Blockchain;

using Libzarn.Action.State;
using Libzarn.Common;
using Libzarn.Types.Blocks;
using Libzarn.Types.Consensus;

/// <summary>Where two chains part, and the way from one block to another.</summary>
public partial class BlockChain
{
    public BlockLocator GetBlockLocator()
    {
        using var read = LockScope.Read(_lock);
        return new(Tip.Hash);
    }

    /// <summary>The hashes from the locator's block on, with it; none when this chain does not have it.</summary>
    public IReadOnlyList<BlockHash> FindNextHashes(BlockLocator locator, int count = 500)
    {
        var timer = Clock.StartTimer();
        if (FindBranchpoint(locator) is not { } branchpoint || Store.GetBlockIndex(branchpoint) is not { } index)
        {
            return [];
        }

        BlockHash[] hashes = [.. Store.IterateIndexes(Id, checked((int)index), count)];
        Metric("FindHashesDuration").Information(
            "Found {HashCount} hashes from storage with {ChainIdCount} chain ids in {DurationMs} ms",
            hashes.Length,
            Store.ListChainIds().Count(),
            timer.ElapsedMilliseconds);
        return hashes;
    }

    public BlockCommit? GetBlockCommit(long index)
    {
        using var read = LockScope.Read(_lock); // a new tip has another commit
        var block = this[index];
        if (block.ProtocolVersion < BlockMetadata.PBFTProtocolVersion)
        {
            return null;
        }

        if (block.Index < Tip.Index)
        {
            return this[block.Index + 1].LastCommit;
        }

        // Until all that follows from a new tip is written, its commit stands by itself.
        return Store.GetChainBlockCommit(Id) is { } commit && commit.BlockHash == block.Hash ? commit : Store.GetBlockCommit(block.Hash);
    }

    public BlockCommit? GetBlockCommit(BlockHash blockHash) => GetBlockCommit(this[blockHash].Index);

    internal static IReadOnlyList<BlockHash> GetRewindPath(BlockChain chain, BlockHash targetHash)
    {
        if (!chain.ContainsBlock(targetHash))
        {
            throw new KeyNotFoundException($"Given chain {chain.Id} must contain target hash {targetHash}");
        }

        var path = new List<BlockHash>();
        for (var index = chain.Tip.Index; index > chain[targetHash].Index; index--)
        {
            path.Add(chain.Store.IndexBlockHash(chain.Id, index)
                ?? throw new InvalidOperationException($"Chain {chain.Id} is missing block #{index}"));
        }

        return path;
    }

    internal static IReadOnlyList<BlockHash> GetFastForwardPath(BlockChain chain, BlockHash originHash) => chain.ContainsBlock(originHash)
        ? [.. GetRewindPath(chain, originHash).Reverse()]
        : throw new KeyNotFoundException($"Given chain {chain.Id} must contain origin hash {originHash}");

    internal static Block? FindTopCommon(BlockChain c1, BlockChain c2)
    {
        var top = Math.Min(c1.Count, c2.Count) - 1;
        var block1 = c1[top];
        var block2 = c2[top];
        while (block1 != block2)
        {
            if (block1.PreviousHash is not { } previous1 || block2.PreviousHash is not { } previous2)
            {
                return null;
            }

            block1 = c1[previous1];
            block2 = c2[previous2];
        }

        return block1;
    }

    internal BlockHash? FindBranchpoint(BlockLocator locator)
    {
        if (ContainsBlock(locator.Hash))
        {
            _logger.Debug("Found a branchpoint with locator [{LocatorHead}]: {Hash}", locator.Hash, locator.Hash);
            return locator.Hash;
        }

        _logger.Debug("Failed to find a branchpoint locator [{LocatorHead}]", locator.Hash);
        return null;
    }

    /// <summary>Nothing is appended while somebody walks through the hashes.</summary>
    internal IEnumerable<BlockHash> IterateBlockHashes(int offset = 0, int? limit = null)
    {
        using var upgradeable = LockScope.UpgradeableRead(_lock);
        foreach (var hash in Store.IterateIndexes(Id, offset, limit))
        {
            yield return hash;
        }
    }

    internal IEnumerable<Block> IterateBlocks(int offset = 0, int? limit = null) =>
        IterateBlockHashes(offset, limit).Select(hash => _blocks[hash]);

    internal ValidatorSet GetValidatorSet(long index)
    {
        if (index == 0)
        {
            return (GetNextWorldState() ?? throw new InvalidOperationException("The tip was not evaluated.")).GetValidatorSet();
        }

        var commit = GetBlockCommit(index) ?? throw new ArgumentException("Cannot find a validator set for the given index.");
        return new([.. commit.Votes.Select(vote => new Validator(vote.ValidatorPublicKey, vote.ValidatorPower ?? 0))]);
    }
}
