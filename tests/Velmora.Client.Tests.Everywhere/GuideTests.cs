/*
 * Drives the guide, the figure that teaches new players, through a simulated game and checks what
 * he says, where he points and what is remembered of him. A test usually makes a TestGame, chooses
 * a hero with some cleared stage, writes the stored check point, enters the lobby, and then moves
 * the host's clock and presses until the guide is gone. The order counts: the check point has to
 * be written after the hero is chosen and before the lobby or the controller reads it. In that
 * number 0 means that nothing was learned, a positive value is a step still to be played, and a
 * negative one is the stage whose lesson is over, with -1 for the first lesson. The windows, the
 * TutorialController, the preferences and HeroMemory are shared state, reached through static
 * members, so each test begins with a game of its own and disposes of it.
 */
namespace Velmora.Client.Tests;

using System.Numerics;
using Libzarn.Types.Blocks;
using Velmora.Action;
using Velmora.Action.AdventureBoss;
using Velmora.Blockchain;
using Velmora.Device;
using Velmora.Dispatch;
using Velmora.Dispatch.Tables;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.L10n;
using Velmora.Model.BattleStatus;
using Velmora.Model.Item;
using Velmora.Model.Stake;
using Velmora.Model.State;
using Velmora.State;
using Velmora.TableData;
using Velmora.Tests;
using Velmora.UI;

/// <summary>The guide and all that he can point at.</summary>
public sealed class GuideTests
{
    /// <summary>
    /// The row of the equipment sheet from which the tests make auras. Five of them are enough for
    /// the lesson in merging, and one is enough to call off the lesson after stage 5.
    /// </summary>
    private const int Aura = 10620001;

    [Fact]
    public void Every_step_finds_what_it_names()
    {
        using var game = new TestGame().WithHero();
        // Windows are gathered by reflection, so a new one is covered without a change here. One
        // that is abstract or has no template called UI_ and its type name is passed over, and its
        // targets would then be missing below.
        var windows = typeof(Widget).Assembly
            .GetTypes()
            .Where(type => type.IsSubclassOf(typeof(Widget)) && !type.IsAbstract && Templates.Contains($"UI/Prefabs/UI_{type.Name}"))
            .Select(Everything.Window).ToArray();
        var targets = windows.SelectMany(window => window.TutorialTargets).ToArray();
        // Skip(1) leaves out the lowest value of the enum. As both sides are whole sequences in
        // order, this fails for a target that no window offers as well as for one that two windows
        // offer.
        Assert.Equal(Enum.GetValues<TutorialTargetType>().Skip(1), targets.Select(target => target.Type).Order());
        Assert.All(Scenario.All.Values.Select(step => step.Data), step =>
        {
            // Null for a step whose target no window offers. Such a step still passes if it has no
            // action, or if some window has a method for its action.
            var target = targets.SingleOrDefault(target => target.Type == step.TargetType);
            Assert.True(
                step.ActionType == TutorialActionType.None
                    || target?.Control is not null
                    || windows.Any(window => TutorialAction.Find(window, step.ActionType) is not null),
                $"Nobody does {step.ActionType}.");
        });
        // The same question from the other side: None has to be the one action that no window
        // answers, so a value added to the enum without a method for it is found here.
        Assert.Equal(
            [TutorialActionType.None],
            Enum.GetValues<TutorialActionType>().Where(action => !windows.Any(window => TutorialAction.Find(window, action) is not null)));
    }

    /// <summary>
    /// The hint of stage 2, wave 0 is asked for four times with one condition changed before each
    /// call, so each answer can be laid to that change.
    /// </summary>
    [Fact]
    public void Only_who_has_a_sword_and_does_not_hold_it_is_told_that_one_may_be_ready()
    {
        using var game = new TestGame();
        var guide = Widget.Find<Tutorial>();
        // This is the hero's own inventory and no copy, as the guide's answer changes as soon as
        // the sword is put into it.
        var bag = game.ChooseHero(clearedStage: 1).Inventory;
        Assert.False(guide.ShowHint(2, 0));
        var sword = (Equipment)ItemFactory.CreateItem(
            ShippedTables.All.EquipmentItemSheet.Values.First(row => row.ItemSubType == ItemSubType.Weapon), new Libzarn.Action.Random(1));
        bag.AddItem(sword);
        Assert.True(guide.ShowHint(2, 0));
        Stage.Instance.Fight = new(new(), StageType.InfiniteTower); // whose floors have the same numbers
        Assert.False(guide.ShowHint(2, 0));
        // Back from the tower first, so that the last refusal comes from the sword being held and
        // not from the kind of fight.
        Stage.Instance.Fight = null;
        sword.Equipped = true;
        Assert.False(guide.ShowHint(2, 0));
    }

    [Fact]
    public void A_hint_that_cannot_be_read_costs_no_other()
    {
        using var game = new TestGame();
        // Row x has no number for an id, row 2 no stage, row 3 a wave that is no number, and row 4
        // ends before its wave: these four are dropped. Row 5 lacks just its nextId and is kept
        // with 0. Row 6 is whole, and is read although others before it failed.
        var hints = BattleHint.Read("id,stage,wave,l10nKey,nextId\nx,1,0,A,0\n2,,0,B,0\n3,1,?,C,0\n4,1\n5,1,2,D,\n6,2,0,E,5\n");
        Assert.Equal([new(5, 1, 2, "D", 0), new BattleHint(6, 2, 0, "E", 5)], hints.Values);
        // Each bad cell leaves one note, in the order of the rows. A note ends in "wave column is
        // not found.", so the fifth word from the end is the column's name. Row 5 is noted too,
        // although it is kept.
        Assert.Equal(
            ["id", "stage", "wave", "wave", "nextId"],
            game.Host.Notes.Where(note => note.EndsWith(" column is not found.", StringComparison.Ordinal))
                .Select(note => note.Split(' ')[^5]));
    }

