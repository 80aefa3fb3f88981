namespace Velmora.UI;

using Velmora.Engine;

/// <summary>The way up through a season: at each lantern something waits.</summary>
public sealed partial class SeasonPass : Widget
{
    public enum PassType
    {
        CouragePass,
        AdventureBossPass,
        WorldClearPass,
    }

    public required PushButton receiveBtn { get; init; }

    public required Label levelText { get; init; }

    public required Label expText { get; init; }

    public required Label remainingText { get; init; }

    /// <summary>Makes one more lantern on the way.</summary>
    public required Func<SeasonPassRewardCell> rewardCell { get; init; }

    /// <summary>At the end of the way, again and again.</summary>
    public required SeasonPassRewardCell lastRewardCell { get; init; }

    public required Image lineImage { get; init; }

    public required ScrollBar rewardCellScrollbar { get; init; }

    public required Image expLineImage { get; init; }

    public required Image premiumIcon { get; init; }

    public required Image premiumPlusIcon { get; init; }

    public required PushButton prevSeasonClaimButton { get; init; }

    public required Label prevSeasonClaimButtonRemainingText { get; init; }

    public required RectTransform scrollContents { get; init; }

    public required HorizontalGroup scrollHorizontalLayout { get; init; }

    public required IReadOnlyList<SeasonPassUiInfoByType> seasonPassUiInfoByType { get; init; }

    public required Image iconNormalImage { get; init; }

    public required Image iconPremiumImage { get; init; }

    public required Image iconPremiumPlusImage { get; init; }

    public required Image backGroundImage { get; init; }

    public required Image levelBackGroundImage { get; init; }

    public required Label seasonPassTypeName { get; init; }

    public required Label seasonPassDescText { get; init; }

    public required Label levelNameText { get; init; }

    public required IReadOnlyList<SceneObject> remainingTimeObject { get; init; }

    /// <summary>By <see cref="PassType"/>; each has a badge.</summary>
    public required IReadOnlyList<SideTab> categoryToggles { get; init; }

    public required Button courageIcon { get; init; }

    public required IReadOnlyList<SceneObject> objectsToDisableWhenNoSeason { get; init; }

    public required IReadOnlyList<SceneObject> objectsToEnableWhenNoSeason { get; init; }
}
