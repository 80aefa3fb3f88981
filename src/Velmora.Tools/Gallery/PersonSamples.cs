namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Item;
using Velmora.UI;
using static Velmora.Tools.Gallery.SampleParts;

/// <summary>The hero himself, who goes with him, and what is said about things.</summary>
internal static class PersonSamples
{
    private const string Hero = "UI/Icons/Profile/10230000", Lobby = "place/lobby";

    private static readonly string[] Grades = ["Normal", "Rare", "Epic", "Unique"];

    public static IEnumerable<Page> All =>
    [
        Views.Of<StatsBonusPopup>("magic-strength", behind: "place/mirror"),
        Views.Of<ProfileSelectPopup>("magic-portrait", behind: "place/mirror"), Views.Of<CPScreen>("magic-power", behind: "place/mirror"),
        Views.Of<PetSelectionPopup>("magic-pet-choice", behind: "place/forge"),
        Views.Of<OutfitInfoListPopup>("magic-outfits", behind: "place/atelier"), Views.Of<QelMain>("magic-qel"),
        Views.Of<QelCollection>("magic-qel-pets"), Views.Of<ConfirmConnectPopup>("magic-qel-connect", behind: "place/den"),
        Views.Of<QelSettingPopup>("magic-qel-settings", behind: "place/den"), Views.Of<QmkPopup>("magic-partners", behind: Lobby),
        Views.Of<QmkPopup>("magic-partners-none", popup =>
            popup.eventView.Set(popup.comingSoonNoticeSprite, "Other games that know your hero will open their doors here."), Lobby),
        Views.Of<VanilaTooltip>("magic-sheet", behind: Lobby),
        Views.Of<FungibleAssetTooltip>("magic-asset", behind: "place/stones"),
        Views.Of<HelpTooltip>("magic-help", behind: Lobby), Views.Of<MessageCatTooltip>("magic-pup", behind: "place/forge"),
    ];

    [Sample]
    private static void Fill(StatsBonusPopup popup)
    {
        var effect = popup.collectionEffect;
        (effect.activeCount.Text, effect.maxCount.Text) = ("12", "/ 44");
        foreach (var (stat, value) in effect.statViews.Zip(["+1,240", "+86", "+42", "+120", "+18", "+3%"]))
        {
            stat.Value.Text = value;
        }

        (popup.runeLevelBonus.bonusText.Text, popup.runeLevelBonus.rewardText.Text) = ("1,240", "+22.5%");
    }

    [Sample]
    private static void Fill(ProfileSelectPopup popup)
    {
        popup.avatarCharacterView.Sprite = Assets.Load<Sprite>(Hero);
        popup.avatarButton.Interactable = false;
        Hide([.. popup.onQelUnlocked]);
    }

    [Sample]
    private static void Fill(OutfitInfoListPopup popup) => popup.Show(ItemSubType.Weapon, ignoreShowAnimation: true);

    [Sample]
    private static void Fill(CPScreen screen)
    {
        (screen.cp.cpTextValueTweener.Text, screen.cp.additionalCpText.Text) = ("12,480", "1,250");
        screen.cp.decreaseCpArea.SetActive(false);
    }

    [Sample]
    private static void Fill(VanilaTooltip tooltip) =>
        tooltip.panelImage.PointAt(
            tooltip.panelImage.Rect, L10nManager.Localize("UI_PROSPERITY_DEGREE"),
            L10nManager.Localize("UI_PROSPERITY_DEGREE_DESCRIPTION"));

    [Sample]
    private static void Fill(FungibleAssetTooltip tooltip)
    {
        var detail = tooltip.detail;
        detail.itemName.Text = $"<#9be08f>{L10nManager.Localize("PET_NAME_1002")}";
        detail.itemView.baseItemView.Show(Goods.Currencies + "Soulstone_1002", 2);
        detail.itemView.gradeEffect.Enabled = detail.itemView.levelLimitedMark.Enabled = detail.itemView.shineEffect.Enabled = false;
        (detail.iconArea.gradeText.Text, detail.iconArea.subTypeText.Text, detail.iconArea.countText.Text) =
            ("<#9be08f>Rare", "<#9be08f>Soul stone", "42");
        detail.descriptionArea.itemDescriptionText.Text = FungibleAssetTooltip.Describe("Soulstone_1002");
        (detail.descriptionArea.levelLimitText.Text, detail.tradableText.Text) = ("Level 1", "Can be sold");
        Hide(
            detail.iconArea.combatPowerObject, detail.iconArea.elementalTypeObject, detail.StatPaper,
            detail.descriptionArea.crystalSceneObject);
        Hide(detail.expText.Whole, tooltip.buy.SceneObject, tooltip.sell.SceneObject);
    }

    [Sample]
    private static void Fill(HelpTooltip help)
    {
        help.titleText.Text = "Stars";
        foreach (var (icon, x) in ((string, float)[])[("icon/star", -100), ("icon/star", 0), ("icon/star/empty", 100)])
        {
            var star = help.imagePool();
            (star.Sprite, star.Rect.AnchoredPosition) = (Assets.Load<Sprite>(icon), new(x, -8));
        }

        foreach (var (words, y) in ((string, float)[])
            [("Every wave that you win wakes one star.", -112), ("Three of them open the quick way through this stage.", -168)])
        {
            var line = help.textPool();
            (line.Text, line.Rect.AnchoredPosition) = (words, new(0, y));
        }

        Hide(help.gotItButton);
    }

    [Sample]
    private static void Fill(MessageCatTooltip tooltip)
    {
        var pup = tooltip.messageCatTemplate();
        pup.bubble.Say("The smith is busy. Come back in a while.");
        pup.Rect.AnchoredPosition = new(0, -120);
    }

    [Sample]
    private static void Fill(QelMain screen) => HeaderSamples.Over(screen, AssetVisibleState.Mileage);

    [Sample]
    private static void Fill(QmkPopup popup)
    {
        string[] pictures = ["place/arena", "place/tower"];
        for (var i = 0; i < 4; i++)
        {
            var banner = popup.originEventNoticeItem();
            banner.bannerImage.Sprite = i < pictures.Length ? Assets.Load<Sprite>(pictures[i]) : popup.comingSoonBannerSprite;
            banner.selectObject!.SetActive(i == 0);
            banner.captionText!.Text = i < pictures.Length ? string.Empty : "Soon";
            banner.badge.Count = 0;
            banner.Transform.SiblingIndex = i == 0 ? 0 : i + 1;
        }

        popup.eventView.eventImage.Sprite = Assets.Load<Sprite>(pictures[0]);
        popup.eventView.urlButton.Text = "Have a look";
        Hide(popup.eventView.navigationButton);
        popup.qmkServerBlock.Set("UI_QMK_SERVER_CARD", QmkConnectionState.Linked, () => { });
    }
}
