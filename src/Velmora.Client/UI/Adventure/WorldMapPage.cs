namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Twenty stones of a land.</summary>
public sealed class WorldMapPage : Component
{
    public required WakingLand background { get; init; }

    public required IReadOnlyList<WorldMapStage> stages { get; init; }

    /// <summary>He waits at the stone where he goes on.</summary>
    public required HeroStand hero { get; init; }
}
