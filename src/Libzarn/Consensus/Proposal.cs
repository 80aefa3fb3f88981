/*
 * Carries a whole marshaled block, signed by its proposer, for one height and round.
 * ProposalMetadata takes the block's hash from the block bytes, and signs and sends those bytes in
 * full; Proposal pairs the metadata with a verified signature. Equality of the metadata looks at
 * the block hash instead of the bytes.
 */
namespace Libzarn.Consensus;

using System.Collections.Immutable;
using Libzarn.Crypto;
using Libzarn.Types.Blocks;
using Tagvex.Types;

/// <summary>A block for a height and round, in its stored form.</summary>
public sealed class ProposalMetadata : ConsensusMetadata
{
    /// <summary>
    /// Holds the block's bytes in Encoded but its hash in Identity; the two dictionaries serve
    /// different ends and must not be swapped.
    /// </summary>
    private static readonly Binary BlockKey = new("B"u8.ToArray());
    private static readonly Binary ValidRoundKey = new("V"u8.ToArray());

    public ProposalMetadata(
        long height, int round, DateTimeOffset timestamp, PublicKey validatorPublicKey, byte[] marshaledBlock, int validRound)
        : base(height, round, timestamp, validatorPublicKey)
    {
        // -1 stands for no such round, so it is the lowest value allowed; -2 throws.
        Check(validRound >= -1, nameof(validRound), "ValidRound must be greater than or equal to -1.");
        MarshaledBlock = [.. marshaledBlock];
        ValidRound = validRound;
        // The hash is read from the block, not passed in, so the two cannot disagree. Bytes that
        // do not decode to a dictionary fail here.
        BlockHash = BlockMarshaler.UnmarshalBlockHash((Dictionary)Codec.Decode(marshaledBlock));
    }

    public ProposalMetadata(Dictionary encoded)
        : this(
            (Integer)encoded[HeightKey],
            (Integer)encoded[RoundKey],
            ReadTimestamp(encoded),
            ReadPublicKey(encoded),
            ((Binary)encoded[BlockKey]).ToByteArray(),
            (Integer)encoded[ValidRoundKey])
    {
    }

    public ImmutableArray<byte> MarshaledBlock { get; }

    /// <summary>The last round in which the block had a majority, or -1.</summary>
    public int ValidRound { get; }

    /// <summary>
    /// Uses the bytes as received: encoding the block anew could change them and break the
    /// signature.
    /// </summary>
    public override Dictionary Encoded => base.Encoded.Add(BlockKey, MarshaledBlock).Add(ValidRoundKey, ValidRound);

    /// <summary>Two forms of the same block make the same proposal.</summary>
    private protected override Dictionary Identity => base.Encoded.Add(BlockKey, BlockHash.Encoded).Add(ValidRoundKey, ValidRound);

    public Proposal Sign(PrivateKey signer) => new(this, [.. signer.Sign(ToByteArray())]);
}

/// <summary>A proposer's block for a height and round.</summary>
public sealed class Proposal : ConsensusMessage<ProposalMetadata>
{
    public Proposal(ProposalMetadata metadata, ImmutableArray<byte> signature)
        : base(metadata, signature)
    {
    }

    /// <summary>
    /// Bytes become a dictionary, then metadata and signature, and the base constructor verifies
    /// them last.
    /// </summary>
    public Proposal(byte[] marshaled)
        : this(Decode(marshaled))
    {
    }

    public Proposal(Dictionary encoded)
        : this(new ProposalMetadata(encoded), ReadSignature(encoded))
    {
    }

    public ImmutableArray<byte> MarshaledBlock => Metadata.MarshaledBlock;

    public int ValidRound => Metadata.ValidRound;
}
