namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

/// <summary>A place that is open for a season: the boss, the tower.</summary>
public sealed class WorldMapSeason : Component
{
    public required SignButton worldButton { get; init; }

    public required Label remainingBlockIndexs { get; init; }

    public required Spinner loadingIndicator { get; init; }

    public required Button prevSeasonPopupBtn { get; init; }

    /// <summary>How long it stays open; nothing when it is closed.</summary>
    public void Tell(long? blocks)
    {
        remainingBlockIndexs.Transform.Parent!.SceneObject.SetActive(blocks is not null);
        remainingBlockIndexs.Text = blocks?.BlockRangeToTimeSpanString(limitUnit: true) ?? string.Empty;
    }
}
