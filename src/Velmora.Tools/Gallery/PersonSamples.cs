namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.UI;
using static Velmora.Tools.Gallery.SampleParts;

/// <summary>Who goes with the hero, and who else knows him.</summary>
internal static class PersonSamples
{
    private const string Lobby = "place/lobby";

    public static IEnumerable<Page> All =>
    [
        Drawn.Of<QmkPopup>("magic-partners", behind: Lobby),
        Drawn.Of<QmkPopup>("magic-partners-none", popup =>
            popup.EventView.Set(popup.ComingSoonNoticeSprite, "Other games that know your hero will open their doors here."), Lobby),
    ];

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
