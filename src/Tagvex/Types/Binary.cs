/*
 * Wraps an immutable run of bytes as a value that can also be a dictionary key. The constructors
 * and the FromHex and FromBase64 factories all end in one ImmutableArray, and members read it
 * through ByteArray, which makes a default struct behave as an empty binary. Equality, hash and
 * order depend on the content alone, and the order is that of KeyComparer. Arrays that come from
 * or go to callers are copied, whereas arrays made inside are wrapped without a copy.
 */
namespace Tagvex.Types;

using System.Collections;
using System.Collections.Immutable;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;
using Tagvex.Misc;

public readonly struct Binary : IKey, IEquatable<Binary>, IComparable<Binary>, IComparable, IEnumerable<byte>
{
    /// <summary>
    /// Unset in default(Binary), where enumerating it would throw; ByteArray gives an empty array
    /// instead.
    /// </summary>
    private readonly ImmutableArray<byte> _bytes;

    [OverloadResolutionPriority(1)] // for collection expressions
    public Binary(ImmutableArray<byte> value) => _bytes = value;

    /// <summary>
    /// ImmutableArray.Create copies, so later writes to the caller's array do not reach this value.
    /// </summary>
    public Binary(byte[] value)
        : this(value is null ? throw new ArgumentNullException(nameof(value)) : ImmutableArray.Create(value))
    {
    }

    public Binary(string text, Encoding encoding)
        : this(ImmutableArrayOf(encoding.GetBytes(text)))
    {
    }

    public ImmutableArray<byte> ByteArray => _bytes.IsDefault ? [] : _bytes;

    public byte[] Value => ToByteArray();

    /// <summary>
    /// Reads count digits from offset on, or all the rest when count is -1. For "0x1aff" with
    /// offset 2 there are 4 digits, which give the bytes 1a and ff.
    /// </summary>
    public static Binary FromHex(string hex, int offset = 0, int count = -1)
    {
        if (offset < 0 || offset > hex.Length)
        {
            throw new ArgumentOutOfRangeException(
                nameof(offset), "Offset must be non-negative and less than or equal to the length of the range.");
        }

        var digits = count == -1 ? hex.Length - offset : count;
        if (digits < 0 || digits > hex.Length - offset)
        {
            throw new ArgumentOutOfRangeException(
                nameof(count), "Count must be non-negative and less than or equal to the string length.");
        }

        if (digits % 2 != 0)
        {
            throw new ArgumentException("The length of the hex string must be even.", nameof(count));
        }

        var bytes = new byte[digits / 2];
        for (var i = 0; i < bytes.Length; i++)
        {
            // The first digit of a pair is the high half: "1a" gives (1 << 4) | 10 = 26.
            bytes[i] = (byte)((Nibble(hex[offset + (2 * i)]) << 4) | Nibble(hex[offset + (2 * i) + 1]));
        }

        return new(ImmutableArrayOf(bytes));

        // The test comes first so that every character other than a hex digit ends in the same
        // FormatException.
        static int Nibble(char digit) => char.IsAsciiHexDigit(digit)
            ? Convert.ToInt32(digit.ToString(), 16)
            : throw new FormatException("The string contains invalid hex character.");
    }

    public static Binary FromBase64(string text) => new(ImmutableArrayOf(Convert.FromBase64String(text)));

    public byte[] ToByteArray() => [.. ByteArray];

    public string ToHex() => ByteArray.Hex();

    public void ToHex(StringBuilder builder) => builder.Append(ToHex());

    public string ToBase64() => Convert.ToBase64String(ByteArray.AsSpan());

    public override bool Equals(object? obj) => obj is Binary other && Equals(other);

    /// <summary>FNV-1a with a final mix, so that keys of few bytes spread well.</summary>
    public override int GetHashCode()
    {
        // Covers the default struct as well as an empty array: they are equal, so they need the
        // same hash, and the loop below could not enumerate the unset field.
        if (ByteArray.IsEmpty)
        {
            return 0;
        }

        unchecked
        {
            var hash = (int)2166136261;
            foreach (var b in _bytes)
            {
                hash = (hash ^ b) * 16777619;
            }

            hash += hash << 13;
            hash ^= hash >> 7;
            hash += hash << 3;
            hash ^= hash >> 17;
            hash += hash << 5;
            return hash;
        }
    }

    public override string ToString() => $"Tagvex.Types.Binary {Inspect()}";

    public ValueKind Kind => ValueKind.Binary;

    /// <summary>
    /// Decimal length, separator and content: 5 bytes take 1 + 1 + 5 = 7, and 10 bytes take 2 + 1 +
    /// 10 = 13.
    /// </summary>
    public long EncodingLength => CommonVariables.Digits(ByteArray.Length) + 1L + ByteArray.Length;

    public string Inspect() => $"b\"{string.Concat(ByteArray.Select(b => $"\\x{b:x2}"))}\"";

    public bool Equals(IValue? other) => other is Binary binary && Equals(binary);

    public bool Equals(Binary other) => ByteArray.AsSpan().SequenceEqual(other.ByteArray.AsSpan());

    public int CompareTo(Binary other) => KeyComparer.Compare(this, other);

    public int CompareTo(object? obj) => obj switch
    {
        null => 1,
        Binary other => CompareTo(other),
        _ => throw new ArgumentException("Object must be of type Binary", nameof(obj)),
    };

    public IEnumerator<byte> GetEnumerator() => ((IEnumerable<byte>)ByteArray).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public static explicit operator Binary(byte[] value) => new(value);

    public static explicit operator Binary(ImmutableArray<byte> value) => new(value);

    public static explicit operator byte[](Binary binary) => binary.ToByteArray();

    public static explicit operator ImmutableArray<byte>(Binary binary) => binary.ByteArray;

    public static bool operator ==(Binary left, Binary right) => left.Equals(right);

    public static bool operator !=(Binary left, Binary right) => !left.Equals(right);

    /// <summary>
    /// Wraps the array without copying it, so the caller must hold the only reference and never
    /// write to it again.
    /// </summary>
    private static ImmutableArray<byte> ImmutableArrayOf(byte[] fresh) =>
        ImmutableCollectionsMarshal.AsImmutableArray(fresh);
}
