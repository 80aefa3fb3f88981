namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.UI;
using static Velmora.Tools.Gallery.SampleParts;

internal static class PurchaseSamples
{
    private const int Sword = 10151001;

    private static void Fill(TicketPurchasePopup popup)
    {
        popup.TicketIcon.Sprite = Assets.Load<Sprite>("icon/boss");
        popup.CostText.Text = "40";
        popup.OwnedText.Text = L10nManager.Localize("UI_CURRENT_ITEM_COUNT_FORMAT", "12,480");
        popup.ContentText.Text = L10nManager.Localize("UI_BUY_TICKET_AND_START", L10nManager.Localize("UI_WORLD_BOSS"));
        popup.PurchaseText.Text = "Bought this season: 1/3";
        popup.ConfirmButton.Text = "Yes";
        popup.CancelButton.Text = "No";
        Hide(popup.PurchaseCountText);
    }

    [Sample]
    private static void Fill(ArenaTicketPurchasePopup popup)
    {
        Fill((TicketPurchasePopup)popup);
        popup.TicketIcon.Sprite = Assets.Load<Sprite>("icon/arena");
        popup.ContentText.Text = L10nManager.Localize("UI_BUY_TICKET_AND_START", L10nManager.Localize("UI_ARENA_JOIN_BACK_BUTTON"));
        popup.PurchaseText.Text = "Bought since the refill: 2/3";
        popup.RemainingSlider.Value = 0.4f;
        popup.RemainingText.Text = SampleTexts.Time(0, 3, 20);
    }

    [Sample]
    private static void Fill(ArenaTicketPopup popup)
    {
        popup.TicketSlider.Show(3, 5);
        popup.TicketCountText.Text = "3";
        popup.TicketPriceText.Text = "48";
        popup.TicketTotalText.Text = "2 <#3f7a4a>+ 3</color> / 16";
    }

    [Sample]
    private static void Fill(MonsterCollectionRewardsPopup popup)
    {
        (int Id, int Count)[] rewards = [(400000, 120), (500000, 3), (600203, 8)];
        for (var i = 0; i < rewards.Length; i++)
        {
            popup.ItemViews[i].Put(rewards[i].Id, rewards[i].Count);
        }

        Hide([.. popup.ItemViews.Skip(rewards.Length)]);
    }

    [Sample]
    private static void Fill(MaterialNavigationPopup popup)
    {
        popup.ItemImage.Sprite = Assets.Load<Sprite>("icon/sap");
        popup.ItemNameText.Text = Goods.Name(9999996);
        popup.ItemCountText.Text = "45/120";
        popup.SubItem.CountText.Text = "3";
        popup.ContentText.Text = L10nManager.Localize("ITEM_DESCRIPTION_9999996");
        var gauge = popup.BlockBar;
        gauge.Gauge.Value = 0.7f;
        gauge.MinText.Text = "0";
        gauge.MaxText.Text = "2,550";
        gauge.RemainBlockText.Text = SampleTexts.Time(0, 1, 42);
        gauge.BonusItem.Icon.Put(400000, 1);
        Hide(popup.InfoTexts.Container, popup.ActionButton.SceneObject);
    }

    [Sample]
    private static void Fill(AddHammerPopup popup)
    {
        popup.BaseSlot.Put(Sword, level: 7);
        var level = popup.LevelTexts;
        var bar = popup.EnhancementExpSlider;
        level.CurrentLevelText.Text = "+7";
        level.TargetLevelText.Text = "+9";
        level.LevelProgressText.Text = "9 / 21";
        bar.Slider.Value = 0.32f;
        bar.Next.Value = 0.78f;
        bar.PercentText.Text = "78%";
        popup.HammerInformation.Cell.Put(600301);
        popup.HammerInformation.Title.Text = Goods.Name(600301);
        popup.HammerInformation.Line.Text = "You have 24";
        popup.HammerCount.CountInputField.Text = "12";
    }
}
