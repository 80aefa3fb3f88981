/*
 * Draws addresses and long numbers from an action's random source. The number of bytes or calls
 * taken from the source is part of the result, since it shifts later draws.
 */
namespace Velmora.Extensions;

using System.Buffers.Binary;
using Libzarn.Action;
using Libzarn.Crypto;

public static class RandomExtensions
{
    public static Address GenerateAddress(this IRandom random)
    {
        var bytes = new byte[Address.Size];
        random.NextBytes(bytes);
        return new Address(bytes);
    }

    /// <summary>Draws from <paramref name="minValue"/> up to, but without, <paramref name="maxValue"/>.</summary>
    public static long NextLong(this IRandom random, long minValue, long maxValue)
    {
        if (maxValue < minValue)
        {
            throw new ArgumentOutOfRangeException(
                nameof(minValue),
                $"{nameof(minValue)}({minValue}) is greater than {nameof(maxValue)}({maxValue}).");
        }

        // An exclusive upper bound of int.MaxValue still fits Next.
        if (minValue >= int.MinValue && maxValue <= int.MaxValue)
        {
            return random.Next((int)minValue, (int)maxValue);
        }

        // The difference may overflow long, but its bits read as ulong are the true width, up to
        // 2^64 - 1.
        var width = unchecked((ulong)(maxValue - minValue));
        if (width == 0)
        {
            return minValue;
        }

        var bytes = new byte[sizeof(ulong)];
        random.NextBytes(bytes);
        // Big-endian reading gives the same number on every machine.
        return unchecked(minValue + (long)(BinaryPrimitives.ReadUInt64BigEndian(bytes) % width));
    }
}
