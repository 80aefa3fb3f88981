/*
 * Plays the summon screen, its result popup and the popups with the chances in a simulated game,
 * and compares what they show with the hero's bag, his balances and the log of EnqueueAction
 * calls. The usual path is to fill the bag with Stock, show the screen, press a cost button and
 * let the host settle; game.Run or game.Evaluate then brings the answer, and the clock is moved
 * until the popup stands. Tests move the clock themselves, so the length and order of those calls
 * belong to what is tested. Things, Stones, MiddleOf and GetComponents read state and places for
 * the assertions.
 */
namespace Velmora.Client.Tests;

using System.Globalization;
using System.Numerics;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.Helper;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.State;
using Velmora.TableData;
using Velmora.Tests;
using Velmora.UI;
using static Velmora.UI.Summon;

public class SummonTests
{
    /// <summary>
    /// Cast to int because the bag is asked for materials by number; two tests use it to empty the
    /// bag of this dust.
    /// </summary>
    private const int Silver = (int)CostType.SilverDust;

    /// <summary>
    /// A scheduled extra of 1 lifts the promise from 1 to 2, and both the screen and the result
    /// popup have to drop it when the schedule runs out, without being shown again.
    /// </summary>
    [Fact]
    public void What_is_sure_changes_with_the_calendar()
    {
        using var game = new TestGame();
        Stock(game);
        // The row holds from block 0 up to three blocks after the present one. The end block
        // itself no longer counts: three blocks later the promise must already read 1.
        game.Game.TableSheets = ShippedTables.All.With(
            nameof(BoostScheduleSheet),
            $"id,target,target_id,op,value,start_block,end_block\n1,RUNE_SUMMON_GUARANTEE,*,ADD,1,0,{game.Chain.BlockIndex + 3}");
        var summon = Widget.Find<Summon>();
        summon.Show(SummonType.RUNE);
        game.Host.Advance(1);
        // The toggles stand for powers of ten, so index 1 is ten draws, the same number the result
        // popup is given below.
        summon.CountToggles[1].IsOn = true;
        var results = Widget.Find<SummonResultPopup>();
        results.Show(game.Game.TableSheets.RuneSummonSheet.OrderedList![^1], 10, [GameWorld.Gold * 1]);
        Label[] promises = [summon.CostButtons[1].GuaranteeGradeText, results.GoldenDrawButton.GuaranteeGradeText];
        Assert.All(promises, promise => Assert.StartsWith("2 ", promise.Text, StringComparison.Ordinal));
        // The chain gets its new height before the announcement, so that whoever reads the chain
        // on hearing of the block finds the same number.
        game.Chain.BlockIndex += 3;
        game.Blocks.OnNext(game.Chain.BlockIndex);
        game.Host.Advance(1);
        Assert.All(promises, promise => Assert.StartsWith("1 ", promise.Text, StringComparison.Ordinal));
    }

