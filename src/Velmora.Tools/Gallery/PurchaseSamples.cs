namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.UI;
using static Velmora.Tools.Gallery.SampleParts;

internal static class PurchaseSamples
{
    private const int Sword = 10151001;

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
}
