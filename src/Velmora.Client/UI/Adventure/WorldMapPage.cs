namespace Velmora.UI;

using Velmora.Engine;

public sealed class WorldMapPage : Component
{
    public required WakingLand background { get; init; }

    public required IReadOnlyList<WorldMapStage> stages { get; init; }
}
