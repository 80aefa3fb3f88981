/*
 * Reports, for one block and kind of vote, a signed row of bits with one place for each validator.
 * VoteSetBitsMetadata adds the bits to the flagged metadata and signs the result; VoteSetBits
 * checks the signature on construction and exposes the flag and the bits.
 */
namespace Libzarn.Consensus;

using System.Collections.Immutable;
using Libzarn.Crypto;
using Libzarn.Types.Blocks;
using Libzarn.Types.Consensus;
using Tagvex.Types;

/// <summary>Which votes for a block a validator holds: one bit for each validator.</summary>
public sealed class VoteSetBitsMetadata : FlaggedMetadata
{
    private static readonly Binary VoteBitsKey = new("V"u8.ToArray());

    /// <summary>
    /// Copies the sequence at once, so later changes to the caller's collection do not alter what
    /// was signed.
    /// </summary>
    public VoteSetBitsMetadata(
        long height,
        int round,
        BlockHash blockHash,
        DateTimeOffset timestamp,
        PublicKey validatorPublicKey,
        VoteFlag flag,
        IEnumerable<bool> voteBits)
        : base(height, round, blockHash, timestamp, validatorPublicKey, flag) => VoteBits = [.. voteBits];

    /// <summary>
    /// Reads the shared entries itself instead of using the base class's decoding constructor, so a
    /// new entry in FlaggedMetadata must be added here as well.
    /// </summary>
    public VoteSetBitsMetadata(Dictionary encoded)
        : this(
            (Integer)encoded[HeightKey],
            (Integer)encoded[RoundKey],
            new BlockHash(encoded[BlockHashKey]),
            ReadTimestamp(encoded),
            ReadPublicKey(encoded),
            (VoteFlag)(int)(Integer)encoded[FlagKey],
            [.. ((List)encoded[VoteBitsKey]).Select(bit => ((Tagvex.Types.Boolean)bit).Value)])
    {
    }

    public ImmutableArray<bool> VoteBits { get; }

    /// <summary>
    /// Position carries the meaning, so order is kept: true, false, true becomes a list of three
    /// booleans and decodes to the same row.
    /// </summary>
    public override Dictionary Encoded =>
        base.Encoded.Add(VoteBitsKey, new List(VoteBits.Select(bit => (IValue)new Tagvex.Types.Boolean(bit))));

    public VoteSetBits Sign(PrivateKey signer) => new(this, [.. signer.Sign(ToByteArray())]);
}

/// <summary>A validator's list of the votes that it holds.</summary>
public sealed class VoteSetBits : ConsensusMessage<VoteSetBitsMetadata>
{
    public VoteSetBits(VoteSetBitsMetadata metadata, ImmutableArray<byte> signature)
        : base(metadata, signature)
    {
    }

    public VoteSetBits(byte[] marshaled)
        : this(Decode(marshaled))
    {
    }

    public VoteSetBits(Dictionary encoded)
        : this(new VoteSetBitsMetadata(encoded), ReadSignature(encoded))
    {
    }

    public VoteFlag Flag => Metadata.Flag;

    public ImmutableArray<bool> VoteBits => Metadata.VoteBits;
}
