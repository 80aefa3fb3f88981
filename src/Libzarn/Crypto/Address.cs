namespace Libzarn.Crypto;

using System.Collections.Immutable;
using System.ComponentModel;
using System.Text;
using System.Text.Json.Serialization;
using Libzarn.Common;
using Tagvex;
using Tagvex.Types;

/// <summary>The identity of an account: the last 20 bytes of its public key's hash.</summary>
[JsonConverter(typeof(AddressJsonConverter))]
[TypeConverter(typeof(AddressTypeConverter))]
public readonly struct Address : IEquatable<Address>, IComparable<Address>, IComparable, ITagvexable
{
    public const int Size = 20;

    private static readonly ImmutableArray<byte> DefaultByteArray = [.. new byte[Size]];

    private readonly ImmutableArray<byte> _bytes;

    public Address(ImmutableArray<byte> address) =>
        _bytes = address.Length == Size ? address : throw new ArgumentException("Given address must be 20 bytes", nameof(address));

    public Address(byte[] address)
        : this(ImmutableArray.Create(address))
    {
    }

    public Address(PublicKey publicKey)
        : this(Keccak.Hash256(publicKey.Format(false).AsSpan(1))[^Size..])
    {
    }

    public Address(string hex)
        : this(Parse(hex))
    {
    }

    public Address(IValue encoded)
        : this(ByteUtil.BytesOf(encoded))
    {
    }

    public ImmutableArray<byte> ByteArray => _bytes.IsDefault ? DefaultByteArray : _bytes;

    public IValue Encoded => new Binary(ByteArray);

    public byte[] ToByteArray() => [.. ByteArray];

    public string ToHex() => ToChecksumAddress(ByteUtil.Hex(ByteArray));

    public override string ToString() => $"0x{ToHex()}";

    public bool Equals(Address other) => ByteArray.AsSpan().SequenceEqual(other.ByteArray.AsSpan());

    public override bool Equals(object? obj) => obj is Address other && Equals(other);

    public override int GetHashCode() => ByteUtil.CalculateHashCode(ByteArray.AsSpan());

    public int CompareTo(Address other) => ByteUtil.Compare(ByteArray, other.ByteArray);

    public int CompareTo(object? obj) =>
        obj is Address other ? CompareTo(other) : throw new ArgumentException("Argument obj is not an $Address.", nameof(obj));

    public static bool operator ==(Address left, Address right) => left.Equals(right);

    public static bool operator !=(Address left, Address right) => !left.Equals(right);

    private static ImmutableArray<byte> Parse(string hex)
    {
        var digits = hex.Length switch
        {
            40 => hex,
            42 when hex.StartsWith("0x", StringComparison.Ordinal) => hex[2..],
            42 => throw new ArgumentException($"Address hex of length 42 chars must start with \"0x\" prefix: {hex}", nameof(hex)),
            _ => throw new ArgumentException(
                $"Address hex must be either 42 chars or 40 chars, but given {nameof(hex)} is of length {hex.Length}: {hex}", nameof(hex)),
        };
        var lower = digits.ToLowerInvariant();
        if (digits != lower && digits != ToChecksumAddress(lower))
        {
            throw new ArgumentException("Address checksum is invalid", nameof(hex));
        }

        try
        {
            return ByteUtil.ParseHexToImmutable(digits);
        }
        catch (FormatException e)
        {
            throw new ArgumentException("Address hex must only consist of ASCII characters", nameof(hex), e);
        }
    }

    /// <summary>A letter is a capital where the same digit of the text's own hash is 8 or more.</summary>
    private static string ToChecksumAddress(string lower)
    {
        var hash = ByteUtil.Hex(Keccak.Hash256(Encoding.ASCII.GetBytes(lower)));
        return string.Concat(lower.Select((letter, i) => hash[i] >= '8' ? char.ToUpperInvariant(letter) : letter));
    }
}
