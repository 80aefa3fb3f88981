namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Standards on their way past the middle.</summary>
public sealed class ArenaJoinSeasonScroll : Component
{
    public required Func<ArenaJoinSeasonCell> cell { get; init; }
}
