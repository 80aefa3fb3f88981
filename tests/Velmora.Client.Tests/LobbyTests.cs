/*
 * Plays the lobby in a TestGame: which places a cleared stage opens, where a press leads, how
 * changes on the chain reach the village, and when news handed to Lobby.ShowAtHome may open. Most
 * tests choose a hero, come in through LobbyMenu.Show or Lobby.Enter, and advance the host before
 * they look, since windows and loads need game time. Show opens the menu alone, while Enter goes
 * the whole way home, on which news and the loading screen depend. Widgets and states are reached
 * statically, so the game is started first.
 */
namespace Velmora.Client.Tests;

using R3;
using Velmora.Action;
using Velmora.Dispatch;
using Velmora.Dispatch.Adventure;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Model;
using Velmora.Model.EnumType;
using Velmora.Model.Stake;
using Velmora.Module;
using Velmora.State;
using Velmora.Tests;
using Velmora.UI;

public class LobbyTests
{
    /// <summary>What each stage opens, and that the signs say so until then.</summary>
    [Theory]
    [InlineData(0, "Combination Quest")]
    [InlineData(9, "Combination Quest")]
    [InlineData(10, "Combination Quest Qel Collection Staking PatrolReward EventReward Qmk")]
    [InlineData(14, "Combination Quest Qel Collection Staking PatrolReward EventReward Qmk")]
    [InlineData(15, "Combination Quest Ranking Qel Collection Staking PatrolReward EventReward SeasonPass Qmk")]
    [InlineData(49, "Combination Quest Ranking WorldBoss Qel Collection Staking PatrolReward EventReward SeasonPass Qmk")]
    public void Cleared_stages_open_the_places(int clearedStage, string open)
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage);
        LiveAssets.LiveAssetManager.Instance.InitializeData();
        var lobby = Widget.Find<LobbyMenu>();
        lobby.Show();
        game.Host.Advance(1);
        // Inactive ones are included, since a closed place has to be checked too. Two menus of one
        // type would throw here.
        var menus = lobby.SceneObject.GetAllInChildren<MainMenu>(inactive: true).ToDictionary(menu => $"{menu.Type}");
        // Both sides are sorted, so only the set counts. The rows stand on both sides of a limit:
        // 9 and 10, then 14 and 15, where Ranking and SeasonPass join.
        Assert.Equal(open.Split(' ').Order(), menus.Where(menu => menu.Value.IsUnlocked).Select(menu => menu.Key).Order());
        Assert.All(menus.Values, menu => Assert.Equal(menu.IsUnlocked, menu.Sign.Opens is null));
        // The Qmk button itself is there from the start; just its notification waits for stage 10.
        Assert.Equal((true, clearedStage >= 10), (lobby.BtnQmk.SceneObject.ActiveSelf, lobby.BtnQmk.Notification.SceneObject.ActiveSelf));
        Assert.Equal(clearedStage < 49 ? "Stage 49" : null, lobby.BtnWorldBoss.Sign.Opens);
        // The market is no MainMenu but lies behind a StageLock, so the rows do not name it. Its
        // cover goes at stage 17 but keeps its text, as the row with 49 shows.
        var market = lobby.SceneObject.GetAllInChildren<StageLock>(inactive: true).Single().Cover;
        Assert.Equal((clearedStage < 17, "Stage 17"), (market.SceneObject.ActiveSelf, market.Opens));
    }

    [Fact]
    public void Savings_with_a_harvest_call_and_no_time_is_left()
    {
        using var game = new TestGame();
        game.ChooseHero(10);
        // The stake begins at block 0, so at 60000 the 50400 of the terms have passed and the
        // 201600 have not: a harvest is due, and the time left reads 0m.
        game.Chain.BlockIndex = 60000;
        Contract terms = new("StakeRegularFixedRewardSheet_V1", "StakeRegularRewardSheet_V1", 50400, 201600);
        States.Instance.SetStakeState(new StakeState(terms, 0), GameWorld.Gold * 600, 1, null, null);
        var lobby = Widget.Find<LobbyMenu>();
        lobby.Show();
        game.Host.Advance(1);
        var savings = lobby.BtnStaking;
        Assert.Equal(("<sprite name=icon/coin>\u00A0600", "0m"), (savings.StakedQmzText.Text, savings.ClaimableTimeBlock.Text));
        Assert.True(savings.Notification.SceneObject.ActiveSelf && savings.ClaimableTimeBlock.SceneObject.ActiveInTree);
    }

    [Fact]
    public void No_sign_covers_the_pet_in_a_narrow_window()
    {
        using var game = new TestGame(options => options.Size = (1024, 768));
        game.ChooseHero(50);
        var lobby = Widget.Find<LobbyMenu>();
        lobby.Show();
        lobby.AdventureBossMark.SetActive(true);
        game.Host.Advance(1);
        // The right edge of the pet has to lie left of the left edge of the mark. Touching would
        // already fail.
        var pet = ((RectTransform)lobby.PetButton.Transform).Corners.Max(corner => corner.X);
        Assert.True(pet < ((RectTransform)lobby.AdventureBossMark.Transform).Corners.Min(corner => corner.X));
    }

    [Fact]
    public void A_press_leads_on_only_when_the_place_is_open()
    {
        using var game = new TestGame();
        // Stage 10 opens Collection but not Ranking, which needs 15, so one hero serves for a
        // press that is refused and one that leads on.
        game.ChooseHero(10);
        var lobby = Widget.Find<LobbyMenu>();
        lobby.Show();
        game.Host.Advance(1);
        Widget.Find<OneLineSystem>().Show();
        game.Host.Press(lobby.BtnRanking.Button.SceneObject);
        game.Host.Advance(1);
        Assert.False(Widget.TryFind<ArenaJoin>(out _));
        Assert.True(lobby.IsShown);
        lobby.GoToMarket(TradeType.Buy);
        game.Host.Advance(1);
        Assert.Contains("The market opens after stage 17.", game.Host.Texts());
        Assert.Equal("The mill opens after stage 40.", Way.Grinding.Locked);

        game.Host.Press(lobby.BtnCollection.Button.SceneObject);
        game.Host.Advance(1);
        Assert.True(Widget.Find<Collection>().IsActive());
        Assert.False(lobby.IsActive());
    }

    [Fact]
    public void The_event_has_a_way_of_its_own()
    {
        using var game = new TestGame();
        game.ChooseHero(24);
        // Sends the current block index to whoever listens, and the settling lets what follows
        // from it finish before the lobby opens.
        game.Blocks.OnNext(game.Chain.BlockIndex);
        game.Host.Settle();
        var lobby = Widget.Find<LobbyMenu>();
        lobby.Show();
        game.Host.Advance(1);
        game.Host.Press(lobby.EventDungeonContainer);
        game.Host.Advance(1);
        Assert.Equal((false, true), (lobby.IsActive(), Widget.Find<StageInformation>().IsActive()));
    }

    [Fact]
    public void Who_comes_home_still_hears_what_the_game_has_to_tell()
    {
        using var game = new TestGame();
        game.ChooseHero(10);
        Widget[] voices = [Widget.Find<OneLineSystem>(), Widget.Find<NotificationSystem>(), Widget.Find<BlockChainMessageSystem>()];
        Array.ForEach(voices, voice => voice.Show());
        Lobby.Enter();
        // Looked at without advancing the host, so this covers what Enter closes at once.
        Assert.All(voices, voice => Assert.True(voice.IsActive()));
    }

    /// <summary>The chain was slow, and the player has given the fight up.</summary>
    [Fact]
    public void A_fight_that_is_told_late_still_shows_in_the_village()
    {
        using var game = new TestGame();
        game.ChooseHero();
        Widget.Find<LobbyMenu>().Show();
        game.Host.Advance(5);
        var avatar = GameWorld.Avatar(1);
        var hero = game.Chain.World.GetAvatarState(avatar)!;
        hero.Level = 7;
        hero.StageMap.Add(new(1, 1));
        hero.UpdateStageQuest([]);
        // Setting a state returns a new world, so the result has to be put back into the chain.
        // Stage 1 is entered in the stage map as well as in the world information, so that both
        // tell of the same fight.
        game.Chain.World = game.Chain.World.SetAvatarState(avatar, hero)
            .SetWorldInformation(avatar, new WorldInformation(0, ShippedTables.All.WorldSheet, 1));
        // So far only the chain has changed. After this the village has to show level 7, and as
        // stage 1 is cleared, the guide's next goal is stage 2.
        game.Reread();
        game.Host.Advance(3);
        Assert.Equal(("7", 2), (Widget.Find<Status>().LevelText.Text, GuidedQuest.WorldQuest!.Goal));
    }

    /// <summary>Also while the village is still coming.</summary>
    [Theory]
    [InlineData(0.1)]
    [InlineData(5)]
    public void What_the_hero_learns_in_another_program_shows_in_the_village(double after)
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 3);
        Lobby.Enter();
        // After 0.1 seconds the way home is still running, after 5 it is over; the news of the
        // hero must arrive in both cases.
        game.Host.Advance(after);
        var avatar = GameWorld.Avatar(1);
        var hero = game.Chain.World.GetAvatarState(avatar)!;
        hero.Level = 7;
        // Set to fit level 7, so that the fight below starts from a hero whose level and
        // experience agree.
        hero.Exp = ShippedTables.All.CharacterLevelSheet[7].Exp;
        game.Chain.World = game.Chain.World.SetAvatarState(avatar, hero);
        // Null means that the action ran without an error. The fight is just the occasion: nothing
        // is reread here, so the client has to learn of level 7 from what the action brings.
        Assert.Null(game.Run(new HackAndSlash
        {
            AvatarAddress = avatar, WorldId = 1, StageId = 1, Costumes = [], Equipments = [], Foods = [], RuneInfos = [],
            TotalPlayCount = 1,
        }));
        game.Host.Advance(3);
        Assert.Equal((7, "7"), (States.Instance.CurrentAvatarState!.Level, Widget.Find<Status>().LevelText.Text));
    }

    /// <summary>Whoever is sent home reads why, even when his hero cannot be shown there.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_way_home_that_fails_ends_all_the_same(bool isPassing)
    {
        using var game = new TestGame();
        game.ChooseHero(10);
        game.Host.ExpectError("The way into the lobby");
        // Without this figure the hero cannot be shown, and the way into the lobby breaks off with
        // the error announced above.
        Widget.Find<LobbyMenu>().HeroFigure.SceneObject.Destroy();
        var isThere = false;
        if (isPassing)
        {
            Lobby.Pass(() => isThere = true);
        }
        else
        {
            // Subscribed before Enter, so that the end cannot be missed. Pass needs no
            // subscription, as it takes what to do at the end.
            Lobby.OnLobbyEnterEnd.Subscribe(_ => isThere = true);
            Lobby.Enter(showScreen: true);
        }

        game.Host.Advance(4);
        Assert.Equal((true, false), (isThere, Widget.Find<LoadingScreen>().IsActive()));
        // Only a player who stays gets the status and the header; for one who passes through they
        // remain closed, despite the failure.
        Assert.Equal((!isPassing, !isPassing), (Widget.Find<Status>().IsActive(), Widget.Find<HeaderMenuStatic>().IsActive()));
    }

    /// <summary>The node has caught up with others, and will not tell what became of a fight before that.</summary>
    [Fact]
    public void Whoever_waits_for_a_fight_that_will_not_be_told_is_led_home()
    {
        using var game = new TestGame();
        game.ChooseHero(60);
        game.Host.ExpectError(string.Empty);
        game.Game.IsInitialized = true;
        foreach (var window in (Widget[])[Widget.Find<RaidPreparation>(), Widget.Find<InfiniteTowerPreparation>()])
        {
            // Makes the window count as open without running its Show, so no fight has to be
            // prepared. The loading screen over it stands for the wait.
            window.SceneObject.SetActive(true);
            Widget.Find<LoadingScreen>().Show(LoadingScreen.LoadingType.None);
            ConnectionWatch.LeaveWaits();
            game.Host.Advance(3);
            Assert.Equal((false, true), (window.IsActive(), Widget.Find<LobbyMenu>().IsActive()));
            // Left open, the lobby would already be there in the second round, and its check would
            // prove nothing.
            Widget.Find<LobbyMenu>().Close(ignoreCloseAnimation: true);
        }
    }

    [Fact]
    public void News_wait_for_a_fight_that_is_still_on_its_way()
    {
        using var game = new TestGame();
        game.ChooseHero(10);
        var isTold = false;
        // The action is sent but its outcome has not been told, which is what holds the news back.
        // They are told after the player has come home, not when they are handed over.
        ActionManager.Instance.HackAndSlash([], [], [], [], 1, 1);
        Lobby.ShowAtHome(() => isTold = true);
        Assert.False(isTold);
        Lobby.Enter();
        game.Host.Advance(3);
        Assert.True(isTold);
    }

    /// <summary>News that came earlier would open in another place, under the player's hand, or where nobody sees them.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void News_wait_until_the_player_stays_in_the_village_and_sees_it(bool comeOnTheWay)
    {
        using var game = new TestGame();
        game.ChooseHero(10);
        EngineHost.Current.Services.Preferences.Set("Tutorial_Check_Point_0", -1); // the guide has something to show, too
        // Takes one entry for each telling: whether the loading screen was still up. The [false]
        // expected below thus means told once, and in plain sight.
        List<bool> covered = [];
        var screen = Widget.Find<LoadingScreen>();
        if (!comeOnTheWay)
        {
            ActionManager.Instance.HackAndSlash([], [], [], [], 1, 1);
            Lobby.ShowAtHome(Tell);
        }

        // Crosses the village only to open the world map, so the player does not stay there, and
        // the news must not open on the way.
        Lobby.Pass(() => Widget.Find<WorldMap>().Show(States.Instance.CurrentAvatarState!.WorldInformation, blockWorldUnlockPopup: true));
        if (comeOnTheWay)
        {
            // Here no fight is under way, so it is the passing alone that has to hold the news
            // back.
            Lobby.ShowAtHome(Tell);
        }

        game.Host.Advance(5);
        Assert.Equal((true, false, 0), (Widget.Find<WorldMap>().IsActive(), screen.IsActive(), covered.Count));
        Lobby.Enter(showScreen: true);
        game.Host.Advance(5);
        Assert.Equal([false], covered);
        // The news go before the guide: its mask stays down while the popup is open and rises
        // within a second after it is closed.
        Assert.False(MainCanvas.Instance.IsTutorialMaskUp);
        Widget.Find<ConfirmPopup>().Close(ignoreCloseAnimation: true);
        game.Host.Advance(1);
        Assert.True(MainCanvas.Instance.IsTutorialMaskUp);

        void Tell()
        {
            covered.Add(screen.IsActive());
            Widget.Find<ConfirmPopup>().Show();
        }
    }

    [Fact]
    public void Of_several_news_each_opens_when_the_one_before_is_closed()
    {
        using var game = new TestGame();
        game.ChooseHero(10);
        // The fight holds all three back, so they are queued before the first can open.
        ActionManager.Instance.HackAndSlash([], [], [], [], 1, 1);
        Widget[] news = [Widget.Find<AdventureBossOpenInfoPopup>(), Widget.Find<OneButtonSystem>(), Widget.Find<ConfirmPopup>()];
        foreach (var one in news)
        {
            // Each round of a foreach has a variable of its own, so each action opens its own
            // window and not the last one.
            Lobby.ShowAtHome(() => one.Show());
        }

        Lobby.Enter();
        foreach (var one in news)
        {
            game.Host.Advance(3);
            // Exactly one is open, in the order in which they were handed over. Three seconds have
            // passed, so the others wait for the closing and not for time.
            Assert.Equal([one], news.Where(other => other.IsActive()));
            one.Close(ignoreCloseAnimation: true);
        }
    }

    [Fact]
    public void News_wait_while_a_hero_is_chosen()
    {
        using var game = new TestGame();
        game.ChooseHero(10);
        var isTold = false;
        // The open login stands for the choice of a hero. No fight is sent in this test, so the
        // login alone has to hold the news back.
        Widget.Find<Login>().Show();
        Lobby.ShowAtHome(() => isTold = true);
        Assert.False(isTold);
        Lobby.Enter();
        game.Host.Advance(3);
        Assert.True(isTold);
    }

    [Fact]
    public void The_village_stands_while_a_hero_is_chosen()
    {
        using var game = new TestGame();
        // No hero is chosen in this test, so the tables are put in by hand before the first row of
        // the event schedule is asked for.
        game.Game.TableSheets = ShippedTables.All;
        Widget.Find<LobbyMenu>().Show();
        // Set after the lobby was shown, so the container has to follow a change while it stands,
        // and must do so without a hero.
        RxProps.EventDungeonTicketProgress.Value = new(1, 1);
        RxProps.EventScheduleRowForDungeon.Value = TableSheets.Instance.EventScheduleSheet.First;
        game.Host.Advance(1);
        Assert.True(Widget.Find<LobbyMenu>().EventDungeonContainer.ActiveSelf);
    }

    [Fact]
    public void Whoever_has_no_hero_yet_reads_of_trouble_where_he_is()
    {
        using var game = new TestGame();
        new AgentNotices().ShowNodeError("UI_ERROR_RPC_CONNECTION", "7");
        game.Host.Advance(1);
        // The lobby may not have been made yet for a player without a hero, hence TryFind: missing
        // and closed both count as not shown.
        Assert.Equal(
            (true, false),
            (Widget.Find<IconAndButtonSystem>().IsActive(), Widget.TryFind<LobbyMenu>(out var village) && village.IsActive()));
        Assert.Contains("Leave the game", game.Host.Texts());
    }

    /// <summary>What comes after the hero does not follow a player who has gone on.</summary>
    [Theory]
    [InlineData(0.5)]
    [InlineData(0.95)]
    [InlineData(1.2)]
    public void Whoever_leaves_at_once_sees_nothing_of_the_village(double seconds)
    {
        using var game = new TestGame();
        game.ChooseHero(10);
        Lobby.Enter();
        // The seconds count from the moment the lobby is shown, so that the three rows press at
        // different points of what still follows it.
        game.Host.Until(() => Widget.Find<LobbyMenu>().IsShown);
        game.Host.Advance(seconds);
        game.Host.Press(Widget.Find<LobbyMenu>().BtnQuest.Button.SceneObject);
        // Gives latecomers time to appear: the status must not open over the world map.
        game.Host.Advance(3);
        Assert.Equal((true, false), (Widget.Find<WorldMap>().IsActive(), Widget.Find<Status>().IsActive()));
    }
}
