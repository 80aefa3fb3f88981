/*
 * Checks what tooltips say, where they open and how they close, for items, currencies, skills,
 * stats, closed slots and help pages. A test first creates a TestGame, because widgets, tables and
 * states are then reached through static lookups. It opens a tooltip directly with Show or by a
 * press on a cell, lets the host advance time where layout or animation needs it, and reads texts,
 * corners and active flags back. Expected values come from the shipped tables or are written out
 * in the test.
 */
namespace Velmora.Client.Tests;

using Velmora.Engine;
using Velmora.Game.Battle;
using Velmora.L10n;
using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.State;
using Velmora.UI;
using Velmora.UI.Model;

public class TooltipTests
{
    /// <summary>Of every kind of thing, from the tables that the game comes with.</summary>
    [Fact]
    public void Everything_can_be_looked_at()
    {
        using var game = new TestGame().WithHero();
        // The cell hangs on the main canvas, outside any window, and is reused for the whole loop,
        // so a row must also replace what the row before it left in the cell.
        var cell = new Box(Scene.Place(SceneObject.Ui("Place"), MainCanvas.Instance.Transform)).Cell(At.Center(70, 70));
        foreach (var row in ShippedTables.All.ItemSheet.Values)
        {
            cell.ShowItem(row.Id, 3);
            cell.Press();
            // The tooltip is looked up by item type after the press, so the test also proves that
            // the press opened the one belonging to that type.
            var tooltip = ItemTooltip.Find(row.ItemType);
            Assert.True(tooltip.IsActive());
            Assert.DoesNotContain(game.Host.Texts(tooltip.SceneObject.Name), text => text.Contains('!'));
            // Closed without waiting for an animation, since no time passes in this loop. A
            // tooltip left open would let the active check of the next row pass without its press
            // having worked.
            tooltip.Close(true);
        }

        // The two added tickers are the counterexamples: the check on the subtype text expects
        // "stones" for the others and its absence for these two.
        foreach (var ticker in Velmora.Lookup.Tickers.GetTickers().Concat(["CRYSTAL", "QMZ"]))
        {
            cell.ShowCurrency(ticker, 1234);
            cell.Press();
            var tooltip = Widget.Find<FungibleAssetTooltip>();
            Assert.Equal("+1,234", tooltip.Detail.Icons.CountText.Text); // a gain, not what the player has
            Assert.Equal(ticker is not ("CRYSTAL" or "QMZ"), tooltip.Detail.Icons.SubTypeText.Text.Contains("stones"));
            Assert.DoesNotContain(game.Host.Texts(tooltip.SceneObject.Name), text => text.Contains('!'));
            tooltip.Close(true);
        }
    }

    [Fact]
    public void Stones_tell_what_the_young_rune_gives_and_whether_they_can_be_sold()
    {
        using var game = new TestGame().WithHero();
        var tooltip = Widget.Find<FungibleAssetTooltip>();
        // The balance is passed as the text "0", so the level 1 description has to come from the
        // rune's table row and not from anything the hero owns.
        tooltip.Show(ShippedTables.All.RuneSheet.OrderedList![0].Ticker, "0", onClose: null);
        Assert.Contains("\nLv. 1\n", tooltip.Detail.Description.ItemDescriptionText.Text);
        Assert.True(tooltip.Detail.TradableText.Whole.ActiveSelf);
        Assert.Equal(L10nManager.Localize("UI_REQUIRED_LEVEL", 1), tooltip.Detail.Description.LevelLimitText.Text);
    }

    /// <summary>The pup comes to the pointer, wherever there is a place that is still closed.</summary>
    [Fact]
    public void What_a_closed_place_needs_can_be_read()
    {
        using var game = new TestGame();
        // With stage 3 cleared, part of the equipment slots are still locked, and those are what
        // the test needs.
        game.ChooseHero(clearedStage: 3);
        Widget.Find<BattlePreparation>().Show(StageType.HackAndSlash, 1, 1, "There");
        game.Host.Advance(1);
        var places = Widget.Find<BattlePreparation>().SceneObject.GetAllInChildren<EquipmentSlot>().Where(slot => slot.IsLock).ToArray();
        // Without this check the loop would pass on an empty array if no slot were locked.
        Assert.NotEmpty(places);
        foreach (var place in places)
        {
            // A wheel turn of zero brings the pointer to the slot without pressing or scrolling
            // anything.
            game.Host.Wheel(place.SceneObject, 0);
            game.Host.Advance(1);
            Assert.Contains(game.Host.Texts("UI_MessageCatTooltip"), text => text.Contains("\nLv. ", StringComparison.Ordinal));
            // Checked for one slot after another, because the tooltip follows the pointer and its
            // position on the screen differs with the slot.
            Assert.Empty(ScreenCheck.Faults());
        }
    }

