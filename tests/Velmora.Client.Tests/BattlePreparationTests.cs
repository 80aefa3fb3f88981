/*
 * Plays the page before a fight, together with the map that leads to it and the popups for
 * repeated fights, buffs and payment. Most tests set up a hero with ChooseHero or GoToPreparation,
 * put further state into States.Instance, show a widget, and then press, type or let time pass. A
 * fight that is really started appears as an EnqueueAction call recorded by game.Agent, and
 * game.Run or game.Evaluate gives the chain's answer. Where the outcome matters, Enemies.Tell
 * replaces the result of the trial fights, which otherwise run in real time after Show.
 */
namespace Velmora.Client.Tests;

using R3;
using Velmora.Action;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.State;
using Velmora.TableData;
using Velmora.Tests;
using Velmora.UI;

/// <summary>The last look before a fight: who comes, what it costs, and how it will probably end.</summary>
public class BattlePreparationTests
{
    /// <summary>From the map into the fight, with nothing but the mouse.</summary>
    [Fact]
    public void The_way_to_the_next_stage_leads_over_the_map()
    {
        using var game = new TestGame();
        var preparation = GoToPreparation(game, clearedStage: 24);
        Assert.Empty(game.Agent.Calls("EnqueueAction")); // he has pressed twice to come here
        // The world's name is taken from the stage page and exchanged for a fixed word, so only
        // the form of the text and the stage number are compared.
        Assert.Equal(
            "Midgard 25", preparation.CloseButtonText.Text.Replace(Widget.Find<StageInformation>().CloseButtonText.Text, "Midgard"));

        // Return does the same as the start button. The battle flag is set at once, but the action
        // is sent only after the price has flown, hence the two seconds of waiting.
        game.Host.Key(Key.Return);
        Assert.True(BattleRenderer.Instance.IsOnBattle.Value);
        game.Host.Advance(2);
        // The last recorded call, and of that the first argument, which is the action itself.
        var sent = Assert.IsType<HackAndSlash>(game.Agent.Calls("EnqueueAction")[^1][0]);
        Assert.Equal(
            (1, 25, 1, States.Instance.CurrentAvatarState!.Address), (sent.WorldId, sent.StageId, sent.TotalPlayCount, sent.AvatarAddress));
        Assert.True(Widget.Find<LoadingScreen>().IsActive());
        Assert.Contains($"On the way to {preparation.CloseButtonText.Text} ...", game.Host.Texts());

        // The chain accepts the action: Run hands back the error, and null means there was none.
        Assert.Null(game.Run());
        game.Host.Until(() => Stage.Instance.IsPlaying, realTime: true); // the ground is drawn first
        game.Host.Advance(1);
        Assert.False(preparation.IsActive() || Widget.Find<LoadingScreen>().IsActive() || Widget.Find<WorldMap>().IsActive());
    }

    [Fact]
    public void A_fight_that_the_chain_refuses_can_be_started_again()
    {
        using var game = new TestGame();
        var preparation = GoToPreparation(game, clearedStage: 24);
        // The second round proves that the first refusal left nothing locked; the number of sent
        // actions has to rise with i.
        for (var i = 1; i <= 2; i++)
        {
            game.Host.Press(preparation.StartButton.Button.SceneObject);
            game.Host.Advance(2);
            Assert.Equal(i, game.Agent.Calls("EnqueueAction").Count);
            // The expected error must be announced before the refusal is evaluated, because it is
            // reported during that call.
            game.Host.ExpectError("no luck");
            game.Evaluate(new InvalidOperationException("no luck"));
            game.Host.Advance(1);
            Assert.False(BattleRenderer.Instance.IsOnBattle.Value);
            var message = Widget.Find<IconAndButtonSystem>();
            game.Host.Until(message.IsActive);
            // The refusal is shown in a message that has to be confirmed before the page is opened
            // again.
            game.Host.Press(message.UiBySystemType[0].ConfirmButton.SceneObject);
            preparation.Show(StageType.HackAndSlash, 1, 25, "again");
            game.Host.Advance(1);
            // Stage 25 is too strong for this hero, and a fight that would be lost is asked about
            // first. Promise follows each Show, so that the next press starts the fight instead.
            game.Promise(preparation.Enemies);
        }
    }

