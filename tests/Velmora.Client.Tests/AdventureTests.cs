/*
 * Plays the client from the world map to the end of a fight and checks what the windows show and
 * which actions are sent. A test that needs a running client builds a TestGame, chooses a hero by
 * the last stage he has won, and opens windows through Widget.Find. Host presses, types and moves
 * time on, and the game.Agent records calls under "EnqueueAction", so a test can prove that
 * something was paid for or was not. A queued action gets its outcome only when the test calls Run
 * or Evaluate, and the windows have to be advanced afterwards to follow it. GoToPreparation is the
 * common way through map and stage list, while Ends holds the table of results for the ways on
 * after a fight.
 */
namespace Velmora.Client.Tests;

using Libzarn.Action.State;
using R3;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Dispatch;
using Velmora.Dispatch.Adventure;
using Velmora.Engine;
using Velmora.Extensions;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.GameData;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.BattleStatus;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.State;
using Velmora.TableData;
using Velmora.Tests;
using Velmora.UI;
using Velmora.ViewData;

/// <summary>
/// Has no fields: what a test needs lives in its own TestGame and in the singletons behind
/// States.Instance, TableSheets.Instance and Widget.Find. A test therefore sets up its whole
/// starting point itself, and changes tables only on a copy.
/// </summary>
public class AdventureTests
{
    /// <summary>From the map into the fight, with nothing but the mouse.</summary>
    [Fact]
    public void The_way_to_the_next_stage_leads_over_the_map()
    {
        using var game = new TestGame();
        var preparation = GoToPreparation(game, clearedStage: 24);
        Assert.Empty(game.Agent.Calls("EnqueueAction")); // he has pressed twice to come here
        // The title is the name of the land followed by the stage. The name is taken from the
        // stage list and swapped for a fixed word, so that only the form and the number count: 24
        // stages are won, so 25 is next. Replace throws on an empty name, so the list must have
        // its title by now.
        Assert.Equal(
            "Midgard 25", preparation.CloseButtonText.Text.Replace(Widget.Find<StageInformation>().CloseButtonText.Text, "Midgard"));

        // Return does the same as the start button. The battle flag is up at once, while the
        // action follows only within the next two seconds.
        game.Host.Key(Key.Return);
        Assert.True(BattleRenderer.Instance.IsOnBattle.Value);
        game.Host.Advance(2);
        // Takes the last call and its first argument, which is the action itself. IsType also
        // fails for a derived type, so no other kind of action can pass as the fight.
        var sent = Assert.IsType<HackAndSlash>(game.Agent.Calls("EnqueueAction")[^1][0]);
        Assert.Equal(
            (1, 25, 1, States.Instance.CurrentAvatarState!.Address), (sent.WorldId, sent.StageId, sent.TotalPlayCount, sent.AvatarAddress));
        Assert.True(Widget.Find<LoadingScreen>().IsActive());
        Assert.Contains($"On the way to {preparation.CloseButtonText.Text} ...", game.Host.Texts());

        // The fight cannot be shown before the queued action has been evaluated, so this has to
        // come before the wait for the stage.
        Assert.Null(game.Run());
        game.Host.Until(() => Stage.Instance.IsPlaying, realTime: true); // the ground is drawn first
        game.Host.Advance(1);
        // One false for the joined condition proves that all three windows are gone; a single one
        // left open over the fight would make it true.
        Assert.False(preparation.IsActive() || Widget.Find<LoadingScreen>().IsActive() || Widget.Find<WorldMap>().IsActive());
    }

    [Fact]
    public void A_fight_that_the_chain_refuses_can_be_started_again()
    {
        using var game = new TestGame();
        var preparation = GoToPreparation(game, clearedStage: 24);
        // The second round is the point of the test: it starts from what the first refusal left
        // behind. The number of sent actions has to follow i, so 1 and then 2.
        for (var i = 1; i <= 2; i++)
        {
            game.Host.Press(preparation.StartButton.Button.SceneObject);
            game.Host.Advance(2);
            Assert.Equal(i, game.Agent.Calls("EnqueueAction").Count);
            // Announced before Evaluate, because the evaluation is what raises the error.
            game.Host.ExpectError("no luck");
            game.Evaluate(new InvalidOperationException("no luck"));
            game.Host.Advance(1);
            // The flag has to fall again after the refusal, since it went up when the fight was
            // started.
            Assert.False(BattleRenderer.Instance.IsOnBattle.Value);
            var message = Widget.Find<IconAndButtonSystem>();
            game.Host.Until(message.IsActive);
            game.Host.Press(message.UiBySystemType[0].ConfirmButton.SceneObject);
            // Shown anew and promised again, so that the next round starts from the state in which
            // GoToPreparation leaves the window. Promise comes after the time step, as it does
            // there.
            preparation.Show(StageType.HackAndSlash, 1, 25, "again");
            game.Host.Advance(1);
            game.Promise(preparation.Enemies);
        }
    }

    [Fact]
    public void Whoever_takes_off_what_is_above_his_level_can_start()
    {
        using var game = new TestGame();
        var preparation = GoToPreparation(game, clearedStage: 24);
        // The fixed seed makes the same sword in each run.
        var sword = (Equipment)ItemFactory.CreateItem(ShippedTables.All.ItemSheet[10164000], new Libzarn.Action.Random(1));
        States.Instance.CurrentAvatarState!.Inventory.AddItem(sword);
        // The slot holds only the id, so the sword also has to be in the inventory, where the
        // window can find the item for it.
        States.Instance.CurrentItemSlotStates[BattleType.Adventure].Equipments.Add(sword.ItemId);
        game.Host.ExpectError("valid equipment");
        // Inventory and slots were changed behind the window's back; this call makes it look at
        // them again, and raises the error announced above.
        preparation.UpdateInventory();
        Assert.Equal((true, false), (preparation.BlockStartingTextObject.ActiveSelf, preparation.StartButton.Button.IsActive));
        Assert.True(preparation.Information.Inventory.TryGetModel(sword, out var worn));
        // The sword is worn, so the call takes it off. Both flags turn over with it: the blocking
        // text goes and the start button comes back.
        preparation.Information.EquipOrUnequip(worn, inSlot: true);
        Assert.Equal((false, true), (preparation.BlockStartingTextObject.ActiveSelf, preparation.StartButton.Button.IsActive));
    }

    [Fact]
    public void Who_leaves_while_the_price_flies_has_started_nothing()
    {
        using var game = new TestGame();
        var preparation = GoToPreparation(game, clearedStage: 24);
        game.Host.Press(preparation.StartButton.Button.SceneObject);
        // No time passes between the press and the closing, so the window goes before the action
        // is due. Without the skipped animation it would stay open for a while longer.
        preparation.Close(ignoreCloseAnimation: true);
        // Longer than the two seconds after which other tests expect the action, so an action that
        // was merely late would be noticed.
        game.Host.Advance(3);
        Assert.Empty(game.Agent.Calls("EnqueueAction"));
        Assert.False(BattleRenderer.Instance.IsOnBattle.Value);
    }

    [Fact]
    public void A_potion_is_worth_all_points_that_a_hero_can_hold()
    {
        using var game = new TestGame();
        game.ChooseHero(24);
        var stage = TableSheets.Instance.StageSheet[1];
        // One point short of an eighth fight. With a cost of 5 that makes 39 points, which pay for
        // 7 fights and leave 4 over.
        var points = (8 * stage.CostAP) - 1;
        // The second number is for the potions: each one counts as a full bar, divided by the cost
        // before it is multiplied. With a bar of 120 and a cost of 5, three potions give 3 * 24 =
        // 72 fights; what one potion leaves over is not added to the next.
        Assert.Equal((7, 3 * (DailyReward.ActionPointMax / stage.CostAP)), SweepPopup.GetPlayCount(stage, 3, points));
        // Without a row there is no cost to divide by, and the answer is zero for both counts
        // instead of an exception.
        Assert.Equal((0, 0), SweepPopup.GetPlayCount(null, 3, points));
    }

    /// <summary>As often as his strength allows, or as the popup lets him; savers pay less.</summary>
    /// <param name="paid">Fights that his strength pays for; one point more would pay for another.</param>
    /// <param name="most">Fights that the popup lets him choose.</param>
    /// <param name="savings">Level of his savings.</param>
    /// <param name="count">Fights that the popup offers.</param>
    [Theory]
    [InlineData(7, 24, 0, 7)]
    [InlineData(12, 10, 0, 10)]
    [InlineData(0, 24, 0, 0)]
    [InlineData(9, 24, 2, 9)]
    public void A_stage_is_fought_several_times_at_one_go(int paid, int most, int savings, int count)
    {
        using var game = new TestGame();
        game.ChooseHero(24);
        var tables = TableSheets.Instance;
        // The coefficient is a percentage. Multiplying first means that whole-number division cuts
        // off only once: a cost of 5 at 80 percent would give 400 / 100 = 4.
        var cost = tables.StageSheet[20].CostAP * tables.StakeActionPointCoefficientSheet[savings].Coefficient / 100;
        // The highest number of points that still pays for no more than the wanted fights. For
        // paid = 0 and a cost of 5 this is 4, which is not enough for one.
        var points = ((paid + 1) * cost) - 1;
        // Level and points have to be set before the popup is shown, as it works out price and
        // offer from them.
        States.Instance.SetStakeState(null, GameWorld.Gold * 500, savings, null, null);
        ReactiveAvatarState.UpdateActionPoint(points);
        var popup = Widget.Find<BoosterPopup>();
        // Stays 0 unless the popup calls back, which is what the case without any fight relies on.
        var fought = 0;
        popup.Show(20, most, times => fought = times);
        game.Host.Advance(1);
        Assert.Equal(
            ($"{count}", $"{count * cost}", $"{points}"), (popup.BoostCountText.Text, popup.NeedAPText.Text, popup.OwnAPText.Text));
        // With nothing on offer there is nothing to take away or to submit, so the case ends with
        // the texts.
        if (count > 0)
        {
            // One fight is taken off before submitting, so the callback has to hand over the
            // chosen number and not the one that was offered.
            game.Host.Press(popup.SceneObject.GetAllInChildren<StepSlider>()[0].MinusButton.SceneObject);
            game.Host.Press(popup.SubmitButton.SceneObject);
        }

        // An offer of 7 comes back as 6 and one of 10 as 9. Max covers the offer of 0, where
        // nothing was pressed and the count would otherwise be -1.
        Assert.Equal(Math.Max(0, count - 1), fought);
    }