    /// <summary>Ten units beside what was pressed, where there is more room, and never past the edge.</summary>
    [Theory]
    [InlineData(20, 20, true)]
    [InlineData(500, 300, true)]
    [InlineData(600, 300, false)]
    [InlineData(1050, 560, false)]
    public void A_sheet_opens_beside_its_thing(float x, float y, bool isRight)
    {
        using var game = new TestGame().WithHero();
        // Corner 0 holds the smallest X and Y and corner 2 the largest, which the subtractions
        // below rely on.
        var screen = ((RectTransform)MainCanvas.Instance.GetLayerRootTransform(WidgetType.Widget)).Corners;
        var cell = new Box(MainCanvas.Instance.GetLayerRootTransform(WidgetType.Widget).SceneObject).Cell(At.TopLeft(x, y, 70, 70));
        cell.ShowItem(ShippedTables.All.EquipmentItemSheet.Values.First().Id, 1);
        game.Host.Press(cell.SceneObject);
        game.Host.Advance(1);
        // The cell is laid out 70 wide, so its measured width divided by 70 is the size of one
        // layout unit. Dividing by it makes the checks independent of the canvas scale.
        var unit = (cell.Rect.Corners[2].X - cell.Rect.Corners[0].X) / 70;
        var thing = cell.Rect.Corners;
        var sheet = ItemTooltip.Find(ItemType.Equipment).Panel.Corners;
        // The gap is measured between the edges that face each other. A cell at x 20 ends at 90,
        // so its sheet begins at 100; for a cell at x 600 the sheet lies on the left and ends at
        // 590.
        Assert.Equal(10, (isRight ? sheet[0].X - thing[2].X : thing[0].X - sheet[2].X) / unit, 1);
        // The four margins to the screen's edges, left, bottom, right and top, must be at least
        // ten units; 9.9 leaves room for rounding.
        Assert.All(
            [sheet[0].X - screen[0].X, sheet[0].Y - screen[0].Y, screen[2].X - sheet[2].X, screen[2].Y - sheet[2].Y],
            edge => Assert.InRange(edge / unit, 9.9f, 2000));
    }

    /// <summary>Luck is told from its least to its most, and a weakness with the end to which it adds up.</summary>
    [Theory]
    [InlineData(100001, 20, 20, 100, 100, "20% chance of a strong strike 100.")]
    [InlineData(100001, 20, 25, 100, 140, "20–25% chance of a strong strike 100–140.")]
    [InlineData(200001, 20, 25, 100, 100, "20–25% chance to heal 100.")]
    [InlineData(210002, 20, 20, 5, 5, "20% chance: ATK up 25%.")]
    [InlineData(220001, 20, 20, -5, -5, "20% chance: the enemy's ATK -20%. ATK cannot drop by more than 50% in all.")]
    public void A_skill_without_words_of_its_own_is_told_in_common_ones(
        int id, int chance, int bestChance, int power, int bestPower, string told)
    {
        using var game = new TestGame().WithHero();
        // With its own text gone, the skill has to be described from the common wording. The entry
        // is removed before the tooltip is filled, as the text is looked up then.
        L10n.L10nManager.Texts.Remove($"SKILL_DESCRIPTION_{id}");
        var tag = Widget.Find<Enhancement>().StatTooltip;
        // Each pair is the least and the best value. Equal ends are told as one number, so (20,
        // 20) reads "20%" and (20, 25) reads "20–25%".
        tag.PointAt(tag.Rect, ShippedTables.All.SkillSheet[id], (chance, bestChance), (power, bestPower), (0, 0), StatType.NONE);
        // The body may go on with further lines; the first is the one that holds the description.
        Assert.Equal(told, tag.Body.PlainText.Split('\n')[0]);
    }

    [Fact]
    public void A_number_of_the_hero_stands_beside_what_comes_to_it()
    {
        using var game = new TestGame();
        Box place = new(Scene.Place(SceneObject.Ui("Place"), MainCanvas.Instance.Transform));
        var line = place.Stat(At.Size(172, 56), "icon/heart");
        var small = Widget.Find<AvatarInfoPopup>().Information.Stats.StatViews[0];
        // CDMG is kept in hundredths of a percent, so 150 reads "1.5%" and a change of -20 reads
        // "-0.2%".
        line.Show(StatType.CDMG, 150, -20);
        Assert.Equal(("CDMG", "1.5%", "-0.2%"), (line.Name.Text, line.Value.Text, line.Gain.PlainText));
        // The small view is given a gain of 100 as well but leaves its gain text empty, while HP
        // is shown as a plain number with separators.
        small.Show(StatType.HP, 12345, 100);
        Assert.Equal(("HP", "12,345", ""), (small.Name.Text, small.Value.Text, small.Gain.Text));
    }

