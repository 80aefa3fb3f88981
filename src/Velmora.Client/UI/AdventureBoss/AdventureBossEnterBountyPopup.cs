namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A poster, and beside it what one offers for the one on it.</summary>
public sealed partial class AdventureBossEnterBountyPopup : PopupWidget
{
    public required TextField bountyInputArea { get; init; }

    public required SceneObject inputWarning { get; init; }

    public required Label inputWarningText { get; init; }

    public required PushButton confirmButton { get; init; }

    /// <summary>Who has laid too little by cannot offer; the button leads to the savings.</summary>
    public required Label stakingWarningMassageText { get; init; }

    public required PushButton stakingWarningButton { get; init; }

    public required Label bountyedPrice { get; init; }

    public required Label bountyCount { get; init; }

    public required Label additionalBountyPrice { get; init; }

    public required Label totalBountyPrice { get; init; }

    public required RectTransform bossImgRoot { get; init; }

    public required Label bossName { get; init; }

    public required RewardRow expectedRewardItems { get; init; }

    public required PushButton bountyViewAllButton { get; init; }

    public required Button closeButton { get; init; }
}
