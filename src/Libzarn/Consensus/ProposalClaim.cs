/*
 * States, under a validator's signature, which block hash it claims for a height and round,
 * without carrying the block. ProposalClaimMetadata encodes and signs the fields, and
 * ProposalClaim verifies the signature when built from them or from received data.
 */
namespace Libzarn.Consensus;

using System.Collections.Immutable;
using Libzarn.Crypto;
using Libzarn.Types.Blocks;
using Tagvex.Types;

/// <summary>Names the proposed block that a validator wants.</summary>
public sealed class ProposalClaimMetadata : ConsensusMetadata
{
    /// <summary>
    /// Lower case matters: the upper-case "H" is already the key of the height in the same
    /// dictionary.
    /// </summary>
    private static readonly Binary BlockHashKey = new("h"u8.ToArray());

    public ProposalClaimMetadata(long height, int round, BlockHash blockHash, DateTimeOffset timestamp, PublicKey validatorPublicKey)
        : base(height, round, timestamp, validatorPublicKey) => BlockHash = blockHash;

    public ProposalClaimMetadata(Dictionary encoded)
        : this(
            (Integer)encoded[HeightKey],
            (Integer)encoded[RoundKey],
            new BlockHash(encoded[BlockHashKey]),
            ReadTimestamp(encoded),
            ReadPublicKey(encoded))
    {
    }

    /// <summary>
    /// Each entry added here must be read back in the dictionary constructor, or a decoded claim
    /// would yield other bytes and fail verification.
    /// </summary>
    public override Dictionary Encoded => base.Encoded.Add(BlockHashKey, BlockHash.Encoded);

    public ProposalClaim Sign(PrivateKey signer) => new(this, [.. signer.Sign(ToByteArray())]);
}

/// <summary>A validator's claim on the proposal of a height and round.</summary>
public sealed class ProposalClaim : ConsensusMessage<ProposalClaimMetadata>
{
    public ProposalClaim(ProposalClaimMetadata metadata, ImmutableArray<byte> signature)
        : base(metadata, signature)
    {
    }

    public ProposalClaim(byte[] marshaled)
        : this(Decode(marshaled))
    {
    }

    public ProposalClaim(Dictionary encoded)
        : this(new ProposalClaimMetadata(encoded), ReadSignature(encoded))
    {
    }
}
