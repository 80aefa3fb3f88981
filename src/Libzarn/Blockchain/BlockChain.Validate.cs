namespace Libzarn.Blockchain;

using System.Collections.Immutable;
using System.Numerics;
using System.Security.Cryptography;
using Libzarn.Action;
using Libzarn.Action.Loader;
using Libzarn.Action.State;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Blocks;
using Libzarn.Types.Consensus;
using Libzarn.Types.Tx;

/// <summary>What the chain itself asks of a block, whatever the policy says. A refused block changes nothing.</summary>
public partial class BlockChain
{
    internal void ValidateBlock(Block block)
    {
        if (block.Index <= 0)
        {
            throw new ArgumentException(
                $"Given {nameof(block)} must have a positive index but has index {block.Index}", nameof(block));
        }

        var index = Count;
        if (block.Index != index)
        {
            throw new InvalidBlockIndexException($"The expected index of block {block.Hash} is #{index}, but its index is #{block.Index}.");
        }

        var previous = Tip;
        ValidateProtocolVersion(block);
        if (block.ProtocolVersion < previous.ProtocolVersion)
        {
            throw new InvalidBlockProtocolVersionException(
                "The protocol version is disallowed to be downgraded from the topmost block "
                + $"in the chain ({block.ProtocolVersion} < {previous.ProtocolVersion}).",
                block.ProtocolVersion);
        }

        if (block.PreviousHash != previous.Hash)
        {
            throw new InvalidBlockPreviousHashException(
                $"The block #{index} {block.Hash} is not continuous from the block #{index - 1}; while previous block's hash is "
                + $"{previous.Hash}, the block #{index} {block.Hash}'s pointer to the previous hash refers to "
                + $"{block.PreviousHash?.ToString() ?? "nothing"}.");
        }

        if (block.Timestamp < previous.Timestamp)
        {
            throw new InvalidBlockTimestampException(
                $"The block #{index} {block.Hash}'s timestamp ({block.Timestamp}) is earlier than "
                + $"the block #{index - 1}'s ({previous.Timestamp}).");
        }

        ValidateLastCommit(block, previous);
        foreach (var evidence in block.Evidence)
        {
            VerifyEvidence(evidence);
        }
    }

    internal void ValidateBlockCommit(Block block, BlockCommit? blockCommit)
    {
        if (block.ProtocolVersion < BlockMetadata.PBFTProtocolVersion || block.Index == 0)
        {
            if (blockCommit is not null)
            {
                throw new InvalidBlockCommitException(block.ProtocolVersion < BlockMetadata.PBFTProtocolVersion
                    ? "PoW Block doesn't have blockCommit."
                    : "Genesis block does not have blockCommit.");
            }

            return;
        }

        if (blockCommit is null)
        {
            throw new InvalidBlockCommitException($"Block #{block.Hash} BlockCommit is required except for the genesis block.");
        }

        if (blockCommit.Height != block.Index)
        {
            throw new InvalidBlockCommitException(
                "BlockCommit has height value that is not same with block index. "
                + $"Block index is {block.Index}, however, BlockCommit height is {blockCommit.Height}.");
        }

        if (blockCommit.BlockHash != block.Hash)
        {
            throw new InvalidBlockCommitException(
                $"BlockCommit has different block. Block hash is {block.Hash}, "
                + $"however, BlockCommit block hash is {blockCommit.BlockHash}.");
        }

        var validators = ValidatorsFor(block);
        if (block.ProtocolVersion < BlockMetadata.EvidenceProtocolVersion)
        {
            validators.ValidateLegacyBlockCommitValidators(blockCommit);
        }
        else
        {
            validators.ValidateBlockCommitValidators(blockCommit);
        }

        var power = blockCommit.Votes
            .Where(vote => vote.Flag == VoteFlag.PreCommit)
            .Aggregate(BigInteger.Zero, (sum, vote) => sum + validators.GetValidator(vote.ValidatorPublicKey).Power);
        if (power <= validators.TwoThirdsPower)
        {
            throw new InvalidBlockCommitException(
                $"BlockCommit of BlockHash {blockCommit.BlockHash} has insufficient vote power {power} compared to 2/3 of "
                + $"the total power {validators.TotalPower}");
        }
    }

