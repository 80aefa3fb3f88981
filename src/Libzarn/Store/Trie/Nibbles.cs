namespace Libzarn.Store.Trie;

using System.Collections.Immutable;
using System.Runtime.InteropServices;

/// <summary>A path in a trie: one half-byte per element.</summary>
public readonly struct Nibbles : IEquatable<Nibbles>
{
    public static readonly Nibbles Empty = new([]);

    private const string HexDigits = "0123456789abcdef";

    private readonly ImmutableArray<byte> _bytes;

    public Nibbles(ImmutableArray<byte> nibbles) => _bytes = nibbles;

    public ImmutableArray<byte> ByteArray => _bytes.IsDefault ? [] : _bytes;

    public int Length => _bytes.IsDefault ? 0 : _bytes.Length;

    public string Hex => string.Create(Length, this, static (text, nibbles) =>
    {
        for (var i = 0; i < text.Length; i++)
        {
            text[i] = HexDigits[nibbles[i]];
        }
    });

    internal ReadOnlySpan<byte> Span => _bytes.AsSpan();

    public byte this[int index] => ByteArray[index];

    public static bool operator ==(Nibbles left, Nibbles right) => left.Equals(right);

    public static bool operator !=(Nibbles left, Nibbles right) => !left.Equals(right);

    public static Nibbles FromHex(string hex) => new([.. hex.Select(digit => char.IsAsciiHexDigit(digit)
        ? (byte)Convert.ToInt32(digit.ToString(), 16)
        : throw new ArgumentException($"Given {nameof(hex)} has an invalid hexadecimal digit: {digit}", nameof(hex)))]);

    public static Nibbles FromKeyBytes(KeyBytes keyBytes)
    {
        var bytes = keyBytes.Span;
        var nibbles = new byte[bytes.Length * 2];
        for (var i = 0; i < bytes.Length; i++)
        {
            nibbles[2 * i] = (byte)(bytes[i] >> 4);
            nibbles[2 * i + 1] = (byte)(bytes[i] & 0x0f);
        }

        return Wrap(nibbles);
    }

    public KeyBytes ToKeyBytes()
    {
        if (Length % 2 != 0)
        {
            throw new InvalidOperationException(
                $"The length must be even in order to convert to a {nameof(KeyBytes)}: {Length}");
        }

        var bytes = new byte[Length / 2];
        for (var i = 0; i < bytes.Length; i++)
        {
            bytes[i] = checked((byte)((_bytes[2 * i] << 4) | _bytes[2 * i + 1]));
        }

        return new KeyBytes(ImmutableCollectionsMarshal.AsImmutableArray(bytes));
    }

    public Nibbles Add(byte nibble) => Concat(Span, [nibble]);

    public Nibbles AddRange(Nibbles nibbles) => Concat(Span, nibbles.Span);

    public Nibbles AddRange(ImmutableArray<byte> nibbles) => Concat(Span, nibbles.AsSpan());

    public Nibbles Take(int count) => Wrap(Span[..Checked(count)].ToArray());

    public Nibbles Skip(int count) => count == 0 ? this : Wrap(Span[Checked(count)..].ToArray());

    public bool Equals(Nibbles other) => Span.SequenceEqual(other.Span);

    public override bool Equals(object? obj) => obj is Nibbles other && Equals(other);

    public override int GetHashCode()
    {
        var code = 0;
        foreach (var nibble in Span)
        {
            code = unchecked(code * 397) ^ nibble;
        }

        return code;
    }

    public override string ToString() => Hex;

    private static Nibbles Wrap(byte[] nibbles) => new(ImmutableCollectionsMarshal.AsImmutableArray(nibbles));

    private static Nibbles Concat(ReadOnlySpan<byte> left, ReadOnlySpan<byte> right)
    {
        var joined = new byte[left.Length + right.Length];
        left.CopyTo(joined);
        right.CopyTo(joined.AsSpan(left.Length));
        return Wrap(joined);
    }

    private int Checked(int count) => count <= Length
        ? count
        : throw new ArgumentOutOfRangeException(nameof(count), $"Given {nameof(count)} must be less than or equal to {Length}: {count}");
}
