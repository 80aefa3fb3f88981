namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What something is good for, how much of it there is, and where more comes from.</summary>
public sealed partial class MaterialNavigationPopup : PopupWidget
{
    public required Image itemImage { get; init; }

    public required Label itemNameText { get; init; }

    public required Label itemCountText { get; init; }

    /// <summary>What helps when it runs out.</summary>
    public required SubItemCount subItem { get; init; }

    public required Label contentText { get; init; }

    /// <summary>How long it takes until the tree pours the next cup.</summary>
    public required BlockGauge blockGauge { get; init; }

    public required InfoText infoText { get; init; }

    public required Button confirmButton { get; init; }

    /// <summary>Leads to where there is more.</summary>
    public required PushButton actionButton { get; init; }

    public required PushButton conditionalButtonBrown { get; init; }

    public required PushButton conditionalButtonYellow { get; init; }

    public static void InvokeAfterActionPointCheck(System.Action action)
    {
    }

    public void Show(
        System.Action callback, Sprite itemIcon, string itemName, string itemCount, string content, string buttonText,
        bool enableActionButton = true) =>
        Show();

    public void ShowAP(
        string itemCount, int subItemCount, long blockRange, long maxBlockRange, bool isInteractable, System.Action chargeAP,
        System.Action getDailyReward, bool ignoreShowAnimation = false) =>
        Show(ignoreShowAnimation);

    public void ShowCurrency(CostType costType) => Show();

    public void ShowRuneStone(int runeStoneId) => Show();

    public sealed record SubItemCount(SceneObject container, Image icon, Label countText);

    public sealed record BlockGauge(SceneObject container, Bar gauge, Label minText, Label maxText, Label remainBlockText, BonusItem bonusItem);

    public sealed record BonusItem(SceneObject container, ItemCell icon);

    public sealed record InfoText(SceneObject container, Label infoText);
}
