/*
 * Wraps exactly 32 bytes as a value that can be compared, sorted, encoded and written as hex.
 * Constructors check the length, but a default struct bypasses them, so members read ByteArray,
 * which supplies zero bytes in that case, and not the field.
 */
namespace Libzarn.Types.Blocks;

using System.Collections.Immutable;
using System.Security.Cryptography;
using System.Text.Json.Serialization;
using Libzarn.Common;
using Tagvex;
using Tagvex.Types;

/// <summary>The identity of a block: the digest of its signed form.</summary>
[JsonConverter(typeof(BlockHashJsonConverter))]
public readonly struct BlockHash : IEquatable<BlockHash>, IComparable<BlockHash>, IComparable, ITagvexable
{
    public const int Size = 32;

    private static readonly ImmutableArray<byte> DefaultByteArray = [.. new byte[Size]];

    private readonly ImmutableArray<byte> _bytes;

    public BlockHash(ImmutableArray<byte> blockHash)
    {
        if (blockHash.Length != Size)
        {
            throw new ArgumentOutOfRangeException(
                nameof(blockHash), $"{nameof(BlockHash)} must be {Size} bytes, but {blockHash.Length} was given.");
        }

        _bytes = blockHash;
    }

    /// <summary>
    /// Create copies the array, so later changes by the caller don't reach the hash.
    /// </summary>
    public BlockHash(byte[] blockHash)
        : this(ImmutableArray.Create(blockHash))
    {
    }

    public BlockHash(IValue encoded)
        : this(ByteUtil.BytesOf(encoded))
    {
    }

    /// <summary>
    /// A default BlockHash thus equals one built from 32 zero bytes, and its members don't fail on
    /// an uninitialised array.
    /// </summary>
    public ImmutableArray<byte> ByteArray => _bytes.IsDefault ? DefaultByteArray : _bytes;

    public IValue Encoded => new Binary(ByteArray);

    public static BlockHash FromString(string hex) =>
        new(ByteUtil.ParseHexToImmutable(hex ?? throw new ArgumentNullException(nameof(hex))));

    /// <summary>
    /// Hashes its input, whatever its length, whereas the constructors take bytes that already are
    /// a hash.
    /// </summary>
    public static BlockHash DeriveFrom(ReadOnlySpan<byte> blockBytes) => new(SHA256.HashData(blockBytes));

    /// <summary>
    /// Rewraps the digest's bytes without hashing them again.
    /// </summary>
    public static BlockHash FromHashDigest(HashDigest<SHA256> hashDigest) => new(hashDigest.ByteArray);

    public byte[] ToByteArray() => [.. ByteArray];

    public override string ToString() => ByteUtil.Hex(ByteArray);

    public bool Equals(BlockHash other) => ByteArray.AsSpan().SequenceEqual(other.ByteArray.AsSpan());

    public override bool Equals(object? obj) => obj is BlockHash other && Equals(other);

    public override int GetHashCode() => ByteUtil.CalculateHashCode(ByteArray.AsSpan());

    public int CompareTo(BlockHash other) => ByteUtil.Compare(ByteArray, other.ByteArray);

    /// <summary>
    /// Null is not a BlockHash, so it throws too rather than sorting first.
    /// </summary>
    public int CompareTo(object? obj) =>
        obj is BlockHash other ? CompareTo(other) : throw new ArgumentException("Argument obj is not an $BlockHash.", nameof(obj));

    public static bool operator ==(BlockHash left, BlockHash right) => left.Equals(right);

    public static bool operator !=(BlockHash left, BlockHash right) => !left.Equals(right);
}
