namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What the player has laid by, and the tree that grows from it.</summary>
public sealed partial class StakingPopup : PopupWidget
{
    public required Image levelIconImage { get; init; }

    /// <summary>The tree at each level.</summary>
    public required IReadOnlyList<string> levelImages { get; init; }

    public required Label levelText { get; init; }

    /// <summary>All that could be laid by.</summary>
    public required Label depositText { get; init; }

    public required Label stakedQmzValueText { get; init; }

    public required SceneObject editingUIParent { get; init; }

    public required SceneObject defaultUIParent { get; init; }

    public required TextField stakingQmzInputField { get; init; }

    public required Label unbondBlockText { get; init; }

    public required PushButton unbondButton { get; init; }

    public required Button closeButton { get; init; }

    public required PushButton migrateButton { get; init; }

    public required PushButton stakingStartButton { get; init; }

    public required Button qmzEditButton { get; init; }

    public required PushButton editCancelButton { get; init; }

    public required PushButton editSaveButton { get; init; }

    /// <summary>Takes what has ripened.</summary>
    public required PushButton archiveButton { get; init; }

    public required PushButton qmzArchiveButton { get; init; }

    public required SceneObject qmzLoadingIndicator { get; init; }

    public required Label rewardQmzText { get; init; }

    public required IReadOnlyList<Label> buffBenefitsViews { get; init; }

    public required IReadOnlyList<ItemCell> interestBenefitsViews { get; init; }

    public required SceneObject currentBenefitsTab { get; init; }

    public required SceneObject levelBenefitsTab { get; init; }

    public required WordTab currentBenefitsTabButton { get; init; }

    public required WordTab levelBenefitsTabButton { get; init; }

    public required Label sharePowerText { get; init; }

    public required Label remainingBlockText { get; init; }

    public required IReadOnlyList<StakingLevel> levels { get; init; }

    public IEnumerable<SceneObject> myLevelHighlightObjects => levels.Select(level => level.Highlight);
}
