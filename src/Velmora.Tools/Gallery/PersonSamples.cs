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
        Drawn.Of<StatsBonusPopup>("magic-strength", behind: "place/mirror"),
        Drawn.Of<ProfileSelectPopup>("magic-portrait", behind: "place/mirror"), Drawn.Of<CPScreen>("magic-power", behind: "place/mirror"),
        Drawn.Of<QmkPopup>("magic-partners", behind: Lobby),
        Drawn.Of<QmkPopup>("magic-partners-none", popup =>
            popup.EventView.Set(popup.ComingSoonNoticeSprite, "Other games that know your hero will open their doors here."), Lobby),
        Drawn.Of<VanilaTooltip>("magic-sheet", behind: Lobby),
        Drawn.Of<FungibleAssetTooltip>("magic-asset", behind: "place/stones"),
        Drawn.Of<HelpTooltip>("magic-help", behind: Lobby), Drawn.Of<MessageCatTooltip>("magic-pup", behind: "place/forge"),
    ];

    [Sample]
    private static void Fill(StatsBonusPopup popup)
    {
        SamplePlayer.Tell();
        var effect = popup.CollectionEffect;
        effect.ActiveCount.Text = "12";
        effect.MaxCount.Text = "/ 44";
        foreach (var (stat, value) in effect.StatViews.Zip(["+1,240", "+86", "+42", "+120", "+18", "+3%"]))
        {
            stat.Value.Text = value;
        }

        popup.RuneBonus.BonusText.Text = "1,240";
        popup.RuneBonus.RewardText.Text = "+22.5%";
        popup.SetBonus.Text = "ATK +6%   HP +6%   DEF +3%";
    }

    [Sample]
    private static void Fill(ProfileSelectPopup popup)
    {
        popup.AvatarCharacterView.Sprite = Assets.Load<Sprite>(Hero);
        popup.AvatarButton.Interactable = false;
        Hide([.. popup.OnQelUnlocked]);
    }

    [Sample]
    private static void Fill(CPScreen screen)
    {
        screen.Cp.CpTextValueTweener.Text = "12,480";
        screen.Cp.AdditionalCpText.Text = "1,250";
        screen.Cp.DecreaseCpArea.SetActive(false);
    }

    [Sample]
    private static void Fill(VanilaTooltip tooltip) =>
        tooltip.PanelImage.PointAt(
            tooltip.PanelImage.Rect, L10nManager.Localize("UI_PROSPERITY_DEGREE"),
            L10nManager.Localize("UI_PROSPERITY_DEGREE_DESCRIPTION"));

    [Sample]
    private static void Fill(FungibleAssetTooltip tooltip)
    {
        var detail = tooltip.Detail;
        detail.ItemName.Text = $"<#9be08f>{L10nManager.Localize("PET_NAME_1002")}";
        detail.ItemView.BaseItemView.Show(Goods.Currencies + "Soulstone_1002", 2);
        detail.ItemView.GradeEffect.Enabled = detail.ItemView.LevelLimitedMark.Enabled = detail.ItemView.ShineEffect.Enabled = false;
        detail.Icons.GradeText.Text = "<#9be08f>Rare";
        detail.Icons.SubTypeText.Text = $"<#9be08f>{L10nManager.Localize("UI_SOUL_STONES")}";
        detail.Icons.CountText.Text = "42";
        detail.Description.ItemDescriptionText.Text = FungibleAssetTooltip.Describe("Soulstone_1002");
        detail.Description.LevelLimitText.Text = "Level 1";
        detail.TradableText.Text = "Can be sold";
        Hide(
            detail.Icons.CombatPowerObject, detail.Icons.ElementalTypeObject, detail.StatPaper,
            detail.Description.CrystalSceneObject);
        Hide(detail.ExpText.Whole, tooltip.Buy.SceneObject, tooltip.Sell.SceneObject);
    }

    [Sample]
    private static void Fill(HelpTooltip help)
    {
        help.TitleText.Text = "Stars";
        foreach (var (icon, x) in ((string, float)[])[("icon/star", -100), ("icon/star", 0), ("icon/star/empty", 100)])
        {
            var star = help.ImagePool();
            star.Sprite = Assets.Load<Sprite>(icon);
            star.Rect.AnchoredPosition = new(x, -8);
        }

        foreach (var (words, y) in ((string, float)[])
            [("Every wave that you win wakes one star.", -112), ("Three of them open the next stage.", -168)])
        {
            var line = help.TextPool();
            line.Text = words;
            line.Rect.AnchoredPosition = new(0, y);
        }

        Hide(help.GotItButton);
    }

    [Sample]
    private static void Fill(MessageCatTooltip tooltip)
    {
        var pup = tooltip.MessageCatTemplate();
        pup.Bubble.Say("The smith is busy. Come back in a while.");
        pup.Rect.AnchoredPosition = new(0, -120);
    }

    [Sample]
    private static void Fill(QmkPopup popup)
    {
        string[] pictures = ["place/arena", "place/tower"];
        for (var i = 0; i < 4; i++)
        {
            var banner = popup.OriginEventNoticeItem();
            banner.BannerImage.Sprite = i < pictures.Length ? Assets.Load<Sprite>(pictures[i]) : popup.ComingSoonBannerSprite;
            banner.SelectObject!.SetActive(i == 0);
            banner.CaptionText!.Text = i < pictures.Length ? string.Empty : "Soon";
            banner.Badge.Count = 0;
            banner.Transform.SiblingIndex = i == 0 ? 0 : i + 1;
        }

        popup.EventView.EventImage.Sprite = Assets.Load<Sprite>(pictures[0]);
        popup.EventView.CaptionText.Text = L10nManager.Localize("UI_EVENT_REWARD_BRASK");
        popup.EventView.CaptionContainer.SetActive(true);
        popup.EventView.UrlButton.Text = "Have a look";
        Hide(popup.EventView.NavigationButton);
        popup.QmkServerBlock.Set("UI_QMK_SERVER_CARD", QmkConnectionState.Linked, () => { });
    }
}
