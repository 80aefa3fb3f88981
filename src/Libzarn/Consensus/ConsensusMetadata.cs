/*
 * Holds the fields common to the signed consensus statements and turns them into a Tagvex
 * dictionary. Derived types extend Encoded with their own entries; its encoded bytes are what gets
 * signed, sent and compared. Their decoding constructors read the same keys back and call the
 * checking constructor, so decoded values meet the same limits as new ones.
 */
namespace Libzarn.Consensus;

using System.Collections.Immutable;
using Libzarn.Crypto;
using Libzarn.Types.Blocks;
using Tagvex;
using Tagvex.Types;

/// <summary>What a validator says about one height and round; its signature covers <see cref="ByteArray"/>.</summary>
public abstract class ConsensusMetadata : IEquatable<ConsensusMetadata>
{
    /// <summary>
    /// These keys are part of the signed bytes: changing one invalidates existing signatures.
    /// Derived types add further keys, which must differ from these and from the signature's "S".
    /// </summary>
    protected static readonly Binary HeightKey = new("H"u8.ToArray());
    protected static readonly Binary RoundKey = new("R"u8.ToArray());
    protected static readonly Binary TimestampKey = new("t"u8.ToArray());
    protected static readonly Binary ValidatorPublicKeyKey = new("P"u8.ToArray());

    internal static readonly Codec Codec = new();

    private protected ConsensusMetadata(long height, int round, DateTimeOffset timestamp, PublicKey validatorPublicKey)
    {
        Check(height >= 0, nameof(height), "Height must be greater than or equal to 0.");
        Check(round >= 0, nameof(round), "Round must be greater than or equal to 0.");
        Height = height;
        Round = round;
        // The text form ends in a literal Z and writes the clock reading unconverted, so the time
        // must be in UTC: 09:00 at +09:00 becomes 00:00.
        Timestamp = timestamp.ToUniversalTime();
        ValidatorPublicKey = validatorPublicKey;
    }

    public long Height { get; }

    public int Round { get; }

    /// <summary>
    /// Left to derived constructors, as some take the hash and ProposalMetadata computes it from
    /// its block.
    /// </summary>
    public BlockHash BlockHash { get; private protected init; }

    public DateTimeOffset Timestamp { get; }

    public PublicKey ValidatorPublicKey { get; }

    /// <summary>
    /// Time is written with six fractional digits, so a seventh is dropped, and two times that
    /// differ only there encode alike.
    /// </summary>
    public virtual Dictionary Encoded => Dictionary.Empty
        .Add(HeightKey, Height)
        .Add(RoundKey, Round)
        .Add(TimestampKey, Common.Timestamp.ToText(Timestamp))
        .Add(ValidatorPublicKeyKey, ValidatorPublicKey.ToImmutableArray(true));

    public ImmutableArray<byte> ByteArray => [.. ToByteArray()];

    /// <summary>Equal metadata have equal ones.</summary>
    private protected virtual Dictionary Identity => Encoded;

    public byte[] ToByteArray() => Codec.Encode(Encoded);

    /// <summary>
    /// The type check keeps statements of different kinds apart even if their dictionaries should
    /// match.
    /// </summary>
    public bool Equals(ConsensusMetadata? other) => other?.GetType() == GetType() && Identity.Equals(other.Identity);

    public override bool Equals(object? obj) => Equals(obj as ConsensusMetadata);

    /// <summary>
    /// Covers only part of what Equals compares, which is enough: equal metadata agree on these
    /// four, and the rest may only cause collisions.
    /// </summary>
    public override int GetHashCode() => HashCode.Combine(Height, Round, BlockHash, ValidatorPublicKey);

    private protected static void Check(bool holds, string parameter, string message)
    {
        if (!holds)
        {
            throw new ArgumentOutOfRangeException(parameter, message);
        }
    }

    private protected static DateTimeOffset ReadTimestamp(Dictionary encoded) => Common.Timestamp.Parse((Text)encoded[TimestampKey]);

    private protected static PublicKey ReadPublicKey(Dictionary encoded) => new(((Binary)encoded[ValidatorPublicKeyKey]).ByteArray);
}