    /// <summary>What the chain has swept is found again, to the last thing.</summary>
    /// <param name="isPatched">Whether the stage begins to give other things after the press.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Swept_stages_show_what_they_gave(bool isPatched)
    {
        using var game = new TestGame();
        var hero = game.ChooseHero(24);
        hero.Level = 60;
        // The sweep is evaluated against the chain's world, so the level set on the client's hero
        // has to be written there too. SetAvatarState returns a new world, hence the assignment.
        game.Chain.World = game.Chain.World.SetAvatarState(hero.Address, hero);
        var popup = Widget.Find<SweepPopup>();
        popup.Show(1, 1, (_, _) => { });
        game.Host.Advance(1);
        // The popup opens with as many fights as a full bar pays for.
        Assert.Equal($"{DailyReward.ActionPointMax / TableSheets.Instance.StageSheet[1].CostAP}", popup.TotalPlayCountText.Text);
        // One and three are both tried because the unit changes between singular and plural. Three
        // stays chosen and is what the result has to count below.
        popup.ApSlider.Slider.Value = 1;
        Assert.Equal(("1", "fight"), (popup.TotalPlayCountText.Text, popup.PlayCountUnit.Text));
        popup.ApSlider.Slider.Value = 3;
        Assert.Equal(("3", "fights"), (popup.TotalPlayCountText.Text, popup.PlayCountUnit.Text));
        Assert.False(popup.CourageText.Whole.ActiveSelf); // no season runs

        game.Host.Press(popup.StartButton.Button.SceneObject);
        var result = Widget.Find<SweepResultPopup>();
        // The result window opens with the press, before the chain has answered, and must not be
        // left while the loot is unknown.
        Assert.False(result.OkButton.Interactable);
        // Taken before Run, so that the difference afterwards is what the sweep gave. The later
        // sum reads CurrentAvatarState afresh instead of this hero object.
        var before = hero.Inventory.Items.Sum(item => item.Count);
        var crystals = Crystals();
        if (isPatched)
        {
            // Replace needs this exact piece of a row in the shipped table. Without a match it
            // returns the text as it was, and the case would test no more than the unpatched one.
            var stages = File.ReadAllText(GameDataFolder.Find().TableFile(nameof(StageSheet)))
                .Replace(",2,4,CRYSTAL,1,4,6,", ",9,9,CRYSTAL,1,50,50,", StringComparison.Ordinal);
            // Chain and client get the same changed table, but only after the press. The loot
            // shown must then match what the evaluation really paid out, not what the stage
            // promised when the button was pressed.
            game.Chain.World = game.Chain.World.SetLegacyState(Addresses.GetSheetAddress<StageSheet>(), (Text)stages);
            game.Game.TableSheets = TableSheets.Instance.With(nameof(StageSheet), stages);
        }

        Assert.Null(game.Run());
        // Gives the window time to count up; the button is usable only when the loot is there.
        game.Host.Advance(5);
        Assert.True(result.OkButton.Interactable);
        Assert.Equal("3/3", result.AttackCountText.Text);
        // Cells that are switched off are left out, as they show no loot. The counts read like
        // "x3", so the letter is cut off before parsing.
        var shown = result.Items.Cells.Where(cell => cell.SceneObject.ActiveSelf).Select(cell => int.Parse(cell.Count.Text.TrimStart('x'))).ToArray();
        // The first cell holds the crystals and the others hold items, so the balance is compared
        // with the first count and the inventory with the sum of the rest.
        Assert.Equal(
            (Crystals() - crystals, States.Instance.CurrentAvatarState!.Inventory.Items.Sum(item => item.Count) - before),
            (shown[0], shown[1..].Sum()));

        // Reads the chain's balance rather than the client's, so a wrong number in the window
        // cannot confirm itself. MajorUnit is the whole part of the amount.
        int Crystals() => (int)game.Chain.World.GetBalance(game.Player, Currencies.Crystal).MajorUnit;
    }

    [Fact]
    public void A_sweep_whose_result_cannot_be_read_leads_home()
    {
        using var game = new TestGame();
        game.ChooseHero(24).Level = 60;
        var popup = Widget.Find<SweepPopup>();
        popup.Show(1, 1, (_, _) => { });
        game.Host.Advance(1);
        popup.ApSlider.Slider.Value = 3;
        game.Host.Press(popup.StartButton.Button.SceneObject);
        game.Host.ExpectError("The node gave no answer");
        // Wrapped only after the sweep has been sent, so that opening the popup and pressing work
        // as usual and nothing but the reading of the result fails.
        game.Agent.Wrap("GetAvatarStatesAsync", _ => throw new NodeUnreachableException("GetAvatarStates", null));
        game.Evaluate();
        game.Host.Advance(3);
        // The result window would wait for loot that never comes, so it has to close and leave the
        // player in the village.
        Assert.Equal((false, true), (Widget.Find<SweepResultPopup>().IsActive(), Widget.Find<LobbyMenu>().IsActive()));
    }

    [Fact]
    public void A_sweep_that_fails_late_calls_nobody_away_who_chooses_a_hero()
    {
        using var game = new TestGame();
        game.ChooseHero(24);
        // Sent directly, without the popup, since only the late failure matters here.
        ActionManager.Instance.HackAndSlashSweep([], [], [], 1, 5, 1, 1);
        // The player is back at the choice of heroes before the failure arrives. A handler that
        // always led home would now open the village over it.
        Game.BackToNest();
        game.Host.Advance(1);
        game.Host.ExpectError("The stage is closed");
        game.Evaluate(new InvalidOperationException("The stage is closed."));
        game.Host.Advance(3);
        // TryFind allows for a village that has not been created; the right side of the condition
        // is read only when there is one.
        Assert.Equal(
            (true, false), (Widget.Find<Login>().IsActive(), Widget.TryFind<LobbyMenu>(out var village) && village.IsActive()));
    }

    /// <summary>Whoever takes a shortcut past the map finds it as he would from the village.</summary>
    [Fact]
    public void The_map_knows_its_lands_after_a_shortcut()
    {
        using var game = new TestGame();
        game.ChooseHero(24);
        // Opens the preparation for stage 5 without WorldMap.Show having been called, so the map
        // has had no chance to fill its buttons in the usual way.
        Widget.Find<LobbyMenu>().HackAndSlash(5);
        game.Host.Advance(1);
        game.Host.Press(Widget.Find<BattlePreparation>().CloseButton.SceneObject);
        game.Host.Advance(1);
        // Each closing goes one window back: from the preparation to the stage list, and from
        // there to the map.
        game.Host.Press(Widget.Find<StageInformation>().CloseButton.SceneObject);
        var map = Widget.Find<WorldMap>();
        // The ids are compared in order, from 1 to 9, so a missing land and a wrong order both
        // fail.
        Assert.Equal(Enumerable.Range(1, 9), map.WorldButtons.Select(land => land.Id));
        game.Host.Advance(1);
        game.Host.Press(map.WorldButtons[0].Button.SceneObject);
        Assert.True(Widget.Find<StageInformation>().IsActive());
    }

    [Fact]
    public void Return_leads_from_the_map_to_the_stages()
    {
        using var game = new TestGame();
        Widget.Find<WorldMap>().Show(game.ChooseHero(24).WorldInformation);
        game.Host.Advance(1);
        // No land is chosen beforehand: on the map, Return alone has to be enough to open the
        // stages.
        game.Host.Key(Key.Return);
        game.Host.Advance(1);
        Assert.True(Widget.Find<StageInformation>().IsActive());
    }

    [Fact]
    public void Lands_turn_by_a_pull_and_by_their_dots()
    {
        using var game = new TestGame();
        var map = Widget.Find<WorldMap>();
        map.Show(game.ChooseHero(24).WorldInformation);
        game.Host.Advance(1);
        game.Host.Press(map.WorldButtons[0].Button.SceneObject);
        game.Host.Advance(1);
        var world = Widget.Find<StageInformation>().WorldView;
        // Pages count from 0 and hold 20 stages, the last of this land only 10. The next stage is
        // 25, which lies on the second page, so the list opens at 1.
        Assert.Equal(1, world.Toggles.Page);
        // A short pull must leave the page where it is; 60 is too little to turn it, the 300 below
        // is enough. Pulling to the left leads to the next page.
        game.Host.Drag(world.SceneObject, -60, 0);
        Assert.Equal(1, world.Toggles.Page);
        game.Host.Drag(world.SceneObject, -300, 0);
        game.Host.Advance(1);
        Assert.Equal(2, world.Toggles.Page);
        game.Host.Drag(world.SceneObject, -300, 0); // there is no further one
        game.Host.Advance(1);
        // Besides the number, the position is checked: the pages have to slide back to where they
        // were and not stay pulled aside at the end.
        Assert.Equal((2, 0), (world.Toggles.Page, world.SceneObject.GetInChildren<WorldMapPage>()!.Rect.AnchoredPosition.X));
        // The first dot goes from the third page straight to the first, and the number changes
        // without any time passing.
        game.Host.Press(world.Toggles.Studs[0].SceneObject);
        Assert.Equal(0, world.Toggles.Page);
    }

    /// <summary>Its last page has only ten stones.</summary>
    [Theory]
    [InlineData(49, 10)]
    [InlineData(50, 20)]
    public void A_land_that_is_won_to_its_end_is_awake_as_a_whole(int won, int awake)
    {
        using var game = new TestGame();
        var map = Widget.Find<WorldMap>();
        map.Show(game.ChooseHero(won).WorldInformation);
        game.Host.Advance(1);
        game.Host.Press(map.WorldButtons[0].Button.SceneObject);
        game.Host.Advance(1);
        // Single also checks that one page alone carries the waking picture; none or two would
        // throw.
        var land = Widget.Find<StageInformation>().SceneObject.GetAllInChildren<WakingLand>().Single();
        // The last page begins with stage 41. With 49 won, the next stage is its tenth stone, so
        // picture 10 is used. With 50 won there is no next stone, and picture 20 wakes the whole
        // land although only ten stones lie on it.
        Assert.Same(Assets.Load<Sprite>($"map/wake/1/{awake}"), land.Awake.Sprite);
    }

    /// <summary>A land that was open before is no news.</summary>
    [Theory]
    [InlineData(WorldButton.WorldState.Unlockable, 1)]
    [InlineData(WorldButton.WorldState.Unlocked, 0)]
    public void A_land_that_the_player_opens_is_celebrated(WorldButton.WorldState before, int effects)
    {
        using var game = new TestGame();
        var map = Widget.Find<WorldMap>();
        map.Show(game.ChooseHero(24).WorldInformation);
        var land = map.WorldButtons[1];
        // Sets the state from which the land comes. Only the step from Unlockable to Unlocked may
        // start the effect; showing Unlocked twice is no step at all.
        land.Show(before, isNext: false);
        land.Show(WorldButton.WorldState.Unlocked, isNext: false);
        game.Host.Advance(0.7);
        // The effect is counted as a child of Opening, so an effect placed elsewhere would not be
        // found here.
        Assert.Equal(effects, land.Opening.Transform.Children.Count);
    }

    /// <summary>With "(Hard)" behind them, some would be too small to read.</summary>
    [Fact]
    public void The_hard_map_calls_the_lands_by_their_names_alone()
    {
        using var game = new TestGame();
        var map = Widget.Find<WorldMap>();
        map.Show(game.ChooseHero(clearedStage: 550).WorldInformation);
        var land = map.WorldButtons[2];
        // With few stages won, the third button would be land 3. For this hero the map shows the
        // hard lands, so the same button is land 12 and its name has to stand without any
        // addition.
        Assert.Equal((12, "Svartalfheim"), (land.Id, land.WorldName.Text));
    }