    /// <summary>Whatever the seed, the player sees what the chain has given him.</summary>
    [Theory]
    [InlineData(SummonType.ARUA, 0, 3)]
    [InlineData(SummonType.ARUA, 1, 4)]
    [InlineData(SummonType.GRIMORE, 1, 5)]
    [InlineData(SummonType.RUNE, 1, 6)]
    [InlineData(SummonType.RUNE, 2, 7)]
    [InlineData(SummonType.COSTUME, 1, 8)]
    public void What_falls_out_lies_in_the_bag(SummonType kind, int count, int seed)
    {
        using var game = new TestGame();
        Stock(game);
        var summon = Widget.Find<Summon>();
        var popup = Widget.Find<SummonResultPopup>();
        summon.Show(kind);
        // Showing the screen with a kind also opens the popup with the chances, so it is closed
        // before the buttons are pressed.
        Widget.Find<SummonProbabilityPopup>().Close(ignoreCloseAnimation: true);
        game.Host.Advance(1);
        // Index 0, 1 or 2 chooses 1, 10 or 100 draws.
        game.Host.Press(summon.CountToggles[count].SceneObject);
        // Bag and runes are noted before the press, since the gain is later reckoned as the
        // difference between two readings.
        var before = Things();
        var runes = Stones();
        game.Host.Press(summon.CostButtons[1].Cost.SceneObject);
        game.Host.Settle();
        // The button shows that it is waiting from the press until the action has been evaluated,
        // which happens in the next step.
        Assert.True(summon.CostButtons[1].LoadingObject.ActiveSelf);

        // The seed fixes the draw, so a case gives the same things on each run. A null result
        // means that the action went through.
        Assert.Null(game.Run(seed: seed));
        Assert.False(summon.CostButtons[1].LoadingObject.ActiveSelf);
        game.Host.Until(popup.IsActive, limit: 10);
        Assert.Equal( // the smith would hide how they come
            Widget.AnimationStateType.Closing, Widget.Find<CombinationLoadingScreen>().AnimationState.Value);
        var cells = popup.GetComponents();
        // A cell whose text is not a number stands for a single thing. Runes carry their count, so
        // a cell that says 10 is read as 10, and a bare one as 1.
        var drawn = cells.Select(cell => (Icon: cell.Cell.Icon.Sprite!, Count: int.TryParse(
            cell.CountText.Text, NumberStyles.Any, CultureInfo.InvariantCulture, out var same) ? same : 1)).ToArray();
        // The number of cells is held against the helper's answer for 10 to the power of the
        // toggle's index, so whatever the helper adds to the draws paid for has to be shown too.
        Assert.Equal(SummonHelper.CalculateSummonCount((int)Math.Pow(10, count)), drawn.Length);
        Assert.All(drawn, thing => Assert.Equal(kind == SummonType.RUNE ? 10 : 1, thing.Count));
        if (kind == SummonType.RUNE)
        {
            // Runes are balances and not things in the bag, so here the sums are compared: five
            // cells of 10 would have to match a gain of 50.
            Assert.Equal(drawn.Sum(thing => thing.Count), (int)(Stones() - runes));
        }
        else
        {
            var gained = Things().Except(before).Select(item => (ItemBase)item);
            // Both sides are sorted by the icon's name, because the bag and the popup need not
            // keep the same order. What counts is that each icon occurs equally often.
            Assert.Equal(
                gained.Select(item => item.GetIconSprite()).OrderBy(icon => icon.Name),
                drawn.SelectMany(thing => Enumerable.Repeat(thing.Icon, thing.Count)).OrderBy(icon => icon.Name));
        }

        // Long enough for the cells to finish appearing; each must then be fully opaque, and the
        // popup must have moved on to showing its buttons.
        game.Host.Advance(12);
        Assert.All(cells, cell => Assert.Equal(1, cell.CanvasGroup.Alpha));
        Assert.Equal("ShowButton", popup.Motion.Current().Name);
    }

    /// <summary>
    /// Two ways of ending without a result are tried on one button: an evaluation that throws, and
    /// an answer that does not come at all.
    /// </summary>
    [Fact]
    public void A_summon_that_fails_or_is_lost_leaves_all_buttons_awake()
    {
        using var game = new TestGame();
        game.Host.ExpectError(string.Empty);
        Stock(game);
        var summon = Widget.Find<Summon>();
        summon.Show();
        game.Host.Advance(1);
        var button = summon.CostButtons[1].Cost.Button;
        game.Host.Press(button.SceneObject);
        game.Host.Settle();
        Assert.False(button.Interactable);
        // The action is evaluated with an exception that has another one inside, and the button
        // has to wake at once, without any more time passing.
        game.Evaluate(new InvalidOperationException("no", new InvalidOperationException()));
        Assert.True(button.Interactable);

        game.Host.Advance(8);
        game.Host.Press(button.SceneObject);
        // Nothing is evaluated after the second press. Real time is moved here, and after 61 of it
        // the button has to be awake again by itself.
        game.Host.Advance(61, real: true);
        Assert.True(button.Interactable);
    }

