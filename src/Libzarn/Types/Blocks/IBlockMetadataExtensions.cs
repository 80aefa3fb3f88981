/*
 * Refuses blocks whose timestamp lies too far in the future, measured against Clock.UtcNow or a
 * time that the caller passes.
 */
namespace Libzarn.Types.Blocks;

using System.Globalization;
using Libzarn.Common;

public static class IBlockMetadataExtensions
{
    /// <summary>How far the clock of a proposer may run ahead.</summary>
    private static readonly TimeSpan TimestampThreshold = TimeSpan.FromSeconds(15);

    public static void ValidateTimestamp(this IBlockMetadata metadata) => metadata.ValidateTimestamp(Clock.UtcNow);

    public static void ValidateTimestamp(this IBlockMetadata metadata, DateTimeOffset currentTime)
    {
        // The limit itself passes: at 12:00:00 a timestamp of 12:00:15 is accepted and a later one
        // throws. Old timestamps are not checked here.
        if (currentTime + TimestampThreshold < metadata.Timestamp)
        {
            // Metadata that carries no block hash is named by its index alone.
            var hash = metadata is IBlockExcerpt excerpt ? $" {excerpt.Hash}" : string.Empty;
            throw new InvalidBlockTimestampException(string.Create(
                CultureInfo.InvariantCulture,
                $"The block #{metadata.Index}{hash}'s timestamp ({metadata.Timestamp}) is later than now ({currentTime}, threshold: {TimestampThreshold})."));
        }
    }
}
