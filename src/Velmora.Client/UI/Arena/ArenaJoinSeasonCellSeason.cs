namespace Velmora.UI;

using Velmora.Engine;

public sealed class ArenaJoinSeasonCellSeason : ArenaJoinSeasonCellOffseason
{
    public required Label _seasonNumber { get; init; }
}
