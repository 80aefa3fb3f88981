namespace Velmora.UI;

using Velmora.Engine;

public class ArenaJoinSeasonCellOffseason : Component
{
    public required Button Button { get; init; }
}
