namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.Model.Stat;
using Velmora.UI;
using static Velmora.Tools.Gallery.SampleParts;

internal static class PurchaseSamples
{
    private const int Sword = 10151001;

    [Sample]
    private static void Fill(TicketPurchasePopup popup)
    {
        (popup.costText.Text, popup.contentText.Text, popup.purchaseText.Text) =
            ("40", "World boss: out of tickets. Buy one and go on?", "Bought this season: 1/3");
        (popup.confirmButton.Text, popup.cancelButton.Text) = ("Yes", "No");
        Hide(popup.purchaseCountText);
    }

    [Sample]
    private static void Fill(InfiniteTowerTicketPurchasePopup popup)
    {
        (popup.purchaseText.Text, popup.purchaseCountText.Text) = ("Bought this season:", "<size=150%>2/∞</size>");
        popup.qmzPurchaseButton.Button.Text = popup.materialPurchaseButton.Button.Text = "Buy";
        popup.qmzPurchaseButton.Ask(new Cost("icon/coin", 60));
        popup.materialPurchaseButton.Ask(new Cost(Goods.Icon(600203), 12));
    }

    [Sample]
    private static void Fill(ArenaTicketPopup popup)
    {
        popup.ticketSlider.Show(3, 5);
        (popup.ticketCountText.Text, popup.ticketPriceText.Text, popup.ticketTotalText.Text) = ("3", "48", "2 <#3f7a4a>+ 3</color> / 16");
    }

    [Sample]
    private static void Fill(MonsterCollectionRewardsPopup popup)
    {
        (int Id, int Count)[] rewards = [(400000, 120), (500000, 3), (600203, 8)];
        for (var i = 0; i < rewards.Length; i++)
        {
            popup.itemViews[i].Put(rewards[i].Id, rewards[i].Count);
        }

        Hide([.. popup.itemViews.Skip(rewards.Length)]);
    }

    [Sample]
    private static void Fill(GrindRewardPopup popup)
    {
        popup.cellTemplate().Show("icon/crystal", 5, 1284);
        foreach (var (id, count) in ((int, int)[])[(303101, 12), (306011, 6), (600301, 2), (600302, 1), (303201, 14), (306012, 3)])
        {
            popup.cellTemplate().Put(id, count);
        }
    }

    [Sample]
    private static void Fill(BuyItemInformationPopup popup)
    {
        var (detail, top) = (popup.itemInformation, popup.itemInformation.iconArea);
        popup.itemNameText.Text = $"<#ffb05a>+7 {Goods.Name(Sword)}";
        detail.itemView.baseItemView.Put(Sword, level: 7);
        detail.itemView.gradeEffect.Enabled = detail.itemView.levelLimitedMark.Enabled = detail.itemView.shineEffect.Enabled = false;
        (top.gradeText.Text, top.subTypeText.Text, top.elementalTypeText.Text, top.elementalTypeImage.Sprite) =
            ("<#ffb05a>Legendary", "<#ffb05a>Sword", "Fire", Goods.Element(Sword));
        popup.cpText.Text = "12,480";
        foreach (var (line, name, value, stars) in ((FactLine, string, string, int)[])
            [(detail.statViewList[0], "ATK", "4,072", 0), (detail.statRows[0], "HIT", "+540", 2), (detail.statRows[1], "SPD", "+46", 1)])
        {
            (line.Name.Text, line.Value.Text, line.Stars.Value) = (name, value, stars);
        }

        Hide([.. detail.statViewList.Skip(1), .. detail.statRows.Skip(2), .. detail.skills]);
        Hide(top.countObject, popup.materialView, popup.consumableHeader);
        detail.descriptionArea.itemDescriptionText.Text = "Forged where the sap still burns. It is warm to the hand.";
        (
            detail.descriptionArea.levelLimitText.Text, detail.descriptionArea.crystalText.Text, detail.tradableText.Text,
            detail.expText.Label.Text) = ("Level 85", "240 when melted", "Can be sold", "EXP: 1.5K");
    }

    [Sample]
    private static void Fill(BuyFungibleAssetInformationPopup popup)
    {
        popup.fungibleAssetImage.Show(Goods.Rune(30001));
        (popup.nameText.Text, popup.countText.Text, popup.contentText.Text) =
            ("Rune of the Heron", "× 120", FungibleAssetTooltip.Describe("RUNESTONE_THORN"));
    }

    [Sample]
    private static void Fill(MaterialNavigationPopup popup)
    {
        popup.itemImage.Sprite = Assets.Load<Sprite>("icon/sap");
        (popup.itemNameText.Text, popup.itemCountText.Text, popup.subItem.countText.Text) = (Goods.Name(9999996), "45/120", "3");
        popup.contentText.Text = "Each fight takes some. They come back with the day.";
        var gauge = popup.blockGauge;
        (gauge.gauge.Value, gauge.minText.Text, gauge.maxText.Text, gauge.remainBlockText.Text) = (0.7f, "0", "2,550", "1h 42m");
        gauge.bonusItem.icon.Put(400000, 1);
        Hide(popup.infoText.container, popup.actionButton.SceneObject);
    }

    [Sample]
    private static void Fill(AddHammerPopup popup)
    {
        popup.baseSlot.Put(Sword, level: 7);
        var (level, bar) = (popup.levelTextGroup, popup.enhancementExpSlider);
        (level.currentLevelText.Text, level.targetLevelText.Text, level.levelProgressText.Text) = ("+7", "+9", "9 / 21");
        (bar.slider.Value, bar.next.Value, bar.percentText.Text) = (0.32f, 0.78f, "78%");
        popup.hammerInformation.Cell.Put(600301);
        (popup.hammerInformation.Title.Text, popup.hammerInformation.Line.Text, popup.hammerCountEditable.countInputField.Text) =
            (Goods.Name(600301), "You have 24", "12");
    }

    [Sample]
    private static void Fill(CraftResultPopup popup)
    {
        popup.itemView.Put(10141000);
        (popup.itemNameText.Text, popup.baseStatText.Text) = (Goods.Name(10141000), "ATK 383");
        foreach (var (i, type, value, count, rating) in ((int, StatType, int, int, int)[])
            [(0, StatType.HIT, 71, 2, 4), (1, StatType.SPD, 42, 1, 38), (2, StatType.ATK, 16, 1, 61)])
        {
            popup.optionViews[i].UpdateAsStatWithCount(type, value, count, rating);
        }

        popup.skillView.UpdateAsSkill("Ember Blow", "2,460", 18, 9);
        Hide(popup.optionViews[3]);
        Hide([.. popup.viewEffects]);
    }

    [Sample]
    private static void Fill(CustomCraftResultPopup popup)
    {
        var view = popup.view;
        view.itemView.Sprite = Assets.Load<Sprite>(Goods.Items + "13101003");
        (view.itemNameText.Text, view.baseStatText.Text, view.optionCpText.Text, view.topPercentText.Text) =
            ("Wing of the First Leaf", "ATK 560", "CP 4,880", "Best 10%");
        foreach (var (gift, type, value) in view.optionViews.Append(view.skillView)
            .Zip(["HP", "DEF", "SPD", "HIT", "Clearing Sweep"], ["+3,120", "+204", "+96", "+310", "22%"]))
        {
            (gift._leftText.Text, gift._rightText.Text) = (type, value);
            gift.cover.SetActive(false);
            Hide([.. gift._optionCountObjects]);
        }
    }
}
