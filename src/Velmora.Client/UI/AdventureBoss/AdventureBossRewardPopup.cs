namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A season is over: what one gets for what one has offered, and for what one has climbed.</summary>
public sealed partial class AdventureBossRewardPopup : PopupWidget
{
    public required Label bountyCost { get; init; }

    public required Label myScore { get; init; }

    public required Label myScoreRatioText { get; init; }

    public required RewardRow rewardItems { get; init; }

    public required RewardRow rewardItemsExplores { get; init; }

    public required SceneObject noRewardItemsBounty { get; init; }

    public required SceneObject noRewardItemsExplore { get; init; }

    public required PushButton receiveAllButton { get; init; }
}