    [Fact]
    public void Whoever_takes_off_what_is_above_his_level_can_start()
    {
        using var game = new TestGame();
        var preparation = GoToPreparation(game, clearedStage: 24);
        var sword = (Equipment)ItemFactory.CreateItem(ShippedTables.All.ItemSheet[10164000], new Libzarn.Action.Random(1));
        States.Instance.CurrentAvatarState!.Inventory.AddItem(sword);
        // The sword goes straight into the slot, past the page's own way of putting things on.
        // That is how a piece above his level comes to be worn.
        States.Instance.CurrentItemSlotStates[BattleType.Adventure].Equipments.Add(sword.ItemId);
        // UpdateInventory reports the unfit piece as an error, so the error has to be expected
        // before the call.
        game.Host.ExpectError("valid equipment");
        preparation.UpdateInventory();
        Assert.Equal((true, false), (preparation.BlockStartingTextObject.ActiveSelf, preparation.StartButton.Button.IsActive));
        Assert.True(preparation.Information.Inventory.TryGetModel(sword, out var worn));
        // Pressing a worn piece in its slot takes it off. The start button must come back at once,
        // without another UpdateInventory.
        preparation.Information.EquipOrUnequip(worn, inSlot: true);
        Assert.Equal((false, true), (preparation.BlockStartingTextObject.ActiveSelf, preparation.StartButton.Button.IsActive));
    }

    [Fact]
    public void Who_leaves_while_the_price_flies_has_started_nothing()
    {
        using var game = new TestGame();
        var preparation = GoToPreparation(game, clearedStage: 24);
        game.Host.Press(preparation.StartButton.Button.SceneObject);
        // The page closes immediately, while the price is still on its way and nothing has been
        // sent.
        preparation.Close(ignoreCloseAnimation: true);
        // Longer than the two seconds after which the other tests find the action sent, so a late
        // one would be seen.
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
        // One point short of eight fights. With a cost of 5, that is 39 points, which pay for 7.
        var points = (8 * stage.CostAP) - 1;
        // Each potion is counted by itself, and what is left of one is not carried over to the
        // next. With a maximum of 100 and a cost of 30, three potions give 3 * 3 = 9 fights, not
        // 300 / 30 = 10.
        Assert.Equal((7, 3 * (DailyReward.ActionPointMax / stage.CostAP)), SweepPopup.GetPlayCount(stage, 3, points));
        // Without a stage there is no cost to divide by, and both numbers are zero.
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
        // The coefficient is a percentage, and the division drops the fraction: a cost of 20 at 80
        // percent is 16.
        var cost = tables.StageSheet[20].CostAP * tables.StakeActionPointCoefficientSheet[savings].Coefficient / 100;
        // One point less than paid + 1 fights cost. At 16 a fight and 9 paid fights, that makes
        // 159 points.
        var points = ((paid + 1) * cost) - 1;
        // The savings must be known before the popup is shown, since its prices depend on their
        // level.
        States.Instance.SetStakeState(null, GameWorld.Gold * 500, savings, null, null);
        ReactiveAvatarState.UpdateActionPoint(points);
        var popup = Widget.Find<BoosterPopup>();
        var fought = 0;
        popup.Show(20, most, times => fought = times);
        game.Host.Advance(1);
        // The popup offers the smaller of what he can pay and what is allowed: strength for 12
        // with a limit of 10 gives 10. The needed points follow the offered number, not the limit.
        Assert.Equal(
            ($"{count}", $"{count * cost}", $"{points}"), (popup.BoostCountText.Text, popup.NeedAPText.Text, popup.OwnAPText.Text));
        if (count > 0)
        {
            // One step down from the offer, so that the number handed over is shown to follow the
            // slider: 7 becomes 6.
            game.Host.Press(popup.SceneObject.GetAllInChildren<StepSlider>()[0].MinusButton.SceneObject);
            game.Host.Press(popup.SubmitButton.SceneObject);
        }

        // With nothing to offer, no button is pressed and fought keeps its 0.
        Assert.Equal(Math.Max(0, count - 1), fought);
    }