    internal void ValidateBlockStateRootHash(Block block)
    {
        if (block.PreviousHash is not { } previousHash)
        {
            return;
        }

        var expected = GetNextStateRootHash(previousHash) ?? throw new InvalidOperationException(
            $"Cannot validate a block' state root hash as the next state root hash for block {previousHash} is missing.");
        CheckStateRootHash(block, expected);
    }

    internal void ValidateBlockPrecededStateRootHash(Block block, out IReadOnlyList<ICommittedActionEvaluation> evaluations) =>
        CheckStateRootHash(block, DetermineBlockPrecededStateRootHash(block, out evaluations));

    /// <summary>In a block each signer's nonces go on from the stored one without a gap. Returns how many each signer used.</summary>
    internal static ImmutableDictionary<Address, long> ValidateBlockNonces(IReadOnlyDictionary<Address, long> storedNonces, Block block)
    {
        var increments = ImmutableDictionary.CreateBuilder<Address, long>();
        foreach (var tx in block.Transactions.OrderBy(tx => tx.Nonce))
        {
            var used = increments.GetValueOrDefault(tx.Signer);
            var expected = checked(storedNonces.GetValueOrDefault(tx.Signer) + used);
            if (tx.Nonce != expected)
            {
                throw new InvalidTxNonceException(
                    $"Transaction {tx.Id} has an invalid nonce {tx.Nonce} that is different from expected nonce {expected}.",
                    tx.Id,
                    expected,
                    tx.Nonce);
            }

            increments[tx.Signer] = used + 1;
        }

        return increments.ToImmutable();
    }

    /// <summary>An action that cannot be loaded would end the evaluation of its block, and with it the chain.</summary>
    private static void ValidateActions(IEnumerable<Transaction> transactions, long index, IActionLoader loader)
    {
        foreach (var tx in transactions)
        {
            try
            {
                foreach (var action in tx.Actions)
                {
                    loader.LoadAction(index, action);
                }
            }
            catch (Exception e)
            {
                throw new InvalidTxException("An action of the transaction cannot be loaded.", tx.Id, e);
            }
        }
    }

    private static void ValidateProtocolVersion(Block block)
    {
        if (block.ProtocolVersion > BlockMetadata.CurrentProtocolVersion)
        {
            throw new InvalidBlockProtocolVersionException(
                $"The protocol version ({block.ProtocolVersion}) of the block #{block.Index} {block.Hash} is not supported by this node. "
                + $"The highest supported protocol version is {BlockMetadata.CurrentProtocolVersion}.",
                block.ProtocolVersion);
        }
    }

    private static void CheckStateRootHash(Block block, HashDigest<SHA256> expected)
    {
        if (block.StateRootHash != expected)
        {
            throw new InvalidBlockStateRootHashException(
                $"Block #{block.Index} {block.Hash}'s state root hash is {block.StateRootHash}, but the execution result is {expected}.",
                block.StateRootHash,
                expected);
        }
    }

    private void ValidateLastCommit(Block block, Block previous)
    {
        if (block.Index == 1)
        {
            if (block.LastCommit is not null)
            {
                throw new InvalidBlockLastCommitException("The genesis block and the next block should not have lastCommit.");
            }

            return;
        }

        var needsCommit = previous.ProtocolVersion >= BlockMetadata.PBFTProtocolVersion;
        if (needsCommit != block.LastCommit is not null)
        {
            throw new InvalidBlockLastCommitException(needsCommit
                ? "A PBFT block that does not have zero or one index or is not a block after a PoW block should have lastCommit."
                : "A block after a PoW block should not have lastCommit.");
        }

        try
        {
            ValidateBlockCommit(previous, block.LastCommit);
        }
        catch (InvalidBlockCommitException e)
        {
            throw new InvalidBlockLastCommitException(e.Message);
        }
    }

    /// <summary>Newer blocks name the state in which they begin, older ones only the state that they leave.</summary>
    private ValidatorSet ValidatorsFor(Block block)
    {
        var world = block.ProtocolVersion < BlockMetadata.SlothProtocolVersion
            ? GetWorldState(block.PreviousHash ?? Genesis.Hash)
            : GetWorldState(block.StateRootHash);
        return world.GetValidatorSet();
    }
}
