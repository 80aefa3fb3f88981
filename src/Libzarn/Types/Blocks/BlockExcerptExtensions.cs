/*
 * Prints and compares the version, index and hash of an IBlockExcerpt, so that excerpts of
 * different types can count as equal.
 */
namespace Libzarn.Types.Blocks;

public static class BlockExcerptExtensions
{
    public static string ToExcerptString(this IBlockExcerpt excerpt) =>
        $"{excerpt.GetType().Name} {{ ProtocolVersion = {excerpt.ProtocolVersion}, Index = {excerpt.Index}, Hash = {excerpt.Hash}, }}";

    public static bool ExcerptEquals(this IBlockExcerpt excerpt, IBlockExcerpt other) =>
        excerpt.ProtocolVersion == other.ProtocolVersion && excerpt.Index == other.Index && excerpt.Hash.Equals(other.Hash);
}