    [Fact]
    public void Whoever_will_lose_all_of_several_fights_is_told_so()
    {
        using var game = new TestGame();
        game.ChooseHero(24);
        // The sweep popup takes its outlook from the preparation page, so the lost trial fights
        // have to be told there before it is shown.
        Widget.Find<BattlePreparation>().Enemies.Tell(won: 0);
        var popup = Widget.Find<SweepPopup>();
        popup.Show(1, 25, (_, _) => { });
        Assert.Equal((true, "Too strong for you"), (popup.InsufficientCpContainer.ActiveSelf, popup.InsufficientCpText.Text));
        // If fights may be lost, the experience is only an upper limit, and the sign says so.
        Assert.StartsWith("≤ ", popup.ExpText.Text, StringComparison.Ordinal);
    }

    [Fact]
    public void No_more_stars_are_promised_than_can_still_be_gathered()
    {
        using var game = new TestGame();
        CrystalRandomSkillState stars = new(Addresses.GetSkillStateAddressFromAvatarAddress(game.ChooseHero(24).Address), 25);
        var needed = ShippedTables.All.CrystalStageBuffGachaSheet[25].MaxStar;
        // Two stars are missing to the maximum. The fights could bring more, but the popup must
        // not promise above those 2.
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
        // This overload takes the ids of drawn buffs; the one with the sheet adds stars. Here
        // buffs 1 to 10 lie ready to be chosen.
        state.Update([.. Enumerable.Range(1, 10)]);
        var popup = Widget.Find<BuffBonusResultPopup>();
        popup.Show(25, state);
        game.Host.Advance(1);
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
        // Cards follow the order of StageBuffs.Drawn, not the order in which the ids were given,
        // so the second card is compared with the second of that list.
        Assert.Equal(StageBuffs.Drawn(state).ElementAt(1).Id, StageBuffs.Chosen);
    }

    /// <summary>Without a choice, the fight takes the best one.</summary>
    [Fact]
    public void The_button_shows_the_buff_that_the_fight_will_take()
    {
        using var game = new TestGame();
        CrystalRandomSkillState state = new(Addresses.GetSkillStateAddressFromAvatarAddress(game.ChooseHero(24).Address), 25);
        // The stars and the drawn buffs are two parts of one state, and each needs its own Update.
        state.Update(StageBuffs.StarsNeeded(25), TableSheets.Instance.CrystalStageBuffGachaSheet);
        state.Update([1, 10]);
        States.Instance.SetCrystalRandomSkillState(state);
        Widget.Find<BattlePreparation>().Show(StageType.HackAndSlash, 1, 25, string.Empty, ignoreShowAnimation: true);
        var button = Widget.Find<BattlePreparation>().RandomBuffButton;
        var drawn = StageBuffs.Drawn(state).ToArray();
        var popup = Widget.Find<BuffBonusResultPopup>();
        popup.Show(25, state);
        // Sends the choice directly, as a press on the second card would. The page's button must
        // follow while the popup is still open.
        popup.OnBuffSelectedSubject.OnNext(drawn[1]);
        Assert.Equal(IconOf(drawn[1]), button.BuffIconImage.Sprite);
        game.Host.Advance(1);
        // Drawing again gives up the choice. Next then falls back to drawn[0], the best, and the
        // button has to change its picture with it.
        game.Host.Press(popup.RetryButton.SceneObject);
        game.Host.Advance(1);
        Assert.Equal((drawn[0].Id, IconOf(drawn[0])), (StageBuffs.Next, button.BuffIconImage.Sprite));

        // Fights on a won stage take no buff. In the special world its stars stay, and still buy some.
        Assert.Single(StageBuffs.SkillsFor(25));
        var tables = TableSheets.Instance;
        // The state with its buffs is left as it is; only the stage becomes a won one, and that
        // alone must empty the list of skills.
        States.Instance.CurrentAvatarState!.WorldInformation.ClearStage(1, 25, 1, tables.WorldSheet, tables.WorldUnlockSheet);
        Assert.Empty(StageBuffs.SkillsFor(25));

        static Sprite? IconOf(CrystalRandomBuffSheet.Row row) => Assets.Load<Sprite>(row.Skill()!.Icon());
    }

