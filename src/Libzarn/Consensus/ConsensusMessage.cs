/*
 * Joins metadata with the validator's signature over it, and checks that signature on
 * construction. A sender builds metadata and calls its Sign; a receiver passes bytes or a
 * dictionary, which are decoded into the metadata and the signature. Both ways end in the
 * constructor here, so an instance exists only once Verify has succeeded.
 */
namespace Libzarn.Consensus;

using System.Collections.Immutable;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Blocks;
using Tagvex.Types;

/// <summary>A validator's signed statement. There is none with a wrong signature.</summary>
public abstract class ConsensusMessage<TMetadata> : IEquatable<ConsensusMessage<TMetadata>>
    where TMetadata : ConsensusMetadata
{
    /// <summary>
    /// Metadata types must not use this key, because the signature is added to their own
    /// dictionary.
    /// </summary>
    private static readonly Binary SignatureKey = new("S"u8.ToArray());

    private protected ConsensusMessage(TMetadata metadata, ImmutableArray<byte> signature)
    {
        Metadata = metadata;
        Signature = signature.IsDefaultOrEmpty
            ? throw new ArgumentNullException(nameof(signature), "Signature cannot be null or empty.")
            : signature;
        // Verify reads Metadata and Signature, so both must be assigned before this call.
        if (!Verify())
        {
            throw new ArgumentException("Signature is invalid.", nameof(signature));
        }
    }

    public long Height => Metadata.Height;

    public int Round => Metadata.Round;

    public BlockHash BlockHash => Metadata.BlockHash;

    public DateTimeOffset Timestamp => Metadata.Timestamp;

    public PublicKey ValidatorPublicKey => Metadata.ValidatorPublicKey;

    public ImmutableArray<byte> Signature { get; }

    public Dictionary Encoded => Metadata.Encoded.Add(SignatureKey, Signature);

    public ImmutableArray<byte> ByteArray => [.. ToByteArray()];

    private protected TMetadata Metadata { get; }

    public byte[] ToByteArray() => ConsensusMetadata.Codec.Encode(Encoded);

    /// <summary>
    /// Covers the metadata's bytes without the signature entry, the same bytes that Sign signs.
    /// Metadata must therefore encode identically after decoding.
    /// </summary>
    public bool Verify() => !Signature.IsEmpty && ValidatorPublicKey.Verify(Metadata.ToByteArray(), Signature);

    public bool Equals(ConsensusMessage<TMetadata>? other) =>
        other is not null && Metadata.Equals(other.Metadata) && Signature.AsSpan().SequenceEqual(other.Signature.AsSpan());

    public override bool Equals(object? obj) => Equals(obj as ConsensusMessage<TMetadata>);

    /// <summary>
    /// Hashes the signature's content, as Equals compares it by content too.
    /// </summary>
    public override int GetHashCode() => HashCode.Combine(Metadata, ByteUtil.CalculateHashCode(Signature.AsSpan()));

    private protected static Dictionary Decode(byte[] marshaled) => (Dictionary)ConsensusMetadata.Codec.Decode(marshaled);

    /// <summary>
    /// A missing entry gives an empty signature, which the constructor then refuses.
    /// </summary>
    private protected static ImmutableArray<byte> ReadSignature(Dictionary encoded) =>
        encoded.TryGetValue(SignatureKey, out var signature) ? ((Binary)signature).ByteArray : [];
}
