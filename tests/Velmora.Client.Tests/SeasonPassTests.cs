namespace Velmora.Client.Tests;

using System.Text.Json.Nodes;
using Velmora.ApiClient;
using Velmora.ApiClient.SeasonPass;
using Velmora.Engine;
using Velmora.Game;
using Velmora.State;
using Velmora.UI;

public sealed class SeasonPassTests : IDisposable
{
    private readonly TestGame _game = new();
    private (int Index, string End) _season = (3, "2099-01-01T00:00:00Z");
    private int _lanterns = 10;
    private bool _hasPlus;

    public SeasonPassTests()
    {
        _game.ChooseHero(clearedStage: 20);
        _game.Game.CurrentZarnId = new("0x000000000001");
    }

    /// <summary>The line ends at the last lantern; one that repeats lies behind it.</summary>
    [Theory]
    [InlineData(4, false, 3 / 9f, "4", 4, "Courage 0/100")]
    [InlineData(4, true, 3 / 8f, "4", 4, "Courage 0/100")]
    [InlineData(0, false, 0, "0", 0, "Courage 0/100")]
    [InlineData(12, false, 1, "10", 10, "Courage 100/100")]
    public void The_way_is_as_long_as_the_hero_has_come(int level, bool repeats, float line, string shown, int reached, string courage)
    {
        var pass = Open(level, taken: 1, repeats);
        Assert.Equal((shown, line, courage), (pass.LevelText.Text, pass.LineImage.Fill, pass.ExpText.Text));
        var lanterns = Lit(pass).OrderBy(cell => int.Parse(cell.Levels[0].Text)).ToArray();
        Assert.Equal(_lanterns, lanterns.Length);
        Assert.Equal(repeats, pass.LastRewardCell.SceneObject.ActiveSelf);
        Assert.Equal(reached, lanterns.Count(cell => !cell.LevelNormal.ActiveSelf));
        Assert.Equal(Math.Max(0, reached - 1), lanterns.Count(cell => cell.ReceiveBtn.SceneObject.ActiveSelf));
        Assert.All(lanterns, cell => Assert.Equal(1, cell.Normal.Root.Transform.LocalScale.X, 3)); // the last one has popped up
    }

    [Fact]
    public void The_page_of_courage_opens_first()
    {
        var pass = Open(level: 1, taken: 1);
        ApiClients.Instance.SeasonPassServiceManager.HasClaimPassType.Add(PassType.AdventureBossPass);
        pass.CategoryToggles.Choose(PassType.WorldClearPass);
        pass.Show();
        _game.Host.Settle();
        Assert.Equal(PassType.CouragePass, pass.CategoryToggles.Kind);
    }

    /// <summary>Whether it is taken or gets stuck, the button tells what is still there. The first answer may be lost.</summary>
    [Theory]
    [InlineData(200, false)]
    [InlineData(0, false)]
    [InlineData(500, true)]
    public void What_was_earned_is_taken_once(int status, bool canTakeAgain)
    {
        var pass = Open(level: 3, taken: 0);
        Widget.Find<SeasonPassNewPopup>().Close(ignoreCloseAnimation: true);
        Assert.True(pass.ReceiveBtn.Interactable);
        if (status >= 400)
        {
            _game.Host.ExpectError("ReceiveAll error");
        }

        var asked = 0;
        _game.Host.Recorded.Web.Answer("http://pass/api/user/claim", _ =>
        {
            var isLost = status == 0 && asked++ == 0;
            Tell(3, taken: status < 400 ? 3 : 0);
            return isLost ? new(WebResult.ConnectionError, 0, "lost", [])
                : status < 400 ? WebAnswer.Success("""{"reward_list": []}""")
                : new(WebResult.StatusError, status, "no", []);
        });
        _game.Host.Key(Key.Return);
        _game.Host.Advance(3);
        Assert.Equal(canTakeAgain, pass.ReceiveBtn.Interactable);
        Assert.DoesNotContain(_game.Host.Texts(), text => status == 0 && text.Contains("again", StringComparison.Ordinal));
    }

    /// <summary>Rows that are all the hero's have no names that sound like something to buy.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Passes_are_named_as_long_as_one_is_missing(bool hasAll)
    {
        _hasPlus = hasAll;
        Assert.All(Open(level: 1, taken: 1).TrackNames, name => Assert.Equal(!hasAll, name.ActiveSelf));
    }

