namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.UI;
using static Velmora.Tools.Gallery.SampleParts;

/// <summary>News, gifts and company.</summary>
internal static class NewsSamples
{
    private const string Lobby = "place/lobby";

    public static IEnumerable<Page> All =>
    [
        Views.Of<EventRewardPopup>("town-event", behind: Lobby), Views.Of<EventRewardPopup>("town-event-patrol", Patrol, Lobby),
        Views.Of<EventReleaseNotePopup>("town-news", behind: Lobby),
        Views.Of<EventReleaseNotePopup>("town-news-notes", news => news.noticeTabButton.IsOn = true, Lobby),
        Views.Of<MailRewardScreen>("town-rewards", behind: Lobby), Views.Of<RewardScreen>("town-reward", behind: Lobby),
        Views.Of<ClaimGiftsResultScreen>("town-gift"), Views.Of<InviteFriendsPopup>("town-friends", behind: Lobby),
        Views.Of<ChatPopup>("town-chat", behind: Lobby), Views.Of<ClanRankPopup>("town-clans", behind: Lobby),
    ];

    [Sample]
    private static void Fill(EventRewardPopup events)
    {
        (events.titleText.Text, events.eventPeriodText.Text) = ("Lantern Week", "1 – 8 June");
        events.eventImage.Sprite = Assets.Load<Sprite>("place/market");
        events.descriptionText.Text = "Every evening the clearing lights one more lantern. Come by, and take something home.";
        foreach (var (tab, words) in events.tabToggles.Zip(["Lantern Week", "Patrol", "Double finds", "", ""]))
        {
            tab.Label.Text = words;
            tab.SceneObject.SetActive(words.Length > 0);
        }

        Hide(
            events.patrolRewardModule.SceneObject, events.receiveButtonIndicator.SceneObject, events.actionButtons[0].SceneObject,
            events.actionButtons[1].SceneObject);
        events.receiveButton.Text = "Take the gift";
    }

    private static void Patrol(EventRewardPopup events)
    {
        events.tabToggles[1].SetSilently(true);
        Hide(events.eventFrame, events.descriptionContainer);
        events.patrolRewardModule.SceneObject.SetActive(true);
        SavingsSamples.Fill(events.patrolRewardModule);
        events.receiveButton.Text = "Take";
        events.receiveButton.Interactable = false;
    }

    [Sample]
    private static void Fill(EventReleaseNotePopup news)
    {
        string[] pictures = ["place/lobby", "place/forge", "place/title", "place/nest"];
        for (var i = 0; i < pictures.Length; i++)
        {
            var banner = news.originEventNoticeItem();
            banner.bannerImage.Sprite = Assets.Load<Sprite>(pictures[i]);
            banner.captionText!.Text = L10nManager.Localize(
                ((string[])["UI_NEWS_DUNGEON", "UI_NEWS_SUMMON", "UI_NEWS_ARENA", "UI_MENU_WORKSHOP"])[i]);
            banner.selectObject!.SetActive(i == 0);
            banner.badge.Count = i == 2 ? 1 : 0;
        }

        news.eventView.eventImage.Sprite = Assets.Load<Sprite>(pictures[0]);
        news.eventView.captionText.Text = L10nManager.Localize("UI_NEWS_DUNGEON");
        news.eventView.captionContainer.SetActive(true);
        news.eventView.navigationButton.Text = "To the clearing";
        news.eventView.urlButton.SceneObject.SetActive(false);
        foreach (var (header, date) in ((string, string)[])
            [("The ninth land", "4 June"), ("Calmer fights", "28 May"), ("Market hours", "20 May")])
        {
            var note = news.originNoticeItem();
            (note.headerText.Text, note.dateText.Text, note.button.IsChosen) = (header, date, header == "The ninth land");
            note.dateText.Look = (note.button.IsChosen ? Look.PaperQuiet : Look.Quiet).Letters;
            note.notificationObject.Count = header == "Calmer fights" ? 1 : 0;
        }

        (news.noticeView.header.Text, news.noticeView.date.Text) = ("The ninth land", "4 June");
        news.noticeView.contents.Text =
            "The last branch carries again. Whoever has woken the eighth land finds the way up behind the old windmill.\n\nAlso new:\n• Companions walk a longer round.\n• Letters can be taken all at once.\n• The smith no longer loses her hammer.";
    }

    [Sample]
    private static void Fill(MailRewardScreen screen)
    {
        screen.titleTextObj.Text = "Received!";
        Show(screen.rewardsObject(), [.. Enumerable.Range(0, 17)]);
    }

    [Sample]
    private static void Fill(RewardScreen screen)
    {
        screen.titleTextObj.Text = "Harvest!";
        Show(screen.rewardsObject(), 0, 3, 5);
    }

    private static void Show(MailRewards page, params int[] rewards)
    {
        (string Icon, int Grade, int Count)[] things =
        [
            ("hourglass", 3, 240), ("weapon", 5, 0), ("food", 2, 12), ("dust", 7, 8), ("ring", 6, 0), ("crystal", 4, 3200),
            ("spark", 5, 60), ("coin", 5, 90), ("amber", 5, 4), ("loaf", 1, 6),
        ];
        for (var i = 0; i < page.items.Count; i++)
        {
            var item = page.items[i];
            item.SceneObject.SetActive(i < rewards.Length);
            if (i < rewards.Length)
            {
                var thing = things[rewards[i] % things.Length];
                item.baseItemView.Show("icon/" + thing.Icon, thing.Grade, thing.Count);
                item.effect.SetActive(thing.Grade > 5 || rewards.Length < 5);
            }
        }
    }

    [Sample]
    private static void Fill(ClaimGiftsResultScreen gift)
    {
        gift.hero.Show(Cast.Rowan);
        gift.Others.Show(new Reward("UI/Icons/Item/500000", 3, 5), new Reward("UI/Icons/Item/400000", 2, 300));
        (gift.resultItem.itemNameText.Text, gift.resultItem.cpText.Text) = ("Evening Coat", "+2,140");
        foreach (var (line, words) in gift.resultItem.statTexts.Zip(["HP +1,200", "DEF +64", "SPD +20", "", "", ""]))
        {
            line.Text = words;
            line.SceneObject.SetActive(words.Length > 0);
        }
    }

    [Sample]
    private static void Fill(InviteFriendsPopup friends) => (friends.referralRewardText.Text, friends.referralCodeText.Text) =
        ("Bring a friend: you get 200 Crystal, your friend gets 200 Crystal, and 100 Crystal more at level 10.", "FOX-7K2M");

    [Sample]
    private static void Fill(ClanRankPopup clans)
    {
        Hide(clans.missingObject, clans.preloadingObject);
        foreach (var (rank, name, score) in ((int, string, string)[])
            [
                (1, "Night Foxes", "182,400"), (2, "Root Walkers", "176,020"), (3, "Last Lanterns", "169,310"),
                (4, "Moss & Ember", "151,900"), (5, "Quiet Owls", "149,760"), (6, "Sap Runners", "140,200"),
            ])
        {
            Show(clans.cell(), rank, name, score);
        }

        Show(clans.myInfo, 27, "Windmill Club", "64,180");
    }

    private static void Show(ClanRankCell cell, int rank, string name, string score)
    {
        (cell.rankImage.Place, cell.clanName.Text, cell.clanScore.Text) = (rank, name, score);
        cell.clanIcon.Enabled = false;
    }
}