    [Fact]
    public void Whoever_draws_a_buff_too_early_is_told_how_many_stars_it_takes()
    {
        using var game = new TestGame();
        CrystalRandomSkillState state = new(Addresses.GetSkillStateAddressFromAvatarAddress(game.ChooseHero(24).Address), 25);
        // Two stars, of the four that the message names for this stage.
        state.Update(2, TableSheets.Instance.CrystalStageBuffGachaSheet);
        States.Instance.SetCrystalRandomSkillState(state);
        var popup = Widget.Find<BuffBonusPopup>();
        popup.Show(25, hasEnoughStars: false);
        // The line of messages has to be open before the press, or the words would have no place
        // to appear in.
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
        // For a count of 0 the range is empty: the hero has a state but no buffs to lose, so the
        // warning must be missing.
        state.Update([.. Enumerable.Range(1, drawn)]);
        States.Instance.SetCrystalRandomSkillState(state);
        // Enough crystals for the price, so that the popup that comes up is the question about
        // paying.
        States.Instance.SetCrystalBalance(Currencies.Crystal * 1_000_000);
        var popup = Widget.Find<BuffBonusPopup>();
        popup.Show(25, hasEnoughStars: true);
        game.Host.Advance(1);
        game.Host.Press(popup.NormalButton.SceneObject);
        Assert.Equal(
            isTold, Widget.Find<PaymentPopup>().ContentText.Text.Contains("The buffs you have now", StringComparison.Ordinal));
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
        game.Host.Wheel(preparation.RandomBuffButton.SceneObject, 0); // no more than a look
        game.Host.Advance(1);
        Assert.True(tag.IsActive());
        game.Host.Key(key);
        // Return starts the fight while the page stays for the moment; Escape closes the page and
        // starts nothing. In both cases the key reaches the page although the tag is open.
        Assert.Equal((key == Key.Return, key == Key.Return), (BattleRenderer.Instance.IsOnBattle.Value, preparation.IsActive()));
        game.Host.Advance(2);
        Assert.False(tag.IsActive());
    }

