namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What is known of the beast and of the hero while a season lasts.</summary>
public sealed class WorldBossSeason : Component
{
    public required Label bossLevelText { get; init; }

    public required Label bossHpText { get; init; }

    public required Label bossHpRatioText { get; init; }

    public required Bar bossHpSlider { get; init; }

    public required Label myBestRecordText { get; init; }

    public required Label myTotalScoreText { get; init; }

    public required Label lastUpdatedText { get; init; }

    public required Image grade { get; init; }

    public required SceneObject myRankContainer { get; init; }

    public required SceneObject emptyRecordContainer { get; init; }

    /// <summary>What the beast can drop; a press explains it.</summary>
    public required Button runeIcon { get; init; }

    public required Button crystalIcon { get; init; }

    public required Tooltip information { get; init; }

    public required IReadOnlyList<Image> runeIcons { get; init; }
}
