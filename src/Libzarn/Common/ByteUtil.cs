/*
 * Collects stateless helpers for bytes: lower-case hexadecimal text and back, a hash code that
 * does not vary between processes, a difficulty check for digests, and comparisons by content.
 * Digests, JSON converters and consensus messages build on them, so a change here shows in their
 * text, hashes or equality.
 */
namespace Libzarn.Common;

using System.Collections.Immutable;
using System.Globalization;
using System.Numerics;

public static class ByteUtil
{
    public static string Hex(byte[] bytes) => Convert.ToHexStringLower(bytes);

    public static string Hex(ImmutableArray<byte> bytes) => bytes.IsDefault ? string.Empty : Convert.ToHexStringLower(bytes.AsSpan());

    public static byte[] ParseHex(string hex)
    {
        ArgumentNullException.ThrowIfNull(hex);
        // An odd length raises ArgumentOutOfRangeException, and a letter that is not hexadecimal
        // raises FormatException in the loop; the text converters catch both types.
        if (hex.Length % 2 != 0)
        {
            throw new ArgumentOutOfRangeException(nameof(hex), "A length of a hexadecimal string must be an even number.");
        }

        var bytes = new byte[hex.Length / 2];
        for (var i = 0; i < bytes.Length; i++)
        {
            // Two letters make one byte: for "0aff", i = 1 reads "ff" and stores 255.
            bytes[i] = byte.Parse(hex.AsSpan(2 * i, 2), NumberStyles.HexNumber, CultureInfo.InvariantCulture);
        }

        return bytes;
    }

    public static ImmutableArray<byte> ParseHexToImmutable(string hex) => [.. ParseHex(hex)];

    /// <summary>A format, not a detail: the stored order of a currency's minters follows from it.</summary>
    public static int CalculateHashCode(byte[] bytes)
    {
        ArgumentNullException.ThrowIfNull(bytes);
        return CalculateHashCode(bytes.AsSpan());
    }

    public static bool Satisfies(IReadOnlyList<byte> hashDigest, long difficulty)
    {
        // Zero accepts any digest, and must leave here because the division below would fail on
        // it.
        if (difficulty == 0)
        {
            return true;
        }

        // The digest counts as an unsigned little-endian number, so its last byte weighs most.
        // With one byte and difficulty 4 the target is 256 / 4 = 64: 63 passes, 64 does not.
        var target = BigInteger.Pow(256, hashDigest.Count) / difficulty;
        return hashDigest.Count > 0 && new BigInteger([.. hashDigest], isUnsigned: true) < target;
    }

    /// <summary>Takes as long for bytes that differ early as for equal ones.</summary>
    public static bool TimingSafelyCompare(IReadOnlyList<byte> left, IReadOnlyList<byte> right)
    {
        // Starting from the XOR of the lengths keeps a shared prefix from passing as equality.
        var difference = left.Count ^ right.Count;
        for (var i = 0; i < left.Count && i < right.Count; i++)
        {
            difference |= left[i] ^ right[i];
        }

        return difference == 0;
    }

    internal static int CalculateHashCode(ReadOnlySpan<byte> bytes)
    {
        var code = 0;
        foreach (var b in bytes)
        {
            // Wraps on overflow by intent. For the bytes 1, 2 the code goes 0, 1, then 397 ^ 2 =
            // 399.
            code = unchecked(code * 397) ^ b;
        }

        return code;
    }

    /// <summary>The difference of the first bytes that differ; 0 when all are equal.</summary>
    internal static int Compare(ImmutableArray<byte> left, ImmutableArray<byte> right)
    {
        for (var i = 0; i < left.Length; i++)
        {
            if (left[i] != right[i])
            {
                return left[i] - right[i];
            }
        }

        return 0;
    }

    /// <summary>The bytes of a value that must be a binary.</summary>
    internal static ImmutableArray<byte> BytesOf(Tagvex.Types.IValue encoded) => encoded is Tagvex.Types.Binary binary
        ? binary.ByteArray
        : throw new ArgumentException(
            $"Given encoded must be of type {typeof(Tagvex.Types.Binary).FullName}: {encoded?.GetType().FullName}", nameof(encoded));
}