    [Fact]
    public void A_new_season_is_announced_once_for_each_hero()
    {
        var pass = Open(level: 1, taken: 1);
        Assert.True(Widget.Find<SeasonPassNewPopup>().IsActive());
        _game.Host.Key(Key.Return);
        _game.Host.Advance(1);
        Assert.Equal((true, false), (pass.IsActive(), Widget.Find<SeasonPassNewPopup>().IsActive()));
        pass.Show();
        _game.Host.Advance(4);
        Assert.False(Widget.Find<SeasonPassNewPopup>().IsActive());
        HeroMemory.BeginAnew(States.Instance.CurrentAvatarState!.Address);
        pass.Show();
        _game.Host.Advance(4);
        Assert.True(Widget.Find<SeasonPassNewPopup>().IsActive());
    }

    /// <summary>At the edge, the light of that lantern would be a stripe.</summary>
    [Fact]
    public void The_lantern_before_the_first_in_view_is_not_seen()
    {
        _lanterns = 30;
        var pass = Open(level: 2, taken: 0);
        pass.RefreshCurrentPage(); // the strip was laid out meanwhile
        _game.Host.Advance(3);
        var before = (RectTransform)Lit(pass).Single(cell => cell.Levels[0].Text == "1").Light.Transform;
        Assert.True(pass.RewardScroll.Position.X > 0);
        Assert.InRange(before.Corners[2].X, float.MinValue, pass.RewardScroll.Rect.Corners[0].X + 0.001f);
    }

    [Fact]
    public void The_next_season_begins_before_the_eyes_of_the_player()
    {
        _season = (3, $"{Clock.UtcNow.AddSeconds(90):O}");
        var pass = Open(level: 5, taken: 5);
        Assert.Equal("5", pass.LevelText.Text);
        _season = (4, "2099-01-01T00:00:00Z");
        Publish(level: 0, taken: 0);
        _game.Host.Until(() => pass.LevelText.Text == "0", limit: 180);
    }

    [Fact]
    public void The_way_leads_from_the_lobby_and_back()
    {
        var pass = Open(level: 1, taken: 0);
        Widget.Find<SeasonPassNewPopup>().Close(ignoreCloseAnimation: true);
        _game.Host.Advance(1);
        _game.Host.Press(pass.BackButton.SceneObject);
        _game.Host.Advance(3);
        var lobby = Widget.Find<LobbyMenu>();
        Assert.Equal((true, false), (lobby.IsShown, pass.IsActive()));
        _game.Host.Press(lobby.BtnSeasonPass.Button.SceneObject);
        _game.Host.Advance(3);
        Assert.Equal((false, true), (lobby.IsActive(), pass.IsActive()));
        _game.Host.Press(pass.CourageIcon.SceneObject);
        _game.Host.Advance(1);
        Assert.Equal("+0", Widget.Find<SeasonPassCouragePopup>().Arena.Text);
    }

    [Fact]
    public void The_sweep_of_an_event_shows_no_courage()
    {
        Open(level: 1, taken: 1);
        var dungeon = TableSheets.Instance.EventDungeonSheet.OrderedList![0];
        var result = Widget.Find<SweepResultPopup>();
        result.ShowEventDungeon(TableSheets.Instance.EventDungeonStageSheet[dungeon.StageBegin], dungeon.Id, playCount: 4, exp: 0);
        Assert.False(result.SeasonPassObjs[0].ActiveSelf);
    }

    [Fact]
    public void A_sweep_tells_its_courage_before_it_begins()
    {
        Open(level: 1, taken: 1);
        var popup = Widget.Find<SweepPopup>();
        popup.Show(1, 1, (_, _) => { });
        popup.ApSlider.Slider.Value = 3;
        Assert.Equal(("+30", true, false), (popup.CourageText.Text, popup.CourageText.Whole.ActiveSelf, popup.StarText.Whole.ActiveSelf));
    }