    /// <summary>The guide says that the dust it speaks of is just enough. It was a gift, and may be spent.</summary>
    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void The_guide_calls_only_what_can_be_paid(bool hasDust, int sent)
    {
        using var game = new TestGame();
        // Stock is left out on purpose: the case with dust has to get by on what the chosen hero
        // already holds.
        game.ChooseHero(clearedStage: 5);
        if (!hasDust)
        {
            var bag = States.Instance.CurrentAvatarState!.Inventory;
            // Removes exactly the count that the bag reports, so that none is left and the price
            // cannot be met.
            bag.RemoveMaterial(Silver, 0, bag.GetMaterialCount(Silver));
        }

        var summon = Widget.Find<Summon>();
        summon.Show();
        // The guide's prices are set before its click, in the order in which the test below does
        // it too.
        summon.SetCostUIForTutorial();
        summon.TutorialActionClickNormal1SummonButton();
        game.Host.Settle();
        // The two outcomes exclude each other: with dust one action is sent and no payment popup
        // opens, without it nothing is sent and the popup opens instead.
        Assert.Equal(sent, game.Agent.Calls("EnqueueAction").Count);
        Assert.Equal(!hasDust, Widget.Find<PaymentPopup>().IsActive());
    }

    /// <summary>
    /// The first summon goes through the guide's own click and must start the explanation 50005.
    /// The second is an ordinary press and must bring the result without any explanation.
    /// </summary>
    [Fact]
    public void The_guide_explains_the_aura_that_it_has_called_and_no_later_one()
    {
        using var game = new TestGame();
        Stock(game);
        var summon = Widget.Find<Summon>();
        summon.Show();
        summon.SetCostUIForTutorial();
        summon.TutorialActionClickNormal1SummonButton();
        game.Host.Settle();
        Assert.Null(game.Run());
        game.Host.Advance(12);
        Assert.Equal((true, 50005), (TutorialController.Instance.IsPlaying, TutorialController.Instance.LastPlayedTutorialId));

        // The explanation and the popup are both ended first, otherwise the last assertion would
        // see what the first summon left behind.
        TutorialController.Instance.Skip(50005);
        Widget.Find<SummonResultPopup>().Close(ignoreCloseAnimation: true);
        game.Host.Advance(2);
        game.Host.Press(summon.CostButtons[0].Cost.SceneObject);
        game.Host.Settle();
        Assert.Null(game.Run());
        game.Host.Advance(12);
        Assert.Equal((true, false), (Widget.Find<SummonResultPopup>().IsActive(), TutorialController.Instance.IsPlaying));
    }

    /// <summary>
    /// Opening the screen with a kind, as opposed to without one, shows the chances. The count
    /// chosen earlier, here index 2 for a hundred draws, has to outlive the closing and the new
    /// opening.
    /// </summary>
    [Fact]
    public void The_news_tell_what_may_come_and_change_no_number_of_draws()
    {
        using var game = new TestGame();
        game.ChooseHero();
        var summon = Widget.Find<Summon>();
        summon.Show();
        summon.CountToggles[2].IsOn = true;
        summon.Close(ignoreCloseAnimation: true);
        summon.Show(SummonType.ARUA);
        Assert.Equal((true, true), (summon.CountToggles[2].IsOn, Widget.Find<SummonProbabilityPopup>().IsActive()));
    }

    /// <summary>Nobody is disturbed in a fight, and nothing that waits for the end is lost with an impatient press.</summary>
    [Fact]
    public void What_was_drawn_waits_until_the_player_is_home()
    {
        using var game = new TestGame();
        Stock(game);
        var summon = Widget.Find<Summon>();
        var popup = Widget.Find<SummonResultPopup>();
        summon.Show();
        game.Host.Advance(1);
        game.Host.Press(summon.CostButtons[1].Cost.SceneObject);
        game.Host.Settle();
        // The fight begins after the press and before the answer, so the result arrives while the
        // player is busy.
        BattleRenderer.Instance.IsOnBattle.Value = true;
        Assert.Null(game.Run());
        Assert.False(popup.IsActive());
        // The battle flag is not set back by the test; entering the lobby has to be enough to
        // bring the popup that was held back.
        Lobby.Enter();
        game.Host.Advance(3);
        Assert.True(popup.IsActive());

        // The second half closes the popup 0.3 after it was shown, while it is still unfolding.
        // The callback has to come all the same, and exactly once even though time runs on.
        var heard = 0;
        popup.Show(
            TableSheets.Instance.EquipmentSummonSheet.OrderedList![0], 1, [(ItemBase)Things().OfType<Equipment>().First()], () => heard++);
        game.Host.Advance(0.3);
        popup.Close();
        game.Host.Advance(8);
        Assert.Equal(1, heard);
    }

