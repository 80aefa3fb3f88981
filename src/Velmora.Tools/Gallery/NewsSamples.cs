namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Item;
using Velmora.TableData;
using Velmora.UI;
using static Velmora.Tools.Gallery.SampleParts;

/// <summary>News, gifts and company.</summary>
internal static class NewsSamples
{
    private const string Lobby = "place/lobby";

    public static IEnumerable<Page> All =>
    [
        Drawn.Of<EventRewardPopup>("town-event", behind: Lobby), Drawn.Of<EventRewardPopup>("town-event-patrol", Patrol, Lobby),
        Drawn.Of<EventReleaseNotePopup>("town-news", behind: Lobby),
        Drawn.Of<EventReleaseNotePopup>("town-news-notes", news => news.NoticeTabButton.IsOn = true, Lobby),
        Drawn.Of<MailRewardScreen>("town-rewards", behind: Lobby), Drawn.Of<RewardScreen>("town-reward", behind: Lobby),
        Drawn.Of<RewardScreen>("town-reward-start", Begin, Lobby),
        Drawn.Of<ClaimGiftsResultScreen>("town-gift"),
        Drawn.Of<ClaimGiftsResultScreen>("town-gift-narrow", width: 1024, height: 768),
        Drawn.Of<ClaimGiftsResultScreen>("town-gift-wide", width: 1680), Drawn.Of<ClaimGiftsResultScreen>("town-gift-title", Title),
    ];

    [Sample]
    private static void Fill(EventRewardPopup events)
    {
        events.TitleText.Text = "Lantern Week";
        events.EventPeriodText.Text = "1 – 8 June";
        events.EventImage.Sprite = Assets.Load<Sprite>("place/market");
        events.DescriptionText.Text = "Every evening the clearing lights one more lantern. Come by, and take something home.";
        foreach (var (tab, words) in events.TabToggles.Zip(["Lantern Week", "Patrol", "Double finds", "", ""]))
        {
            tab.Label.Text = words;
            tab.SceneObject.SetActive(words.Length > 0);
        }

        Hide(
            events.PatrolRewardModule.SceneObject, events.ReceiveButtonIndicator.SceneObject, events.ActionButtons[0].SceneObject,
            events.ActionButtons[1].SceneObject);
        events.ReceiveButton.Text = "Take the gift";
    }

    private static void Patrol(EventRewardPopup events)
    {
        events.TabToggles[1].SetSilently(true);
        Hide(events.EventFrame, events.DescriptionContainer);
        events.PatrolRewardModule.SceneObject.SetActive(true);
        SavingsSamples.Fill(events.PatrolRewardModule);
        events.ReceiveButton.Text = "Take";
        events.ReceiveButton.Interactable = false;
    }

