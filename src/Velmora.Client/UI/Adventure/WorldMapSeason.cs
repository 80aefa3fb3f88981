namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model;

/// <summary>A place that is open for a season: the boss, the tower.</summary>
public sealed class WorldMapSeason : Component
{
    public required SignButton worldButton { get; init; }

    public required Label remainingBlockIndexs { get; init; }

    public required Spinner loadingIndicator { get; init; }

    public required Button prevSeasonPopupBtn { get; init; }
}