    [Theory]
    [InlineData(Key.Return)]
    [InlineData(Key.Escape)]
    public void Keys_hurry_to_what_was_drawn_and_not_past_it(Key key)
    {
        using var game = new TestGame();
        Stock(game);
        var popup = Widget.Find<SummonResultPopup>();
        var thing = ItemFactory.CreateItemUsable(TableSheets.Instance.EquipmentItemSheet[10110000], Guid.NewGuid(), 0);
        popup.Show(TableSheets.Instance.EquipmentSummonSheet.OrderedList![0], 1, [thing]);
        // A key is pressed every 0.15 until the buttons can be hit, at most a hundred times, which
        // makes 15 in all. None of these presses may close the popup; they may merely shorten the
        // show.
        for (var i = 0; i < 100 && !popup.Buttons.TakesHits; i++)
        {
            game.Host.Key(key);
            game.Host.Advance(0.15);
            Assert.True(popup.IsActive());
        }

        // The hurry ends with the thing fully visible. After a pause the same key has its second
        // meaning and closes the popup.
        Assert.Equal(1, popup.SingleSummonItemView.CanvasGroup.Alpha);
        game.Host.Advance(1);
        game.Host.Key(key);
        game.Host.Advance(1);
        Assert.False(popup.IsActive());
    }

    /// <summary>The button for the next summon comes where he taps.</summary>
    [Fact]
    public void Who_taps_through_what_was_drawn_buys_no_more()
    {
        using var game = new TestGame();
        Stock(game);
        var popup = Widget.Find<SummonResultPopup>();
        var thing = ItemFactory.CreateItemUsable(TableSheets.Instance.EquipmentItemSheet[10110000], Guid.NewGuid(), 0);
        popup.Show(TableSheets.Instance.EquipmentSummonSheet.OrderedList![0], 1, [thing]);
        game.Host.Advance(1);
        // Taps are given as a place on the screen and not as an object, so they strike whatever
        // lies there at the moment, as a finger would.
        var again = MiddleOf(popup.NormalDrawButton.Cost);
        for (var i = 0; i < 20; i++)
        {
            game.Host.Advance(1);
            game.Host.Press(again);
        }

        // CanPay is checked along with the calls, so that the missing purchase cannot be explained
        // by an empty purse.
        Assert.Equal((true, true, 0), (popup.Buttons.TakesHits, popup.NormalDrawButton.CanPay, game.Agent.Calls("EnqueueAction").Count));

        // Once too often on the way out, and then on purpose.
        var summon = Widget.Find<Summon>();
        summon.Show(SummonType.ARUA);
        Widget.Find<SummonProbabilityPopup>().Close(ignoreCloseAnimation: true);
        // The popup is closed for a moment so that the place of the screen's own button can be
        // measured before the popup covers it again.
        popup.Close(ignoreCloseAnimation: true);
        game.Host.Advance(1);
        var draw = summon.CostButtons[0].Cost;
        again = MiddleOf(draw);
        popup.Show(TableSheets.Instance.EquipmentSummonSheet.OrderedList![0], 1, [thing]);
        game.Host.Press(again);
        popup.Close(ignoreCloseAnimation: true);
        // The pauses add up: the taps fall about 0.2, 1.2 and 3.2 after the close. The first two
        // must be swallowed and the third must buy exactly once.
        foreach (var (pause, sent) in ((double, int)[])[(0.2, 0), (1, 0), (2, 1)])
        {
            game.Host.Advance(pause);
            game.Host.Press(again);
            game.Host.Settle();
            Assert.Equal(sent, game.Agent.Calls("EnqueueAction").Count);
        }
    }

