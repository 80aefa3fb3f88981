/*
 * Holds the fields of a vote, validates them and defines the exact bytes that a signature covers.
 * Encoded builds a dictionary, Message turns it into bytes, and Sign, Vote's verification,
 * equality and the hash code work from those bytes. Encoded votes are read back through the same
 * validating constructor.
 */
namespace Libzarn.Types.Consensus;

using System.Numerics;
using Libzarn.Crypto;
using Libzarn.Types.Blocks;
using Tagvex;
using Tagvex.Types;

/// <summary>What a vote says, and what its signature covers.</summary>
public sealed class VoteMetadata : IVoteMetadata, IEquatable<VoteMetadata>, ITagvexable
{
    /// <summary>
    /// These short keys are part of the signed bytes and differ by case: H is the height and h the
    /// block hash, P the public key and p the power. Changing one invalidates existing signatures.
    /// </summary>
    private static readonly Binary HeightKey = new("H"u8.ToArray());
    private static readonly Binary RoundKey = new("R"u8.ToArray());
    private static readonly Binary TimestampKey = new("t"u8.ToArray());
    private static readonly Binary BlockHashKey = new("h"u8.ToArray());
    private static readonly Binary ValidatorPublicKeyKey = new("P"u8.ToArray());
    private static readonly Binary ValidatorPowerKey = new("p"u8.ToArray());
    private static readonly Binary FlagKey = new("F"u8.ToArray());

    private static readonly Codec Codec = new();

    public VoteMetadata(
        long height,
        int round,
        BlockHash blockHash,
        DateTimeOffset timestamp,
        PublicKey validatorPublicKey,
        BigInteger? validatorPower,
        VoteFlag flag)
    {
        if (height < 0)
        {
            throw new ArgumentException($"Given {nameof(height)} cannot be negative: {height}");
        }

        if (round < 0)
        {
            throw new ArgumentException($"Given {nameof(round)} cannot be negative: {round}");
        }

        // Null passes, since the pattern matches just a present power of zero or less.
        if (validatorPower is { Sign: <= 0 } power)
        {
            throw new ArgumentException($"Given {nameof(validatorPower)} cannot be negative or equal to zero: {power}");
        }

        // PreVote and PreCommit may carry the default hash, but an unsigned placeholder must name
        // a block.
        if (blockHash == default && flag is (VoteFlag.Null or VoteFlag.Unknown))
        {
            throw new ArgumentException(
                $"Given {nameof(blockHash)} cannot be default if {nameof(flag)} is {VoteFlag.Null} or {VoteFlag.Unknown}");
        }

        Height = height;
        Round = round;
        BlockHash = blockHash;
        Timestamp = timestamp;
        ValidatorPublicKey = validatorPublicKey;
        ValidatorPower = validatorPower;
        Flag = flag;
    }

    public VoteMetadata(IValue encoded)
        : this(encoded.AsDictionary())
    {
    }

    /// <summary>
    /// The power is looked up with TryGetValue, so a missing one becomes null. The range checks
    /// above then apply to the decoded values.
    /// </summary>
    public VoteMetadata(Dictionary encoded)
        : this(
            (Integer)encoded[HeightKey],
            (Integer)encoded[RoundKey],
            new BlockHash(encoded[BlockHashKey]),
            Common.Timestamp.Parse((Text)encoded[TimestampKey]),
            new PublicKey(((Binary)encoded[ValidatorPublicKeyKey]).ByteArray),
            encoded.TryGetValue(ValidatorPowerKey, out var power) ? ((Integer)power).Value : null,
            (VoteFlag)(int)(Integer)encoded[FlagKey])
    {
    }

    public long Height { get; }

    public int Round { get; }

    public BlockHash BlockHash { get; }

    public DateTimeOffset Timestamp { get; }

    public PublicKey ValidatorPublicKey { get; }

    /// <summary>Absent in votes of older protocol versions.</summary>
    public BigInteger? ValidatorPower { get; }

    public VoteFlag Flag { get; }

    public IValue Encoded
    {
        get
        {
            var fields = Dictionary.Empty
                .Add(HeightKey, Height)
                .Add(RoundKey, Round)
                .Add(TimestampKey, Common.Timestamp.ToText(Timestamp))
                .Add(BlockHashKey, BlockHash.Encoded)
                .Add(ValidatorPublicKeyKey, ValidatorPublicKey.ToImmutableArray(true))
                .Add(FlagKey, (int)Flag);
            // Omits the entry for a null power instead of writing a null, which is what the
            // decoding constructor expects.
            return ValidatorPower is { } power ? fields.Add(ValidatorPowerKey, power) : fields;
        }
    }

    /// <summary>Without a key the vote stays unsigned, as a placeholder.</summary>
    public Vote Sign(PrivateKey? signer) => new(this, signer is null ? [] : [.. signer.Sign(Message)]);

    /// <summary>
    /// Equality means equal encoded bytes, so two timestamps match when their encoded text does.
    /// </summary>
    public bool Equals(VoteMetadata? other) => other is not null && Message.AsSpan().SequenceEqual(other.Message);

    public override bool Equals(object? obj) => Equals(obj as VoteMetadata);

    public override int GetHashCode() => Common.ByteUtil.CalculateHashCode(Message);

    /// <summary>
    /// Encodes afresh on each access. The signature is not part of it, since Vote adds that to its
    /// own encoding.
    /// </summary>
    internal byte[] Message => Codec.Encode(Encoded);
}
