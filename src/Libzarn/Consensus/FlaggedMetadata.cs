/*
 * Adds a block hash and a vote flag to the common metadata, for statements about votes. Derived
 * types reach it either with separate values or with a dictionary, and both ways pass the flag
 * check.
 */
namespace Libzarn.Consensus;

using Libzarn.Crypto;
using Libzarn.Types.Blocks;
using Libzarn.Types.Consensus;
using Tagvex.Types;

/// <summary>Speaks of the votes of one kind for a block.</summary>
public abstract class FlaggedMetadata : ConsensusMetadata
{
    /// <summary>
    /// Shares one dictionary with the base keys and those of derived types, so letters must not
    /// repeat.
    /// </summary>
    protected static readonly Binary BlockHashKey = new("B"u8.ToArray());
    protected static readonly Binary FlagKey = new("F"u8.ToArray());

    private protected FlaggedMetadata(
        long height, int round, BlockHash blockHash, DateTimeOffset timestamp, PublicKey validatorPublicKey, VoteFlag flag)
        : base(height, round, timestamp, validatorPublicKey)
    {
        BlockHash = blockHash;
        // Null and Unknown name no kind of vote and are refused, also when they come from a
        // decoded dictionary.
        Flag = flag is not (VoteFlag.Null or VoteFlag.Unknown)
            ? flag
            : throw new ArgumentException("Vote flag should be PreVote or PreCommit.", nameof(flag));
    }

    private protected FlaggedMetadata(Dictionary encoded)
        : this(
            (Integer)encoded[HeightKey],
            (Integer)encoded[RoundKey],
            new BlockHash(encoded[BlockHashKey]),
            ReadTimestamp(encoded),
            ReadPublicKey(encoded),
            (VoteFlag)(int)(Integer)encoded[FlagKey])
    {
    }

    public VoteFlag Flag { get; }

    public override Dictionary Encoded => base.Encoded.Add(BlockHashKey, BlockHash.Encoded).Add(FlagKey, (int)Flag);
}