    /// <summary>The boss is the last of them.</summary>
    [Fact]
    public void No_enemy_of_a_stage_is_kept_secret()
    {
        using var game = new TestGame();
        var most = ShippedTables.All.StageWaveSheet.Values.Max(stage => stage.TotalMonsterIds.Count);
        // The stage with the most enemies sets the demand on the window, which must have at least
        // as many places. The lower bound of 1 keeps a table without any enemies from passing.
        Assert.InRange(most, 1, Widget.Find<StageInformation>().MonsterCharacterViews.Count);
    }

    /// <summary>Each land lays its road in a way of its own.</summary>
    [Theory]
    [InlineData(1024, 768)]
    [InlineData(1680, 720)]
    public void Every_stone_of_every_land_takes_its_press(int width, int height)
    {
        // One narrow and one wide window, 4:3 and 7:3, as stones that lie apart in one shape may
        // cover each other in the other.
        using var game = new TestGame(options => options.Size = (width, height));
        var map = Widget.Find<WorldMap>();
        map.Show(game.ChooseHero(24).WorldInformation);
        game.Host.Advance(1);
        var land = Widget.Find<StageInformation>();
        // Lands up to 9 are those of the ordinary map.
        foreach (var row in ShippedTables.All.WorldSheet.Values.Where(row => row.Id <= 9))
        {
            // The first stage is selected before Show, so the list opens at the page on which it
            // lies.
            map.SharedViewModel.SelectedStageId.Value = row.StageBegin;
            land.Show(map.SharedViewModel, row, StageType.HackAndSlash);
            game.Host.Advance(0.5);
            // Only the page in view can be pressed, and Single fails if two are active at once.
            var stones = land.SceneObject.GetAllInChildren<WorldMapPage>().Single(page => page.IsActive).Stages;
            // Runs backwards because the first stone is selected already: pressing it first would
            // prove nothing. In this order each press has to change the selection.
            for (var i = stones.Count - 1; i >= 0; i--)
            {
                game.Host.Press(stones[i].Stone.SceneObject);
                // Stones follow the order of the stages. In a land that begins with stage 1, the
                // stone with index 3 has to select stage 4.
                Assert.Equal(row.StageBegin + i, map.SharedViewModel.SelectedStageId.Value);
            }
        }
    }

    [Fact]
    public void Potions_chosen_for_a_sweep_are_not_drunk_for_fights()
    {
        using var game = new TestGame();
        // The potions have to be in the bag before the popup opens, since they limit how far their
        // slider goes.
        game.ChooseHero(24).Inventory.AddItem(ItemFactory.CreateMaterial(ShippedTables.All.MaterialItemSheet[(int)CostType.ApPotion]), 7);
        var popup = Widget.Find<SweepPopup>();
        popup.Show(1, 25, (_, _) => { });
        // Off is the page for sweeping, on is the page for several fights. Both use the same
        // popup, so a choice could be carried over from one to the other.
        popup.PageToggle.IsOn = false;
        popup.ApStoneSlider.Slider.Value = 7;
        Assert.Equal(("7", "Sweep"), (popup.ApStoneSlider.Chosen.Text, popup.TitleText.Text));
        popup.PageToggle.IsOn = true;
        // The slider itself is checked next to its text, since a text of "0" over a slider still
        // at 7 would spend the potions all the same.
        Assert.Equal(
            (0, "0", "Several times"), (popup.ApStoneSlider.Slider.Value, popup.ApStoneSlider.Chosen.Text, popup.TitleText.Text));
    }

    [Fact]
    public void Whoever_reads_that_a_press_opens_a_land_can_press_there()
    {
        using var game = new TestGame();
        // Each call returns a new world, so both are chained and the last result is stored. The
        // block index is then set past both confirmations.
        game.Chain.World = game.Chain.World.ConfirmOpen(1, 50_000).ConfirmOpen(2, 60_000);
        game.Chain.BlockIndex = 70_000;
        var map = Widget.Find<WorldMap>();
        map.Show(game.ChooseHero(clearedStage: 550).WorldInformation);
        // Closed without its animation, so that it does not lie over the map when the bubble is
        // pressed.
        Widget.Find<OneButtonSystem>().Close(ignoreCloseAnimation: true);
        game.Host.Advance(1);
        var land = map.WorldButtons[2];
        WorldButton? pressed = null;
        land.OnClickSubject.Subscribe(one => pressed = one);
        // The press goes to the bubble with the text and not to the land's button. The land has to
        // report it as a press on itself.
        game.Host.Press(land.OpenStatusBubble.SceneObject);
        Assert.Equal(land, pressed);
    }

    [Fact]
    public void A_locked_stage_tells_what_opens_it()
    {
        using var game = new TestGame();
        var map = Widget.Find<WorldMap>();
        map.Show(game.ChooseHero(clearedStage: 9).WorldInformation);
        game.Host.Advance(1);
        game.Host.Press(map.WorldButtons[0].NameFlag.SceneObject);
        // Selects stage 20 in the shared model, as no press is needed for that. Only 9 stages are
        // won, so it is locked, and the stage to win first is the one before it, 20 - 1 = 19.
        map.SharedViewModel.SelectedStageId.Value = 20;
        // The line for messages has to be on the screen before the press, so that its text can be
        // found among the visible ones.
        Widget.Find<OneLineSystem>().Show();
        game.Host.Advance(1);
        game.Host.Press(Widget.Find<StageInformation>().SubmitButton.SceneObject);
        game.Host.Advance(1);
        Assert.Contains("Win stage 19 first.", game.Host.Texts());
        // The preparation may not exist at all here, which is as good as being closed.
        Assert.False(Widget.TryFind<BattlePreparation>(out var preparation) && preparation.IsActive());
    }

    [Fact]
    public void Whoever_will_lose_all_of_several_fights_is_told_so()
    {
        using var game = new TestGame();
        game.ChooseHero(24);
        // The number is told to the preparation window and read by the sweep popup, so both speak
        // from the same trial fights. No win at all gives the plainest warning.
        Widget.Find<BattlePreparation>().Enemies.Tell(won: 0);
        var popup = Widget.Find<SweepPopup>();
        popup.Show(1, 25, (_, _) => { });
        Assert.Equal((true, "Too strong for you"), (popup.InsufficientCpContainer.ActiveSelf, popup.InsufficientCpText.Text));
        // The sign marks the experience as an upper limit, since lost fights bring less than won
        // ones.
        Assert.StartsWith("≤ ", popup.ExpText.Text, StringComparison.Ordinal);
    }

    [Fact]
    public void No_more_stars_are_promised_than_can_still_be_gathered()
    {
        using var game = new TestGame();
        CrystalRandomSkillState stars = new(Addresses.GetSkillStateAddressFromAvatarAddress(game.ChooseHero(24).Address), 25);
        var needed = ShippedTables.All.CrystalStageBuffGachaSheet[25].MaxStar;
        // Leaves two stars missing. Stage 25 needs 4, so 2 are held, and however many fights are
        // chosen the popup may promise no more than the other 2.
        stars.Update(needed - 2, ShippedTables.All.CrystalStageBuffGachaSheet);
        States.Instance.SetCrystalRandomSkillState(stars);
        var popup = Widget.Find<SweepPopup>();
        popup.Show(1, 25, (_, _) => { });
        Assert.Equal("≤ 2", popup.StarText.Text);
    }

    [Fact]
    public void Whoever_draws_ten_buffs_can_choose_among_ten()
    {
        using var game = new TestGame();
        CrystalRandomSkillState state = new(Addresses.GetSkillStateAddressFromAvatarAddress(game.ChooseHero(24).Address), 25);
        // This overload takes the ids of the drawn buffs; the other one, with a number and a
        // table, adds stars.
        state.Update([.. Enumerable.Range(1, 10)]);
        var popup = Widget.Find<BuffBonusResultPopup>();
        popup.Show(25, state);
        game.Host.Advance(1);
        // Cards without a buff are inactive, so the active ones are counted instead of the length
        // of the list.
        Assert.Equal(10, popup.BuffViewParents.Count(card => card.IsActive));
        Assert.Contains(popup.SceneObject.GetAllInChildren<BonusBuffView>(), card => card.EffectText.Text == "Enemies: ATK -20%");
        Assert.Empty(ScreenCheck.Faults());
    }

    [Fact]
    public void A_press_on_the_picture_of_a_buff_chooses_it()
    {
        using var game = new TestGame();
        CrystalRandomSkillState state = new(Addresses.GetSkillStateAddressFromAvatarAddress(game.ChooseHero(24).Address), 25);
        state.Update([1, 10]);
        var popup = Widget.Find<BuffBonusResultPopup>();
        popup.Show(25, state);
        game.Host.Advance(1);
        game.Host.Press(popup.BuffViewParents[1].SceneObject); // the picture covers the middle of the card
        // The cards have to follow the order of Drawn, as the pressed card with index 1 is
        // compared with the second entry there.
        Assert.Equal(StageBuffs.Drawn(state).ElementAt(1).Id, StageBuffs.Chosen);
    }

    /// <summary>Without a choice, the fight takes the best one.</summary>
    [Fact]
    public void The_button_shows_the_buff_that_the_fight_will_take()
    {
        using var game = new TestGame();
        CrystalRandomSkillState state = new(Addresses.GetSkillStateAddressFromAvatarAddress(game.ChooseHero(24).Address), 25);
        // The stars come first and then the two drawn buffs, both on the same state, which is
        // stored before the window opens and reads it.
        state.Update(StageBuffs.StarsNeeded(25), TableSheets.Instance.CrystalStageBuffGachaSheet);
        state.Update([1, 10]);
        States.Instance.SetCrystalRandomSkillState(state);
        Widget.Find<BattlePreparation>().Show(StageType.HackAndSlash, 1, 25, string.Empty, ignoreShowAnimation: true);
        var button = Widget.Find<BattlePreparation>().RandomBuffButton;
        var drawn = StageBuffs.Drawn(state).ToArray();
        var popup = Widget.Find<BuffBonusResultPopup>();
        popup.Show(25, state);
        // Picks the second buff, since the first one would be taken without any choice and the
        // button would show the same picture.
        popup.OnBuffSelectedSubject.OnNext(drawn[1]);
        Assert.Equal(IconOf(drawn[1]), button.BuffIconImage.Sprite);
        game.Host.Advance(1);
        // After this press the choice is gone, so the next fight and the button both fall back to
        // the first of the drawn buffs.
        game.Host.Press(popup.RetryButton.SceneObject);
        game.Host.Advance(1);
        Assert.Equal((drawn[0].Id, IconOf(drawn[0])), (StageBuffs.Next, button.BuffIconImage.Sprite));

        // Fights on a won stage take no buff. In the special world its stars stay, and still buy some.
        Assert.Single(StageBuffs.SkillsFor(25));
        var tables = TableSheets.Instance;
        // Winning the stage changes nothing about the stars or the drawn buffs, so the empty list
        // afterwards can only come from the victory.
        States.Instance.CurrentAvatarState!.WorldInformation.ClearStage(1, 25, 1, tables.WorldSheet, tables.WorldUnlockSheet);
        Assert.Empty(StageBuffs.SkillsFor(25));

        // Goes through the skill of the row, which must exist for the buffs drawn here; the button
        // and the check load the picture by the same name.
        static Sprite? IconOf(CrystalRandomBuffSheet.Row row) => Assets.Load<Sprite>(row.Skill()!.Icon());
    }