    /// <summary>However slowly somebody taps, no price comes to where the summon was pressed, or where the smith was sent away.</summary>
    [Fact]
    public void What_was_drawn_is_left_where_the_smith_was()
    {
        using var game = new TestGame();
        Stock(game);
        var summon = Widget.Find<Summon>();
        summon.Show(SummonType.GRIMORE);
        Widget.Find<SummonProbabilityPopup>().Close(ignoreCloseAnimation: true);
        var smith = Widget.Find<CombinationLoadingScreen>();
        smith.Show();
        game.Host.Advance(1);
        // The places are measured while the screen and the smith are both shown, and kept as plain
        // points, since both are closed before the taps begin. The first cost button is left out.
        Vector2[] places = [.. summon.CostButtons.Skip(1).Select(button => MiddleOf(button.Cost)), MiddleOf(smith.ContinueText.Label)];
        smith.Close(ignoreCloseAnimation: true);
        summon.Close(ignoreCloseAnimation: true);
        var popup = Widget.Find<SummonResultPopup>();
        var thing = ItemFactory.CreateItemUsable(TableSheets.Instance.EquipmentItemSheet[10110000], Guid.NewGuid(), 0);
        // Each place gets a fresh popup and ten taps, two apart. By the end the taps must have led
        // out of the popup.
        foreach (var place in places)
        {
            popup.Show(TableSheets.Instance.EquipmentSummonSheet.OrderedList![0], 1, [thing]);
            for (var i = 0; i < 10; i++)
            {
                game.Host.Advance(2, real: true);
                game.Host.Press(place);
            }
        }

        // The log of calls runs on through all places, so 0 covers every tap made above.
        Assert.Equal((false, 0), (popup.IsActive(), game.Agent.Calls("EnqueueAction").Count));
    }

    /// <summary>The answer was lost, and the dust is gone.</summary>
    [Fact]
    public void The_price_follows_the_purse()
    {
        using var game = new TestGame();
        Stock(game);
        var summon = Widget.Find<Summon>();
        summon.Show(SummonType.ARUA);
        Widget.Find<SummonProbabilityPopup>().Close(ignoreCloseAnimation: true);
        game.Host.Advance(1);
        var button = summon.CostButtons[0].Cost.Button;
        Assert.Equal(Dye.Amber, button.Dye);
        var bag = States.Instance.CurrentAvatarState!.Inventory;
        bag.RemoveMaterial(Silver, 0, bag.GetMaterialCount(Silver));
        // The bag was changed in place, so the screen has to be told of it; the button then goes
        // from Amber, which it has while the dust suffices, to Heather.
        ReactiveAvatarState.UpdateInventory(bag);
        game.Host.Advance(1);
        Assert.Equal(Dye.Heather, button.Dye);
    }

    /// <summary>Hosts may ask for money beside the dust.</summary>
    [Fact]
    public void A_second_price_takes_no_room_from_the_words()
    {
        using var game = new TestGame();
        Widget.Find<Summon>().Show(SummonType.RUNE);
        var button = Widget.Find<Summon>().CostButtons[0].Cost;
        var before = RoomOfWords(new Cost("icon/dust", 30));
        Assert.Equal(before, RoomOfWords(new Cost("icon/dust", 30), new Cost("icon/coin", 77)));

        // Asks the button for the given prices and returns the width that is left for its words,
        // which is the label's width less its right margin. One price and two prices must leave
        // the same room.
        float RoomOfWords(params ReadOnlySpan<Cost> costs)
        {
            button.Ask(costs);
            return button.Button.Label!.Rect.Size.X - button.Button.Label.Margins.Right;
        }
    }

    /// <summary>What the button in the result says is what is sent, wherever the player has been meanwhile.</summary>
    [Fact]
    public void The_same_is_drawn_again()
    {
        using var game = new TestGame();
        Stock(game);
        var summon = Widget.Find<Summon>();
        var popup = Widget.Find<SummonResultPopup>();
        summon.Show(SummonType.RUNE);
        Widget.Find<SummonProbabilityPopup>().Close(ignoreCloseAnimation: true);
        game.Host.Advance(1);
        game.Host.Press(summon.CostButtons[1].Cost.SceneObject);
        game.Host.Settle();
        // Count and tab are changed between the press and its answer. If the result took its offer
        // from the screen, it would now offer a hundred draws, or another kind.
        summon.CountToggles[2].IsOn = true;
        summon.SummonObjects[3].TabToggle.IsOn = true;
        Assert.Null(game.Run());
        game.Host.Advance(13);
        game.Host.Press(popup.GoldenDrawButton.Cost.SceneObject);
        game.Host.Settle();
        // Takes the latest call and its first argument, which is the action sent by the button in
        // the result and not the one from the first press.
        var sent = Assert.IsType<Action.RuneSummon>(game.Agent.Calls("EnqueueAction")[^1][0]);
        Assert.Equal((20002, 10), (sent.GroupId, sent.SummonCount));
    }

