/*
 * Plays the spring, where five things of one grade become one, from choosing the things in the
 * registration popup to the result screen. ShowAuras and ShowCostumes put things into the chain's
 * world, reread the hero and open the spring or the popup; PutIn fills the spring directly.
 * BeforeSale plans a change of prices and returns the action that starts it, so a test can place
 * the change between two steps of the player. Worn things, the last costume for the album and a
 * yes given too late are the cases in which something must be held back or asked about.
 */
namespace Velmora.Client.Tests;

using R3;
using Velmora.Action;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.State;
using Velmora.TableData;
using Velmora.Tests;
using Velmora.UI;
using static Forge;

/// <summary>The spring, in which several things become one.</summary>
public class SynthesisTests
{
    /// <summary>
    /// A merge takes five. With 5 costumes held none would be left for the album, so a question
    /// must come; with 6 one remains, and the merge needs no question.
    /// </summary>
    [Theory]
    [InlineData(5, true)]
    [InlineData(6, false)]
    public void Whoever_merges_the_last_costume_for_the_album_is_asked(int held, bool isAsked)
    {
        using var game = new TestGame();
        var popup = ShowCostumes(game, held);
        // With 5 held the popup chooses nothing by itself, so they are clicked by hand. With 6 it
        // has already chosen five, and no click is needed.
        foreach (var costume in States.Instance.CurrentAvatarState!.Inventory.Costumes.Take(isAsked ? 5 : 0).ToArray())
        {
            popup.SynthesisInventory.Context.OnClick.OnNext(costume);
        }

        game.Host.Press(popup.RegistrationButton.SceneObject);
        game.Host.Advance(1);
        AssertAsked(isAsked, 40100001);
    }

    [Theory]
    [InlineData(5, "× 0")]
    [InlineData(6, "× 1")]
    public void A_costume_that_the_album_lacks_is_not_merged_unasked(int held, string chosen)
    {
        using var game = new TestGame();
        Assert.Equal(chosen, ShowCostumes(game, held).NumberSynthesisText.Text);
    }

