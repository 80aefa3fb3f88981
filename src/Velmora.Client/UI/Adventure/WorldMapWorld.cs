namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Pages of a land, twenty stones each.</summary>
public sealed class WorldMapWorld : Component
{
    public required Image sky { get; init; }

    public required Func<int, int, WorldMapPage> page { get; init; }

    public required PagerDots toggles { get; init; }

    public required Button previousButton { get; init; }

    public required Button nextButton { get; init; }
}
