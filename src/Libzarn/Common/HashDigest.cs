/*
 * Wraps the output of a hash algorithm in an immutable value whose length is fixed by the
 * algorithm, and which converts to and from hexadecimal text and Tagvex binaries. Each closed
 * type, such as the one for SHA256, has its own static state: the size, the default bytes and one
 * algorithm instance per thread. Construction checks the length, and reads go through ByteArray,
 * which also covers a struct that no constructor has run on.
 */
namespace Libzarn.Common;

using System.Collections.Immutable;
using System.ComponentModel;
using System.Reflection;
using System.Security.Cryptography;
using System.Text.Json.Serialization;
using Tagvex;
using Tagvex.Types;

/// <summary>A digest of the hash algorithm <typeparamref name="T"/>.</summary>
[JsonConverter(typeof(HashDigestJsonConverter))]
[TypeConverter(typeof(HashDigestTypeConverter))]
public readonly struct HashDigest<T> : IEquatable<HashDigest<T>>, ITagvexable
    where T : HashAlgorithm
{
    public static readonly int Size;

    /// <summary>
    /// One instance per thread, because a HashAlgorithm keeps state while it computes and must not
    /// be shared between threads.
    /// </summary>
    private static readonly ThreadLocal<T> Algorithm;
    private static readonly ImmutableArray<byte> DefaultByteArray;

    private readonly ImmutableArray<byte> _bytes;

    static HashDigest()
    {
        // The type parameter offers no static Create to call, so it is found by reflection; an
        // algorithm without a public parameterless one fails here.
        Algorithm = new(() => (T?)typeof(T).GetMethod("Create", BindingFlags.Public | BindingFlags.Static, [])?.Invoke(null, null)
            ?? throw new InvalidCastException($"Failed to invoke {typeof(T).FullName}.Create() static method."));
        // HashSize is in bits: 256 for SHA256 gives 32 bytes. Algorithm must be set before this
        // line, and Size before the next.
        Size = Algorithm.Value!.HashSize / 8;
        DefaultByteArray = [.. new byte[Size]];
    }

    public HashDigest(ImmutableArray<byte> hashDigest)
    {
        if (hashDigest.Length != Size)
        {
            throw new ArgumentOutOfRangeException(
                nameof(hashDigest), $"HashDigest<{typeof(T).Name}> must be {Size} bytes, but {hashDigest.Length} was given");
        }

        _bytes = hashDigest;
    }

    public HashDigest(byte[] hashDigest)
        : this(ImmutableArray.Create(hashDigest ?? throw new ArgumentNullException(nameof(hashDigest))))
    {
    }

    public HashDigest(IValue encoded)
        : this(ByteUtil.BytesOf(encoded))
    {
    }

    /// <summary>
    /// default(HashDigest&lt;T&gt;) skips the constructors and leaves _bytes unset; it then reads
    /// as Size zero bytes, so text, equality and hash code still work.
    /// </summary>
    public ImmutableArray<byte> ByteArray => _bytes.IsDefault ? DefaultByteArray : _bytes;

    public IValue Encoded => new Binary(ByteArray);

    /// <summary>
    /// Checks the letter count first, so that the error speaks of letters: SHA256 needs 64.
    /// </summary>
    public static HashDigest<T> FromString(string hexDigest)
    {
        ArgumentNullException.ThrowIfNull(hexDigest);
        return hexDigest.Length == Size * 2
            ? new(ByteUtil.ParseHexToImmutable(hexDigest))
            : throw new ArgumentOutOfRangeException(
                nameof(hexDigest),
                $"HashDigest<{typeof(T).Name}> requires {Size * 2} hexadecimal letters, but {hexDigest.Length} was given");
    }

    public static HashDigest<T> DeriveFrom(byte[] input) => new(Algorithm.Value!.ComputeHash(input));

    public static HashDigest<T> DeriveFrom(ImmutableArray<byte> input) => DeriveFrom(input.AsSpan());

    public static HashDigest<T> DeriveFrom(ReadOnlySpan<byte> input) => DeriveFrom(input.ToArray());

    public byte[] ToByteArray() => [.. ByteArray];

    public override string ToString() => ByteUtil.Hex(ByteArray);

    /// <summary>
    /// Compares ByteArray, not _bytes, so a default value equals a digest built from zero bytes.
    /// </summary>
    public bool Equals(HashDigest<T> other) => ByteArray.AsSpan().SequenceEqual(other.ByteArray.AsSpan());

    public override bool Equals(object? obj) => obj is HashDigest<T> other && Equals(other);

    public override int GetHashCode() => ByteUtil.CalculateHashCode(ByteArray.AsSpan());

    public static bool operator ==(HashDigest<T> left, HashDigest<T> right) => left.Equals(right);

    public static bool operator !=(HashDigest<T> left, HashDigest<T> right) => !left.Equals(right);
}