    [Fact]
    public void Many_auras_become_one()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 50);
        EngineHost.Current.Services.Preferences.Set("Tutorial_Check_Synthesis_0", 1);
        var tables = TableSheets.Instance;
        // From 23 auras four merges of five can be made, and three auras are left over.
        for (var i = 0; i < 23; i++)
        {
            game.Chain.World = game.Chain.World.WithItem(
                1, ItemFactory.CreateItemUsable(tables.EquipmentItemSheet[10620001], Guid.NewGuid(), 0));
        }

        game.Reread();
        var spring = Widget.Find<Synthesis>();
        spring.Show();
        game.Host.Advance(1);
        game.Host.Press(spring.SynthesisScroll.SceneObject.GetInChildren<SynthesisCell>()!.SelectButton.SceneObject);
        game.Host.Advance(1);
        var popup = Widget.Find<SynthesisRegistrationPopup>();
        game.Host.Press(popup.AutoSelectAllButton.SceneObject);
        Assert.Equal("× 4", popup.NumberSynthesisText.Text);
        // Return registers the choice just as the button does, so the spring is filled when its
        // things are removed in the next step.
        game.Host.Key(Key.Return);
        game.Host.Advance(1);
        game.Host.Press(spring.SynthesisModule.RemoveAllButton.SceneObject);
        game.Host.Press(spring.SynthesisScroll.SceneObject.GetInChildren<SynthesisCell>()!.SelectButton.SceneObject);
        game.Host.Advance(1);
        Assert.Equal("× 1", popup.NumberSynthesisText.Text); // what was removed is forgotten
        game.Host.Press(popup.AutoSelectAllButton.SceneObject);
        game.Host.Press(popup.Cross.SceneObject);
        game.Host.Advance(1);
        game.Host.Press(spring.SynthesisScroll.SceneObject.GetInChildren<SynthesisCell>()!.SelectButton.SceneObject);
        game.Host.Advance(1);
        Assert.Equal("× 4", popup.NumberSynthesisText.Text); // but not what was never registered
        game.Host.Press(popup.RegistrationButton.SceneObject);
        game.Host.Advance(1);
        // After registering, the list in the spring must have scrolled to its end.
        AssertShowsLast(spring.SynthesisModule.Scroll);
        game.Host.Press(spring.SynthesisModule.SynthesisButton.Button.SceneObject);
        game.Host.Settle();
        // The blocker lies over the buttons from the press until the answer, so the same things
        // cannot be sent twice.
        Assert.True(spring.SynthesisModule.ButtonBlockerOnSynthesis.ActiveSelf);

        Assert.Null(game.Run());
        Assert.False(spring.SynthesisModule.ButtonBlockerOnSynthesis.ActiveSelf);
        // Twenty of the 23 are consumed and four are made, which leaves 7.
        Assert.Equal(
            23 - 20 + 4, States.Instance.CurrentAvatarState!.Inventory.Equipments.Count(item => item.ItemSubType == ItemSubType.Aura));
        game.Host.Advance(9); // whoever has done it goes first
        var results = Widget.Find<SynthesisResultScreen>();
        Assert.Equal((true, false), (results.IsActive(), Widget.Find<SynthesizeLoadingScreen>().IsActive()));
        game.Host.Advance(8);
        // The things on the result screen can be pressed, and open the tooltip for equipment.
        game.Host.Press(results.SceneObject.GetInChildren<SynthesisResultItemView>()!.Cell.SceneObject);
        game.Host.Advance(1);
        Assert.True(Widget.Find<EquipmentTooltip>().IsActive());
    }

    /// <summary>
    /// With 3 of 5 auras the hint names the two that are lacking. Once there are enough it tells
    /// the player to choose a grade.
    /// </summary>
    [Theory]
    [InlineData(3, "Rare: 2 more needed")]
    [InlineData(5, "Choose a grade on the left")]
    public void The_spring_says_what_a_merge_still_needs(int auras, string hint)
    {
        using var game = new TestGame();
        Assert.Equal(hint, ShowAuras(game, auras).SynthesisModule.Hint.Text);
    }

    [Fact]
    public void The_spring_follows_a_sale_that_begins()
    {
        using var game = new TestGame();
        var spring = ShowAuras(game, 4);
        // The sale multiplies the five needed by 0.8, which makes 4. The four auras are one short
        // before it begins and enough afterwards.
        var begin = BeforeSale(game, $"{BoostScheduleSheet.Targets.SynthesizeRequiredCount},*,MUL,0.8");
        spring.Show();
        game.Host.Advance(1);
        Assert.Equal("Rare: 1 more needed", spring.SynthesisModule.Hint.Text);
        begin();
        Assert.Equal("Choose a grade on the left", spring.SynthesisModule.Hint.Text);
    }

    /// <summary>Only a sale of merges changes what the chosen things make.</summary>
    [Theory]
    [InlineData(BoostScheduleSheet.Targets.SynthesizeRequiredCount, 0)]
    [InlineData(BoostScheduleSheet.Targets.EnhancementHammerExp, 5)]
    public void The_spring_is_emptied_by_a_sale_of_merges_alone_and_says_so(string target, int left)
    {
        using var game = new TestGame();
        var spring = ShowAuras(game, 5);
        var begin = BeforeSale(game, $"{target},*,MUL,0.8");
        // The note about the changed price is looked for among the texts on screen, so the widget
        // that shows notes has to be open first.
        Widget.Find<NotificationSystem>().Show();
        spring.CheckTutorial(); // the guide would hold the note back
        spring.Show();
        PutIn(spring);
        // The registration popup is opened over the filled spring, because a sale of merges has to
        // close it as well as empty the spring. A sale on hammers must touch neither.
        spring.SynthesisScroll.SceneObject.GetInChildren<SynthesisCell>()!.SelectButton.Press();
        begin();
        Assert.Equal((left, left > 0), (spring.SynthesisModule.Materials.Count, Widget.Find<SynthesisRegistrationPopup>().IsActive()));
        Assert.Equal(left == 0, game.Host.Texts().Contains("The price has just changed. Have another look, then go on."));
    }

    [Fact]
    public void Only_what_the_hero_puts_on_meanwhile_leaves_the_spring()
    {
        using var game = new TestGame();
        var spring = ShowAuras(game, 5);
        var auras = States.Instance.CurrentAvatarState!.Inventory.Equipments.ToArray();
        var worn = States.Instance.CurrentItemSlotStates[BattleType.Adventure].Equipments;
        // The first aura is already worn when the spring is filled. It must stay, since it was not
        // put on meanwhile.
        worn.Add(auras[0].ItemId);
        spring.Show();
        PutIn(spring);
        var hero = Widget.Find<AvatarInfoPopup>();
        hero.Show();
        // Opening and closing the hero's popup without a change must leave all five in the spring.
        hero.Close(ignoreCloseAnimation: true);
        Assert.Equal(auras, spring.SynthesisModule.Materials);
        hero.Show();
        // Now the second aura is put on while the popup is open. When it closes, that one alone
        // has to leave, and the others keep their order.
        worn.Add(auras[1].ItemId);
        hero.Close(ignoreCloseAnimation: true);
        Assert.Equal([auras[0], .. auras[2..]], spring.SynthesisModule.Materials);
    }

    /// <summary>A yes counts for what was shown before the question.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_yes_that_comes_after_a_sale_has_begun_gives_nothing_away(bool isMerge)
    {
        using var game = new TestGame();
        Button button;
        System.Action begin;
        if (isMerge)
        {
            Widget.Find<Synthesis>().Show();
            var popup = ShowCostumes(game, 5);
            begin = BeforeSale(game, $"{BoostScheduleSheet.Targets.SynthesizeRequiredCount},*,MUL,0.8");
            // All five costumes are chosen, so none would be left for the album and the press
            // below leads to a question.
            foreach (var costume in States.Instance.CurrentAvatarState!.Inventory.Costumes.ToArray())
            {
                popup.SynthesisInventory.Context.OnClick.OnNext(costume);
            }

            button = popup.RegistrationButton;
        }
        else
        {
            Stock(game, 2);
            begin = BeforeSale(game, $"{BoostScheduleSheet.Targets.EnhancementHammerExp},*,MUL,2");
            var fire = Widget.Find<Enhancement>();
            fire.Show();
            game.Host.Advance(1);
            // The entries are copied before the clicks, so that the loop does not depend on a list
            // which the clicks may change.
            var things = fire.EnhancementInventory.Items.Select(entry => entry.Item).ToArray();
            things.OfType<Equipment>().ToList().ForEach(fire.Click);
            fire.Click(things.First(item => item.Id == Hammer));
            game.Host.Advance(1);
            // One hammer is added and applied; the press on the upgrade button then leads to a
            // question, as the merge does in the other case.
            game.Host.Press(Widget.Find<AddHammerPopup>().HammerCount.AddButtons[0].SceneObject);
            game.Host.Press(Widget.Find<AddHammerPopup>().ApplyButton.SceneObject);
            game.Host.Advance(1);
            button = fire.UpgradeButton.Button;
        }

        Widget.Find<NotificationSystem>().Show();
        game.Host.Press(button.SceneObject);
        game.Host.Advance(1);
        // The sale begins while the question is open. The yes that follows must bring the note and
        // send no action, because it was given for the old terms.
        begin();
        game.Host.Press(Widget.Find<IconAndButtonSystem>().UiBySystemType[0].ConfirmButton.SceneObject);
        game.Host.Advance(1);
        Assert.Contains("The price has just changed. Have another look, then go on.", game.Host.Texts());
        Assert.Empty(game.Agent.Calls("EnqueueAction"));
    }

    [Fact]
    public void A_merge_that_would_take_what_is_worn_is_not_called_possible()
    {
        using var game = new TestGame();
        var spring = ShowAuras(game, 5);
        var cell = spring.SynthesisScroll.SceneObject.GetInChildren<SynthesisCell>()!;
        Assert.Equal(1, cell.CountBadge.Count);
        // Five auras allow one merge, but with one of them worn only four are free. Showing the
        // kind again must therefore bring the badge down from 1 to 0.
        States.Instance.CurrentItemSlotStates[BattleType.Adventure].Equipments.Add(
            States.Instance.CurrentAvatarState!.Inventory.Equipments.First(item => item.ItemSubType == ItemSubType.Aura).ItemId);
        spring.ShowKind(ItemSubType.Aura);
        Assert.Equal(0, cell.CountBadge.Count);
    }

    /// <summary>
    /// The range must not be zero, otherwise a list too short to scroll would pass as standing at
    /// its end.
    /// </summary>
    private static void AssertShowsLast(ScrollView things)
    {
        Assert.NotEqual(default, things.Range);
        Assert.Equal(things.Range, things.Position);
    }

    /// <summary>Brings a sale that begins when the result is called.</summary>
    private static System.Action BeforeSale(TestGame game, string sale)
    {
        // Six blocks ahead leaves the test time to set its scene under the old prices.
        var start = game.Chain.BlockIndex + 6;
        game.Game.TableSheets = ShippedTables.All.With(
            nameof(BoostScheduleSheet),
            $"id,target,target_id,op,value,start_block,end_block\n1,{sale},{start},99999");
        // Starts the sale by moving the chain to its first block and announcing it; the host then
        // advances so that the widgets can follow.
        return () =>
        {
            game.Chain.BlockIndex = start;
            game.Blocks.OnNext(start);
            game.Host.Advance(1);
        };
    }

    /// <summary>
    /// Gives the hero the wanted number of equal auras, each with an id of its own so that they
    /// count as separate things, and rereads him before the spring is shown.
    /// </summary>
    private static Synthesis ShowAuras(TestGame game, int count)
    {
        game.ChooseHero(clearedStage: 50);
        for (var i = 0; i < count; i++)
        {
            game.Chain.World = game.Chain.World.WithItem(
                1, ItemFactory.CreateItemUsable(TableSheets.Instance.EquipmentItemSheet[10620001], Guid.NewGuid(), 0));
        }

        game.Reread();
        var spring = Widget.Find<Synthesis>();
        spring.ShowKind(ItemSubType.Aura);
        return spring;
    }

    /// <summary>Puts all auras in.</summary>
    private static void PutIn(Synthesis spring) => spring.SynthesisModule.UpdateData(
        [.. States.Instance.CurrentAvatarState!.Inventory.Equipments], new(Grade.Rare, ItemSubType.Aura, 5));

    /// <summary>
    /// Shows the popup for merges of five costumes of one row, whose grade is taken from the table.
    /// The callback is empty, so registering here hands the choice to nobody.
    /// </summary>
    private static SynthesisRegistrationPopup ShowCostumes(TestGame game, int count)
    {
        game.ChooseHero(clearedStage: 50);
        var row = TableSheets.Instance.CostumeItemSheet[40100001];
        for (var i = 0; i < count; i++)
        {
            game.Chain.World = game.Chain.World.WithItem(1, ItemFactory.CreateCostume(row, Guid.NewGuid()));
        }

        game.Reread();
        var popup = Widget.Find<SynthesisRegistrationPopup>();
        popup.Show(new((Grade)row.Grade, ItemSubType.FullCostume, 5), (_, _) => { });
        game.Host.Advance(1);
        return popup;
    }
}