    [Fact]
    public void The_village_is_seen_but_not_pressed_until_the_season_has_answered()
    {
        Publish(level: 1, taken: 1);
        ApiClients.Instance.Initialize(new() { SeasonPassServiceHost = "http://pass" });
        var (village, pass, web) = (Widget.Find<LobbyMenu>(), Widget.Find<SeasonPass>(), _game.Host.Recorded.Web);
        _game.Game.IsInitialized = true;
        village.Show();
        Widget.Find<HeaderMenuStatic>().Show(AssetVisibleState.Main);
        web.Unanswered = "http://pass";
        pass.Show();
        _game.Host.Advance(1);
        Assert.Equal((true, false), (village.IsActive(), pass.IsActive()));
        Assert.Empty(_game.Host.Pressable.Select(control => control.SceneObject.Path));
        Assert.False(OffersHeroes());
        var isTold = false;
        Lobby.ShowAtHome(() => isTold = true);
        Assert.False(isTold); // the season would close it unread
        web.Unanswered = null;
        _game.Host.Settle();
        Assert.Equal((false, true), (village.IsActive(), pass.IsActive()));
        _game.Host.Advance(1);
        Assert.True(OffersHeroes());

        static bool OffersHeroes()
        {
            var door = Widget.Find<QuitSystem>();
            door.Show();
            door.Close(ignoreCloseAnimation: true);
            return door.ToHeroesButton.SceneObject.ActiveSelf;
        }
    }

    [Fact]
    public void What_waits_for_the_village_is_not_closed_unread_by_a_late_season()
    {
        Publish(level: 1, taken: 1);
        ApiClients.Instance.Initialize(new() { SeasonPassServiceHost = "http://pass" });
        var (pass, web, isTold) = (Widget.Find<SeasonPass>(), _game.Host.Recorded.Web, false);
        _game.Game.IsInitialized = true;
        Lobby.Enter();
        _game.Host.Advance(3);
        web.Unanswered = "http://pass";
        pass.Show();
        _game.Host.Advance(1);
        Lobby.ShowAtHome(() => isTold = true);
        Lobby.Enter(showScreen: true);
        _game.Host.Advance(5);
        Assert.False(isTold);
        web.Unanswered = null;
        _game.Host.Advance(3);
        pass.CloseWidget!();
        _game.Host.Advance(5);
        Assert.True(isTold);
    }

    public void Dispose() => _game.Dispose();

    private static IEnumerable<SeasonPassRewardCell> Lit(SeasonPass pass) => pass.SceneObject.GetAllInChildren<SeasonPassRewardCell>();

    private SeasonPass Open(int level, int taken, bool repeats = false)
    {
        Publish(level, taken, repeats);
        ApiClients.Instance.Initialize(new() { SeasonPassServiceHost = "http://pass" });
        var pass = Widget.Find<SeasonPass>();
        pass.Show();
        _game.Host.Settle();
        _game.Host.Advance(3);
        return pass;
    }

    private void Publish(int level, int taken, bool repeats = false)
    {
        JsonArray Of(Func<int, JsonNode> make) => [.. Enumerable.Range(1, _lanterns).Select(make)];
        JsonObject Gifts(int amount) =>
            new() { ["item"] = new JsonArray(new JsonObject { ["id"] = 400000, ["amount"] = amount }), ["currency"] = new JsonArray() };
        var web = _game.Host.Recorded.Web;
        foreach (var type in Enum.GetNames<PassType>())
        {
            web.Answer($"http://pass/api/season-pass/current?zarn_id=0x000000000001&pass_type={type}", new JsonObject
            {
                ["id"] = 7, ["pass_type"] = type, ["season_index"] = _season.Index, ["end_timestamp"] = _season.End,
                ["repeat_last_reward"] = repeats,
                ["reward_list"] = Of(i => new JsonObject { ["level"] = i, ["normal"] = Gifts(i), ["premium"] = Gifts(i * 2) }),
            }.ToJsonString());
        }

        web.Answer("http://pass/api/season-pass/level", Of(i => new JsonObject { ["level"] = i, ["exp"] = i * 100 }).ToJsonString());
        web.Answer("http://pass/api/season-pass/exp", """
            [{"action_type": "event_dungeon", "exp": 15}, {"action_type": "hack_and_slash_sweep", "exp": 10}]
            """);
        Tell(level, taken);
    }

    private void Tell(int level, int taken) =>
        _game.Host.Recorded.Web.Answer("http://pass/api/user/status/all", new JsonArray(new JsonObject
        {
            ["zarn_id"] = "0x000000000001",
            ["season_pass"] = new JsonObject { ["id"] = 7, ["pass_type"] = "CouragePass", ["season_index"] = _season.Index },
            ["level"] = level, ["exp"] = level * 100, ["is_premium"] = true, ["is_premium_plus"] = _hasPlus,
            ["last_normal_claim"] = taken, ["last_premium_claim"] = taken,
        }).ToJsonString());
}
