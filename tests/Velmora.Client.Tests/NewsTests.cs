/*
 * Checks what the game announces to the player: banners and notices, gifts and patrol rewards, the
 * daily windows and the partner servers. Most tests lay down a JSON answer for an address, show a
 * window or start Board.InitializeData, and wait with Host.Until in real time for the loading to
 * end. Then they press, move the block or change a remembered day, and look at texts, signs and
 * enqueued actions. Answers, tables and preferences have to be set before the window or loading
 * that reads them.
 */
namespace Velmora.Client.Tests;

using Velmora.ApiClient.Partner;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.LiveAssets;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.State;
using Velmora.TableData;
using Velmora.Tests;
using Velmora.UI;

public class NewsTests
{
    /// <summary>
    /// The address of the banner list. Tests replace its answer to decide which posters exist and
    /// when.
    /// </summary>
    private const string Events = $"{ApiClient.ServiceRoutes.LiveAssets}Json/Event.json";

    private const string Notice = $"{ApiClient.ServiceRoutes.LiveAssets}Json/Notice.json";

    /// <summary>
    /// Two notices, the first marked for the game's own network alone. Which of them comes first
    /// for the player thus depends on the network, and their contents, UI_EVENTS or UI_NOTICE, tell
    /// them apart.
    /// </summary>
    private const string TwoNotices = """
        {"NoticeData": [
          {"Header": "Here", "Date": "Today", "Contents": "UI_EVENTS", "OnlyOnOwnNetwork": true},
          {"Header": "Everywhere", "Date": "Before", "Contents": "UI_NOTICE"}]}
        """;

    /// <summary>
    /// Looks up the current manager at each use and keeps none between tests.
    /// </summary>
    private static LiveAssetManager Board => LiveAssetManager.Instance;

    [Fact]
    public void A_poster_opens_the_news_where_it_is_told()
    {
        // Follows the marks for what was read. Pressing a poster marks that banner as read, but
        // the sign of the day goes out when the board is shown by itself.
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 20);
        game.Host.Recorded.Web.Answer(Notice, TwoNotices);
        // Makes the notice for the own network count, so UI_EVENTS stands first below. Without it,
        // a later test gets UI_NOTICE from the same answer.
        BlockIndexExtensions.StandsStill = true;
        var posters = Widget.Find<EventBanner>();
        posters.Show();
        game.Host.Until(() => posters.Content.Children.Count > 0, realTime: true);
        game.Host.Advance(1);
        game.Host.Press(posters.SceneObject.GetInChildren<EventBannerItem>()!.BannerImage.SceneObject);
        game.Host.Advance(1);
        var news = Widget.Find<EventReleaseNotePopup>();
        Assert.True(news.IsActive());
        Assert.Same(Board.BannerData[0].PopupImage, news.EventView.EventImage.Sprite);
        Assert.True(Board.IsAlreadyReadNotice(Board.BannerData[0].Description));
        Assert.True(EventReleaseNotePopup.HasUnread); // only who opens the board itself has read it today

        // Turning to the tab opens the first notice by itself; the second is still unread until
        // its strip is pressed in the loop.
        news.NoticeTabButton.IsOn = true;
        game.Host.Advance(1);
        Assert.Equal(L10nManager.Localize("UI_EVENTS"), news.NoticeView.Contents.Text);
        Assert.True(Board.HasUnreadNotice);
        foreach (var notice in news.SceneObject.GetAllInChildren<NoticeItem>())
        {
            game.Host.Press(notice.Button.Strip.SceneObject);
        }

        Assert.False(Board.HasUnreadNotice);
        Assert.False(news.NoticeTabButton.Sign.SceneObject.ActiveSelf);
        // Reading the notices must not put out the sign of the other tab, for just one poster has
        // been opened.
        Assert.True(news.EventTabButton.Sign.SceneObject.ActiveSelf);

