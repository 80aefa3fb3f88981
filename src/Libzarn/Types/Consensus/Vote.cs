/*
 * Binds a VoteMetadata to its signature and refuses pairs that do not fit together. The
 * constructor is the gate that signing and decoding both pass: PreVote and PreCommit need a
 * signature that verifies against the validator's key, while Null and Unknown need an empty one.
 * The vote's fields are forwarded from the metadata.
 */
namespace Libzarn.Types.Consensus;

using System.Collections.Immutable;
using System.Globalization;
using System.Numerics;
using System.Text.Json.Nodes;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Blocks;
using Tagvex;
using Tagvex.Types;

/// <summary>A validator's statement about one block: signed when it is a vote, unsigned when it stands for a missing one.</summary>
public sealed class Vote : IVoteMetadata, IEquatable<Vote>, ITagvexable
{
    private static readonly Binary SignatureKey = new("S"u8.ToArray());

    private readonly VoteMetadata _metadata;

    public Vote(VoteMetadata metadata, ImmutableArray<byte> signature)
    {
        // Must come first, because IsEmpty throws on a default ImmutableArray.
        if (signature.IsDefault)
        {
            throw new ArgumentException(
                $"Given {nameof(signature)} should not be set to default; use an empty array to represent a lack of signature for a {nameof(Vote)}.",
                nameof(signature));
        }

        if (signature.IsEmpty && metadata.Flag is not (VoteFlag.Null or VoteFlag.Unknown))
        {
            throw new ArgumentException(
                $"If {nameof(signature)} is empty, {metadata.Flag} should be either {VoteFlag.Null} or {VoteFlag.Unknown}",
                nameof(signature));
        }

        if (!signature.IsEmpty && metadata.Flag is not (VoteFlag.PreVote or VoteFlag.PreCommit))
        {
            throw new ArgumentException(
                $"If {nameof(signature)} is not empty, {metadata.Flag} should be either {VoteFlag.PreVote} or {VoteFlag.PreCommit}",
                nameof(signature));
        }

        // Checks the signature over the metadata's encoded bytes, so a signature made for other
        // field values is refused.
        if (!signature.IsEmpty && !metadata.ValidatorPublicKey.Verify(metadata.Message, signature))
        {
            throw new ArgumentException($"Given {nameof(signature)} is invalid.", nameof(signature));
        }

        _metadata = metadata;
        Signature = signature;
    }

    public Vote(IValue encoded)
        : this(encoded.AsDictionary())
    {
    }

    /// <summary>
    /// A missing signature entry becomes an empty array, which passes for the Null and Unknown
    /// flags and throws for the others.
    /// </summary>
    public Vote(Dictionary encoded)
        : this(new VoteMetadata(encoded), encoded.TryGetValue(SignatureKey, out var signature) ? ((Binary)signature).ByteArray : [])
    {
    }

    public long Height => _metadata.Height;

    public int Round => _metadata.Round;

    public BlockHash BlockHash => _metadata.BlockHash;

    public DateTimeOffset Timestamp => _metadata.Timestamp;

    public PublicKey ValidatorPublicKey => _metadata.ValidatorPublicKey;

    public BigInteger? ValidatorPower => _metadata.ValidatorPower;

    public VoteFlag Flag => _metadata.Flag;

    public ImmutableArray<byte> Signature { get; }

    /// <summary>
    /// Leaves the entry out when unsigned, which is the form that the decoding constructor reads
    /// back as an empty signature.
    /// </summary>
    public IValue Encoded => Signature.IsEmpty ? _metadata.Encoded : ((Dictionary)_metadata.Encoded).Add(SignatureKey, Signature);

    /// <summary>
    /// False for an unsigned placeholder, although the constructor accepts it;
    /// DuplicateVoteEvidence relies on this to refuse such votes.
    /// </summary>
    public bool Verify() => !Signature.IsEmpty && ValidatorPublicKey.Verify(_metadata.Message, Signature);

    /// <summary>
    /// Spans compare the signature bytes, where ImmutableArray equality would compare references.
    /// </summary>
    public bool Equals(Vote? other) =>
        other is not null && _metadata.Equals(other._metadata) && Signature.AsSpan().SequenceEqual(other.Signature.AsSpan());

    public override bool Equals(object? obj) => Equals(obj as Vote);

    public override int GetHashCode() => _metadata.GetHashCode() ^ ByteUtil.CalculateHashCode(Signature.AsSpan());

    /// <summary>
    /// Leaves out the signature and prints a missing power as an empty string.
    /// </summary>
    public override string ToString() => new JsonObject
    {
        ["validator_public_key"] = ValidatorPublicKey.ToString(),
        ["validator_power"] = ValidatorPower?.ToString(CultureInfo.InvariantCulture) ?? string.Empty,
        ["vote_flag"] = Flag.ToString(),
        ["block_hash"] = BlockHash.ToString(),
        ["height"] = Height,
        ["round"] = Round,
        ["timestamp"] = Timestamp.ToString(CultureInfo.InvariantCulture),
    }.ToJsonString();
}
