namespace Libzarn.Store.Trie;

using System.Collections.Immutable;
using System.Runtime.CompilerServices;
using System.Text;
using Libzarn.Common;

/// <summary>The key of a value in a trie, and of a record in a key-value store.</summary>
public readonly struct KeyBytes : IEquatable<KeyBytes>
{
    public static readonly Encoding Encoding = Encoding.UTF8;

    private readonly ImmutableArray<byte> _byteArray;

    [OverloadResolutionPriority(1)] // for collection expressions
    public KeyBytes(ImmutableArray<byte> bytes) => _byteArray = bytes;

    public KeyBytes(byte[] bytes)
        : this(ImmutableArray.Create(bytes))
    {
    }

    public KeyBytes(string str)
        : this(str, Encoding)
    {
    }

    public KeyBytes(string str, Encoding encoding)
        : this(encoding.GetBytes(str))
    {
    }

    public ImmutableArray<byte> ByteArray => _byteArray.IsDefault ? [] : _byteArray;

    public int Length => _byteArray.IsDefault ? 0 : _byteArray.Length;

    public string Hex => Convert.ToHexStringLower(Span);

    internal ReadOnlySpan<byte> Span => _byteArray.AsSpan();

    public static bool operator ==(KeyBytes left, KeyBytes right) => left.Equals(right);

    public static bool operator !=(KeyBytes left, KeyBytes right) => !left.Equals(right);

    public static KeyBytes FromHex(string hex) => new(ByteUtil.ParseHexToImmutable(hex));

    public byte[] ToByteArray() => Span.ToArray();

    public bool Equals(KeyBytes other) => Span.SequenceEqual(other.Span);

    public override bool Equals(object? obj) => obj is KeyBytes other && Equals(other);

    public override int GetHashCode()
    {
        if (Length == 0)
        {
            return 17;
        }

        HashCode hash = default;
        hash.AddBytes(Span);
        return hash.ToHashCode();
    }

    public override string ToString() => $"{nameof(KeyBytes)} ({Length} B){(Length == 0 ? string.Empty : " " + Hex)}";
}
