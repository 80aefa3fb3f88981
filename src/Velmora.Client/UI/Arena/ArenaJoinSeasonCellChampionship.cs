namespace Velmora.UI;

using Velmora.Engine;

public sealed class ArenaJoinSeasonCellChampionship : ArenaJoinSeasonCellOffseason
{
    public required Label _championshipId { get; init; }

    /// <summary>The seasons whose medals count.</summary>
    public required IReadOnlyList<SeasonArenaEmblem> _seasonEmblems { get; init; }
}