    [Fact]
    public void Whoever_draws_a_buff_too_early_is_told_how_many_stars_it_takes()
    {
        using var game = new TestGame();
        CrystalRandomSkillState state = new(Addresses.GetSkillStateAddressFromAvatarAddress(game.ChooseHero(24).Address), 25);
        state.Update(2, TableSheets.Instance.CrystalStageBuffGachaSheet);
        States.Instance.SetCrystalRandomSkillState(state);
        var popup = Widget.Find<BuffBonusPopup>();
        // The window opens although the stars do not suffice, and its button stays open to a
        // press. Only the press tells what is missing, here 2 of 4.
        popup.Show(25, hasEnoughStars: false);
        Widget.Find<OneLineSystem>().Show();
        game.Host.Advance(1);
        game.Host.Press(popup.NormalButton.SceneObject);
        game.Host.Advance(1);
        Assert.Contains(game.Host.Texts(), text => text.StartsWith("You have 2 of 4 stars.", StringComparison.Ordinal));
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(2, true)]
    public void Whoever_draws_buffs_again_is_told_that_the_old_ones_go(int drawn, bool isTold)
    {
        using var game = new TestGame();
        CrystalRandomSkillState state = new(Addresses.GetSkillStateAddressFromAvatarAddress(game.ChooseHero(24).Address), 25);
        // Range with a length of 0 gives no ids, which is the case without old buffs. With 2 it
        // gives the ids 1 and 2.
        state.Update([.. Enumerable.Range(1, drawn)]);
        States.Instance.SetCrystalRandomSkillState(state);
        // Plenty of crystal, so that the question is about the draw and not about money that is
        // missing.
        States.Instance.SetCrystalBalance(Currencies.Crystal * 1_000_000);
        var popup = Widget.Find<BuffBonusPopup>();
        popup.Show(25, hasEnoughStars: true);
        game.Host.Advance(1);
        game.Host.Press(popup.NormalButton.SceneObject);
        Assert.Equal(
            isTold, Widget.Find<PaymentPopup>().ContentText.Text.Contains("The buffs you have now", StringComparison.Ordinal));
    }

    [Fact]
    public void An_event_that_ends_before_its_ticket_is_bought_leaves_the_result_open()
    {
        using var game = new TestGame();
        game.ChooseHero(24);
        var dungeon = ShippedTables.All.EventDungeonSheet.Values.First();
        // Takes the first schedule that belongs to this dungeon. The row is looked at only when
        // the lookup has found one.
        RxProps.EventScheduleRowForDungeon.Value = ShippedTables.All.EventScheduleSheet.Values.First(
            schedule => ShippedTables.All.EventDungeonSheet.TryGetRowByEventScheduleId(schedule.Id, out var row) && row.Id == dungeon.Id);
        var result = Widget.Find<BattleResultPopup>();
        var question = Widget.Find<TicketPurchasePopup>();
        game.Host.Key(Key.Return); // for the talk before
        result.Show(
            new()
            {
                StageType = StageType.EventDungeon, StageID = dungeon.StageBegin, WorldID = dungeon.Id, IsClear = true,
                State = BattleLog.Result.Win, ClearedWaveNumber = 3,
            },
            isBoosted: false);
        game.Host.Advance(0.8);
        // Return must not open the purchase, as the next assertion shows; the question comes only
        // with a press on the button.
        game.Host.Key(Key.Return);
        game.Host.Advance(1);
        Assert.False(question.IsActive());
        game.Host.Press(result.NextButton.SceneObject);
        game.Host.Advance(1);
        Assert.True(question.IsActive());
        // The event ends while the question is still open. From here on no current dungeon can be
        // looked up, and both the text and the confirmation have to cope with that.
        RxProps.EventScheduleRowForDungeon.Value = null;
        Assert.Equal("0/∞", question.PurchaseCountText.Text);
        game.Host.Press(question.ConfirmButton.SceneObject);
        game.Host.Advance(1);
        // The result must take presses again and no loading may be under way; otherwise the player
        // would be stuck before a page that he cannot use.
        Assert.Equal((true, false), (result.CanvasGroup.TakesHits, Widget.Find<StageLoadingEffect>().IsActive()));
        game.Host.Press(result.StagePreparationButton.SceneObject);
        game.Host.Advance(1);
        Assert.True(result.IsActive()); // the next event has other stages
    }

    [Fact]
    public void The_way_from_a_fight_to_the_next_one_stays_covered()
    {
        using var game = new TestGame();
        game.ChooseHero(24);
        var result = Widget.Find<BattleResultPopup>();
        result.Show(new() { StageID = 12, WorldID = 1, State = BattleLog.Result.Lose }, isBoosted: false);
        game.Host.Advance(1);
        game.Host.Press(result.StagePreparationButton.SceneObject);
        var cover = Widget.Find<LoadingScreen>();
        var page = Widget.Find<BattlePreparation>();
        // Checked directly after the press: the cover has to be opaque before the old window goes,
        // or the scene behind would show through for a moment.
        Assert.True(IsWhole(cover));
        // Ends at whichever comes first. If the cover fades before the page is whole, the loop
        // stops there and the next assertion fails.
        game.Host.Until(() => IsWhole(page) || !IsWhole(cover));
        Assert.True(IsWhole(page));

        // Being active is not enough while a window fades in; its frame must have reached full
        // opacity. A window without a frame or a canvas group would throw here.
        static bool IsWhole(Widget window) => window.IsActive() && window.SceneObject.Find("Frame")!.Get<CanvasGroup>()!.Alpha >= 1;
    }

    /// <summary>The third: the fourth asks for more strength, and the thirtieth is not won.</summary>
    [Theory]
    [InlineData(1, "Stage 3 gives you more.")]
    [InlineData(3, "Choose how many")]
    public void The_best_stage_to_sweep_is_named(int stage, string told)
    {
        using var game = new TestGame();
        game.ChooseHero(24);
        // The sheet is replaced on a copy, so the shipped tables that other tests read stay as
        // they are.
        game.Game.TableSheets = ShippedTables.Copy();
        game.Game.TableSheets.SweepRequiredCPSheet = new();
        // Stages 1 to 3 ask for next to nothing and stage 4 for more than the hero has. Stage 30
        // is cheap but lies beyond the 24 won ones, so 3 is the best: at stage 1 it is
        // recommended, and at stage 3 no advice is needed.
        game.Game.TableSheets.SweepRequiredCPSheet.Set("StageId,RequiredCP\n1,1\n2,1\n3,1\n4,999999999\n30,1");
        var popup = Widget.Find<SweepPopup>();
        popup.Show(1, stage, (_, _) => { });
        Assert.StartsWith(told, popup.InformationText.Text, StringComparison.Ordinal);
    }

    /// <summary>Only where the hero is strong enough to sweep it.</summary>
    [Theory]
    [InlineData(24, 1, false)]
    [InlineData(25, 1, true)]
    [InlineData(25, 999_999_999, false)]
    public void Whoever_sweeps_a_stage_that_is_not_won_reads_that_it_opens_nothing(int stage, int power, bool isTold)
    {
        using var game = new TestGame();
        game.ChooseHero(24);
        game.Game.TableSheets = ShippedTables.Copy();
        game.Game.TableSheets.SweepRequiredCPSheet = new();
        // Only the tested stage has a row. Stage 24 is won, so no note appears. Stage 25 is not
        // won: with a demand of 1 the note appears, with 999,999,999 the sweep is out of reach and
        // the note would be of no use.
        game.Game.TableSheets.SweepRequiredCPSheet.Set($"StageId,RequiredCP\n{stage},{power}");
        var popup = Widget.Find<SweepPopup>();
        popup.Show(1, stage, (_, _) => { });
        popup.PageToggle.IsOn = false;
        Assert.StartsWith("Choose how many", popup.InformationText.Text, StringComparison.Ordinal);
        // The note is added behind the usual text, so the beginning is the same in all cases and
        // only the ending decides.
        Assert.Equal(isTold, popup.InformationText.Text.EndsWith("Only a won fight opens the next stage.", StringComparison.Ordinal));
    }

    /// <summary>Strength is 120 points, and 5 pay for a fight.</summary>
    private static Dictionary<string, (BattleResultPopup.Model Result, string Ways)> Ends()
    {
        // The models are derived from each other by with, so a change here reaches nearly every
        // case below.
        var lost = new BattleResultPopup.Model { State = BattleLog.Result.Lose, WorldID = 1, ActionPoint = 120 };
        // Three cleared waves make a full victory; cases with two of them are wins in State only
        // and count as not cleared.
        var won = lost with { State = BattleLog.Result.Win, IsClear = true, IsStageWon = true, ClearedWaveNumber = 3 };
        var opening = At(won, 9);
        var later = At(won, 12);
        // A defeat on a stage that has not been won yet: the last cleared stage is 11 before and
        // after the fight.
        var twelfth = lost with { StageID = 12, LastClearedStageId = 11, LastClearedStageIdBeforeResponse = 11 };
        // Has no action points at all and is still offered the next stage, because an event is not
        // paid for with them.
        var dungeon = later with { StageType = StageType.EventDungeon, StageID = 10010001, ActionPoint = 0 };
        // The key names the case, and the text is what After_a_fight_there_is_a_way_on puts
        // together: buttons on offer, what Return does, what the countdown does, and the reason
        // for a refusal. Without a reason the text ends after the last semicolon and blank.
        // "Tired" means 2 points where a fight takes 5.
        return new()
        {
            ["lost at first"] = (lost with { StageID = 9, LastClearedStageId = 8 }, "offers ; Return GoToMain; then None; "),
            ["opening"] = (opening, "offers NextStage; Return NextStage; then NextStage; "),
            ["opening, tired"] = (opening with { ActionPoint = 2 }, "offers ; Return GoToMain; then None; NOT_ENOUGH_ACTION_POINT"),
            ["lesson"] = (At(won, 10), "offers ; Return GoToMain; then None; "),
            ["lesson, tired"] = (At(won, 10) with { ActionPoint = 2 }, "offers ; Return GoToMain; then None; "),
            ["won"] = (later, "offers NextStage PrepareStage; Return NextStage; then NextStage; "),
            ["won, tired"] = (later with { ActionPoint = 2 }, "offers ; Return GoToMain; then None; NOT_ENOUGH_ACTION_POINT"),
            ["won while reading"] = (later with { WaitsForPress = true }, "offers NextStage PrepareStage; Return NextStage; then None; "),
            ["won several times"] = (
                later with { ClearedCountForEachWaves = [0, 0, 1, 2] },
                "offers NextStage PrepareStage; Return NextStage; then None; "),
            ["won, and leaves"] = (later with { IsExitReserved = true }, "offers NextStage PrepareStage; Return GoToMain; then GoToMain; "),
            ["won, tired, and leaves"] = (
                later with { IsExitReserved = true, ActionPoint = 2 },
                "offers ; Return GoToMain; then GoToMain; "),
            ["end of a land"] = (later with { IsEndStage = true }, "offers ; Return GoToMain; then GoToMain; "),
            ["next one closed"] = (later with { IsNextStageLocked = true }, "offers PrepareStage; Return GoToMain; then None; "),
            ["lost"] = (twelfth, "offers RepeatStage PrepareStage; Return PrepareStage; then None; "),
            ["lost, tired"] = (
                twelfth with { ActionPoint = 2 },
                "offers PrepareStage; Return GoToMain; then None; NOT_ENOUGH_ACTION_POINT"),
            ["two waves"] = (
                twelfth with { State = BattleLog.Result.Win, ClearedWaveNumber = 2 },
                "offers RepeatStage PrepareStage; Return PrepareStage; then None; RESULT_WAVES"),
            ["two waves of a stage won before"] = (
                twelfth with { State = BattleLog.Result.Win, ClearedWaveNumber = 2, IsStageWon = true },
                "offers RepeatStage PrepareStage; Return PrepareStage; then None; "),
            ["fallen with the last enemy"] = (
                twelfth with { State = BattleLog.Result.Win, ClearedWaveNumber = 2, FellWithLast = true },
                "offers RepeatStage PrepareStage; Return PrepareStage; then None; RESULT_FELL_WITH_LAST"),
            ["event"] = (dungeon, "offers NextStage PrepareStage; Return NextStage; then None; "),
            ["end of an event"] = (dungeon with { IsEndStage = true }, "offers RepeatStage; Return RepeatStage; then None; "),
            ["trial"] = (twelfth with { IsTrial = true }, "offers ; Return GoToMain; then GoToMain; "),
        };

        // Makes a first victory: the stage is the last cleared one, and before the answer it was
        // the one below. For stage 12 this gives 12, 12 and 11.
        static BattleResultPopup.Model At(BattleResultPopup.Model won, int stage) =>
            won with { StageID = stage, LastClearedStageId = stage, LastClearedStageIdBeforeResponse = stage - 1 };
    }

