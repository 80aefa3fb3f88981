namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A tower without end: one floor after the other, each with rules of its own.</summary>
public sealed partial class InfiniteTower : Widget
{
    /// <summary>Holds the floors and is moved to climb.</summary>
    public required RectTransform towerContent { get; init; }

    public float towerCenterAdjuster { get; init; } = 52;

    public Ease towerMoveEase { get; init; } = Ease.OutCirc;

    /// <summary>The lowest one first.</summary>
    public required IReadOnlyList<InfiniteTowerFloorView> floorViews { get; init; }

    public required Label remainingTimeText { get; init; }

    public required Bar timeSlider { get; init; }

    public required Label challengeInfoTitle { get; init; }

    public required Label floorRewardTitle { get; init; }

    public required Label clearInfoText { get; init; }

    public required Label clearTitle { get; init; }

    public required Label clearCountText { get; init; }

    public required RewardRow rewardItemViews { get; init; }

    public required PushButton enterButton { get; init; }

    public required InfiniteTowerConditionView battleConditionView { get; init; }

    public required InfiniteTowerConditionView buffConditionView { get; init; }

    public required Button closeButton { get; init; }
}