    /// <summary>All chances of a summon together are certain, unless a place is empty.</summary>
    [Fact]
    public void Chances_are_told_for_each_dust()
    {
        using var game = new TestGame();
        game.ChooseHero();
        foreach (var kind in (SummonResult[])[SummonResult.Aura, SummonResult.Grimoire, SummonResult.Rune, SummonResult.FullCostume])
        {
            var details = SummonProbabilityPopup.GetDetails(SummonFrontHelper.GetSummonRowsBySummonResult(kind)).ToArray();
            // Each kind of dust has its own set of chances, so the sum is made per dust. A detail
            // that a dust cannot give adds 0, and the total must be 1 to four decimal places.
            foreach (var dust in details.SelectMany(detail => detail.RatioByCost.Keys).Distinct())
            {
                Assert.Equal(1, details.Sum(detail => detail.RatioByCost.GetValueOrDefault(dust)), 4);
            }
        }

        var chances = Widget.Find<SummonProbabilityPopup>();
        chances.Show(SummonResult.FullCostume);
        // Costumes have no tab for skills, whereas runes have one, and pressing it opens the popup
        // with the skills.
        Assert.False(chances.SkillsTab.SceneObject.ActiveSelf);
        chances.Show(SummonResult.Rune);
        game.Host.Advance(1);
        game.Host.Press(chances.SkillsTab.SceneObject);
        Assert.True(Widget.Find<SummonSkillsPopup>().IsActive());
        UI.Model.SummonDetail aura = new(432);
        Assert.DoesNotContain('(', aura.SkillName);
        var close = Widget.Find<SummonDetailPopup>();
        close.Show(aura);
        Assert.Equal(aura.SkillName, close.SkillTitle.Text);
        // Ratios are written as percentages without trailing zeros: 0.0125 becomes 1.25%, and
        // 0.00001 still shows as 0.001%. A ratio of 0 is a dash and not 0%.
        Assert.Equal(
            ["1.25%", "10.4895%", "0.001%", "-"],
            ((float[])[0.0125f, 0.104895f, 0.00001f, 0]).Select(SummonDetailCell.GetRatioString));
    }

    /// <summary>The bars of an aura are as long as its extras are likely. What costumes and runes have is certain.</summary>
    [Theory]
    [InlineData(432, "1, 0.4, 0.2, skill 0.15 15%")]
    [InlineData(40100010, "1, 1")]
    [InlineData(10001, "1, 1, 1")]
    [InlineData(40007, "skill 1, 1, 1")]
    public void A_summoned_thing_tells_how_likely_its_extras_are(int id, string chances)
    {
        using var game = new TestGame();
        game.ChooseHero();
        var details = Widget.Find<SummonDetailPopup>();
        details.Show(new UI.Model.SummonDetail(id));
        var options = details.RecipeOptionView;
        // Writes the visible lines in the order in which they stand on screen, which is why the
        // skill comes first for 40007. A line is its bar's value and its text; with an empty text
        // "1 " is trimmed to "1". The invariant culture keeps the point in 0.4.
        Assert.Equal(chances, string.Join(", ", options.OptionViews.Concat(options.SkillViews)
            .Where(line => line.ParentObject.ActiveSelf)
            .OrderBy(line => line.ParentObject.Transform.SiblingIndex)
            .Select(line => string.Create(
                CultureInfo.InvariantCulture,
                $"{(options.SkillViews.Contains(line) ? "skill " : "")}{line.PercentageSlider.Value} {line.PercentText.Text}").TrimEnd())));
    }

