namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.Item;
using Velmora.TableData;

/// <summary>One piece in the fire, others that it takes in, and what it becomes.</summary>
public sealed partial class Enhancement : ScreenWidget
{
    public required EnhancementInventory enhancementInventory { get; init; }

    public required CostButton upgradeButton { get; init; }

    public required Button autoSelectButton { get; init; }

    public required Button removeAllButton { get; init; }

    public required Button closeButton { get; init; }

    public required UpgradeEquipmentSlot baseSlot { get; init; }

    public required Label itemNameText { get; init; }

    public required Label currentLevelText { get; init; }

    public required Label nextLevelText { get; init; }

    public required Label levelStateText { get; init; }

    public required EnhancementOptionView mainStatView { get; init; }

    public required IReadOnlyList<EnhancementOptionView> statViews { get; init; }

    public required IReadOnlyList<EnhancementSkillOptionView> skillViews { get; init; }

    public required SceneObject noneContainer { get; init; }

    public required SceneObject itemInformationContainer { get; init; }

    public required Tooltip statTooltip { get; init; }

    public required EnhancementExpSlider enhancementExpSlider { get; init; }

    public required MaterialTray enhancementSelectedMaterialItemScroll { get; init; }

    public required Label requiredBlockTimeViewer { get; init; }

    public required Label currentEquipmentCP { get; init; }

    public required Label nextEquipmentCP { get; init; }

    public required Label materialGuideText { get; init; }

    /// <summary>With the best piece of that kind in the middle.</summary>
    public void Show(ItemSheet.Row itemRow, bool ignoreShowAnimation = false) => Show(ignoreShowAnimation);

    /// <summary>With this piece in the middle.</summary>
    public void Show(ItemSubType itemSubType, Guid itemId, bool ignoreShowAnimation = false) => Show(ignoreShowAnimation);
}
