namespace Velmora.UI;

using Velmora.Engine;

/// <summary>How a duel ended, and what it changed.</summary>
public sealed partial class RankingBattleResultPopup : PopupWidget
{
    /// <summary>One of the two is seen.</summary>
    public required SceneObject victoryImageContainer { get; init; }

    public required SceneObject defeatImageContainer { get; init; }

    /// <summary>The hero's feet.</summary>
    public required RectTransform stand { get; init; }

    public required PushButton submitButton { get; init; }

    public required Label scoreText { get; init; }

    public required Label winLoseCountText { get; init; }

    public required RewardRow rewards { get; init; }

    /// <summary>For the season pass.</summary>
    public required SceneObject seasonPassObjs { get; init; }

    public required Label seasonPassCourageAmount { get; init; }

    public required SceneObject medalItemView { get; init; }
}
