namespace Velmora.ApiClient.Arena;

public static class ArenaServiceExtentions
{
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
