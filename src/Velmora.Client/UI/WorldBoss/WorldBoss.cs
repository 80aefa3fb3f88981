namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Where the great beast lies. All heroes together wear it down; each is told what he has done.</summary>
public sealed partial class WorldBoss : Widget
{
    public required WorldBossSeason season { get; init; }

    public required Button backButton { get; init; }

    public required SignButton rewardButton { get; init; }

    public required SignButton informationButton { get; init; }

    public required SignButton runeButton { get; init; }

    public required Button refreshButton { get; init; }

    /// <summary>Lies over the button while the records are read again.</summary>
    public required SceneObject refreshBlocker { get; init; }

    public required PushButton enterButton { get; init; }

    public required Label titleText { get; init; }

    public required SceneObject offSeasonContainer { get; init; }

    public required SceneObject seasonContainer { get; init; }

    public required Label bossName { get; init; }

    public required Image bossFigure { get; init; }

    public required Cover background { get; init; }

    public required Bar timerSlider { get; init; }

    public required Label timeBlock { get; init; }

    public required Badge notification { get; init; }
}
