namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A tower that a boss has taken: what is offered for him, how far one has climbed, and the floors themselves.</summary>
public sealed partial class AdventureBoss : Widget
{
    /// <summary>All floors, the first one at the foot. It is moved down as one climbs.</summary>
    public required RectTransform towerRect { get; init; }

    public required IReadOnlyList<AdventureBossFloor> floors { get; init; }

    public required Button backButton { get; init; }

    public required Label bossName { get; init; }

    public required RectTransform bossImageParent { get; init; }

    public required Label totalBounty { get; init; }

    /// <summary>Goes to one of those who have put something in.</summary>
    public required Label randomRewardText { get; init; }

    /// <summary>The three who offer most, and below them the player.</summary>
    public required IReadOnlyList<InvestorLine> investors { get; init; }

    public required InvestorLine myBounty { get; init; }

    public required PushButton addBountyButton { get; init; }

    public required PushButton viewAllButton { get; init; }

    public required Label remainingBlockTime { get; init; }

    public required Bar remainingBlockTimeSlider { get; init; }

    public required Label clearFloor { get; init; }

    public required Label score { get; init; }

    public required Label participantsCount { get; init; }

    public required Label usedApPotion { get; init; }

    public required RewardRow baseItemViews { get; init; }

    public required Label rewardRemainTimeText { get; init; }

    public required Button rewardInfoButton { get; init; }

    public required Button previousSeasonButton { get; init; }

    public required Button participantBonusButton { get; init; }

    public required PushButton enterButton { get; init; }
}
