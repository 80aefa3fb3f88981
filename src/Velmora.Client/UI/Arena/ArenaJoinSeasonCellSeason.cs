namespace Velmora.UI;

using Velmora.Engine;

public sealed class ArenaJoinSeasonCellSeason : ArenaJoinSeasonCellOffseason
{
    public required Label SeasonNumber { get; init; }
}