    /// <summary>
    /// Hands over names alone; the test looks up the model by name. Plain strings keep the cases
    /// apart in the test list and easy to read there.
    /// </summary>
    public static TheoryData<string> NamesOfEnds => [.. Ends().Keys];

    [Theory]
    [MemberData(nameof(NamesOfEnds))]
    public void After_a_fight_there_is_a_way_on(string end)
    {
        var (result, ways) = Ends()[end];
        using var game = new TestGame();
        game.ChooseHero(result.LastClearedStageId);
        // Without a refill on offer, a hero who lacks points gets the reason, which then appears
        // at the end of the text.
        var next = NextSteps.After(result, canRefill: false);
        // The common beginnings of the key are cut off to keep the table short. Where there is no
        // reason the value stays null, and the text below then holds nothing in its place.
        var reason = next.WhyNot?.Replace("UI_", string.Empty).Replace("BATTLE_RESULT_", string.Empty);
        Assert.Equal(ways, $"offers {string.Join(' ', next.Offered)}; Return {next.Submit}; then {next.AfterCountdown}; {reason}");
    }

    [Fact]
    public void The_ways_on_stand_in_the_middle_and_name_the_stage()
    {
        using var game = new TestGame();
        game.ChooseHero(12);
        var popup = Widget.Find<BattleResultPopup>();
        popup.Show(
            new()
            {
                StageID = 12, WorldID = 1, LastClearedStageId = 12, LastClearedStageIdBeforeResponse = 11, IsClear = true, ActionPoint = 120,
                State = BattleLog.Result.Win, ClearedWaveNumber = 3,
            },
            isBoosted: false);
        game.Host.Advance(1);
        // Searches beside the close button, in the same parent, and keeps only what is really
        // visible, including hidden parents. An extra button would therefore be noticed.
        PushButton[] shown = [.. popup.CloseButton.Transform.Parent!.SceneObject.GetAllInChildren<PushButton>()
            .Where(button => button.SceneObject.ActiveInTree)];
        // Compared as a set, so the order of the buttons in the tree does not matter.
        Assert.Equal([popup.CloseButton, popup.StagePreparationButton, popup.NextButton], shown.ToHashSet());
        Assert.Equal("Stage 12 again", popup.StagePreparationButton.Label!.Text);
        var edges = shown.SelectMany(button => ((RectTransform)button.Whole.Transform).Corners).Select(corner => corner.X).ToArray();
        // The middle between the outermost edges has to meet the middle of the camera, to within
        // 0.01. Hidden buttons are not counted, so the row must be centred anew for the ones that
        // are shown.
        Assert.Equal(Camera2D.Main!.Transform.Position.X, (edges.Min() + edges.Max()) / 2, 0.01f);
    }

    /// <summary>The first victory on the last stage of a land leads to the map, later ones to the village.</summary>
    [Theory]
    [InlineData(49, "Onward", "in 10 s")]
    [InlineData(50, "To the village", "Back to the village in 10 s")]
    public void The_end_of_a_land_says_where_it_leads(int wonBefore, string way, string after)
    {
        using var game = new TestGame();
        game.ChooseHero(50);
        var popup = Widget.Find<BattleResultPopup>();
        popup.Show(
            new()
            {
                StageID = 50, WorldID = 1, LastClearedStageId = 50, LastClearedStageIdBeforeResponse = wonBefore, IsClear = true,
                IsEndStage = true, ActionPoint = 120, State = BattleLog.Result.Win, ClearedWaveNumber = 3,
            },
            isBoosted: false);
        // Read early, while the countdown still stands at 10 seconds.
        game.Host.Advance(0.1);
        Assert.Equal((way, after), (popup.CloseButton.Text, popup.BottomText.Text));
        game.Host.Advance(1);
        game.Host.Press(popup.CloseButton.SceneObject);
        game.Host.Advance(1);
        // A stage count of 49 before the fight makes this the first victory, so "Onward" opens the
        // window for a won land. With 50 it was won before, and the same button leads elsewhere.
        Assert.Equal(way == "Onward", Widget.Find<WorldClearPopup>().IsActive());
    }

    /// <summary>Stars buy a buff for a stage that is not won yet.</summary>
    [Theory]
    [InlineData(StageType.HackAndSlash, false, true)]
    [InlineData(StageType.HackAndSlash, true, false)]
    [InlineData(StageType.EventDungeon, false, false)]
    public void Stars_are_counted_where_they_are_gathered(StageType type, bool isWonBefore, bool isCounted)
    {
        using var game = new TestGame();
        game.ChooseHero(12);
        var popup = Widget.Find<BattleResultPopup>();
        popup.Show(
            new()
            {
                StageType = type, StageID = type == StageType.EventDungeon ? 10010001 : 13, WorldID = 1, LastClearedStageId = 12,
                IsStageWon = isWonBefore, ActionPoint = 120, State = BattleLog.Result.Win, ClearedWaveNumber = 2,
            },
            isBoosted: false);
        // Two of three waves do not win stage 13, so IsStageWon alone says whether it was won
        // before. Stars appear only if it was not, and never for the event.
        Assert.Equal(isCounted, popup.StartRewards.GameObject.ActiveInTree);
    }

    /// <summary>A hero far above a stage learns nothing there; only a winner is told why.</summary>
    [Theory]
    [InlineData(StageType.HackAndSlash, 3, "Too easy to learn from")]
    [InlineData(StageType.HackAndSlash, 2, "EXP")]
    [InlineData(StageType.EventDungeon, 1, "EXP")]
    public void Nobody_is_mocked_after_a_defeat(StageType type, int waves, string told)
    {
        using var game = new TestGame();
        game.ChooseHero(24);
        var popup = Widget.Find<BattleResultPopup>();
        popup.Show(
            new()
            {
                StageType = type, StageID = type == StageType.EventDungeon ? 10010001 : 12, WorldID = 1, LastClearedStageId = 24,
                ActionPoint = 120, State = BattleLog.Result.Win, ClearedWaveNumber = waves, IsClear = waves == 3,
            },
            isBoosted: false);
        // All cases earn nothing, so only the note differs. Three waves on stage 12 are a victory
        // for a hero at 24 and get the explanation; with fewer waves the plain word remains.
        Assert.Equal(("+0", told), (popup.ExpText.Text, popup.ExpNote.Text));
    }

    /// <summary>The tag has come by itself, and goes with the page.</summary>
    [Theory]
    [InlineData(Key.Return)]
    [InlineData(Key.Escape)]
    public void What_explains_itself_below_the_pointer_keeps_no_key_from_the_page(Key key)
    {
        using var game = new TestGame();
        var preparation = GoToPreparation(game, clearedStage: 24);
        var tag = Widget.Find<VanilaTooltip>();
        // Turning the wheel by 0 moves the pointer onto the button without scrolling, and the tag
        // appears by itself after a second.
        game.Host.Wheel(preparation.RandomBuffButton.SceneObject, 0); // no more than a look
        game.Host.Advance(1);
        Assert.True(tag.IsActive());
        game.Host.Key(key);
        // The key has to reach the page below the tag. Return starts the fight and the page is
        // still there for the moment; Escape closes the page and starts nothing.
        Assert.Equal((key == Key.Return, key == Key.Return), (BattleRenderer.Instance.IsOnBattle.Value, preparation.IsActive()));
        game.Host.Advance(2);
        Assert.False(tag.IsActive());
    }

    [Fact]
    public void Return_pays_for_no_second_defeat()
    {
        using var game = new TestGame();
        game.ChooseHero(24);
        var popup = Widget.Find<BattleResultPopup>();
        popup.Show(new() { StageID = 25, WorldID = 1, LastClearedStageId = 24, ActionPoint = 120, State = BattleLog.Result.Lose }, isBoosted: false);
        game.Host.Advance(2);
        game.Host.Key(Key.Return);
        game.Host.Advance(2);
        Assert.Empty(game.Agent.Calls("EnqueueAction"));
        // Return after a defeat leads to the preparation, where the next fight still needs a press
        // of its own.
        Assert.Equal((false, true), (popup.IsActive(), Widget.Find<BattlePreparation>().IsActive()));
    }

    /// <summary>After a defeat only what is open is shown, and what helps there.</summary>
    [Theory]
    [InlineData(StageType.HackAndSlash, 16, "craft star")]
    [InlineData(StageType.HackAndSlash, 17, "craft shop star")]
    [InlineData(StageType.EventDungeon, 17, "craft shop")]
    public void Help_after_a_defeat(StageType type, int cleared, string shown)
    {
        using var game = new TestGame();
        game.ChooseHero(cleared);
        var popup = Widget.Find<BattleResultPopup>();
        // On ordinary stages the lost one comes right after the last won stage; an event has
        // numbers of its own, so its first stage is taken from the table.
        var stage = type == StageType.EventDungeon ? ShippedTables.All.EventDungeonSheet.Values.First().StageBegin : cleared + 1;
        popup.Show(
            new() { StageType = type, StageID = stage, WorldID = 1, LastClearedStageId = cleared, State = BattleLog.Result.Lose },
            isBoosted: false);
        (string Name, Component Sign)[] signs = [("craft", popup.CraftButton), ("shop", popup.ShopButton), ("star", popup.StarButton)];
        // The order is that of the list above. With 16 stages won the shop is missing and with 17
        // it is there; the star is left out for the event, where no stars are gathered.
        Assert.Equal(shown, string.Join(' ', signs.Where(sign => sign.Sign.SceneObject.ActiveInTree).Select(sign => sign.Name)));
    }

