/*
 * Turns byte arrays into lowercase hexadecimal text and back, two digits to a byte; ParseHex takes
 * digits of either case, refuses an odd length and makes an empty array of an empty string.
 */
namespace Tagvex.Misc;

using System.Collections.Immutable;
using System.Globalization;

public static class ImmutableByteArrayExtensions
{
    public static string Hex(this ImmutableArray<byte> bytes) => Convert.ToHexStringLower(bytes.AsSpan());

    public static ImmutableArray<byte> ParseHex(this string hex)
    {
        if (hex.Length % 2 != 0)
        {
            throw new ArgumentOutOfRangeException(nameof(hex), "A length of a hexadecimal string must be an even number.");
        }

        return [.. Enumerable.Range(0, hex.Length / 2).Select(
            i => byte.Parse(hex.AsSpan(2 * i, 2), NumberStyles.HexNumber, CultureInfo.InvariantCulture))];
    }
}