    /// <summary>The outlook is told before the player pays: the first stage is easy for this hero, the next one is not.</summary>
    [Theory]
    [InlineData(1, "You should win")]
    [InlineData(25, "Too strong for you")]
    public void The_outlook_of_a_fight(int stage, string told)
    {
        using var game = new TestGame();
        game.ChooseHero(24);
        var preparation = Widget.Find<BattlePreparation>();
        preparation.Show(StageType.HackAndSlash, 1, stage, string.Empty);
        // The trial fights take real time, not the host's, and the text stays empty until they are
        // done.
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
        // The caption is kept before any result is told, to compare with it once the warning is
        // withdrawn.
        var caption = enemies.Caption.Text;
        // 21 of 50 is neither hopeless nor sure, so the count takes the place of the enemies'
        // strength. With 40 the old caption and "Lv. 30" return, which shows that they were
        // remembered.
        enemies.Tell(won: 21);
        Assert.Equal(("Trial fights won", "21/50"), (enemies.Caption.Text, enemies.Strength.Text));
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
        // The button exists in both cases and is only hidden while the market is closed, so its
        // visibility is asked and not its presence.
        Assert.Equal(isOpen, preparation.MarketButton!.SceneObject.ActiveInTree);
        if (isOpen)
        {
            Assert.Equal("Market", preparation.MarketButton.SceneObject.Get<Hint>()!.Words().Title);
            game.Host.Press(preparation.MarketButton.SceneObject);
            game.Host.Advance(1);
            // Going to the market closes the page instead of leaving it open beneath the shop.
            Assert.Equal((false, true), (preparation.IsActive(), Widget.Find<ShopBuy>().IsActive()));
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
        // The real trial fights must have ended first; if they ended after Tell, their result
        // would replace the one that is set here.
        game.Host.Until(() => preparation.Enemies.Outlook.Text.Length > 0, realTime: true);
        // 20 wins of 50 are the fewest that start without a question, so 19 and 20 stand on both
        // sides of the limit.
        preparation.Enemies.Tell(won);
        game.Host.Advance(1);
        game.Host.Press(preparation.StartButton.Button.SceneObject);
        game.Host.Advance(2);
        var question = Widget.Find<ConfirmPopup>();
        // Either the question is open and nothing has been sent, or there is no question and one
        // action is on its way.
        Assert.Equal((isAsked, isAsked ? 0 : 1), (question.IsActive(), game.Agent.Calls("EnqueueAction").Count()));
        if (isAsked)
        {
            // The consent sends the action that was held back, without another press on the start
            // button.
            game.Host.Press(question.ButtonYes.SceneObject);
            game.Host.Advance(2);
            Assert.Single(game.Agent.Calls("EnqueueAction"));
        }
    }

    /// <summary>Several fights cost many times as much as one.</summary>
    [Fact]
    public void Several_fights_that_would_be_lost_are_asked_about_like_one()
    {
        using var game = new TestGame();
        game.ChooseHero(24);
        ReactiveAvatarState.UpdateActionPoint(120);
        var preparation = Widget.Find<BattlePreparation>();
        preparation.Show(StageType.HackAndSlash, 1, 25, string.Empty);
        // No result is told here: for this hero the trial fights on stage 25 come out as too
        // strong by themselves.
        game.Host.Until(() => preparation.Enemies.Outlook.Text.Length > 0, realTime: true);
        game.Host.Advance(1);
        game.Host.Press(preparation.SweepButton.SceneObject);
        game.Host.Advance(1);
        game.Host.Press(Widget.Find<SweepPopup>().StartButton.Button.SceneObject);
        game.Host.Advance(2);
        // The press in the sweep popup alone must not send anything; only the yes below does, and
        // it sends one action for all the fights.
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
        enemies.Show(power);
        // A power of 1 promises a victory and 99,000,000 a defeat. Twelve wins contradict the
        // first and 45 the second, so the wins are shown; in the other two pairs both agree, and
        // the power stays.
        enemies.Tell(won);
        Assert.Equal((caption, strength), (enemies.Caption.Text, enemies.Strength.Text));
    }

    [Fact]
    public void A_floor_shows_all_its_rules()
    {
        using var game = new TestGame();
        game.ChooseHero();
        InfiniteTowerFloorSheet floors = new();
        // The 39 commas leave the rest of the row empty. Empty fields must add nothing to the
        // three rules that are expected.
        floors.Set("Id,Floor\n1,1,1000,,,1,3,,5,0,1,1" + new string(',', 39));
        var view = new Box(SceneObject.Ui("Rules")).Rules(At.Size());
        view.ShowRules(floors[1]);
        Assert.Equal(3, view.SceneObject.GetAllInChildren<InfiniteTowerConditionItem>().Count());
    }

    /// <summary>
    /// Leads from the map over the stage page to the preparation, with the hero one stage past
    /// clearedStage. Callers may count on an open page, a fight that starts without a question, and
    /// no action sent so far.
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
        // The second press of a double click lands on the start button as soon as the page opens.
        // It must start nothing, which the callers check by counting actions.
        game.Host.Press(preparation.StartButton.Button.SceneObject);
        game.Host.Advance(1);
        // Comes last, once the page is open, because it is the page's own outlook that is set.
        game.Promise(preparation.Enemies);
        return preparation;
    }
}
