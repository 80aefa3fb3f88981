/*
 * Holds a transaction's digest as an immutable 32-byte value that can be compared, sorted, hashed
 * and written as hex, JSON or a Tagvex binary. The constructors funnel into the one that takes an
 * immutable array, which checks the length. The other members read the bytes through ByteArray and
 * not through the field, so a default struct, which skips the constructors, behaves as a digest of
 * 32 zero bytes.
 */
namespace Libzarn.Types.Tx;

using System.Collections.Immutable;
using System.Text.Json.Serialization;
using Libzarn.Common;
using Tagvex;
using Tagvex.Types;

/// <summary>The identity of a transaction: the digest of its signed form.</summary>
[JsonConverter(typeof(TxIdJsonConverter))]
public readonly struct TxId : IEquatable<TxId>, IComparable<TxId>, IComparable, ITagvexable
{
    public const int Size = 32;

    /// <summary>
    /// Shared by the default instances, so that reading their bytes allocates nothing.
    /// </summary>
    private static readonly ImmutableArray<byte> DefaultByteArray = [.. new byte[Size]];

    private readonly ImmutableArray<byte> _bytes;

    public TxId(ImmutableArray<byte> txid)
    {
        if (txid.Length != Size)
        {
            throw new ArgumentOutOfRangeException(nameof(txid), $"Given {nameof(txid)} must be {Size} bytes.");
        }

        _bytes = txid;
    }

    public TxId(byte[] txid)
        : this(ImmutableArray.Create(txid))
    {
    }

    public TxId(IValue encoded)
        : this(ByteUtil.BytesOf(encoded))
    {
    }

    public ImmutableArray<byte> ByteArray => _bytes.IsDefault ? DefaultByteArray : _bytes;

    public IValue Encoded => new Binary(ByteArray);

    public static TxId FromHex(string hex)
    {
        // The length is checked here as well as in the constructor so that the error can speak of
        // hex characters: 32 bytes need 64 of them.
        var bytes = ByteUtil.ParseHexToImmutable(hex);
        return bytes.Length == Size
            ? new(bytes)
            : throw new ArgumentOutOfRangeException(nameof(hex), $"Expected {Size * 2} characters, but {hex.Length} characters given.");
    }

    public byte[] ToByteArray() => [.. ByteArray];

    public string ToHex() => ByteUtil.Hex(ByteArray);

    public override string ToString() => ToHex();

    public bool Equals(TxId other) => ByteArray.AsSpan().SequenceEqual(other.ByteArray.AsSpan());

    public override bool Equals(object? obj) => obj is TxId other && Equals(other);

    public override int GetHashCode() => ByteUtil.CalculateHashCode(ByteArray.AsSpan());

    public int CompareTo(TxId other) => ByteUtil.Compare(ByteArray, other.ByteArray);

    /// <summary>
    /// Null does not match the pattern either, so it throws just as a value of another type does.
    /// </summary>
    public int CompareTo(object? obj) =>
        obj is TxId other ? CompareTo(other) : throw new ArgumentException("Argument obj is not a $TxId.", nameof(obj));

    public static bool operator ==(TxId left, TxId right) => left.Equals(right);

    public static bool operator !=(TxId left, TxId right) => !left.Equals(right);
}
