namespace Velmora.UI;

using Velmora.Engine;

/// <summary>One page of the road through a land, with twenty stages.</summary>
public sealed class WorldMapPage : Component
{
    /// <summary>The land with all that stands on it.</summary>
    public required CanvasGroup Whole { get; init; }

    public required WakingLand Background { get; init; }

    public required IReadOnlyList<WorldMapStage> Stages { get; init; }

    /// <summary>The hero, who stands at the stage that comes next.</summary>
    public required HeroStand Hero { get; init; }
}
