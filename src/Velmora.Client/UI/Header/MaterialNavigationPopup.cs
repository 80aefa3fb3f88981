namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class MaterialNavigationPopup : PopupWidget
{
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
}