    /// <summary>Also while stars are missing: the window tells how many.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(100)]
    public void The_star_after_a_defeat_leads_to_the_buffs_that_it_buys(int stars)
    {
        using var game = new TestGame();
        CrystalRandomSkillState state = new(Addresses.GetSkillStateAddressFromAvatarAddress(game.ChooseHero(24).Address), 25);
        // One star is too few and 100 are more than enough for the 4 that stage 25 needs; the way
        // has to be the same for both.
        state.Update(stars, ShippedTables.All.CrystalStageBuffGachaSheet);
        States.Instance.SetCrystalRandomSkillState(state);
        var popup = Widget.Find<BattleResultPopup>();
        popup.Show(new() { StageID = 25, WorldID = 1, LastClearedStageId = 24, State = BattleLog.Result.Lose }, isBoosted: false);
        game.Host.Advance(1);
        game.Host.Press(popup.StarButton.Button.SceneObject);
        game.Host.Advance(2);
        // The buffs open over the preparation, so closing them leaves the player where the next
        // fight begins.
        Assert.Equal((true, true), (Widget.Find<BattlePreparation>().IsActive(), Widget.Find<BuffBonusPopup>().IsActive()));
    }

    /// <summary>What several fights have won is seen, also when the one that is shown was lost.</summary>
    [Fact]
    public void Several_fights_show_what_they_won()
    {
        using var game = new TestGame();
        game.ChooseHero(24);
        var popup = Widget.Find<BattleResultPopup>();
        BattleResultPopup.Model all = new();
        all.AddReward(new(ItemFactory.CreateMaterial(ShippedTables.All.MaterialItemSheet[303101]), 2));
        // Has to be set before Show, which reads it. The fight passed to Show is a defeat without
        // loot, so what is seen can only come from this model.
        popup.ModelForMultiHackAndSlash = all;
        popup.Show(new() { StageID = 25, WorldID = 1, LastClearedStageId = 24, State = BattleLog.Result.Lose }, isBoosted: true);
        Assert.Equal((true, false, "x2"), (popup.RewardArea.ActiveSelf, popup.CpUp.ActiveSelf, popup.RewardItems.Cells[0].Count.Text));
    }

    [Theory]
    [InlineData(20, "Won 20/21")]
    [InlineData(0, "")]
    public void Several_fights_tell_how_many_were_won(int won, string told)
    {
        using var game = new TestGame();
        game.ChooseHero(24);
        var popup = Widget.Find<BattleResultPopup>();
        // The index is the number of cleared waves and the value is how many fights ended there.
        // [0, 0, 1, 20] means 21 fights with 20 full victories; [1, 0, 0, 0] is one fight without
        // any, and then nothing is told.
        popup.ModelForMultiHackAndSlash = new() { ClearedCountForEachWaves = won > 0 ? [0, 0, 1, won] : [1, 0, 0, 0] };
        popup.Show(
            new() { StageID = 24, WorldID = 1, LastClearedStageId = 24, State = BattleLog.Result.Win, ClearedWaveNumber = 3 },
            isBoosted: true);
        Assert.Equal(told, popup.WonText.Text);
    }

    /// <summary>He was still jumping for joy when the next fight began.</summary>
    [Fact]
    public void Nobody_cheers_at_a_fight_that_is_not_won()
    {
        using var game = new TestGame();
        game.ChooseHero(12);
        var popup = Widget.Find<BattleResultPopup>();
        // The victory comes first on purpose: the second round uses the same window, and its hero
        // must not keep the clip from before. State is TimeOver both times, so only the number of
        // waves decides.
        foreach (var (waves, clip) in ((int, string)[])[(3, "Win"), (2, "Idle")])
        {
            popup.Show(
                new() { StageID = 12, WorldID = 1, State = BattleLog.Result.TimeOver, ClearedWaveNumber = waves }, isBoosted: false);
            // The figure appears only after some real time, so simulated time alone would not
            // bring it.
            game.Host.Until(() => popup.VictoryImageContainer.Hero.SceneObject.GetInChildren<Puppet>() is not null, realTime: true);
            Assert.Equal(clip, popup.VictoryImageContainer.Hero.SceneObject.GetInChildren<Puppet>()!.Tracks.Current(0)?.Name);
            popup.Close(ignoreCloseAnimation: true);
        }
    }

    /// <summary>A full cup is offered where the strength ends, and then he fights on.</summary>
    [Fact]
    public void Strength_is_refilled_where_it_ends()
    {
        using var game = new TestGame();
        game.ChooseHero(12);
        // A whole interval has passed since block 0, so the daily reward is due and can be offered
        // as a refill.
        game.Chain.BlockIndex = ActionPoint.DailyRewardInterval;
        // Two points are fewer than a fight costs, which is what makes the window offer the refill
        // in place of the next stage.
        ReactiveAvatarState.UpdateActionPoint(2);
        game.Host.Settle();
        var popup = Widget.Find<BattleResultPopup>();
        popup.Show(
            new()
            {
                StageID = 12, WorldID = 1, LastClearedStageId = 12, LastClearedStageIdBeforeResponse = 12, IsClear = true,
                State = BattleLog.Result.Win, ClearedWaveNumber = 3, ActionPoint = 2,
            },
            isBoosted: false);
        game.Host.Advance(1);
        game.Host.Press(popup.RefillButton.SceneObject);
        Assert.IsType<DailyReward>(game.Agent.Calls("EnqueueAction")[^1][0]);
        // Stands in for the outcome of the action, which is not evaluated here. The open window
        // has to notice the new points by itself.
        ReactiveAvatarState.UpdateActionPoint(120);
        game.Host.Advance(1);
        // The two buttons change places: the refill goes and the way to the next stage appears
        // without the window being opened again.
        Assert.Equal((false, true), (popup.RefillButton.SceneObject.ActiveInTree, popup.NextButton.SceneObject.ActiveInTree));
        Assert.NotEqual(L10nManager.Localize("UI_BATTLE_RESULT_NOT_ENOUGH_ACTION_POINT"), popup.BottomText.Text);
    }

    /// <summary>He is told before he pays: the first stage is easy for him, the next one is not.</summary>
    [Theory]
    [InlineData(1, "You should win")]
    [InlineData(25, "Too strong for you")]
    public void The_outlook_of_a_fight(int stage, string told)
    {
        using var game = new TestGame();
        game.ChooseHero(24);
        var preparation = Widget.Find<BattlePreparation>();
        preparation.Show(StageType.HackAndSlash, 1, stage, string.Empty);
        // The outlook stays empty until the trial fights are through, and they take real time.
        game.Host.Until(() => preparation.Enemies.Outlook.Text.Length > 0, realTime: true);
        Assert.Equal(told, preparation.Enemies.Outlook.Text);
    }

    /// <summary>Whichever throw decides a fight that is won a little more than half the time.</summary>
    [Fact]
    public void Luck_makes_no_open_fight_look_safe() =>
        Assert.All(Enumerable.Range(0, 100), before => Assert.InRange(
            TrialFights.Dice().Count(dice => Enumerable.Range(0, before + 1).Select(_ => dice.NextDouble()).Last() < 0.55),
            TrialFights.FewestWins - 5, TrialFights.Sure - 1));

    /// <summary>"Close" alone would sound like a victory.</summary>
    [Fact]
    public void Whoever_may_lose_learns_how_many_trial_fights_were_won()
    {
        using var game = new TestGame();
        game.ChooseHero(24);
        var enemies = Widget.Find<BattlePreparation>().Enemies;
        enemies.Show("Lv. 30", "UI_STAGE_FOES");
        // Gives the strength as a text here, so there is no number for the enemies' power to
        // compare the trial fights with.
        var caption = enemies.Caption.Text;
        enemies.Tell(won: 21);
        Assert.Equal(("Trial fights won", "21/50"), (enemies.Caption.Text, enemies.Strength.Text));
        // A better outcome has to bring back both caption and strength, so the window must
        // remember what it replaced.
        enemies.Tell(won: 40); // in other clothes
        Assert.Equal((caption, "Lv. 30"), (enemies.Caption.Text, enemies.Strength.Text));
    }

