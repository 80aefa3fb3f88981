namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Elemental;
using Velmora.Model.Stat;
using Velmora.TableData;
using Velmora.UI;
using static Velmora.Tools.Gallery.SampleParts;

internal static class PurchaseSamples
{
    private const int Sword = 10151001, EmberBlow = 110001;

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
    private static void Fill(BuyItemInformationPopup popup)
    {
        var detail = popup.ItemInformation;
        var top = popup.ItemInformation.Icons;
        popup.ItemNameText.Text = $"<#ffb05a>+7 {Goods.Name(Sword)}";
        detail.ItemView.BaseItemView.Put(Sword, level: 7);
        detail.ItemView.GradeEffect.Enabled = detail.ItemView.LevelLimitedMark.Enabled = detail.ItemView.ShineEffect.Enabled = false;
        top.GradeText.Text = "<#ffb05a>Legendary";
        top.SubTypeText.Text = "<#ffb05a>Sword";
        top.ElementalTypeText.Text = "Fire".In(ElementalType.Fire.GetElementalTypeColor());
        top.ElementalTypeImage.Sprite = Goods.Row(Sword).ElementalType.GetIcon();
        popup.CpText.Text = "12,480";
        foreach (var (line, name, value, stars) in ((FactLine, string, string, int)[])
            [(detail.StatViewList[0], "ATK", "4,072", 0), (detail.StatRows[0], "HIT", "+540", 2), (detail.StatRows[1], "SPD", "+46", 1)])
        {
            line.Name.Text = name;
            line.Value.Text = value;
            line.Stars.Value = stars;
        }

        Hide([.. detail.StatViewList.Skip(1), .. detail.StatRows.Skip(2), .. detail.Skills]);
        Hide(top.CountObject, popup.MaterialView, popup.ConsumableHeader);
        detail.Description.ItemDescriptionText.Text = "Forged where the sap still burns. It is warm to the hand.";
        detail.Description.LevelLimitText.Text = "Level 85";
        detail.Description.CrystalText.Text = "240 when melted";
        detail.TradableText.Text = "Can be sold";
        detail.ExpText.Label.Text = "EXP: 1.5K";
    }

    [Sample]
    private static void Fill(BuyFungibleAssetInformationPopup popup)
    {
        popup.FungibleAssetImage.Show(Goods.Rune(30001));
        popup.NameText.Tell("Rune of the Heron", 4);
        popup.CountText.Text = "× 120";
        popup.ContentText.Text = FungibleAssetTooltip.Describe("RUNESTONE_THORN");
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