    [Sample]
    private static void Fill(EventReleaseNotePopup news)
    {
        string[] pictures = ["place/lobby", "place/forge", "place/title", "place/nest"];
        for (var i = 0; i < pictures.Length; i++)
        {
            var banner = news.OriginEventNoticeItem();
            banner.BannerImage.Sprite = Assets.Load<Sprite>(pictures[i]);
            banner.CaptionText!.Text = L10nManager.Localize(
                ((string[])["UI_NEWS_DUNGEON", "UI_NEWS_SUMMON", "UI_NEWS_ARENA", "UI_MENU_WORKSHOP"])[i]);
            banner.SelectObject!.SetActive(i == 0);
            banner.Badge.Count = i == 2 ? 1 : 0;
        }

        news.EventTabButton.Sign.SceneObject.SetActive(true);
        news.NoticeTabButton.Sign.SceneObject.SetActive(true);
        news.EventView.EventImage.Sprite = Assets.Load<Sprite>(pictures[0]);
        news.EventView.CaptionText.Text =
            $"{L10nManager.Localize("EVENT_DUNGEON_NAME_10040001")}\n{L10nManager.Localize("UI_ARENA_ENDS_IN", SampleTexts.Time(12, 4, 0))}";
        news.EventView.CaptionContainer.SetActive(true);
        news.EventView.NavigationButton.Text = "To the clearing";
        news.EventView.UrlButton.SceneObject.SetActive(false);
        foreach (var (header, date) in ((string, string)[])
            [("The ninth land", "4 June"), ("Calmer fights", "28 May"), ("Market hours", "20 May")])
        {
            var note = news.OriginNoticeItem();
            note.HeaderText.Text = header;
            note.DateText.Text = date;
            note.Button.IsChosen = header == "The ninth land";
            note.DateText.Look = (note.Button.IsChosen ? Look.PaperQuiet : Look.Quiet).Letters;
            note.NotificationObject.Count = header == "Calmer fights" ? 1 : 0;
        }

        news.NoticeView.Header.Text = "The ninth land";
        news.NoticeView.Date.Text = "4 June";
        news.NoticeView.Contents.Text =
            "The last branch carries again. Whoever has woken the eighth land finds the way up behind the old windmill.\n\nAlso new:\n"
            + "• Companions walk a longer round.\n• Letters can be taken all at once.\n• The smith no longer loses his hammer.";
    }

    [Sample]
    private static void Fill(MailRewardScreen screen)
    {
        screen.TitleTextObj.Text = "Already in your bag";
        Show(screen.RewardsObject(), [.. Enumerable.Range(0, 17)]);
    }

    [Sample]
    private static void Fill(RewardScreen screen)
    {
        screen.TitleTextObj.Text = "Harvest!";
        Show(screen.RewardsObject(), 0, 3, 5);
    }

    /// <summary>What each hero has been given on his way.</summary>
    private static void Begin(RewardScreen screen)
    {
        foreach (var page in screen.Content.Children.ToArray())
        {
            page.SceneObject.Destroy();
        }

        SamplePlayer.Tell();
        screen.Show([.. TutorialController.GiftsOfNewHero], "UI_TUTORIAL_5_CLAIM_REWARD", ignoreShowAnimation: true);
    }

    private static void Show(MailRewards page, params int[] rewards)
    {
        (string Icon, int Grade, int Count)[] things =
        [
            ("hourglass", 3, 240), ("weapon", 5, 0), ("food", 2, 12), ("dust", 7, 8), ("ring", 6, 0), ("crystal", 4, 3200),
            ("spark", 5, 60), ("coin", 5, 90), ("amber", 5, 4), ("loaf", 1, 6),
        ];
        for (var i = 0; i < page.Items.Count; i++)
        {
            var item = page.Items[i];
            item.SceneObject.SetActive(i < rewards.Length);
            if (i < rewards.Length)
            {
                var thing = things[rewards[i] % things.Length];
                item.BaseItemView.Show("icon/" + thing.Icon, thing.Grade, thing.Count);
                item.Effect.SetActive(thing.Grade > 5 || rewards.Length < 5);
            }
        }
    }

    [Sample]
    private static void Fill(ClaimGiftsResultScreen gift)
    {
        gift.Hero.Show(Cast.Rowan);
        gift.Others.Show(new Reward("UI/Icons/Item/500000", 3, 5), new Reward("UI/Icons/Item/400000", 2, 300));
        gift.Result.ItemNameText.Text = "Evening Coat";
        gift.Result.CpText.Text = "+2,140";
        foreach (var (line, words) in gift.Result.StatTexts.Zip(["HP +1,200", "DEF +64", "SPD +20", "", "", ""]))
        {
            line.Text = words;
            line.SceneObject.SetActive(words.Length > 0);
        }
    }

    private static void Title(ClaimGiftsResultScreen gift) => gift.TitleSocket.Bear(
        (Costume)ItemFactory.CreateItem((ItemSheet.Row)SampleTables.All.Items[49900003], new Libzarn.Action.Random(0)));
}