        news.Close(ignoreCloseAnimation: true);
        news.Show();
        Assert.False(EventReleaseNotePopup.HasUnread);
        // Moves the remembered day back by one, which alone must bring the sign back.
        EngineHost.Current.Services.Preferences.Set("LAST_READING_DAY", $"{Clock.LocalNow.AddDays(-1):yyyy-MM-ddTHH:mm:ss}");
        Assert.True(EventReleaseNotePopup.HasUnread);
    }

    [Fact]
    public void The_news_name_the_dungeon_that_is_open_and_say_how_long_it_stays()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 20);
        // The caption is put together from the schedule row of the open dungeon and the remaining
        // time, both handed in here directly: the name, a line break, then "Ends in 3h".
        RxProps.EventScheduleRowForDungeon.Value = ShippedTables.All.EventScheduleSheet.Values.First();
        RxProps.EventDungeonRemainingTimeText.Value = "3h";
        var news = Widget.Find<EventReleaseNotePopup>();
        news.Show();
        game.Host.Until(() => news.EventView.CaptionText.Text.Length > 0, realTime: true);
        Assert.Equal("Lantern Nights\nEnds in 3h", news.EventView.CaptionText.Text);
    }

    /// <summary>On a network that goes on without the game, nothing is said about a tree that waits for the player.</summary>
    [Fact]
    public void Who_turns_to_the_notices_before_they_have_come_reads_the_first_one_then()
    {
        using var game = new TestGame();
        var news = Widget.Find<EventReleaseNotePopup>();
        game.Host.Recorded.Web.Answer(Notice, TwoNotices);
        // The tab is turned from within the answer for the banners, at a moment when the notices
        // are still missing. The page must fill itself once they arrive and not stay empty.
        game.Host.Recorded.Web.Answer(Events, _ =>
        {
            news.NoticeTabButton.IsOn = true;
            return WebAnswer.Success("""{"Banners": []}""");
        });
        news.Show();
        game.Host.Until(() => news.SceneObject.GetInChildren<NoticeItem>() is not null, realTime: true);
        Assert.Equal(L10nManager.Localize("UI_NOTICE"), news.NoticeView.Contents.Text);
    }

    [Fact]
    public void A_long_note_is_read_to_its_end_and_the_next_one_from_its_beginning()
    {
        using var game = new TestGame();
        var news = Widget.Find<EventReleaseNotePopup>();
        news.Show();
        news.NoticeTabButton.IsOn = true;
        var sheet = news.NoticeView;
        // A hundred lines, to make sure that the page is longer than its frame.
        var note = string.Join('\n', Enumerable.Range(1, 100));
        sheet.Set(new("Changes", "4 June", note));
        game.Host.Advance(1);
        Assert.True(sheet.Scroll.Range.Y > 1000);
        sheet.Scroll.Position = sheet.Scroll.Range;
        // The very same note again: the position must go back to 0 even though the text has not
        // changed.
        sheet.Set(new("Changes", "4 June", note));
        Assert.Equal(0, sheet.Scroll.Position.Y);
    }

    /// <summary>Noon of the first of January: a poster hangs between its two moments, or always, and the first mark shines.</summary>
    [Theory]
    [InlineData("2025-12-31T00:00:00 2026-01-02T00:00:00", 1)]
    [InlineData("2026-01-01T12:00:00 2026-01-02T00:00:00", 0)]
    [InlineData("2025-12-31T00:00:00 2026-01-01T11:59:59", 0)]
    [InlineData("2025-12-31 2026-01-02", 0)]
    [InlineData("- -", 1)]
    public void A_poster_hangs_there_in_its_time(string period, int more)
    {
        // A begin at noon sharp does not count yet, so the moment has to lie after it. A day
        // without a time of day is not accepted and hides the poster. A dash switches UseDateTime
        // off, and then the moments are not looked at.
        using var game = new TestGame();
        var begin = period.Split(' ')[0];
        var end = period.Split(' ')[1];
        game.Host.Recorded.Web.Answer(Events, $$"""
            {"Banners": [{"Description": "always", "BannerImageName": "Arena", "PopupImageName": "Arena"}, {"Description": "now", "BannerImageName": "Arena", "PopupImageName": "Arena"},
              {"Description": "then", "BannerImageName": "Arena", "PopupImageName": "Arena", "UseDateTime": {{(begin == "-" ? "false" : "true")}}, "BeginDateTime": "{{begin}}", "EndDateTime": "{{end}}"}]}
            """);
        var posters = Widget.Find<EventBanner>();
        posters.Show();
        game.Host.Until(() => posters.Content.Children.Count > 0, realTime: true);
        // Marks that are not in use may remain in the tree, so the active ones alone are counted.
        var marks = posters.IndexContent.Children.Where(mark => mark.SceneObject.ActiveSelf)
            .Select(mark => mark.SceneObject.Get<Image>()!.Sprite)
            .ToArray();
        Assert.Equal(2 + more, posters.Content.Children.Count(poster => poster.SceneObject.ActiveSelf));
        // One mark per visible poster. With more = 1 there are three posters and the marks read
        // on, off, off.
        Assert.Equal([Assets.Load<Sprite>("ui/stud/on"), .. Enumerable.Repeat(Assets.Load<Sprite>("ui/stud/off"), 1 + more)], marks);
    }

    /// <summary>The news open by themselves once a day, and only for who has come far enough to care.</summary>
    [Theory]
    [InlineData("summer", "2026-01-02T00:00:00", 51, "seen, told")]
    [InlineData("summer", "2026-01-02T00:00:00", 50, "seen")]
    [InlineData("summer", "2026-01-01T11:59:59", 51, "")]
    [InlineData("winter", "2026-01-02T00:00:00", 51, "")]
    public void A_sign_hangs_there_while_a_banner_names_it(string key, string end, int cleared, string told)
    {
        // The sign needs a banner that is in its time and names its key. The news need the same
        // and a cleared stage above 50: with 51 both appear, with 50 just the sign. A key that no
        // banner names, "winter", brings neither.
        using var game = new TestGame();
        game.ChooseHero(cleared);
        game.Host.Recorded.Web.Answer(Events, $$"""
            {"Banners": [{"Description": "sale", "BannerImageName": "Arena", "PopupImageName": "Arena", "Url": "https://velmora.example",
              "EnableKeys": ["summer"], "UseDateTime": true, "BeginDateTime": "2025-12-31T00:00:00", "EndDateTime": "{{end}}"}]}
            """);
        var news = Widget.Find<EventReleaseNotePopup>();
        var page = Widget.Find<QuestPopup>();
        page.Show();
        var sign = new Box(page.SceneObject).Promotion(At.Center(), key);
        game.Host.Until(() => Board.IsInitialized, realTime: true);
        game.Host.Advance(1);
        Assert.Equal(told, string.Join(", ", Told()));

        news.Close(ignoreCloseAnimation: true);
        // Switching the sign off and on makes it appear a second time. The news have been opened
        // once already and must stay closed now.
        sign.SceneObject.SetActive(false);
        sign.SceneObject.SetActive(true);
        game.Host.Advance(1);
        Assert.False(news.IsActive());

        // Pairs each word with its condition and keeps the words whose condition holds, in this
        // order, so the expected text can be "seen", "seen, told" or empty.
        IEnumerable<string> Told() => ((string, bool)[])[("seen", sign.Content.ActiveSelf), ("told", news.IsActive())]
            is var all ? all.Where(one => one.Item2).Select(one => one.Item1) : [];
    }

    [Theory]
    [InlineData("2025-03-05T09:00:00", "2026-12-31T23:59:59", "3/5 - 12/31")]
    [InlineData("2025-10-01T00:00:00", "2026-01-09T00:00:00", "10/1 - 1/9")]
    [InlineData("2025-01-01T00:00:00", "2099-12-31T00:00:00", null)]
    public void An_event_says_from_when_to_when(string begin, string end, string? days)
    {
        // Days are written as month and day without leading zeros. The period that ends in 2099 is
        // not shown at all, where the two shorter ones are.
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 20);
        game.Host.Recorded.Web.Answer($"{ApiClient.ServiceRoutes.LiveAssets}Json/EventRewardPopup.json", $$"""
            {"EnableEventRewardPopup": true, "TitleL10NKey": "UI_EVENTS", "EventRewards":
              [{"BeginDateTime": "{{begin}}", "EndDateTime": "{{end}}", "ToggleL10NKey": "UI_EVENTS", "DescriptionL10NKey": "UI_EVENTS", "ContentPresetType": "None"}]}
            """);
        // The answer above must be in place before this call fetches it.
        Board.InitializeData();
        game.Host.Until(() => Board.EventRewardPopupData is not null, realTime: true);
        var events = Widget.Find<EventRewardPopup>();
        events.Show();
        Assert.Equal(days is not null, events.EventPeriodText.Whole.ActiveSelf);
        if (days is not null)
        {
            Assert.Equal($"{L10nManager.Localize("UI_EVENT_PERIOD")} : {days}", events.EventPeriodText.Text);
        }

        // The window has five tabs, and the one event in the answer may light the first alone.
        Assert.Equal([true, false, false, false, false], events.TabToggles.Select(tab => tab.SceneObject.ActiveSelf));
    }

    /// <summary>Whatever a banner says, only pages of the web are opened, and only they learn whose account it is.</summary>
    [Theory]
    [InlineData("https://velmora.example/{0}/events", true, false, "^https://velmora.example/0x[0-9a-fA-F]{40}/events$")]
    [InlineData(
        "https://velmora.example/event", false, true,
        "^https://velmora.example/event\\?app=quillmoor&agentAddress=0x[0-9a-fA-F]{40}&timestamp=[0-9]{13}&signature=[0-9a-f]+&pubkey=[0-9a-f]+$")]
    [InlineData("file:///etc/passwd", false, true, null)]
    public void A_banner_leads_to_its_page(string url, bool usesAddress, bool isSigned, string? opened)
    {
        using var game = new TestGame();
        // The signed address carries a signature and a public key, so the agent needs a real
        // private key here.
        game.Agent.Answer("get_PrivateKey", _ => new Libzarn.Crypto.PrivateKey());
        game.Host.Recorded.Web.Answer(Events, $$"""
            {"Banners": [{"Description": "page", "BannerImageName": "Arena", "PopupImageName": "Arena", "Url": "{{url}}", "UseAgentAddress": {{(usesAddress ? "true" : "false")}}, "WithSign": {{(isSigned ? "true" : "false")}}}]}
            """);
        var news = Widget.Find<EventReleaseNotePopup>();
        news.Show();
        // The row with the button appears with the banner, but the picture may come later; both
        // are awaited, for the picture still moves the row.
        game.Host.Until(
            () => news.EventView.UrlButton.SceneObject.ActiveInTree && news.EventView.EventImage.Sprite is not null, realTime: true);
        game.Host.Advance(0.1); // its row is laid out with the next picture
        game.Host.Press(news.EventView.UrlButton.SceneObject);
        if (opened is null)
        {
            Assert.Empty(game.Host.Recorded.System.Opened);
        }
        else
        {
            // Single demands exactly one opened page and hands it to the pattern. In the first row
            // {0} has been replaced by the address, in the second the query carries it with the
            // signature.
            Assert.Matches(opened, Assert.Single(game.Host.Recorded.System.Opened));
        }
    }

    [Fact]
    public void A_gift_is_taken_once_and_the_patrol_when_it_is_back()
    {
        // Goes through a whole claim twice, for a gift and for the patrol. The button starts the
        // action, the indicator turns while it is pending, and running the chain settles it.
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 20);
        Board.InitializeData();
        game.Host.Until(() => Board.EventRewardPopupData is not null, realTime: true);
        Assert.True(EventRewardPopup.HasUnread);
        var events = Widget.Find<EventRewardPopup>();
        events.Show();
        Assert.False(EventRewardPopup.HasUnread);
        Assert.True(events.TabToggles[0].IsOn);
        game.Host.Advance(1);
        game.Host.Press(events.ReceiveButton.SceneObject);
        Assert.True(events.ReceiveButtonIndicator.SceneObject.ActiveInTree);
        // Runs what was enqueued on the chain; null means that it brought no error. After that the
        // gift counts as claimed, the indicator stops, and the button can't be pressed again.
        Assert.Null(game.Run());
        Assert.Equal([1], States.Instance.ClaimedGiftIds);
        Assert.Equal((false, false), (events.ReceiveButtonIndicator.SceneObject.ActiveSelf, events.ReceiveButton.Interactable));

        Assert.Equal(["1", "300"], Widget.Find<ClaimGiftsResultScreen>().Others.Cells.Select(cell => cell.Count.Text));
        Widget.Find<ClaimGiftsResultScreen>().Close(ignoreCloseAnimation: true);
        events.ShowAsPatrolReward();
        game.Host.Advance(1);
        Assert.Contains(L10nManager.Localize("UI_EVENT_REWARD_PATROL_DESC"), game.Host.Texts());
        game.Chain.BlockIndex = 100;
        game.Blocks.OnNext(100);
        game.Host.Settle();
        Assert.False(events.ReceiveButton.Interactable);
        // 100 of 300 blocks are a third of the way. At 8 seconds a block that is 800 seconds, told
        // as 13m, with 1600 seconds left, rounded up to 27m, and 40m for the whole.
        Assert.Equal(1 / 3f, events.PatrolRewardModule.Way);
        Assert.Equal(
            ("Patrol time: 13m", "Ready in 27m", "40m"),
            (events.PatrolRewardModule.PatrolTimeText.Text, events.ReceiveButton.Text, events.PatrolRewardModule.GaugeUnitText2.Text));
        // A hundred blocks more than needed: the time stays at 40m, and the button can be pressed.
        game.Chain.BlockIndex = 400;
        game.Blocks.OnNext(400);
        game.Host.Settle();
        Assert.Equal("Patrol time: 40m", events.PatrolRewardModule.PatrolTimeText.Text);
        game.Host.Press(events.ReceiveButton.SceneObject);
        game.Host.Settle();
        Assert.IsType<Action.ClaimPatrolReward>(game.Agent.Calls("EnqueueAction")[^1][0]);
        Assert.Null(game.Run());
        Assert.True(States.Instance.CurrentAvatarState!.MailBox.OfType<PatrolRewardMail>().Single().New);
    }

    /// <summary>The connection broke before the chain could answer; then the hero is read anew.</summary>
    [Fact]
    public void A_gift_that_came_unheard_does_not_stand_there_any_longer()
    {
        // The claim goes straight to the chain and not through the agent, so the client learns
        // nothing of it until the state is read again. That reading alone must take away the
        // parcel, the button and the badge.
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 20);
        game.Game.TableSheets = ShippedTables.All.With(
            nameof(ClaimableGiftsSheet),
            "Id,Start,End,Item,Count,Tradable\n1,0,9000,500000,1,True\n2,3300,9000,500000,1,True");
        Board.InitializeData();
        game.Host.Until(() => Board.EventRewardPopupData is not null, realTime: true);
        var events = Widget.Find<EventRewardPopup>();
        events.Show();
        Assert.Equal((true, true), (events.Parcel.ActiveSelf, events.ReceiveButton.Interactable));
        Assert.True(events.TabToggles[0].Badge!.SceneObject.ActiveSelf);
        game.Chain.Run(new Action.ClaimGifts(GameWorld.Avatar(1), 1), game.Player, seed: 1);
        var read = ((IAgentStates)States.Instance).ReadBelongingsAsync(game.Agent.Object.BlockTipStateRootHash);
        game.Host.Until(() => read.IsCompleted, realTime: true);
        Assert.Equal((false, false), (events.Parcel.ActiveSelf, events.ReceiveButton.Interactable));
        Assert.False(events.TabToggles[0].Badge!.SceneObject.ActiveSelf);

        // Counted back from the start of the second gift: 450 blocks at 8 seconds are 3600
        // seconds, hence "1h". At block 3300 itself the gift is already there, so the start is
        // inclusive.
        const int next = 3300;
        foreach (var (block, told, isThere) in new[]
        {
            (next - 450, "You have unwrapped everything. The next gift comes in 1h.", false),
            (next, "Somebody has wrapped this for you.", true),
        })
        {
            game.Chain.BlockIndex = block;
            game.Blocks.OnNext(block);
            game.Host.Settle();
            Assert.Equal((told, isThere), (events.DescriptionText.Text, events.Parcel.ActiveSelf));
        }
    }

    /// <summary>The table tells them by their days; their numbers have another order.</summary>
    [Fact]
    public void Of_several_gifts_the_first_to_go_comes_first()
    {
        // Both gifts can be taken at once. Number 47 ends at block 5000 and 20 at 9000, so 47 has
        // to be offered first although its number is the higher one.
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 20);
        game.Game.TableSheets = ShippedTables.All.With(
            nameof(ClaimableGiftsSheet),
            "Id,Start,End,Item,Count,Tradable\n47,0,5000,500000,1,True\n20,0,9000,500000,1,True");
        Board.InitializeData();
        game.Host.Until(() => Board.EventRewardPopupData is not null, realTime: true);
        var events = Widget.Find<EventRewardPopup>();
        events.Show();
        game.Host.Advance(1);
        game.Host.Press(events.ReceiveButton.SceneObject);
        game.Host.Settle();
        Assert.Equal(47, Assert.IsType<Action.ClaimGifts>(Assert.Single(game.Agent.Calls("EnqueueAction"))[0]).GiftId);
    }

    [Fact]
    public void A_new_title_leaves_the_hero_his_costume()
    {
        // A title is a costume too. Showing the newly won title must not undress the hero of the
        // one he wears in the adventure slots.
        const int dress = 40100003, title = 49900003;
        using var game = new TestGame();
        var hero = game.ChooseHero(clearedStage: 20);
        var (worn, won) = (Costume(dress), Costume(title));
        hero.Inventory.AddItem(worn);
        States.Instance.CurrentItemSlotStates[BattleType.Adventure].UpdateCostumes([worn.ItemId]);
        var screen = Widget.Find<ClaimGiftsResultScreen>();
        screen.Show(won);
        Assert.Equal(dress, screen.Hero.Look!.Armour);

        // A new id each time, so the two costumes are separate items and the slots can name the
        // worn one.
        static Costume Costume(int id) => ItemFactory.CreateCostume(TableSheets.Instance.CostumeItemSheet[id], Guid.NewGuid());
    }

    /// <summary>A day later the events are the same, and the gifts are taken.</summary>
    [Fact]
    public void The_sign_of_the_day_does_not_call_for_nothing()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 20);
        Board.InitializeData();
        game.Host.Until(() => Board.EventRewardPopupData is not null, realTime: true);
        // Takes the gifts out of the question, so that just the events of the day can light the
        // sign.
        foreach (var gift in TableSheets.Instance.ClaimableGiftsSheet.Keys)
        {
            States.Instance.AddClaimedGiftId(gift);
        }

        var lobby = Widget.Find<LobbyMenu>();
        lobby.Show();
        game.Host.Advance(1);
        Assert.True(lobby.BtnEventReward.Notification.SceneObject.ActiveSelf);
        lobby.EventRewardClick();
        // The second tab, since the first one, with the gifts, has nothing left to give.
        Assert.True(Widget.Find<EventRewardPopup>().TabToggles[1].IsOn);
        Widget.Find<EventRewardPopup>().Close(ignoreCloseAnimation: true);
        // An earlier day is remembered now, which would count as unread if the day alone decided.
        // As the events have been seen and no gift is open, the sign stays dark when the lobby is
        // shown again.
        EngineHost.Current.Services.Preferences.Set("EVENT_REWARD_POPUP_LAST_READING_DAY", "2025-06-01T00:00:00");
        lobby.Close(ignoreCloseAnimation: true);
        lobby.Show();
        game.Host.Advance(1);
        Assert.False(lobby.BtnEventReward.Notification.SceneObject.ActiveSelf);
    }

    /// <summary>The events of the day open by themselves, also when nothing can be taken, but not over the guide.</summary>
    [Theory]
    [InlineData(60, true)]
    [InlineData(151, false)]
    public void Events_open_once_a_day(int stage, bool isShown)
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: stage);
        // With this the stage alone decides between the two rows: 60 opens the window, and at 151
        // the guide has something to say and the window holds back.
        EngineHost.Current.Services.Preferences.Set("Tutorial_Check_Point_0", -1);
        Board.InitializeData();
        game.Host.Until(() => Board.EventRewardPopupData is not null, realTime: true);
        foreach (var gift in TableSheets.Instance.ClaimableGiftsSheet.Keys)
        {
            States.Instance.AddClaimedGiftId(gift);
        }

        // Marks the news as read today, so that their window does not open first and take the
        // place of this one.
        ReadingDay.Remember("LAST_READING_DAY");
        Lobby.Enter();
        game.Host.Advance(6);
        Assert.Equal((true, isShown), (Widget.Find<LobbyMenu>().IsShown, Widget.Find<EventRewardPopup>().IsActive()));
        Widget.Find<EventRewardPopup>().Close(ignoreCloseAnimation: true);
        Lobby.Enter();
        game.Host.Advance(6);
        // Entering again must not open the window a second time. The condition makes this count
        // for the row in which it had opened before.
        Assert.False(isShown && Widget.Find<EventRewardPopup>().IsActive());
    }

    [Fact]
    public void The_windows_of_the_day_follow_the_signs_of_the_village()
    {
        // Fixes an order: first the village with its signs, then the news, and after they are
        // closed the gifts. The windows must not lie over each other or come before the lobby is
        // shown.
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 60);
        EngineHost.Current.Services.Preferences.Set("Tutorial_Check_Point_0", -1);
        Board.InitializeData();
        Board.InitializeEventAsync();
        game.Host.Until(() => Board.EventRewardPopupData is not null && Board.HasUnread, realTime: true);
        var news = Widget.Find<EventReleaseNotePopup>();
        var gifts = Widget.Find<EventRewardPopup>();
        Lobby.Enter();
        game.Host.Until(() => Widget.Find<LobbyMenu>().IsShown);
        Assert.False(news.IsActive());
        game.Host.Until(() => news.IsActive());
        Assert.True(Widget.Find<HeaderMenuStatic>().IsActive());
        // Waits for the end of the opening animation, so that the close begins from a window that
        // stands fully open.
        game.Host.Until(() => news.AnimationState.Value == Widget.AnimationStateType.Shown);
        news.Close();
        game.Host.Until(() => !news.IsActive());
        Assert.True(gifts.IsActive());
    }

    /// <summary>What is known stays known when the portal is silent once.</summary>
    [Fact]
    public void A_partner_tells_whether_he_knows_the_hero()
    {
        // The portal is first silent, then answers, then fails. The badge goes from "No answer" to
        // "Linked" and must keep that through the failure.
        using var game = new TestGame();
        game.Agent.Answer("get_PrivateKey", _ => new Libzarn.Crypto.PrivateKey());
        game.Host.Recorded.Web.Answer($"{ApiClient.ServiceRoutes.LiveAssets}Json/Qmk.json", """
            {"Banners": [{"Description": "Elsewhere"}, {"Description": "Collect cards", "Url": "https://cards.example/play"}]}
            """);
        ApiClient.ApiClients.Instance.Initialize(new() { PortalHost = "http://partner" });
        game.Host.ExpectError("link-status failed");
        var partners = Widget.Find<QmkPopup>();
        partners.Show();
        game.Host.Advance(10); // nobody has painted them
        var server = partners.QmkServerBlock;
        var banner = partners.SceneObject.GetAllInChildren<EventBannerItem>()
            .First(item => item.Data?.Description == "Collect cards");
        // Two banners come from the answer, and two places marked "Soon" follow them.
        Assert.Equal(
            ["Elsewhere", "Collect cards", "Soon", "Soon"],
            partners.SceneObject.GetAllInChildren<EventBannerItem>().Select(item => item.CaptionText!.Text));
        Assert.Equal("Elsewhere", partners.EventView.CaptionText.Text);
        // The first banner belongs to no server, so the block stays hidden until one that does is
        // chosen.
        Assert.False(server.SceneObject.ActiveSelf);
        game.Host.Press(banner.SceneObject);
        game.Host.Advance(1);
        // The block has to move directly under the pressed banner, which makes its place among the
        // siblings one higher than the banner's.
        Assert.Equal(
            (true, "No answer", banner.Transform.SiblingIndex + 1),
            (server.SceneObject.ActiveSelf, server.BadgeText.Text, server.Transform.SiblingIndex));

        game.Host.Recorded.Web.Answer(
            "http://partner/api/qmk/link-status",
            """{"projects": [{"projectId": "rootbound", "connections": [{"key": "card", "linked": true}]}]}""");
        var closed = 0;
        partners.ShowNotFiltered(() => closed++);
        game.Host.Settle();
        Assert.Equal("Linked", server.BadgeText.Text);
        Assert.Contains(game.Host.Notes, note => note.Contains("rootbound/card linked=True"));
        partners.Close();
        Assert.Equal(1, closed);
        // Replaces the good answer with a server error before the window is shown once more.
        game.Host.Recorded.Web.Answer("http://partner/api/qmk/link-status", _ => new(WebResult.StatusError, 500, "no", []));
        partners.Show();
        game.Host.Settle();
        Assert.Equal("Linked", server.BadgeText.Text);
        game.Host.Press(server.ActionButton.SceneObject);
        Assert.Equal(["https://cards.example/play"], game.Host.Recorded.System.Opened);
    }

    [Theory]
    [InlineData(QmkConnectionState.Unlinked, "UI_QMK_BADGE_UNLINKED", "UI_QMK_PLAY_UNLINKED")]
    [InlineData(QmkConnectionState.Linked, "UI_QMK_BADGE_LINKED", "UI_QMK_PLAY_LINKED")]
    [InlineData(QmkConnectionState.Querying, "UI_QMK_BADGE_QUERYING", null)]
    [InlineData(QmkConnectionState.Failed, "UI_QMK_LOAD_FAILED", "UI_QMK_PLAY")]
    public void A_server_says_how_the_hero_stands_there(QmkConnectionState state, string badge, string? play)
    {
        // While the answer is awaited, a placeholder stands where the button would be; the other
        // states, failure included, offer the button. A null for play picks the waiting row.
        using var game = new TestGame();
        var server = Widget.Find<QmkPopup>().QmkServerBlock;
        server.Set("UI_QMK_SERVER_CARD", state, () => { });
        Assert.Equal(
            (L10nManager.Localize(badge), play is null, play is not null),
            (server.BadgeText.Text, server.SkeletonRoot.ActiveSelf, server.ActionButton.SceneObject.ActiveSelf));
        if (play is not null)
        {
            Assert.Equal(L10nManager.Localize(play), server.ActionButton.Text);
        }
    }

    [Theory]
    [InlineData("Play LANTERNFALL on web2", "lanternfall", "linked")]
    [InlineData("The Web3 league", "token", "linked broken")]
    [InlineData("Collect them all", "card", "")]
    [InlineData("Something else", null, "")]
    public void A_banner_belongs_to_a_server_of_a_partner(string text, string? connection, string known)
    {
        // The server is found by words in the banner's text, whatever their case. Text without
        // such a word gives null, and the comparisons with true below turn that into false.
        var server = PartnerServer.Find(text);
        Assert.Equal(connection, server?.Connection);
        QmkConnection Known(string key) => new(key, Linked: true, null, null, null, null, Error: key == "token");
        // The status knows no connection named "card", so the third row has a server but neither a
        // link nor an error. In Known just "token" carries an error, and it is linked
        // nevertheless, so the two are told apart.
        QmkLinkStatusResponse status = new(null, [new("lanternfall", [Known("lanternfall")]), new("rootbound", [Known("token")])]);
        Assert.Equal(known.Contains("linked", StringComparison.Ordinal), server?.ConnectionIn(status)?.Linked == true);
        Assert.Equal(known.Contains("broken", StringComparison.Ordinal), server?.ConnectionIn(status)?.Error == true);
        Assert.Null(server?.ConnectionIn(null));
    }
}