    [Fact]
    public void A_material_says_where_it_is_found()
    {
        using var game = new TestGame().WithHero();
        // The material is taken from the rewards of stage 1, which is why the first place offered
        // has to end in " 1".
        var reward = ShippedTables.All.StageSheet[1].Rewards[0].ItemId;
        var tooltip = (MaterialTooltip)ItemTooltip.Find(ItemType.Material);
        tooltip.Show(
            ItemFactory.CreateMaterial(ShippedTables.All.MaterialItemSheet[reward]), string.Empty, interactable: false, onSubmit: null);
        game.Host.Advance(1);
        var first = tooltip.AcquisitionPlaceButtons[0];
        var second = tooltip.AcquisitionPlaceButtons[1];
        Assert.EndsWith(" 1", first.Label.Text);
        // Null marks a place that can be entered, as the press on the first button shows further
        // down.
        Assert.Equal((null, ""), (first.Opens, second.Opens));
        // The list of places is opened by this button first; the place's own button is pressed
        // after it has become visible.
        game.Host.Press(tooltip.DescriptionButton.SceneObject);
        Assert.True(tooltip.AcquisitionPlaceDescription.SceneObject.ActiveSelf);
        game.Host.Advance(1);
        game.Host.Press(first.Button.SceneObject);
        game.Host.Advance(1);
        Assert.Equal((false, true), (tooltip.IsActive(), Widget.Find<BattlePreparation>().IsActive()));
    }

    [Fact]
    public void A_locked_place_of_a_material_says_when_it_opens()
    {
        using var game = new TestGame();
        // One stage short of the tenth, so the place of this material is still closed.
        game.ChooseHero(clearedStage: 9);
        // The answer to the press appears as a one-line message, so the widget that displays it
        // has to be open beforehand.
        Widget.Find<OneLineSystem>().Show();
        var tooltip = (MaterialTooltip)ItemTooltip.Find(ItemType.Material);
        tooltip.Show(
            ItemFactory.CreateMaterial(ShippedTables.All.MaterialItemSheet[CostTypeExtensions.HourglassId]), string.Empty, interactable: false,
            onSubmit: null);
        game.Host.Advance(1);
        game.Host.Press(tooltip.AcquisitionPlaceButtons[0].SceneObject);
        game.Host.Advance(1);
        Assert.Contains("Opens after stage 10.", game.Host.Texts());
    }

    [Fact]
    public void A_tooltip_does_one_thing_and_leaves_with_the_next_press_beside_it()
    {
        using var game = new TestGame().WithHero();
        var host = game.Host;
        var weapon = States.Instance.CurrentAvatarState!.Inventory.Equipments.First();
        var worn = 0;
        var closed = 0;
        var tooltip = ItemTooltip.Find(ItemType.Equipment);
        // The two callbacks count submitting and closing separately, which shows that one press on
        // the button causes exactly one of each.
        tooltip.Show(new InventoryItem(weapon, 1, false, false), "Wear", interactable: true, () => worn++, () => closed++);
        host.Advance(1);
        // A press on the tooltip's own panel must not count as one beside it.
        host.Press(tooltip.Panel.SceneObject);
        Assert.True(tooltip.IsActive());
        host.Press(tooltip.SubmitButton.SceneObject);
        host.Advance(1);
        Assert.Equal((1, 1, false), (worn, closed, tooltip.IsActive()));

        // An empty label hides the container of the submit button, leaving a tooltip that can just
        // be read.
        tooltip.Show(weapon, string.Empty, interactable: false, onSubmit: null);
        host.Advance(1);
        Assert.False(tooltip.SubmitButtonContainer.ActiveInTree);
        host.Key(Key.Escape);
        host.Advance(1);
        // Escape must be used up by the tooltip. If it went further, the question about quitting
        // would open too; TryFind allows for that widget not existing yet.
        Assert.Equal((false, false), (tooltip.IsActive(), Widget.TryFind<QuitSystem>(out var question) && question.IsActive()));
    }

    [Fact]
    public void Help_is_shown_once_and_a_pup_leaves_with_its_window()
    {
        using var game = new TestGame();
        var host = game.Host;
        HelpTooltip.HelpMe(1, showOnceForEachAgentAddress: true);
        host.Advance(2);
        var help = HelpTooltip.Instance;
        Assert.DoesNotContain(host.Texts(help.SceneObject.Name), text => text.Contains('!'));
        host.Press(help.NextButton.SceneObject);
        host.Advance(1);
        // Pages are turned until the last one offers its closing button. The number of pages comes
        // from the help data, so it is not fixed here.
        while (!help.GotItButton.SceneObject.ActiveInTree)
        {
            host.Press(help.NextButton.SceneObject);
        }

        host.Advance(5);
        // A page number out of range is refused and leaves the current page as it was, still at
        // its end after the five seconds.
        Assert.Equal((false, true), (help.TrySetPage(99), help.IsEndOfCurrentPage()));
        host.Press(help.GotItButton.SceneObject);
        host.Advance(1);
        // The same help id has been seen by this agent, so the second call must leave the tooltip
        // closed.
        HelpTooltip.HelpMe(1, showOnceForEachAgentAddress: true);
        Assert.False(help.IsActive());

        var maker = Widget.Find<SettingPopup>();
        maker.Show();
        // The window passed as the last argument owns the message: closing it hides the message
        // without a call on the message itself.
        var cat = Widget.Find<MessageCatTooltip>().Show(followMouse: false, "Not yet.", maker.SceneObject);
        host.Advance(1);
        Assert.True(cat.IsShown);
        maker.Close(true);
        Assert.False(cat.IsShown);
    }
}