    /// <summary>The result of the last fight has faded by then, but is still there. The next fight waits, however long he reads.</summary>
    [Fact]
    public void What_is_said_on_the_road_can_be_read_and_answered()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 3);
        ReactiveAvatarState.UpdateActionPoint(120);
        var guide = Widget.Find<Tutorial>();
        var result = Widget.Find<BattleResultPopup>();
        // Stage 3 has just been cleared for the first time, as the last cleared stage was 2 before
        // the answer and is 3 after it. Nobody presses anything here: the popup has to go on to
        // the next stage by itself.
        result.Show(
            new()
            {
                StageID = 3, WorldID = 1, LastClearedStageId = 3, LastClearedStageIdBeforeResponse = 2, IsClear = true,
                State = BattleLog.Result.Win, ActionPoint = 120, ClearedWaveNumber = 3,
            },
            isBoosted: false);
        game.Host.Until(() => Widget.Find<StageLoadingEffect>().IsActive() && guide.IsActive(), limit: 60);
        game.Host.Advance(1);
        Assert.Equal(
            (L10nManager.Localize("BATTLE_HINT_101"), 1, true),
            (guide.GuideDialog.Sheet.Words.Text, guide.Ground.Alpha, result.IsActive()));
        Assert.Null(game.Run());
        // A long time without a press. Words that went away by themselves, or a road that ended on
        // its own, would let the fight begin and fail the check below.
        game.Host.Advance(100);
        var soon = Clock.Game + TimeSpan.FromSeconds(20);
        game.Host.Until(() => Clock.Game >= soon, realTime: true); // as long as a fight is made ready
        Assert.False(Widget.Find<Battle>().IsActive());
        // The number of presses is fixed, so words that do not end show up as a fight that fails
        // to begin in the wait below, and not as a loop without end.
        for (var i = 0; i < 8; i++)
        {
            game.Host.Key(Key.Return);
            game.Host.Advance(0.5);
        }

        game.Host.Until(() => Widget.Find<Battle>().IsActive() && !Widget.Find<StageLoadingEffect>().IsActive(), realTime: true);
    }

    [Fact]
    public void What_is_said_on_the_road_is_not_heard_in_the_village()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 3);
        var guide = Widget.Find<Tutorial>();
        // The road is shown directly, without a fight before it. The cleared stage is 3 and the
        // next one 4, which is enough for the guide to begin his hint.
        Widget.Find<StageLoadingEffect>().Show(
            StageType.HackAndSlash, "chapter_01_01", "Yggdrasil", 4, isNext: true, clearedStageId: 3);
        game.Host.Until(guide.IsActive, limit: 60);
        // The error is announced before it is raised, with the same words as the exception,
        // because the host is to take it as expected and not as a failure of the test.
        game.Host.ExpectError("The next fight was refused.");
        ActionHandler.LeaveStage(new InvalidOperationException("The next fight was refused."));
        game.Host.Until(Widget.Find<LobbyMenu>().IsActive, realTime: true);
        // Some more time in the village, so that a hint which was merely late would be seen by the
        // last check.
        game.Host.Advance(3);
        Assert.Equal((false, false), (guide.IsActive(), Widget.Find<StageLoadingEffect>().IsActive()));
    }

    [Fact]
    public void On_the_road_he_is_reminded_of_the_smith_and_arrives_all_the_same()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 3);
        var road = Widget.Find<StageLoadingEffect>();
        var guide = Widget.Find<Tutorial>();
        // The same road as after a won fight: stage 3 is cleared and 4 comes next. LoadingEnd
        // tells whether the road is over, and it has to stay false for as long as the guide
        // speaks.
        road.Show(StageType.HackAndSlash, "chapter_01_01", "Yggdrasil", 4, isNext: true, clearedStageId: 3);
        Assert.Equal(MusicCode.BattleLoading, AudioController.Instance.CurrentPlayingMusicName);
        game.Host.Until(guide.IsActive, limit: 60);
        Assert.Equal((L10nManager.Localize("BATTLE_HINT_101"), false), (guide.GuideDialog.Sheet.Words.Text, road.LoadingEnd));
        Read();
        // The two other things that can fill a road. Each has to set LoadingEnd back to false,
        // although the road had ended before, and then let it end again. System.Action is written
        // out because plain Action would be found as the namespace Velmora.Action.
        foreach (var tell in (System.Action[])[road.PlaySmallDialog, road.PlayVideo])
        {
            tell();
            game.Host.Advance(0.1);
            Assert.False(road.LoadingEnd);
            Read();
        }

        // Reads whatever is being said, one Return at a time, and then waits for the end of the
        // road. If nothing is said the loop is passed over, so it serves for a road with words and
        // for one without.
        void Read()
        {
            game.Host.Advance(10);
            while (guide.IsActive())
            {
                Assert.False(road.LoadingEnd);
                game.Host.Key(Key.Return);
                game.Host.Advance(0.5);
            }

            game.Host.Until(() => road.LoadingEnd, limit: 20);
        }
    }

    /// <summary>From the first talk in the village to the first fight, with nothing but presses where he points, or one key.</summary>
    [Theory]
    [InlineData(null)]
    [InlineData(Key.Return)]
    [InlineData(Key.Space)]
    public void A_new_hero_is_led_into_his_first_fight(Key? key)
    {
        using var game = new TestGame().WithHero();
        var host = game.Host;
        var guide = Widget.Find<Tutorial>();
        // Without a key the given part is pressed. With one the part is ignored and the key alone
        // has to do the same, in the talk as well as in the lesson. The second afterwards gives
        // the game time to answer.
        void Press(SceneObject part)
        {
            if (key is { } pressed)
            {
                host.Key(pressed);
            }
            else
            {
                host.Press(part);
            }

            host.Advance(1);
        }

        ReactiveAvatarState.UpdateActionPoint(120);
        Widget.Find<LobbyMenu>().Show();
        host.Advance(2);
        var talk = Widget.Find<DialogPopup>();
        host.Until(() => talk.TextTimer.SceneObject.ActiveInTree); // the first line is whole
        var first = talk.TxtDialog.Text;
        // The line counts down from 6 and goes on by itself. After 5.5 seconds half a second is
        // left, which is shown rounded up as (1) under the same words, and after 7.5 seconds in
        // all the next line is there.
        Assert.Equal("(6)", talk.TextTimer.Text);
        host.Advance(5.5);
        Assert.Equal((first, "(1)"), (talk.TxtDialog.Text, talk.TextTimer.Text));
        host.Advance(2);
        Assert.NotEqual(first, talk.TxtDialog.Text);
        // At most twenty presses, so a talk that does not end fails the checks below and does not
        // hang the test. The same bound holds for the lesson.
        for (var i = 0; i < 20 && talk.IsActive(); i++)
        {
            Press(talk.TxtDialog.Transform.Parent!.SceneObject);
        }

        List<int> steps = [];
        for (var i = 0; i < 20 && guide.IsActive(); i++)
        {
            host.Advance(3);
            // Noted before the press, as the press may already begin the next step. One step can
            // be noted more than once, which is why the check below takes the distinct numbers.
            steps.Add(TutorialController.Instance.LastPlayedTutorialId);
            Press(guide.Button.SceneObject);
        }

        Assert.Equal([1, 2, 3, 4, 5], steps.Distinct());
        // -1 says that the first lesson is over. The last press has also done something: the
        // newest action handed to the agent is the fight itself.
        Assert.Equal(-1, TutorialController.CheckPoint);
        Assert.IsType<HackAndSlash>(game.Agent.Calls("EnqueueAction")[^1][0]);
    }

    /// <summary>The connection breaks when he has just handed over his wood.</summary>
    [Theory]
    [InlineData(ActionFate.Lost, true)]
    [InlineData(ActionFate.Done, false)]
    public void Whoever_gets_no_first_sword_is_led_to_the_smith_again(ActionFate fate, bool isTaughtAgain)
    {
        using var game = new TestGame();
        game.ChooseHero();
        EngineHost.Current.Services.Preferences.Set("Tutorial_Check_Point_0", 0);
        var guide = Widget.Find<Tutorial>();
        Lobby.Enter();
        game.Host.Until(guide.IsActive);
        // Step 4 begins when the order for the sword has gone out, so the newest action after this
        // loop is the one whose fate is decided below.
        while (TutorialController.Instance.LastPlayedTutorialId < 4)
        {
            game.Host.Advance(3);
            game.Host.Press(guide.Button.SceneObject);
        }

        var craft = (CombinationEquipment)game.Agent.Calls("EnqueueAction")[^1][0]!;
        // An action that is done has to change the world before its end is told, so that the sword
        // is there when the client hears of it. For a lost one the world stays as it was.
        if (fate is ActionFate.Done)
        {
            game.Chain.Run(craft, game.Player, 1);
        }

        game.Host.ExpectError(string.Empty);
        game.Ended.OnNext((craft, fate));
        game.Host.Advance(10);
        // The guide speaks in both cases. With the sword the check point goes on to 5. Without it
        // the check point returns to 1, and the hero stands in the village, where that step
        // begins.
        Assert.Equal((true, isTaughtAgain ? 1 : 5), (guide.IsActive(), TutorialController.CheckPoint));
        Assert.Equal(isTaughtAgain, Widget.Find<LobbyMenu>().IsActive());
        // With the sword in hand the rest of the lesson is played to its end. After a loss nothing
        // more is pressed, so the lost order has to stay the newest action.
        while (!isTaughtAgain && guide.IsActive())
        {
            game.Host.Advance(3);
            game.Host.Press(guide.Button.SceneObject);
        }

        // After a loss the newest action is still the order for the sword. Otherwise the lesson
        // has sent another one since.
        Assert.Equal(isTaughtAgain, game.Agent.Calls("EnqueueAction")[^1][0] is CombinationEquipment);
    }

    /// <summary>
    /// The host changes the price of the sword while the newcomer stands before it, something else fails, or the node is out of reach. He
    /// may be the second hero, after one who was left in the middle of a later lesson.
    /// </summary>
    [Theory]
    [InlineData("price")]
    [InlineData("failure")]
    [InlineData("node")]
    [InlineData("price", 10)]
    public void Whoever_is_taken_home_from_his_first_lesson_begins_it_anew(string reason, int stageOfFirstHero = 0)
    {
        using var game = new TestGame();
        var guide = Widget.Find<Tutorial>();
        // A first hero begins the lesson of his stage, 10 in the last row, and is left in the
        // middle of it. The old world is then put back and the check point set to 0, so that the
        // next hero comes as a newcomer to a controller that was already in use.
        if (stageOfFirstHero > 0)
        {
            var world = game.Chain.World;
            game.ChooseHero(stageOfFirstHero);
            EngineHost.Current.Services.Preferences.Set("Tutorial_Check_Point_0", -1);
            Lobby.Enter();
            game.Host.Until(guide.IsActive);
            Game.BackToNest();
            Widget.Find<Login>().Close(ignoreCloseAnimation: true);
            game.Chain.World = world;
            HeroMemory.Keep(TutorialController.CheckPointKey, 0);
        }

        game.ChooseHero();
        EngineHost.Current.Services.Preferences.Set("Tutorial_Check_Point_0", 0);
        Lobby.Enter();
        game.Host.Until(guide.IsActive);
        // At step 3 he stands before the smith and the order has not gone out yet, as that comes
        // with step 4. Here an interruption costs him the lesson and not a sword.
        Follow(until: 3);
        game.Host.Advance(3);
        switch (reason)
        {
            case "price":
                // Only notes that the prices of the recipes are old. Nothing is closed by this
                // line itself; the way home is waited for below, together with the other two
                // cases.
                OldPrices.Note(nameof(EquipmentItemRecipeSheet));
                break;
            case "failure":
                game.Host.ExpectError("Something else was refused.");
                Game.BackToMainAsync(new InvalidOperationException("Something else was refused."));
                break;
            default:
                new AgentNotices().ShowNodeError("UI_ERROR_RPC_CONNECTION", "7");
                break;
        }

        // The failure and the lost node each bring up a message that has to be closed before the
        // lesson can go on. A change of price takes him home without one.
        if (reason != "price")
        {
            var message = Widget.Find<IconAndButtonSystem>();
            game.Host.Until(message.IsActive);
            message.Close(ignoreCloseAnimation: true); // the guide waits behind it
        }

        // Step 1 again and not step 3, because the steps after the first need the way from the
        // village to the smith. The craft window has to be closed for the same reason.
        game.Host.Until(() => TutorialController.Instance.LastPlayedTutorialId == 1);
        Assert.Equal((true, false), (Widget.Find<LobbyMenu>().IsActive(), Widget.Find<Craft>().IsActive()));
        Follow(until: 4);
        Assert.IsType<CombinationEquipment>(game.Agent.Calls("EnqueueAction")[^1][0]);

        // Presses where the guide points until the given step was played. The three seconds before
        // each press let the step appear, as his button must be there to be pressed.
        void Follow(int until)
        {
            while (TutorialController.Instance.LastPlayedTutorialId < until)
            {
                game.Host.Advance(3);
                game.Host.Press(guide.Button.SceneObject);
            }
        }
    }

    /// <summary>The host changes the price of merging while the guide tells a player what it is.</summary>
    [Fact]
    public void A_new_price_closes_no_window_that_is_being_explained()
    {
        using var game = new TestGame();
        var hero = game.ChooseHero(clearedStage: 23);
        // With -23 at stage 23 no lesson of the stages is due, so whatever the guide says after
        // this comes from the merging window.
        EngineHost.Current.Services.Preferences.Set("Tutorial_Check_Point_0", -23);
        // Five auras make merging possible, without which the window explains nothing. The seeds 0
        // to 4 give each of them its own draw.
        for (var i = 0; i < 5; i++)
        {
            hero.Inventory.AddItem(ItemFactory.CreateItem(ShippedTables.All.EquipmentItemSheet[Aura], new Libzarn.Action.Random(i)));
        }

        var (guide, spring) = (Widget.Find<Tutorial>(), Widget.Find<Synthesis>());
        spring.Show();
        game.Host.Until(guide.IsActive);
        // The new price arrives while the guide is speaking. It has to be put off and not
        // forgotten: the window stays open at each press, and is closed within a second after the
        // last one.
        OldPrices.Note(nameof(SynthesizeSheet));
        while (guide.IsActive())
        {
            game.Host.Advance(3);
            Assert.True(spring.IsActive());
            game.Host.Press(guide.Button.SceneObject);
        }

        game.Host.Advance(1);
        Assert.Equal((false, true), (spring.IsActive(), Widget.Find<LobbyMenu>().IsActive()));
    }

    /// <summary>Somebody calls the boss before a newcomer has come to the village, or while he is led to the smith.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_hunt_begins_for_nobody_in_the_middle_of_his_first_lesson(bool isBefore)
    {
        using var game = new TestGame();
        game.ChooseHero();
        EngineHost.Current.Services.Preferences.Set("Tutorial_Check_Point_0", 0);
        ReactiveAvatarState.UpdateActionPoint(120);
        var guide = Widget.Find<Tutorial>();
        // Called before the lobby is entered, the boss is already there when the lesson begins.
        // Called after it, the news comes in the middle of a step. Both times it has to wait.
        if (isBefore)
        {
            CallBoss();
        }

        Lobby.Enter();
        game.Host.Until(guide.IsActive);
        if (!isBefore)
        {
            CallBoss();
        }

        var news = Widget.Find<AdventureBossOpenInfoPopup>();
        while (guide.IsActive())
        {
            // A press counts as an answer once the words are written out and the button can be
            // seen, so both are waited for.
            game.Host.Until(() => guide.Button.SceneObject.ActiveInTree && !guide.GuideDialog.IsTyping);
            Assert.False(news.IsActive());
            game.Host.Press(guide.Button.SceneObject);
            game.Host.Advance(1);
        }

        Assert.Equal(5, TutorialController.Instance.LastPlayedTutorialId);
        // The news was held back and not lost. The next time the lobby is entered after step 5,
        // the popup comes.
        Lobby.Enter(showScreen: true);
        game.Host.Advance(3);
        Assert.True(news.IsActive());

        // Another player calls the boss. He needs gold, of which 30 of his 1000 go into the
        // bounty, and a stake, so both are given to him before his action runs. The world is
        // changed first and the client told of the action afterwards, so that it finds the season
        // when it looks.
        void CallBoss()
        {
            Wanted others = new() { Season = 1, AvatarAddress = GameWorld.Avatar(2), Bounty = GameWorld.Gold * 30 };
            game.Chain.World = game.Chain.World.WithAvatar(2)
                .WithGold(2, 1000)
                .Mint(StakeState.DeriveAddress(GameWorld.Player(2)), Currencies.GuildGold * 50)
                .Run(others, GameWorld.Player(2), game.Chain.BlockIndex);
            game.Evaluate(action: others, signer: GameWorld.Player(2));
        }
    }

    [Fact]
    public void His_light_goes_around_all_of_a_part_that_is_shown_larger()
    {
        using var game = new TestGame().WithHero();
        var part = Widget.Find<EventRewardPopup>().PatrolRewardModule.Rect;
        var arrow = Widget.Find<Tutorial>().GuideArrow;
        arrow.Follow(part);
        var (light, seen) = (arrow.Rect.Corners, part.Corners);
        // Corner 0 is the lower left and corner 2 the upper right. The light has to reach beyond
        // the part on all four sides, measured as it is seen on the screen and not by its unscaled
        // size.
        Assert.True(light[0].X < seen[0].X && light[0].Y < seen[0].Y && light[2].X > seen[2].X && light[2].Y > seen[2].Y);
        var window = Widget.Find<EventRewardPopup>();
        // But it must not grow at will: it stays to the right of the first tab and does not reach
        // past the right edge of the cross.
        Assert.True(light[0].X > window.TabToggles[0].Rect.Corners[2].X && light[2].X < window.Cross.Rect.Corners[2].X);
    }

    [Fact]
    public void His_light_in_the_arena_cuts_neither_the_name_of_the_season_nor_the_time_until_the_next_ticket()
    {
        using var game = new TestGame().WithHero();
        var arena = Widget.Find<ArenaJoin>();
        var header = Widget.Find<HeaderMenuStatic>();
        arena.SceneObject.SetActive(true);
        header.Show(AssetVisibleState.Arena);
        game.Host.Advance(1);
        var arrow = Widget.Find<Tutorial>().GuideArrow;
        // Each target is paired with the text that its light must not cut. Single throws if the
        // arena window offers more than one target or none, so a second one there would have to be
        // added here.
        foreach (var (target, text) in new[]
        {
            (arena.TutorialTargets.Single(), arena.SeasonInfo.TitleText),
            (header.TutorialTargets.Single(target => target.Type == TutorialTargetType.ArenaTicket), header.ArenaTickets.Left!),
        })
        {
            arrow.Follow(target.RectTransform);
            var (light, seen) = (arrow.Rect.Corners, text.Rect.Corners);
            Assert.True(light[0].X < seen[0].X && light[0].Y < seen[0].Y && light[2].X > seen[2].X && light[2].Y > seen[2].Y);
        }
    }

    [Fact]
    public void The_name_below_a_sign_is_pressed_as_the_sign_is()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 3);
        Lobby.Enter();
        game.Host.Advance(3);
        var sign = Widget.Find<LobbyMenu>().BtnCombination.Sign;
        var guide = Widget.Find<Tutorial>();
        // Step 1 is played with a target made by hand, the button of the sign alone, and with
        // nothing to do at its end. The label is not part of that target, so the guide has to find
        // it himself.
        guide.Play(Scenario.All[1], () => new(TutorialTargetType.CombinationButton, sign.Button), () => { });
        game.Host.Until(() => guide.Button.SceneObject.ActiveInTree, limit: 20);
        var (name, pressed) = (sign.Label.Rect.Corners, guide.Button.Rect.Corners);
        // The button begins no higher than the lower edge of the name and ends above its upper
        // edge, so a press on the words counts like one on the picture.
        Assert.True(pressed[0].Y <= name[0].Y && pressed[2].Y > name[2].Y);
        var battle = TutorialController.Instance.TargetOf(TutorialTargetType.HackAndSlashButton)!.RectTransform;
        guide.GuideArrow.Follow(battle);
        Assert.InRange(guide.GuideArrow.Rect.Size.X, battle.Size.X, battle.Size.X + 20); // a broad sign has its name on it
    }

    [Fact]
    public void Each_step_has_looks_of_its_own()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 3);
        Lobby.Enter();
        game.Host.Advance(3);
        var guide = Widget.Find<Tutorial>();
        var (arrow, words) = (guide.GuideArrow, guide.GuideDialog);
        const TutorialTargetType sign = TutorialTargetType.CombinationButton;
        // The plainest step, from which the others below differ in a few values. What is measured
        // after playing it is the base for the offsets that follow.
        ScenarioData usual = new() { PresetId = 1, GuideType = GuideType.Circle, ScriptKey = "TUTORIAL_1", TargetType = sign };
        Play(usual);
        var (light, hand) = (Place(arrow.Rect), arrow.Hand.AnchoredPosition.X);
        Assert.Equal((true, false, words.TopContainer), (IsDark(), words.Sheet.More.Enabled, words.Rect.Parent));
        // The light and the button have the same place and size, so what is lit is also what can
        // be pressed.
        Assert.Equal(light, Place(guide.Button.Rect));

        Play(usual with
        {
            PresetId = 4, TargetPositionOffset = new(30, 10), TargetSizeOffset = new(8, 4), ArrowPositionOffset = new(50, 0),
            ButtonRaycastPadding = 5, DialogPositionType = DialogPositionType.Bottom,
        });
        Assert.Equal((false, true, words.BottomContainer), (IsDark(), words.Sheet.More.Enabled, words.Rect.Parent));
        // The offsets are added to the base: the middle moves by 30 and 10, the size grows by 8
        // and 4, and both light and button follow. The hand has an offset of its own and moves by
        // 50.
        light = (light.Middle + new Vector2(30, 10), light.Size + new Vector2(8, 4));
        Assert.Equal((light, light), (Place(arrow.Rect), Place(guide.Button.Rect)));
        Assert.Equal((hand + 50, (Sides)5), (arrow.Hand.AnchoredPosition.X, guide.Button.SceneObject.Get<Image>()!.HitPadding));

        // Play lets 4 seconds pass, which is less than the delay of 6, so the circle is not there
        // yet. With 3 more it is 7 seconds, and the circle has come.
        Play(usual with { ArrowAdditionalDelay = 6 });
        Assert.False(arrow.Circle.Enabled);
        game.Host.Advance(3);
        Assert.True(arrow.Circle.Enabled);
        Play(usual with { NoArrow = true });
        Assert.False(arrow.SceneObject.ActiveSelf);

        // Three ways to a button as large as the guide himself: it is asked for, the step has no
        // target, or he speaks in a fight. The window changes its width each time while he is
        // shown, so the button has to follow and not just start out right.
        Play(usual with { FullScreenButton = true });
        Resize(1640);
        Play(usual with { TargetType = TutorialTargetType.None });
        Resize(1280);
        guide.PlaySmallGuide(1002);
        Resize(1640);

        void Resize(int width)
        {
            game.Host.Resize(width, 720);
            game.Host.Advance(0.1);
            Assert.Equal(guide.Rect.Size, guide.Button.Rect.Size);
        }

        // The target handed over is the sign whatever the looks say. With the target type None the
        // full button therefore comes from the step's data and not from a missing target. The 4
        // seconds let the step come to rest.
        void Play(ScenarioData looks)
        {
            guide.Play(new(1, 0, 0, looks), () => TutorialController.Instance.TargetOf(sign), () => { });
            game.Host.Advance(4);
        }

        bool IsDark() => guide.Background.Mask.SceneObject.Get<Image>()!.Colour.A > 0.1f;

        static (Vector2 Middle, Vector2 Size) Place(RectTransform part) => (part.AnchoredPosition, part.SizeDelta);
    }

    [Fact]
    public void The_first_recipe_springs_open_when_the_hero_reaches_for_it()
    {
        using var game = new TestGame().WithHero();
        // Goes to the first recipe without pressing it, so the cell is still locked and no recipe
        // is open. The press is an action of its own further down, and that one unlocks it.
        Widget.Find<LobbyMenu>().TutorialActionGoToFirstRecipeCellView();
        var craft = Widget.Find<Craft>();
        var first = craft.RecipeScroll.Cells.First(cell => cell.Row!.Key == 1);
        Assert.Equal((true, false), (first.IsLocked, craft.EquipmentSubRecipeView.SceneObject.ActiveSelf));
        Assert.True(craft.NothingChosen.SceneObject.ActiveSelf);
        Widget.Find<Tutorial>().Show();
        Assert.False(craft.NothingChosen.SceneObject.ActiveSelf); // the guide speaks in the smith's place
        // When the guide stops, the smith's own words have to come back, as no recipe has been
        // chosen yet.
        Widget.Find<Tutorial>().Stop();
        Assert.True(craft.NothingChosen.SceneObject.ActiveSelf);
        craft.TutorialActionClickFirstRecipeCellView();
        Assert.Equal((false, true), (first.IsLocked, craft.EquipmentSubRecipeView.SceneObject.ActiveSelf));
    }

    /// <summary>Everything he wants to show is there when he points at it.</summary>
    [Theory]
    [InlineData(5)]
    [InlineData(7)]
    [InlineData(10)]
    [InlineData(45)]
    [InlineData(49)]
    public void After_some_stages_he_shows_what_is_new(int clearedStage)
    {
        using var game = new TestGame();
        game.Chain.BlockIndex = 1000; // the world boss is awake
        game.ChooseHero(clearedStage);
        // The first lesson is over and no later one was played, so the lesson of the cleared stage
        // is due.
        EngineHost.Current.Services.Preferences.Set("Tutorial_Check_Point_0", -1);
        Lobby.Enter();
        game.Host.Advance(1);
        TutorialController.Instance.Run(clearedStage);
        // The lesson after stage 5 begins with a screen of gifts that lies before the guide. It
        // has to be pressed away, or he would wait behind it.
        if (clearedStage == 5)
        {
            TakeGifts(game);
        }

        var guide = Widget.Find<Tutorial>();
        while (guide.IsActive())
        {
            game.Host.Until(() => guide.Button.SceneObject.ActiveInTree && !guide.GuideDialog.IsTyping);
            var step = Scenario.All[TutorialController.Instance.LastPlayedTutorialId].Data;
            // TargetOf gives null when the target is not to be had at this moment, which counts as
            // None here. A step that names a target passes if it is there now, and one without a
            // target passes if none is found.
            Assert.Equal(step.TargetType, TutorialController.Instance.TargetOf(step.TargetType)?.Type ?? TutorialTargetType.None);
            Assert.Equal( // nothing else on the page looks lit
                step.TargetType != TutorialTargetType.None, guide.Background.Mask.SceneObject.Get<Image>()!.Colour.A > 0.1f);
            // A step that moves the hand on purpose is left out. For the others the middle of the
            // hand has to lie between the lower and the upper edge of the screen.
            if (guide.GuideArrow.Hand.SceneObject.ActiveInTree && step.ArrowPositionOffset == default)
            {
                var hand = guide.GuideArrow.Hand.Corners;
                var screen = guide.SceneObject.GetInParents<Canvas>()!.Rect.Corners;
                Assert.InRange((hand[0].Y + hand[2].Y) / 2, screen[0].Y, screen[2].Y);
            }

            // Both ways to go on are tried in the same run: the key where the dialog shows a sign
            // for more, and a press on the button where it shows none.
            if (guide.GuideDialog.Comma != DialogCommaType.None)
            {
                game.Host.Key(Key.Return);
            }
            else
            {
                game.Host.Press(guide.Button.SceneObject);
            }

            game.Host.Advance(1);
        }

        // The stage of the lesson is kept as a negative number, so after stage 7 the check point
        // is -7. That lesson is the one among these five that opens a page outside the game.
        Assert.Equal(-clearedStage, TutorialController.CheckPoint);
        Assert.Equal(clearedStage == 7, game.Host.Recorded.System.Opened.Count > 0); // the page of gifts
    }

    /// <summary>Before the guide speaks of the silver dust that the hero was given.</summary>
    private static void TakeGifts(TestGame game)
    {
        var gifts = Widget.Find<RewardScreen>();
        game.Host.Until(() => gifts.PressToContinue.ActiveSelf);
        // The list has to name the silver dust that the lesson speaks of, and no aura, since the
        // hero has none before he has called one.
        Assert.Contains(TutorialController.GiftsOfNewHero, gift => gift.ItemBase?.Id == (int)CostType.SilverDust);
        Assert.DoesNotContain(TutorialController.GiftsOfNewHero, gift => gift.ItemBase?.ItemSubType == ItemSubType.Aura);
        game.Host.Press(gifts.SceneObject);
        game.Host.Until(() => !gifts.IsActive());
    }

    /// <summary>The lesson had begun, and the hero has called on his own since.</summary>
    [Fact]
    public void Whoever_has_called_an_aura_already_is_not_sent_there_without_dust()
    {
        using var game = new TestGame();
        var hero = game.ChooseHero(clearedStage: 5);
        hero.Inventory.AddItem(ItemFactory.CreateItem(
            ShippedTables.All.EquipmentItemSheet.Values.First(row => row.ItemSubType == ItemSubType.Aura), new Libzarn.Action.Random(1)));
        // 50000 is the first step of the lesson after stage 5, ten thousand times the stage, so
        // this hero has begun the lesson but not ended it.
        EngineHost.Current.Services.Preferences.Set("Tutorial_Check_Point_0", 50000);
        Lobby.Enter();
        game.Host.Advance(1);
        TutorialController.Instance.Run(5);
        var guide = Widget.Find<Tutorial>();
        game.Host.Until(() => guide.Button.SceneObject.ActiveInTree && !guide.GuideDialog.IsTyping);
        game.Host.Advance(1);
        Assert.False(Widget.Find<RewardScreen>().IsActive());
        // One press is enough to end the lesson, as nothing is left to teach. It still counts as
        // played, and -5 is kept so that it does not return.
        game.Host.Press(guide.Button.SceneObject);
        game.Host.Advance(1);
        Assert.Equal((false, -5), (guide.IsActive(), TutorialController.CheckPoint));
    }

    [Fact]
    public void Of_his_gifts_the_hero_is_shown_what_he_still_has()
    {
        using var game = new TestGame();
        var hero = game.ChooseHero(clearedStage: 5);
        hero.Inventory.RemoveMaterial((int)CostType.SilverDust, 0, 20);
        States.Instance.SetCrystalBalance(Currencies.Crystal * 7);
        // Twenty are taken from the dust and 30 are left to show, so the list is made from what
        // the hero owns now and not from what he was once given.
        Assert.Equal((30, 7), (Left(gift => gift.ItemBase?.Id == (int)CostType.SilverDust), Left(IsCrystal)));
        States.Instance.SetCrystalBalance(Currencies.Crystal * 0);
        // With a balance of nothing the crystal is left out of the list altogether, and not shown
        // with a count of 0.
        Assert.DoesNotContain(TutorialController.GiftsOfNewHero, gift => IsCrystal(gift));

        // Single also checks that each kind of gift is named once, as it throws for none and for
        // two.
        static int Left(Func<MailReward, bool> isMeant) => (int)TutorialController.GiftsOfNewHero.Single(isMeant).Count;

        static bool IsCrystal(MailReward gift) => gift.ItemBase is null && gift.FavFungibleAssetValue.Currency == Currencies.Crystal;
    }

    [Fact]
    public void Gifts_are_not_shown_again_when_the_game_ended_in_the_middle_of_their_lesson()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 5);
        EngineHost.Current.Services.Preferences.Set("Tutorial_Check_Point_0", -1);
        Lobby.Enter();
        game.Host.Advance(1);
        TutorialController.Instance.Run(5);
        TakeGifts(game);
        Widget.Find<Tutorial>().Stop();
        game.Host.Advance(1);
        // A new controller takes the place of a restart, while what was kept in the preferences
        // lives on. The lesson has to begin again from that, without the gifts.
        new TutorialController().Run(5);
        game.Host.Advance(1);
        Assert.Equal((true, false), (TutorialController.Instance.IsPlaying, Widget.Find<RewardScreen>().IsActive()));
    }

    /// <summary>What a window explains is no lesson of the stages, and nothing is told twice.</summary>
    [Fact]
    public void A_look_into_another_window_brings_no_lesson_back()
    {
        using var game = new TestGame();
        var hero = game.ChooseHero(clearedStage: 23);
        EngineHost.Current.Services.Preferences.Set("Tutorial_Check_Point_0", -23);
        // The first round opens the window with no auras and must stay silent. The second opens it
        // again with five, and this time the guide begins.
        foreach (var auras in new[] { 0, 5 }) // what cannot be merged needs no words
        {
            for (var i = 0; i < auras; i++)
            {
                hero.Inventory.AddItem(ItemFactory.CreateItem(ShippedTables.All.EquipmentItemSheet[Aura], new Libzarn.Action.Random(i)));
            }

            Widget.Find<Synthesis>().Show();
            game.Host.Advance(1);
            Assert.Equal(auras > 0, TutorialController.Instance.IsPlaying);
        }

        // Asked while the window's own lesson is playing: the check point still says that the
        // lesson of stage 23 is over, so nothing is due for the stages.
        Assert.Equal(0, TutorialController.DueAfter(23));
    }

    /// <summary>The lesson in calling would say one sentence, and end.</summary>
    [Fact]
    public void Whoever_has_called_before_fights_on_after_the_fifth_stage()
    {
        using var game = new TestGame();
        var hero = game.ChooseHero(clearedStage: 4);
        EngineHost.Current.Services.Preferences.Set("Tutorial_Check_Point_0", -1);
        Assert.True(Widget.Find<Tutorial>().ShowHint(5, 3)); // calls him home
        // The hero has cleared 4 stages, but the stage is handed in as a number, so the question
        // can be asked for 5 before he gets there. The hint and the lesson have to agree, or he
        // would be called home for nothing.
        Assert.Equal((true, 50000), (TutorialController.HasLessonAfter(5), TutorialController.DueAfter(5)));
        hero.Inventory.AddItem(ItemFactory.CreateItem(ShippedTables.All.EquipmentItemSheet[Aura], new Libzarn.Action.Random(1)));
        Assert.False(Widget.Find<Tutorial>().ShowHint(5, 3));
        Assert.Equal((false, 0), (TutorialController.HasLessonAfter(5), TutorialController.DueAfter(5)));
    }

    /// <summary>The hero's sword is ready: he is led to his bag, puts it on, and never hears of it again.</summary>
    [Fact]
    public void The_first_sword_is_put_on_where_the_guide_points()
    {
        using var game = new TestGame();
        var hero = game.ChooseHero(clearedStage: 2);
        EngineHost.Current.Services.Preferences.Set("Tutorial_Check_Point_0", -1);
        // The lesson after stage 2 depends on the bag: without a sword to put on there is none,
        // and it appears once the sword is there.
        Assert.False(TutorialController.HasLessonAfter(2));
        var sword = (Equipment)ItemFactory.CreateItem(ShippedTables.All.EquipmentItemSheet[10110000], new Libzarn.Action.Random(1));
        hero.Inventory.AddItem(sword);
        ReactiveAvatarState.UpdateInventory(hero.Inventory);
        Assert.True(TutorialController.HasLessonAfter(2));
        EngineHost.Current.Services.Preferences.Set("Tutorial_Check_Point_0", 1); // of the lesson in making it, no later step was kept
        Assert.True(TutorialController.HasLessonAfter(2));
        // A check point of 1 would mean the first lesson, but a hero who has a sword is not sent
        // to make one.
        Assert.Equal(0, TutorialController.DueAfter(0));
        Lobby.Enter();
        game.Host.Advance(2);
        TutorialController.Instance.Run(2);
        var guide = Widget.Find<Tutorial>();
        while (guide.IsActive())
        {
            game.Host.Until(() => guide.Button.SceneObject.ActiveInTree && !guide.GuideDialog.IsTyping);
            // At this step the card of the sword is open beside the guide. His words have to begin
            // to the right of it, and a press in the corner of the screen must not close the card,
            // since the next press needs it.
            if (TutorialController.Instance.LastPlayedTutorialId == 20002)
            {
                var card = Widget.Find<EquipmentTooltip>().Panel.Corners[2].X;
                Assert.InRange(guide.GuideDialog.Rect.Corners[0].X, card, float.MaxValue); // the sword's card can be read
                game.Host.Press(new Vector2(5, 5)); // a press beside takes nothing away that he points at
                game.Host.Advance(1);
            }

            game.Host.Press(guide.Button.SceneObject);
            game.Host.Advance(1);
        }

        Assert.Equal([sword.ItemId], States.Instance.CurrentItemSlotStates[Velmora.Model.EnumType.BattleType.Adventure].Equipments);
        // The sword is now held, so neither stage 2 nor stage 3 brings the lesson up again. Both
        // answers have to be false for this to pass.
        Assert.False(TutorialController.HasLessonAfter(2) || TutorialController.HasLessonAfter(3));
    }

    [Fact]
    public void Whoever_knows_his_way_sends_him_off()
    {
        using var game = new TestGame();
        game.ChooseHero(10);
        EngineHost.Current.Services.Preferences.Set("Tutorial_Check_Point_0", -1);
        Lobby.Enter();
        game.Host.Advance(1);
        TutorialController.Instance.Run(10);
        game.Host.Advance(1);
        var guide = Widget.Find<Tutorial>();
        game.Host.Press(guide.SkipButton.SceneObject);
        game.Host.Advance(1);
        // Sending him off counts as having heard the lesson: the check point is -10, the same as
        // after playing it to the end.
        Assert.Equal((false, -10), (guide.IsActive(), TutorialController.CheckPoint));
    }

    [Fact]
    public void His_words_in_a_fight_leave_the_version_free()
    {
        using var game = new TestGame();
        game.ChooseHero();
        var guide = Widget.Find<Tutorial>();
        guide.PlaySmallGuide(1002);
        // The lower edge of his dialog lies at or above the upper edge of the version text, and
        // not higher than the guide's own position.
        Assert.InRange(
            guide.GuideDialog.Rect.Corners[0].Y, Widget.Find<VersionSystem>().InformationText.Rect.Corners[2].Y, guide.Rect.Position.Y);
    }

    [Fact]
    public void Keys_are_for_whoever_lies_on_top()
    {
        using var game = new TestGame();
        game.ChooseHero();
        var guide = Widget.Find<Tutorial>();
        TutorialController.Instance.Play(1);
        game.Host.Advance(5);
        // The question whether to quit now lies over the guide. Return has to answer that one
        // alone, so the guide is still at step 1 afterwards.
        Game.Quit();
        Press(Key.Return);
        Assert.Equal((false, 1), (Widget.Find<QuitSystem>().IsActive(), TutorialController.Instance.LastPlayedTutorialId));
        guide.Stop();

        guide.PlaySmallGuide(2001); // in a fight, where no veil lies over the rest
        game.Host.Advance(5);
        Press(Key.Space);
        Assert.False(guide.IsActive());

        void Press(Key key)
        {
            game.Host.Advance(1);
            game.Host.Key(key);
            game.Host.Advance(1);
        }
    }

    [Fact]
    public void Whoever_leaves_him_for_another_hero_can_close_windows_again()
    {
        using var game = new TestGame();
        game.ChooseHero(10);
        TutorialController.Instance.Play(1);
        Assert.True(MainCanvas.Instance.IsTutorialMaskUp);
        // Leaving for the choice of heroes in the middle of a step has to take down the mask as
        // well. Left up, it would go on holding back windows when no guide is there any more.
        Game.BackToNest();
        Assert.False(MainCanvas.Instance.IsTutorialMaskUp);
    }

    /// <summary>What older clients have kept, under keys of many kinds.</summary>
    [Theory]
    [InlineData("Tutorial_Check_Rune_0", "Tutorial_Check_Rune")]
    [InlineData("Velmora.UI.Menu.FirstOpenQuestKey_{1}", "Velmora.UI.Menu.FirstOpenQuestKey")]
    [InlineData("ADVENTURE_BOSS_MET_0x{1}", "ADVENTURE_BOSS_MET")]
    [InlineData("RELATIONSHIP-INFO-50", "RELATIONSHIP-INFO-50", "")]
    public void Who_has_seen_it_before_an_update_does_not_see_it_again(string stored, string what, string value = "1")
    {
        using var game = new TestGame();
        var hero = game.ChooseHero(clearedStage: 40).Address;
        Assert.False(HeroMemory.Has(what));
        // {1} is where the address of the hero belongs in the old keys. A key without it is used
        // as it stands, and Replace leaves it unchanged.
        EngineHost.Current.Services.Preferences.Set(stored.Replace("{1}", hero.ToHex(), StringComparison.Ordinal), value);
        // Once answers true the first time it is asked and false from then on. A key kept by an
        // older client counts as that first time, until BeginAnew forgets it for this hero.
        Assert.False(HeroMemory.Once(what));
        HeroMemory.BeginAnew(hero);
        Assert.True(HeroMemory.Once(what));
    }

    /// <summary>The same key has a hero at the same address of a friend's world.</summary>
    [Fact]
    public void A_new_hero_elsewhere_learns_all_and_takes_nothing_from_the_one_at_home()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 40);
        var merging = "Tutorial_Check_Synthesis";
        EngineHost.Current.Services.Preferences.Set($"{merging}_0", 1); // as older clients kept it
        Assert.False(HeroMemory.Once(merging));
        Assert.Equal(0, TutorialController.DueAfter(40));
        // Another genesis hash makes it another world, while the address of the hero stays the
        // same. What is remembered has to be kept apart by both.
        game.Agent.Answer("get_GenesisHash", _ => (BlockHash?)BlockHash.DeriveFrom([1]));
        HeroMemory.BeginAnew(States.Instance.CurrentAvatarState!.Address);
        Assert.Equal(1, TutorialController.DueAfter(0));
        // The tuple is evaluated from left to right: the first call finds nothing and remembers,
        // the second finds what the first one left.
        Assert.Equal((true, false), (HeroMemory.Once(merging), HeroMemory.Once(merging)));
        HeroMemory.BeginAnew(States.Instance.CurrentAvatarState!.Address);
        Assert.True(HeroMemory.Once(merging));
        // Without a hash he is at home again. What was kept there is still there, although
        // BeginAnew was called twice for the same address in the other world.
        game.Agent.Answer("get_GenesisHash", _ => null);
        Assert.True(HeroMemory.Has(merging));
        Assert.Equal(0, TutorialController.DueAfter(40));
    }

    /// <summary>A world from a backup may be older than the preferences.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(-2)]
    public void Whoever_has_made_his_first_sword_is_not_sent_to_the_smith_again(int stored)
    {
        using var game = new TestGame();
        var hero = game.ChooseHero();
        EngineHost.Current.Services.Preferences.Set("Tutorial_Check_Point_0", stored);
        // For 0 and for -2 alike the first lesson is due as long as no stage is cleared and the
        // bag holds no sword. The sword alone settles it, whatever number is stored.
        Assert.Equal(1, TutorialController.DueAfter(0));
        hero.Inventory.AddItem(ItemFactory.CreateItem(ShippedTables.All.EquipmentItemSheet[10110000], new Libzarn.Action.Random(1)));
        Assert.Equal(0, TutorialController.DueAfter(0));
    }

    [Theory]
    [InlineData(0, 0, 1)]
    [InlineData(-1, 0, 0)]
    [InlineData(70000, 15, 70000)]
    [InlineData(0, 5, 50000)]
    [InlineData(-5, 5, 0)]
    [InlineData(0, 6, 0)]
    [InlineData(-7, 10, 100000)]
    [InlineData(-10, 10, 0)]
    [InlineData(101000, 10, 100000)]
    [InlineData(-10, LiveAssets.GameConfig.RequiredStage.Arena, 150000)]
    [InlineData(3, 150, 0)]
    public void He_knows_how_far_each_hero_has_come(int stored, int clearedStage, int due)
    {
        using var game = new TestGame().WithHero();
        // The key ends in -1 here and not in 0, because WithHero takes no slot as ChooseHero does.
        // With a key for slot 0 the stored number would not be read.
        EngineHost.Current.Services.Preferences.Set("Tutorial_Check_Point_-1", stored);
        // Some rows traced: 0 after stage 5 gives 50000, but after stage 6 nothing, as that stage
        // has no lesson. -7 after stage 10 gives 100000, and -10 gives nothing, since it was
        // played. 101000 is a step inside the lesson of stage 10 and leads back to its beginning.
        // 70000 stays due even at stage 15, while a 3 from the first lesson is dropped at stage
        // 150.
        Assert.Equal(due, TutorialController.DueAfter(clearedStage));
    }
}