    [Theory]
    [InlineData(10, false)]
    [InlineData(200, true)]
    public void Whoever_lacks_something_for_a_fight_goes_to_the_market(int clearedStage, bool isOpen)
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage);
        var preparation = Widget.Find<BattlePreparation>();
        preparation.Show(StageType.HackAndSlash, 1, 1, string.Empty);
        game.Host.Advance(1);
        // The button depends on the progress of the hero and not on the stage shown, which is the
        // first one in both cases.
        Assert.Equal(isOpen, preparation.MarketButton!.SceneObject.ActiveInTree);
        if (isOpen)
        {
            Assert.Equal("Market", preparation.MarketButton.SceneObject.Get<Hint>()!.Words().Title);
            game.Host.Press(preparation.MarketButton.SceneObject);
            game.Host.Advance(1);
            Assert.Equal((false, true), (preparation.IsActive(), Widget.Find<ShopBuy>().IsActive()));
        }
    }

    [Fact]
    public void The_way_back_from_the_forge_leads_to_the_fight_that_waits()
    {
        using var game = ContestTests.Play(level: 60);
        // Goes straight to stage 40 by the shortcut, so the way back has to lead to this stage
        // without help from the map.
        ShortcutHelper.ShortcutActionForStage(1, 40);
        game.Host.Advance(1);
        var preparation = Widget.Find<BattlePreparation>();
        // Opens the description of the first item, from which the forge can be reached.
        preparation.TutorialActionClickBattlePreparationFirstInventoryCellView();
        game.Host.Advance(1);
        game.Host.Press(Widget.Find<EquipmentTooltip>().EnhancementButton.SceneObject);
        game.Host.Advance(1);
        Assert.Equal((false, true), (preparation.IsActive(), Widget.Find<Enhancement>().IsActive()));
        game.Host.Key(Key.Escape);
        game.Host.Advance(3);
        // One key has to lead past the forge's main window, the place where leaving would end
        // without a waiting fight.
        Assert.Equal((true, false), (preparation.IsActive(), Widget.Find<CombinationMain>().IsActive()));
    }

    /// <summary>Also from the side where things are sold. Whoever goes elsewhere from the market is not called back later.</summary>
    [Theory]
    [InlineData(StageType.HackAndSlash)]
    [InlineData(StageType.EventDungeon)]
    public void The_way_back_from_the_market_leads_to_the_stage_that_was_chosen(StageType type)
    {
        using var game = new TestGame();
        game.Host.ExpectError(string.Empty); // there is no market
        game.ChooseHero(clearedStage: 50);
        var stage = 40;
        if (type == StageType.EventDungeon)
        {
            RxProps.EventScheduleRowForDungeon.Value = ShippedTables.All.EventScheduleSheet.Values.First(
                schedule => ShippedTables.All.EventDungeonSheet.TryGetRowByEventScheduleId(schedule.Id, out _));
            // Not the first stage of the event, so a way back that merely opened its beginning
            // would show another title.
            stage = RxProps.EventDungeonRow!.StageBegin + 2;
        }

        Prepare();
        var preparation = Widget.Find<BattlePreparation>();
        // Remembered before leaving, to compare the stage after the return.
        var name = preparation.CloseButtonText.Text;
        var buying = Widget.Find<ShopBuy>();
        game.Host.Advance(1);
        preparation.MarketButton!.Press();
        game.Host.Advance(1);
        buying.SellButton.Press();
        game.Host.Advance(1);
        // Enters the market a second time while the way back is still pending; this must not make
        // it forget the stage.
        Widget.Find<LobbyMenu>().GoToMarket(TradeType.Sell); // as for somebody who has too little money
        game.Host.Advance(1);
        game.Host.Key(Key.Escape);
        game.Host.Advance(3);
        Assert.Equal((true, name), (preparation.IsActive(), preparation.CloseButtonText.Text));
        preparation.CloseButton.Press();
        Assert.True(Widget.Find<StageInformation>().IsActive());
        // The stages behind the preparation have to be restored too, with the same one selected as
        // before.
        Assert.Equal(stage, Widget.Find<WorldMap>().SharedViewModel.SelectedStageId.Value);

        Prepare();
        preparation.MarketButton.Press();
        // Going to the village from the market gives up the way back. The market entered from
        // there later must close to the village and not to the old fight.
        Velmora.Game.Lobby.Enter();
        game.Host.Advance(3);
        Widget.Find<LobbyMenu>().GoToMarket(TradeType.Buy);
        game.Host.Advance(1);
        buying.CloseButton.Press();
        game.Host.Advance(3);
        Assert.Equal((false, true), (preparation.IsActive(), Widget.Find<LobbyMenu>().IsActive()));

        // Both shortcuts end at the preparation; an event stage is named by its number alone, an
        // ordinary one also by its land.
        void Prepare()
        {
            if (type == StageType.EventDungeon)
            {
                ShortcutHelper.ShortcutActionForEventStage(stage);
            }
            else
            {
                ShortcutHelper.ShortcutActionForStage(1, stage);
            }
        }
    }

    /// <summary>The fight for which a potion was drunk begins when it has worked, and only once.</summary>
    [Theory]
    [InlineData("waits", true)]
    [InlineData("presses again", true)]
    [InlineData("opens another window", false)]
    [InlineData("goes to another stage", false)]
    [InlineData("hears that it has failed", false)]
    public void Whoever_drinks_a_potion_for_a_fight_gets_it(string player, bool fights)
    {
        using var game = new TestGame();
        game.ChooseHero(24);
        // Gives the hero two potions and no points, on the chain first. Reread then brings the
        // client to the same state.
        game.Chain.World = game.Chain.World
            .WithItem(1, ShippedTables.All.ItemSheet[(int)CostType.ApPotion].ToItem(), 2)
            .SetActionPoint(GameWorld.Avatar(1), 0);
        game.Reread();
        ReactiveAvatarState.UpdateActionPoint(0);
        var preparation = Widget.Find<BattlePreparation>();
        Show(stage: 1);
        var start = preparation.StartButton.Button.SceneObject;
        game.Host.Press(start);
        game.Host.Advance(1);
        game.Host.Press(Widget.Find<PaymentPopup>().ButtonYes.SceneObject);
        game.Host.Advance(1);
        // Only the potion has been sent so far. The fight must wait, as it could not be paid for
        // yet.
        Assert.IsType<ChargeActionPoint>(Assert.Single(game.Agent.Calls("EnqueueAction"))[0]);
        // "waits" and the failing case have no branch, as the player does nothing in them.
        switch (player)
        {
            case "presses again":
                game.Host.Press(start);
                break;
            case "opens another window":
                Widget.Find<SweepPopup>().Show(1, 1, (_, _) => { });
                break;
            case "goes to another stage":
                preparation.Close(ignoreCloseAnimation: true);
                Show(stage: 2);
                break;
        }

        // Either the potion fails and the fight has to be given up, or it works and the waiting
        // fight may begin.
        if (player.EndsWith("failed", StringComparison.Ordinal))
        {
            game.Host.ExpectError(string.Empty);
            game.Evaluate(new InvalidOperationException());
        }
        else
        {
            Assert.Null(game.Run());
        }

        game.Host.Advance(2);
        // The potion is among the calls as well, so only fights are counted. A second press during
        // the wait must not make two of them.
        Assert.Equal(fights ? 1 : 0, game.Agent.Calls("EnqueueAction").Count(call => call[0] is HackAndSlash));

        // Promise follows Show and the step of time, so that no question about a likely defeat
        // stands between the press and the action.
        void Show(int stage)
        {
            preparation.Show(StageType.HackAndSlash, 1, stage, string.Empty);
            game.Promise(preparation.Enemies);
            game.Host.Advance(1);
        }
    }

    /// <summary>"Fight" lies where "Enter" was pressed: whoever presses there twice must not pay for a fight that he would lose.</summary>
    [Theory]
    [InlineData(19, true)]
    [InlineData(20, false)]
    public void A_fight_that_would_be_lost_is_not_paid_for_by_one_press(int won, bool isAsked)
    {
        using var game = new TestGame();
        game.ChooseHero(24);
        ReactiveAvatarState.UpdateActionPoint(120);
        var preparation = Widget.Find<BattlePreparation>();
        preparation.Show(StageType.HackAndSlash, 1, 1, string.Empty);
        // The window has to have its own outlook first; a result that arrived after Tell could
        // replace the number under test.
        game.Host.Until(() => preparation.Enemies.Outlook.Text.Length > 0, realTime: true);
        preparation.Enemies.Tell(won);
        game.Host.Advance(1);
        game.Host.Press(preparation.StartButton.Button.SceneObject);
        game.Host.Advance(2);
        var question = Widget.Find<ConfirmPopup>();
        // With 19 wins of 50 the question is open and nothing is sent. With 20 the fight starts at
        // once, so the border lies between the two.
        Assert.Equal((isAsked, isAsked ? 0 : 1), (question.IsActive(), game.Agent.Calls("EnqueueAction").Count()));
        if (isAsked)
        {
            game.Host.Press(question.ButtonYes.SceneObject);
            game.Host.Advance(2);
            Assert.Single(game.Agent.Calls("EnqueueAction"));
        }
    }

    /// <summary>It costs as much as a won one: points on a stage, and one of few tickets in an event.</summary>
    [Theory]
    [InlineData(StageType.HackAndSlash, true)]
    [InlineData(StageType.HackAndSlash, false)]
    [InlineData(StageType.EventDungeon, true)]
    [InlineData(StageType.EventDungeon, false)]
    public void No_lost_fight_follows_another_by_one_press(StageType type, bool isWon)
    {
        using var game = new TestGame();
        game.ChooseHero(24);
        ReactiveAvatarState.UpdateActionPoint(120);
        var dungeon = ShippedTables.All.EventDungeonSheet.Values.First();
        // The event needs both a running schedule and tickets, or the fight would be stopped
        // before the question could come up.
        RxProps.EventScheduleRowForDungeon.Value = ShippedTables.All.EventScheduleSheet.Values.First(
            schedule => ShippedTables.All.EventDungeonSheet.TryGetRowByEventScheduleId(schedule.Id, out var row) && row.Id == dungeon.Id);
        RxProps.EventDungeonTicketProgress.Value = new(5, 5);
        var result = Widget.Find<BattleResultPopup>();
        result.Show(
            new()
            {
                StageType = type, StageID = type == StageType.EventDungeon ? dungeon.StageBegin + 9 : 25,
                WorldID = type == StageType.EventDungeon ? dungeon.Id : 1, LastClearedStageId = 24, ActionPoint = 120,
                IsClear = isWon, State = isWon ? BattleLog.Result.Win : BattleLog.Result.Lose, ClearedWaveNumber = isWon ? 3 : 0,
                IsExitReserved = true,
            },
            isBoosted: false);
        game.Host.Advance(1);
        // After a victory the next stage is entered, after a defeat the same one is repeated. Both
        // have to ask.
        game.Host.Press((isWon ? result.NextButton : result.RepeatButton).SceneObject);
        var question = Widget.Find<ConfirmPopup>();
        // The question depends on trial fights, which run in real time.
        game.Host.Until(() => question.IsActive(), realTime: true);
        game.Host.Advance(12); // nothing leads home behind the question
        Assert.True(result.IsActive());
        Assert.Empty(game.Agent.Calls("EnqueueAction"));
        game.Host.Press(question.ButtonYes.SceneObject);
        game.Host.Advance(1);
        Assert.Single(game.Agent.Calls("EnqueueAction"));
    }

    /// <summary>The first stage that the hero can lose is entered by a press alone.</summary>
    [Fact]
    public void No_countdown_leads_into_a_lost_fight()
    {
        using var game = new TestGame();
        game.ChooseHero(24);
        ReactiveAvatarState.UpdateActionPoint(120);
        var result = Widget.Find<BattleResultPopup>();
        result.Show(
            new()
            {
                StageID = 24, WorldID = 1, LastClearedStageId = 24, LastClearedStageIdBeforeResponse = 24, IsClear = true,
                State = BattleLog.Result.Win, ActionPoint = 120, ClearedWaveNumber = 3,
            },
            isBoosted: false);
        // Lets the work that Show has started come to its end before the countdown is run out.
        // Twelve seconds are more than the ten it takes.
        game.Host.Step();
        game.Host.Settle();
        game.Host.Advance(12);
        // The warning replaces the countdown: stage 24 is won, and the next one is 25.
        Assert.Equal("Stage 25: Too strong for you", result.BottomText.Text);
        Assert.Empty(Widget.Find<BattlePreparation>().Enemies.Outlook.Text); // nobody has chosen a stage there
        Assert.Empty(game.Agent.Calls("EnqueueAction"));
    }

    /// <summary>Whoever reads about his loot enters the next fight by a press.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void No_countdown_runs_on_below_an_open_sheet(bool reads)
    {
        using var game = new TestGame();
        game.ChooseHero(24);
        ReactiveAvatarState.UpdateActionPoint(120);
        var result = Widget.Find<BattleResultPopup>();
        BattleResultPopup.Model won = new()
        {
            StageID = 1, WorldID = 1, LastClearedStageId = 24, LastClearedStageIdBeforeResponse = 24, IsClear = true,
            State = BattleLog.Result.Win, ActionPoint = 120, ClearedWaveNumber = 3,
        };
        // Puts one thing into the loot, so that there is a cell to press.
        won.AddReward(new(ItemFactory.CreateMaterial(ShippedTables.All.MaterialItemSheet.OrderedList![0]), 1));
        result.Show(won, isBoosted: false);
        game.Host.Advance(2);
        if (reads)
        {
            game.Host.Press(result.RewardItems.Cells[0].SceneObject);
            game.Host.Advance(1.5);
            Assert.True(Widget.Find<MaterialTooltip>().IsActive());
            Assert.Empty(result.BottomText.Text);
        }

        // Long enough for the whole countdown. If the sheet did not stop it, the action would be
        // sent in both cases.
        game.Host.Advance(12);
        game.Host.Settle();
        game.Host.Advance(1);
        Assert.Equal(reads ? 0 : 1, game.Agent.Calls("EnqueueAction").Count);
    }

    /// <summary>They cost many times as much as one.</summary>
    [Fact]
    public void Several_fights_that_would_be_lost_are_asked_about_like_one()
    {
        using var game = new TestGame();
        game.ChooseHero(24);
        ReactiveAvatarState.UpdateActionPoint(120);
        var preparation = Widget.Find<BattlePreparation>();
        preparation.Show(StageType.HackAndSlash, 1, 25, string.Empty);
        // Waits until the trial fights for stage 25 are through, as the popup for several fights
        // speaks from their outcome.
        game.Host.Until(() => preparation.Enemies.Outlook.Text.Length > 0, realTime: true);
        game.Host.Advance(1);
        game.Host.Press(preparation.SweepButton.SceneObject);
        game.Host.Advance(1);
        game.Host.Press(Widget.Find<SweepPopup>().StartButton.Button.SceneObject);
        game.Host.Advance(2);
        // The press in the popup must send nothing yet; the one action goes out only after the
        // question is answered with yes.
        Assert.Empty(game.Agent.Calls("EnqueueAction"));
        game.Host.Press(Widget.Find<ConfirmPopup>().ButtonYes.SceneObject);
        game.Host.Advance(2);
        Assert.Single(game.Agent.Calls("EnqueueAction"));
    }

    /// <summary>Where the trial fights end otherwise than the two powers promise, they are named in place of the enemies' power.</summary>
    [Theory]
    [InlineData(1, 12, "Trial fights won", "12/50")]
    [InlineData(1, 45, "Enemy power", "1")]
    [InlineData(99_000_000, 45, "Trial fights won", "45/50")]
    [InlineData(99_000_000, 12, "Enemy power", "99,000,000")]
    public void The_outlook_does_not_speak_against_the_powers(long power, int won, string caption, string strength)
    {
        using var game = new TestGame();
        var preparation = GoToPreparation(game, clearedStage: 24);
        var enemies = preparation.Enemies;
        // The two powers serve as extremes. Power 1 with 12 wins of 50, or 99,000,000 with 45,
        // contradict each other and the wins are named; where both agree, the power stays.
        enemies.Show(power);
        enemies.Tell(won);
        Assert.Equal((caption, strength), (enemies.Caption.Text, enemies.Strength.Text));
    }

    /// <summary>The tower opens for a season, and its sign on the map says for how long, or when it opens again. It calls nobody who is too weak.</summary>
    [Fact]
    public void A_floor_shows_all_its_rules()
    {
        using var game = new TestGame();
        game.ChooseHero();
        InfiniteTowerFloorSheet floors = new();
        // The 39 commas leave the remaining columns of the row empty, so only the conditions given
        // before them can appear.
        floors.Set("Id,Floor\n1,1,1000,,,1,3,,5,0,1,1" + new string(',', 39));
        // Built on a bare object without the tower's page, which shows that the rules need nothing
        // from the page around them.
        var view = new Box(SceneObject.Ui("Rules")).Rules(At.Size());
        view.ShowRules(floors[1]);
        Assert.Equal(3, view.SceneObject.GetAllInChildren<InfiniteTowerConditionItem>().Count());
    }

    [Theory]
    [InlineData(899, 30, "", "The tower is closed. The builders are thinking.")]
    [InlineData(1100, 30, "! 2h", null)]
    [InlineData(1100, 1, "2h", null)]
    [InlineData(2100, 30, "4h", "Opens again in 4h")]
    [InlineData(5000, 30, "", "The tower is closed. The next season has no date yet.")]
    public void The_tower_opens_for_a_season(int block, int level, string sign, string? refusal)
    {
        using var game = new TestGame();
        var hero = game.ChooseHero(clearedStage: 24);
        hero.Level = level;
        game.Game.TableSheets = ShippedTables.Copy();
        game.Game.TableSheets.InfiniteTowerScheduleSheet = new();
        // Two seasons, from block 900 to 2000 and from 3900 to 4500. At 1100 there are 900 blocks
        // left, shown as 2h; at 2100 the next season is 1800 blocks away, shown as 4h. That makes
        // 450 blocks an hour. Block 5000 lies after both.
        game.Game.TableSheets.InfiniteTowerScheduleSheet.Set(
            "id,infinite_tower_id,start_block_index,end_block_index,daily_free_tickets,max_tickets,reset_interval_blocks,floor_begin,floor_end\n1,1,900,2000,3,10,100,1,50\n2,1,3900,4500,3,10,100,1,50");
        game.Chain.BlockIndex = block;
        // Setting the index changes only the chain; the client learns of the new block through
        // this stream.
        game.Blocks.OnNext(block);
        game.Host.Settle();
        var map = Widget.Find<WorldMap>();
        map.Show(hero.WorldInformation);
        game.Host.Advance(1);
        // The mark before the time is for heroes who are strong enough: at the same block, level
        // 30 sees "! 2h" and level 1 only "2h".
        Assert.Equal(sign, Read(map.WorldMapInfiniteTowerButton));

        Widget.Find<OneLineSystem>().Show();
        game.Host.Press(map.WorldMapInfiniteTowerButton.WorldButton.Button.SceneObject);
        game.Host.Advance(1);
        Assert.Equal(refusal is null, Widget.Find<InfiniteTower>().IsActive());
        // Without a refusal the text falls back to the beginning of the closing message, and the
        // check then demands that no such message is on the screen.
        Assert.Equal(
            refusal is not null,
            game.Host.Texts().Any(text => text.StartsWith(refusal ?? "The tower is closed", StringComparison.Ordinal)));
    }

    [Fact]
    public void An_event_looks_the_same_each_time_it_comes()
    {
        using var game = new TestGame();
        game.ChooseHero();
        // Makes each schedule the current one in turn and notes the name and the kind that the
        // client derives from it.
        var looks = ShippedTables.All.EventScheduleSheet.Values
            .Select(schedule =>
            {
                RxProps.EventScheduleRowForDungeon.Value = schedule;
                return (RxProps.EventDungeonRow!.Name, (EventManager.GetEventInfo() as EventDungeonIdBasedEventInfo)?.EventType);
            })
            .ToArray();
        var kinds = looks.Distinct().ToArray();
        // There have to be more schedules than different looks, or no event would come back and
        // the test would say nothing.
        Assert.True(looks.Length > kinds.Length);
        // Name and kind were reduced as a pair. A name that is left twice would mean one event
        // with two looks.
        Assert.Distinct(kinds.Select(kind => kind.Name));
        Assert.Equal(
            [
                ("Lantern Nights", null), ("Winter Fair", EventType.EventWinter), ("Tide Games", EventType.EventSummer),
                ("Harvest Round", null),
            ],
            kinds[..4]);
    }

    /// <summary>Where more events take turns, each comes back under another number.</summary>
    [Fact]
    public void The_road_of_an_event_lies_in_the_land_where_it_is_fought()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 24);
        RxProps.EventScheduleRowForDungeon.Value = ShippedTables.All.EventScheduleSheet.Values.First();
        EventDungeonSheet.Row again = new();
        // The number of the event differs from the one at the start of its stages, as happens when
        // an event returns. The sky has to fit all the same.
        again.Set(["10060001", "Lantern Nights", "10010001", "10010020"]);
        var road = Widget.Find<StageInformation>().WorldView;
        road.Set(again);
        Assert.Equal("map/sky/3", road.Sky.Sprite!.Name);
    }

    /// <summary>Neither its stages nor the way into them stay open when the next event has begun.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_event_that_ends_leads_back_to_the_map(bool isPreparing)
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 24);
        // The current block has to be announced before the event is read, as the schedule is
        // chosen from it.
        game.Blocks.OnNext(game.Chain.BlockIndex);
        game.Host.Settle();
        var map = Widget.Find<WorldMap>();
        var stages = Widget.Find<StageInformation>();
        map.ShowEventDungeonStage(RxProps.EventDungeonRow!);
        game.Host.Advance(1);
        if (isPreparing)
        {
            game.Host.Press(stages.SubmitButton.SceneObject);
            game.Host.Advance(1);
        }

        Assert.Equal((true, isPreparing), (stages.IsActive(), Widget.Find<BattlePreparation>().IsActive()));
        // The first block after the end; the index is changed before it is announced, so both
        // agree when the client reacts.
        game.Chain.BlockIndex = RxProps.EventScheduleRowForDungeon.Value!.DungeonEndBlockIndex + 1;
        game.Blocks.OnNext(game.Chain.BlockIndex);
        // Waits for the message and the map together, since either one may come first.
        game.Host.Until(() => Widget.Find<OneButtonSystem>().IsActive() && map.IsActive(), limit: 20);
        game.Host.Advance(1);
        // Also checked when the preparation was open: closing only the window on top would leave
        // the stages standing below it.
        Assert.Equal((false, false), (stages.IsActive(), Widget.Find<BattlePreparation>().IsActive()));
    }

    /// <summary>The mark and the time on a sign.</summary>
    internal static string Read(WorldMapSeason season) =>
        string.Join(' ', new[] { season.WorldButton.Badge.Label, season.RemainingBlockIndexs }
            .Where(label => label.SceneObject.ActiveInTree)
            .Select(label => label.Text));

    /// <summary>
    /// Goes from the map by the first land to the stage after the last won one, so it suits a hero
    /// whose next stage lies in that land. Returns the open window, with nothing sent and the fight
    /// ready to be started.
    /// </summary>
    private static BattlePreparation GoToPreparation(TestGame game, int clearedStage)
    {
        var hero = game.ChooseHero(clearedStage);
        var map = Widget.Find<WorldMap>();
        map.Show(hero.WorldInformation);
        game.Host.Advance(1);
        game.Host.Press(map.WorldButtons[0].NameFlag.SceneObject);
        game.Host.Advance(1);
        var preparation = Widget.Find<BattlePreparation>();
        game.Host.Press(Widget.Find<StageInformation>().SubmitButton.SceneObject);
        // Pressed without any time in between, as by somebody who presses twice. The window has
        // only begun to open and must not take this as the start of the fight.
        game.Host.Press(preparation.StartButton.Button.SceneObject);
        game.Host.Advance(1);
        // Comes after the step of time, when the window is open, so that a start is not held up by
        // the question about a likely defeat.
        game.Promise(preparation.Enemies);
        return preparation;
    }
}
