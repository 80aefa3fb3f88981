namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A time on the arena's calendar; this one lies between two seasons.</summary>
public class ArenaJoinSeasonCellOffseason : Component
{
    public required Button Button { get; init; }
}
