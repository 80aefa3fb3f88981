namespace Velmora.UI;

using Velmora.Engine;

/// <summary>How far a climb went, and what was found on the way.</summary>
public sealed partial class AdventureBossResultPopup : PopupWidget
{
    public required Label subTitle { get; init; }

    public required Label scoreText { get; init; }

    public required Label cumulativeScoreText { get; init; }

    public required Label apPotionUsed { get; init; }

    /// <summary>Only there when a floor was won for the first time.</summary>
    public required SceneObject firstRewardGroup { get; init; }

    public required RewardRow firstRewardsItemView { get; init; }

    public required RewardRow secondRewardsItemView { get; init; }

    /// <summary>Light behind the word, for those who got anywhere.</summary>
    public required IReadOnlyList<SceneObject> clearEffect { get; init; }

    /// <summary>The button that runs through the floors again.</summary>
    public required SceneObject retryButton { get; init; }

    public required PushButton towerButton { get; init; }

    /// <summary>What is to be told.</summary>
    public AdventureBossClimb? Climb { get; set; }

    public void Show(int score) => Show();
}
