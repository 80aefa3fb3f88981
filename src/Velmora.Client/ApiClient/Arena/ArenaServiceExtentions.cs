namespace Velmora.ApiClient.Arena;

public static class ArenaServiceExtentions
{
    /// <summary>Where the block stands between the season's first and last one.</summary>
    public static (long Beginning, long End, long Current) GetSeasonProgress(this SeasonResponse? seasonData, long blockIndex) =>
        (seasonData?.StartBlockIndex ?? 0, seasonData?.EndBlockIndex ?? 0, blockIndex);

    public static RoundResponse? GetCurrentRound(this SeasonResponse seasonData, long blockIndex)
    {
        var round = seasonData.Rounds.FirstOrDefault(round => round.StartBlockIndex <= blockIndex && blockIndex <= round.EndBlockIndex);
        if (round is null)
        {
            QmDebug.LogError($"No round found for block index {blockIndex} in season {seasonData.Id}");
        }

        return round;
    }
}