    /// <summary>Several come in one frame where there is no frame for each.</summary>
    [Fact]
    public void A_hundred_things_come_one_by_one_in_little_more_than_a_second()
    {
        using var game = new TestGame();
        Stock(game);
        var popup = Widget.Find<SummonResultPopup>();
        var thing = ItemFactory.CreateItemUsable(TableSheets.Instance.EquipmentItemSheet[10110000], Guid.NewGuid(), 0);
        popup.Show(TableSheets.Instance.EquipmentSummonSheet.OrderedList![0], 100, [.. Enumerable.Repeat(thing, 110)]);
        // Waits for the first visible thing, so that the measured time leaves out whatever the
        // popup plays before it.
        game.Host.Until(() => Seen() > 0, limit: 20);
        var begin = Clock.Game;
        // Each frame must bring at least one new thing and at most five, so the row neither stalls
        // nor appears in one lump. All 110 have to stand within 1 to 1.2 seconds.
        for (var seen = Seen(); seen < 110; seen = Seen())
        {
            game.Host.Step();
            Assert.InRange(Seen(), seen + 1, seen + 5);
        }

        Assert.InRange((Clock.Game - begin).TotalSeconds, 1, 1.2);

        int Seen() => popup.ManySummonItemViews.Count(cell => cell.CanvasGroup.Alpha == 1);
    }

    /// <summary>The published tables may leave a whole kind out.</summary>
    [Fact]
    public void A_kind_that_cannot_be_drawn_has_no_chances()
    {
        using var game = new TestGame();
        game.ChooseHero();
        var chances = Widget.Find<SummonProbabilityPopup>();
        // A kind without anything to draw must still open the popup, merely without the tab for
        // skills.
        chances.Show(SummonResult.Title);
        game.Host.Advance(1);
        Assert.True(chances.IsActive());
        Assert.False(chances.SkillsTab.SceneObject.ActiveSelf);
    }

    /// <summary>
    /// Corners 0 and 2 lie opposite each other, so half their sum is the middle: (2, 1) and (6, 3)
    /// give (4, 2). The result is turned into screen coordinates, which Press needs for a tap at a
    /// place.
    /// </summary>
    private static Vector2 MiddleOf(Component part) => Camera2D.Main!.WorldToScreen(
        (((RectTransform)part.Transform).Corners[0] + ((RectTransform)part.Transform).Corners[2]) / 2);

    /// <summary>
    /// Copied into an array so that a reading taken before a summon does not change with the bag.
    /// Materials and other stackable things are left out.
    /// </summary>
    private static IEnumerable<INonFungibleItem> Things() =>
        States.Instance.CurrentAvatarState!.Inventory.Items.Select(entry => entry.ItemBase).OfType<INonFungibleItem>().ToArray();

    /// <summary>
    /// Adds up the whole units of every rune in the table. It relies on the balances having been
    /// loaded, which Stock sees to.
    /// </summary>
    private static System.Numerics.BigInteger Stones() => TableSheets.Instance.RuneSheet.Values
        .Aggregate(System.Numerics.BigInteger.Zero, (sum, rune) => sum + States.Instance.CurrentAvatarBalances[rune.Ticker].MajorUnit);

    /// <summary>
    /// Gives the chosen hero 20,000 of each of the four dusts. The hero comes first, then the
    /// chain's world is changed, and Reread brings the new bag to the client; without it the screen
    /// would still count the old one.
    /// </summary>
    private static void Stock(TestGame game)
    {
        TestGame.TellItems();
        game.ChooseHero(clearedStage: 50);
        foreach (var dust in (CostType[])[CostType.SilverDust, CostType.GoldDust, CostType.RubyDust, CostType.EmeraldDust])
        {
            game.Chain.World = game.Chain.World.WithItem(
                1, ItemFactory.CreateMaterial(TableSheets.Instance.MaterialItemSheet[(int)dust]), 20_000);
        }

        game.Reread();
        var balances = States.Instance.InitAvatarBalancesAsync(game.Agent.Object.BlockTipStateRootHash);
        // The balances are loaded by a task of its own, so the wait runs on real time. Stones
        // reads them afterwards.
        game.Host.Until(() => balances.IsCompleted, realTime: true);
    }
}

/// <summary>
/// Gathers the popup's cells from the three places where it keeps them and leaves out those not
/// visible in the tree, so that a test need not know which layout a number of draws uses. A single
/// thing, for example, has a view of its own.
/// </summary>
file static class Cells
{
    public static SummonItemView[] GetComponents(this SummonResultPopup popup) =>
        [.. popup.SummonItemViews.Append(popup.SingleSummonItemView)
            .Concat(popup.ManySummonItemViews)
            .Where(cell => cell.SceneObject.ActiveInTree)];
}
