namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What a fight with the great beast was worth: one letter, one number, and what fell from it.</summary>
public sealed partial class WorldBossResultPopup : PopupWidget
{
    public required Image grade { get; init; }

    public required SceneObject seasonBestObject { get; init; }

    public required Label scoreText { get; init; }

    public required PushButton closeButton { get; init; }

    /// <summary>First runes, then things.</summary>
    public required RewardRow rewardViews { get; init; }

    public required SceneObject practiceText { get; init; }

    /// <summary>For the season pass.</summary>
    public required SceneObject seasonPassObjs { get; init; }

    public required Label seasonPassCourageAmount { get; init; }
}
