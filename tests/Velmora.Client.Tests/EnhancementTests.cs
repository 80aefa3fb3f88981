/*
 * Drives the enhancement screen in a simulated game and compares what it promises with what the
 * chain makes of it. A typical test stocks the bag, shows the screen, lets some time pass, clicks
 * a base piece and then its materials, and presses the upgrade button; running the game then
 * carries out the queued action. Items that a test adds itself go into the chain's world first and
 * reach the client's state only through Reread. Other tests look at the auto-select button, the
 * questions asked before a loss, the result screen and the outfits a piece returns to.
 */
namespace Velmora.Client.Tests;

using System.Globalization;
using R3;
using Velmora.Action;
using Velmora.Battle;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.State;
using Velmora.Tests;
using Velmora.UI;
using static Forge;

/// <summary>The fire, in which a piece takes in others and grows.</summary>
public class EnhancementTests
{
    /// <summary>Both gains are told as soon as there is one.</summary>
    [Theory]
    [InlineData("0", 0, "5 / 10%")]
    [InlineData("0", 1, "5 / 10%\n+0 / +1%")]
    [InlineData("2", 0, "5 / 10%\n+2 / +0%")]
    public void A_skill_tells_how_it_has_grown(string power, int chance, string told)
    {
        using var game = new TestGame().WithHero();
        var line = Widget.Find<EnhancementResultScreen>().ItemSkillOptionViews[0];
        // The numbers run as total power, gained power, total chance, gained chance. Power comes
        // as text, so no gain is the string "0"; with "0" and 1 the second line reads "+0 / +1%",
        // naming the gain that is zero as well.
        line.UpdateAsTotalAndPlusSkill("Bark", "5", power, 10, chance);
        Assert.Equal(told, line.RightText.PlainText);
    }

    [Fact]
    public void A_blade_swallows_others_and_grows()
    {
        using var game = new TestGame();
        Stock(game, 4);
        var fire = Widget.Find<Enhancement>();
        fire.Show();
        game.Host.Advance(1);
        var blades =
            fire.EnhancementInventory.Items.Where(entry => entry.Item is Equipment).Select(entry => (Equipment)entry.Item).ToArray();
        fire.Click(blades[0]);
        // A base piece alone is not enough; the button wakes up only once there is something to
        // feed it.
        Assert.False(fire.UpgradeButton.Button.Interactable);
        game.Host.Press(fire.AutoSelectButton.SceneObject);
        // Four blades are in stock: one is the base, one is kept back, and so two of the other
        // three are marked.
        var taken = blades.Skip(1).Where(blade => fire.EnhancementInventory.MarksOf(blade) == CellMarks.Taken).ToArray();
        Assert.Equal(2, taken.Length); // the album lacks one
        var refusals = 0;
        // Counts presses that land on a disabled button. The count must stay at zero, which shows
        // that the press below was accepted and not turned away.
        fire.UpgradeButton.Conditional().OnClickDisabledSubject.Subscribe(_ => refusals++);
        game.Host.Press(fire.UpgradeButton.Button.SceneObject);
        game.Host.Settle();
        Assert.Equal(0, refusals);
        Assert.Equal(CombinationSlot.SlotUIState.Appraise, Widget.Find<CombinationSlotsPopup>().Slots[0].UIState);
        // The expectation is worked out before the action runs, from the pieces as they are now;
        // afterwards the materials are gone from the bag.
        var expected = new EnhancementPreview(blades[0], taken.Select(blade => ((ItemBase)blade, 1))).TargetExp;

        Assert.Null(game.Run());
        // The grown blade is looked up by its id in the current state, since the object held from
        // before does not show what the chain has done.
        var grown = Assert.Single(States.Instance.CurrentAvatarState!.Inventory.Equipments, item => item.ItemId == blades[0].ItemId);
        Assert.Equal(expected, grown.Exp);
        Assert.DoesNotContain(
            States.Instance.CurrentAvatarState!.Inventory.Equipments, item => taken.Any(blade => blade.ItemId == item.ItemId));
    }

    /// <summary>Heroes of the house have sold such pieces.</summary>
    [Fact]
    public void A_piece_whose_experience_lies_behind_its_level_has_nothing_of_the_way_to_the_next()
    {
        using var game = new TestGame();
        Stock(game, 1);
        var blade = States.Instance.CurrentAvatarState!.Inventory.Equipments.First();
        // Lifts the level to 3 while the blade keeps the little experience it was made with, which
        // is less than that level stands for.
        blade.SetLevel(new Libzarn.Action.Random(0), 3, TableSheets.Instance.EnhancementCostSheetV3);
        // With no experience at all, the zero progress below would prove nothing.
        Assert.True(blade.Exp > 0);
        Assert.Equal((0, 0), new EnhancementPreview(blade, []).Progress);
        var fire = Widget.Find<Enhancement>();
        fire.Show();
        game.Host.Advance(1);
        fire.Click(blade);
        // The raw numbers are still shown, but the share is held at zero; 10 of 110 taken by
        // itself would give 9%.
        Assert.Equal("0% 10/110", fire.EnhancementExpSlider.PercentText.Text);
    }

    [Fact]
    public void The_gauge_runs_through_each_level_that_is_gained()
    {
        using var game = new TestGame();
        Stock(game, 1);
        var fire = Widget.Find<Enhancement>();
        fire.Show();
        game.Host.Advance(1);
        var things = fire.EnhancementInventory.Items.Select(entry => entry.Item).ToArray();
        var blade = things.OfType<Equipment>().First();
        var hammer = things.First(item => item.Id == Hammer);
        fire.Click(blade);
        // Looks for the smallest number of hammers that gains at least one level and still ends
        // less than halfway to the next. Such a gain forces the gauge to climb, start over and
        // stop low. The search is lazy and ends at the first match; First throws if none of the
        // 1000 counts fits.
        var gain = Enumerable.Range(1, 1000).Select(count => new EnhancementPreview(blade, [(hammer, count)]))
            .First(preview => preview.TargetLevel > 0 && preview.Progress.Then is > 0 and < 0.5f);
        fire.EnhancementExpSlider.Show(gain);
        var gauge = fire.EnhancementExpSlider.Next;
        var fullest = 0f;
        // A hundred steps of 0.05 make five seconds, sampled finely enough to catch the gauge near
        // its top before it falls back.
        for (var i = 0; i < 100; i++)
        {
            game.Host.Advance(0.05);
            fullest = Math.Max(fullest, gauge.Value);
        }

        // The end value is below 0.5, so a reading of 0.8 or more can only come from filling up a
        // level on the way.
        Assert.InRange(fullest, 0.8f, 1);
        Assert.Equal(gain.Progress.Then, gauge.Value, 3);
    }

    [Fact]
    public void A_blade_is_told_that_belts_in_sight_do_not_fit()
    {
        using var game = new TestGame();
        Stock(game, 4);
        var belt = TableSheets.Instance.EquipmentItemSheet.Values.First(item => item.ItemSubType == ItemSubType.Belt);
        for (var i = 0; i < 3; i++)
        {
            // WithItem gives back a new world, which has to be assigned or the belt is lost. Three
            // belts go in, so that the list is not empty once only belts are shown.
            game.Chain.World = game.Chain.World.WithItem(1, ItemFactory.CreateItemUsable(belt, Guid.NewGuid(), 0));
        }

        game.Reread();
        Widget.Find<OneLineSystem>().Show();
        var fire = Widget.Find<Enhancement>();
        // Showing the screen with an item row puts a matching blade from the bag into the base
        // slot, without a click.
        fire.Show(TableSheets.Instance.ItemSheet[10110000]);
        game.Host.Advance(1);
        // Changes only what the list shows; the base stays a blade, so the button finds nothing
        // suitable among the belts in sight.
        fire.EnhancementInventory.ShowKind(ItemSubType.Belt);
        game.Host.Press(fire.AutoSelectButton.SceneObject);
        Assert.Contains("Nothing fits. Try another word or filter.", game.Host.Texts());
    }

    [Fact]
    public void A_new_bag_empties_the_fire()
    {
        using var game = new TestGame();
        Stock(game, 4);
        var fire = Widget.Find<Enhancement>();
        fire.Show(TableSheets.Instance.ItemSheet[10110000]);
        game.Host.Advance(1);
        game.Host.Press(fire.AutoSelectButton.SceneObject);
        // Both are checked beforehand, so that the emptiness after the new bag is known to be a
        // change.
        Assert.Equal((true, true), (fire.BaseSlot.ItemContainer.ActiveSelf, fire.UpgradeButton.Button.Interactable));
        // Reading the state again replaces the bag, and with it the pieces that the screen had
        // chosen.
        game.Reread();
        game.Host.Settle();
        Assert.Equal((false, false), (fire.BaseSlot.ItemContainer.ActiveSelf, fire.UpgradeButton.Button.Interactable));
    }

    /// <summary>What a preview promises is what the chain does, whatever goes into the fire.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(40)]
    public void The_preview_keeps_its_word(int hammers)
    {
        using var game = new TestGame();
        Stock(game, 3); // one for the album
        var fire = Widget.Find<Enhancement>();
        fire.Show();
        game.Host.Advance(1);
        var things = fire.EnhancementInventory.Items.Select(entry => entry.Item).ToArray();
        var blades = things.OfType<Equipment>().ToArray();
        List<(ItemBase, int)> materials = [(blades[1], 1)];
        fire.Click(blades[0]);
        fire.Click(blades[1]);
        if (hammers > 0)
        {
            var hammer = things.First(item => item.Id == Hammer);
            fire.Click(hammer);
            game.Host.Advance(1);
            var count = Widget.Find<AddHammerPopup>();
            // The digits are taken from the right so that their index matches the button for that
            // place. For 40 the reversed text is "04": the first button is not pressed at all, and
            // the second is pressed four times.
            foreach (var digit in $"{hammers}".Reverse().Index())
            {
                for (var i = 0; i < digit.Item - '0'; i++)
                {
                    game.Host.Press(count.HammerCount.AddButtons[digit.Index].SceneObject);
                }
            }

            // The count is read back from the field, so the preview below reckons with what the
            // popup really accepted. It has to be read before the popup is applied.
            materials.Add((hammer, int.Parse(count.HammerCount.CountInputField.Text, CultureInfo.InvariantCulture)));
            game.Host.Press(count.ApplyButton.SceneObject);
            game.Host.Advance(1);
            // The entry in the list still counts the whole pile, while the cell on show has the
            // chosen hammers taken off.
            var held = fire.EnhancementInventory.Items.First(entry => entry.Item == hammer).Count;
            var pile = fire.EnhancementInventory.SceneObject.GetInChildren<ThingCell>()!; // hammers come first
            Assert.Equal($"{held - materials[^1].Item2}", pile.View.Count.Text);
        }

        // Built independently of the screen from the same base and materials, so that the label
        // and the chain are both measured against one calculation.
        EnhancementPreview preview = new(blades[0], materials);
        Assert.Equal($"+{preview.TargetLevel}", fire.NextLevelText.Text);
        game.Host.Press(fire.UpgradeButton.Button.SceneObject);
        game.Host.Settle();
        Assert.Null(game.Run());
        var grown = Assert.Single(States.Instance.CurrentAvatarState!.Inventory.Equipments, item => item.ItemId == blades[0].ItemId);
        Assert.Equal((preview.TargetLevel, preview.TargetExp), (grown.Level, grown.Exp));
        var stage = Widget.Find<EnhancementResultScreen>();
        // The old object was not touched by the action and is still at level 0, which is why it
        // can serve as the state before.
        stage.Show(blades[0], grown);
        Assert.Equal(("+0", $"+{preview.TargetLevel}"), (stage.Result.BeforeGradeText.Text, stage.Result.AfterGradeText.Text));
    }

    /// <summary>A plain blade is not worth a whole level to a good one.</summary>
    [Fact]
    public async Task A_piece_that_gains_no_level_is_closer_to_the_next_one()
    {
        using var game = new TestGame();
        Stock(game, 1);
        var costs = TableSheets.Instance.EnhancementCostSheetV3;
        var blade = (Equipment)ItemFactory.CreateItemUsable(TableSheets.Instance.EquipmentItemSheet[10110000], Guid.NewGuid(), 0);
        blade.SetLevel(new Libzarn.Action.Random(3), 7, costs);
        // Experience is set to exactly what level 7 of this grade stands for, so the way to level
        // 8 begins at nothing and whatever is shown comes from the plain blade.
        blade.Exp = costs.Values.First(row => row is { ItemSubType: ItemSubType.Weapon, Level: 7 } && row.Grade == blade.Grade).Exp;
        // Fetched while it is still the only piece of equipment; after the good blade has been
        // added, Single would throw.
        var plain = States.Instance.CurrentAvatarState!.Inventory.Equipments.Single();
        game.Chain.World = game.Chain.World.WithItem(1, blade);
        game.Reread();
        var promise = new EnhancementPreview(blade, [(plain, 1)]).WayToNextLevel;
        // Admits 1% to 99%, so neither a gain rounded away to nothing nor a full level passes.
        Assert.Matches("^[1-9][0-9]?% of the way to \\+8$", promise);

        // The action is run directly, without the screen, because only the letter it leaves and
        // the result shown from that letter matter here.
        Assert.Null(game.Run(new ItemEnhancement
        {
            AvatarAddress = GameWorld.Avatar(1), ItemId = blade.ItemId, MaterialIds = [plain.ItemId], Hammers = [],
        }));
        var letter = States.Instance.CurrentAvatarState!.MailBox.OfType<ItemEnhanceMail>().Single();
        Assert.EndsWith(" is a step closer to its next level.", await letter.ToInfo());
        var stage = Widget.Find<EnhancementResultScreen>();
        stage.Show(letter);
        // No level was gained, so the title for coming closer stands in place of the one for
        // success, and the level steps stay hidden.
        Assert.Equal((true, false, false), (
            stage.TitleCloserObject.ActiveSelf, stage.TitleSuccessObject.ActiveSelf, stage.LevelSteps.ActiveSelf));
        // The promise dates from before the action and must match what the letter makes of it
        // afterwards.
        Assert.Equal(promise, stage.WayToLevel.Text);
    }

    /// <summary>Stats keep fractions that are not shown, and those grow on.</summary>
    [Theory]
    [InlineData(10112000, 1, 2)]
    [InlineData(10112000, 0, 3)]
    [InlineData(10110000, 8, 9)]
    [InlineData(10110000, 0, 1)]
    [InlineData(10121000, 3, 5)]
    public void The_forge_promises_what_luck_can_bring(int id, int level, int target)
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 50);
        var costs = TableSheets.Instance.EnhancementCostSheetV3;
        Equipment[] blades = [Blade(), Blade()];
        // The fraction of 0.7 is not shown but counts when the stat grows, so a range reckoned
        // from rounded numbers could miss the true one.
        blades[0].StatsMap.AddStatAdditionalValue(StatType.SPD, 7.7m);
        blades[0].SetLevel(new Libzarn.Action.Random(3), level, costs);
        blades[0].Exp = ExpAt(level);
        // The material carries just the experience that is lacking. From level 1 to 2 the blade
        // holds E1 and the other E2 - E1, together E2, so the target is reached with nothing left
        // over.
        blades[1].Exp = ExpAt(target) - ExpAt(level);
        game.Chain.World = game.Chain.World.WithItem(1, blades[0]).WithItem(1, blades[1]);
        game.Reread();
        var fire = Widget.Find<Enhancement>();
        fire.Show(ItemSubType.Weapon, blades[0].ItemId);
        game.Host.Advance(1);
        fire.Click(blades[1]);

        // Tries 5000 seeds to find out how far luck reaches. Each seed grows a fresh copy made
        // from the serialized blade, so no attempt builds on another and the blade on the screen
        // stays as it is.
        var made = Enumerable.Range(0, 5000).Select(seed =>
        {
            Equipment grown = new(blades[0].Serialize());
            grown.SetLevel(new Libzarn.Action.Random(seed), target, costs);
            return grown;
        }).ToArray();
        Assert.Equal($"+{target}", fire.NextLevelText.Text);
        // For combat points only the best outcome is shown, whereas the stats below are given as a
        // range from worst to best.
        Assert.Equal(made.Max(CPHelper.GetCP).Parted(), fire.NextEquipmentCP.Text);
        Assert.Equal(Told(blade => blade.StatsMap.GetBaseStat(StatType.ATK)), fire.MainStatView.AddText.Text);
        Assert.Equal(Told(blade => blade.StatsMap.GetAdditionalStat(StatType.SPD)), fire.StatViews[0].AddText.Text);

        string Told(Func<Equipment, long> valueOf) => Numbers.Range(made.Min(valueOf), made.Max(valueOf));

        // Level 0 is answered without the table and counts as no experience. For other levels the
        // row must match the blade's grade too, so this can be called only once the blades exist.
        long ExpAt(int level) => level == 0 ? 0 : costs.Values
            .First(row => row.ItemSubType == ItemSubType.Weapon && row.Grade == blades[0].Grade && row.Level == level).Exp;

        Equipment Blade() => (Equipment)ItemFactory.CreateItemUsable(TableSheets.Instance.EquipmentItemSheet[id], Guid.NewGuid(), 0);
    }

    [Fact]
    public void A_skill_tells_what_it_does_and_what_it_has_gained()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 50);
        // The two differ by 20 in power and 2 in chance, which are the gains expected below. Only
        // the first goes into the bag; the second is handed straight to the result screen.
        var before = Blade(100, 10);
        var after = Blade(120, 12);
        game.Chain.World = game.Chain.World.WithItem(1, before);
        game.Reread();
        var fire = Widget.Find<Enhancement>();
        fire.Show(ItemSubType.Weapon, before.ItemId);
        game.Host.Advance(1);
        Assert.Equal("10% chance of a strong strike 100.", fire.SkillViews[0].ContentText.Text);

        var result = Widget.Find<EnhancementResultScreen>();
        result.Show(before, after);
        // The totals must fill the first line and the gains follow on a later one. The closing "<"
        // is there because this text still contains its markup.
        Assert.Matches(@"^120 / 12%\n.*\+20 / \+2%<", result.ItemSkillOptionViews[0].RightText.Text);

        // Pieces of the house's heroes keep such skills in a list of their own.
        Assert.StartsWith($"10% chance: {fire.SkillViews[1].BuffStatTypeText.Text} up ", fire.SkillViews[1].ContentText.Text);
        // The buff has no power of its own in either blade, so only its chance is checked.
        Assert.Matches(" / 12%\n.*\\+2%<", result.ItemSkillOptionViews[1].RightText.Text);
        Assert.Equal(CPHelper.GetCP(before).Parted(), fire.CurrentEquipmentCP.Text);

        // Puts an attack into the one list and a buff into the other, so the screens must join
        // both; they show them in this order, at index 0 and 1.
        static Equipment Blade(long power, int chance)
        {
            var tables = TableSheets.Instance;
            var blade = (Equipment)ItemFactory.CreateItemUsable(tables.EquipmentItemSheet[10110000], Guid.NewGuid(), 0);
            var blow = tables.SkillSheet.Values.First(
                row => row is { SkillType: SkillType.Attack, SkillCategory: SkillCategory.BlowAttack });
            blade.Skills.Add(SkillFactory.Get(blow, power, chance, 0, StatType.NONE));
            var buff = tables.SkillSheet.Values.First(row => row.SkillType == SkillType.Buff);
            blade.BuffSkills.Add((BuffSkill)SkillFactory.Get(buff, 0, chance, 0, StatType.NONE));
            return blade;
        }
    }

    /// <summary>Neither what was enhanced, nor what is better than the worn blade, although the hero cannot wear it yet.</summary>
    [Fact]
    public void Nothing_that_would_be_missed_is_chosen_for_the_player()
    {
        using var game = new TestGame();
        Stock(game, 4);
        var tables = TableSheets.Instance;
        // Changes only the chain's world. The client knows nothing of the piece until Reread is
        // called, which is done once after both have been given.
        Equipment Give(int id, int level)
        {
            var blade = (Equipment)ItemFactory.CreateItemUsable(tables.EquipmentItemSheet[id], Guid.NewGuid(), 0, level);
            game.Chain.World = game.Chain.World.WithItem(1, blade);
            return blade;
        }

        var enhanced = Give(10110000, 2);
        var treasure = Give(10151000, 0);
        game.Reread();
        // Leaves out the enhanced blade and the treasure, so this holds just the four from the
        // stock: one to wear, one as the base and two to spare.
        var blades = States.Instance.CurrentAvatarState!.Inventory.Equipments.Where(item => item.Id == 10110000 && item.Level == 0)
            .ToArray();
        // Entered after Reread and before the screen is shown, so that the screen already knows
        // the blade as worn when it chooses.
        States.Instance.CurrentItemSlotStates[BattleType.Adventure].Equipments.Add(blades[0].ItemId);
        var fire = Widget.Find<Enhancement>();
        fire.Show(ItemSubType.Weapon, blades[1].ItemId);
        game.Host.Advance(1);
        game.Host.Press(fire.AutoSelectButton.SceneObject);
        // Exactly one of the two spare blades is taken.
        Assert.Single(blades.Skip(2), blade => fire.EnhancementInventory.MarksOf(blade) == CellMarks.Taken); // the album lacks the other
        Assert.All([blades[0], enhanced, treasure], blade => Assert.Equal(CellMarks.None, fire.EnhancementInventory.MarksOf(blade)));
    }

    /// <summary>Auras and grimoires take no hammers; a worn piece leaves alone what is rarer.</summary>
    [Theory]
    [InlineData(10110000, null, "No piece to spare. Use hammers or choose for yourself.")]
    [InlineData(10620001, null, "No piece to spare. Choose for yourself.")]
    [InlineData(10110000, 10151000, "You may still need the rest. Choose for yourself.")]
    public void Whoever_has_no_piece_to_spare_hears_why(int id, int? other, string told)
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 50);
        var piece = (Equipment)ItemFactory.CreateItemUsable(TableSheets.Instance.EquipmentItemSheet[id], Guid.NewGuid(), 0);
        game.Chain.World = game.Chain.World.WithItem(1, piece);
        // The pattern matches only when a number was given; with null the bag holds nothing but
        // the piece itself.
        if (other is { } treasure)
        {
            game.Chain.World = game.Chain.World.WithItem(
                1, ItemFactory.CreateItemUsable(TableSheets.Instance.EquipmentItemSheet[treasure], Guid.NewGuid(), 0));
        }

        game.Reread();
        // The piece on the anvil is itself the worn one, so a treasure in the bag is weighed
        // against it.
        States.Instance.CurrentItemSlotStates[BattleType.Adventure].Equipments.Add(piece.ItemId);
        // The refusal appears as a one-line message, so the widget for these must be open before
        // the button is pressed.
        Widget.Find<OneLineSystem>().Show();
        var fire = Widget.Find<Enhancement>();
        fire.Show(piece.ItemSubType, piece.ItemId);
        game.Host.Advance(1);
        game.Host.Press(fire.AutoSelectButton.SceneObject);
        game.Host.Advance(1);
        Assert.Contains(told, game.Host.Texts());
    }

    /// <summary>The blade that grows fills no place any more, but one that is left in the bag does.</summary>
    [Theory]
    [InlineData(2, true)]
    [InlineData(3, false)]
    public void Whoever_feeds_the_last_piece_for_the_album_to_the_fire_is_asked(int held, bool isAsked)
    {
        using var game = new TestGame();
        Stock(game, held);
        var fire = Widget.Find<Enhancement>();
        fire.Show();
        game.Host.Advance(1);
        // The first blade clicked becomes the base and the second its material. Of two none is
        // left in the bag, of three one remains. They are copied into an array first, so the
        // clicks cannot disturb the enumeration.
        foreach (var blade in fire.EnhancementInventory.Items.Select(entry => entry.Item).OfType<Equipment>().Take(2).ToArray())
        {
            fire.Click(blade);
        }

        game.Host.Press(fire.UpgradeButton.Button.SceneObject);
        game.Host.Advance(1);
        AssertAsked(isAsked, 10110000);
    }

    /// <summary>A piece at its highest level would take things in for nothing, and a rare one is never food for a common one.</summary>
    [Fact]
    public void A_piece_that_cannot_grow_swallows_nothing()
    {
        using var game = new TestGame();
        Stock(game, 3);
        var tables = TableSheets.Instance;
        var grown = (Equipment)ItemFactory.CreateItemUsable(tables.EquipmentItemSheet[10110000], Guid.NewGuid(), 0, 10);
        // Makes the worn blade so strong that the treasure is no improvement on it. What keeps the
        // treasure out of the fire further down is then its rarity alone.
        grown.StatsMap.AddStatAdditionalValue(StatType.ATK, 1_000_000);
        var treasure = ItemFactory.CreateItemUsable(tables.EquipmentItemSheet[10151000], Guid.NewGuid(), 0);
        game.Chain.World = game.Chain.World.WithItem(1, grown).WithItem(1, treasure);
        game.Reread();
        var blades = States.Instance.CurrentAvatarState!.Inventory.Equipments.Where(item => item is { Id: 10110000, Level: 0 }).ToArray();
        States.Instance.CurrentItemSlotStates[BattleType.Adventure].Equipments.Add(grown.ItemId);
        var fire = Widget.Find<Enhancement>();
        fire.Show(ItemSubType.Weapon, grown.ItemId);
        fire.Click(blades[0]);
        game.Host.Advance(1);
        // At the highest level neither choosing nor upgrading is offered, even though a blade has
        // just been clicked as material.
        Assert.Equal((false, false), (fire.AutoSelectButton.Interactable, fire.UpgradeButton.Button.Interactable));
        // A hammer would otherwise open the popup that asks for a number; here the click must lead
        // to nothing.
        fire.Click(fire.EnhancementInventory.Items.Select(entry => entry.Item).First(item => item.Id == Hammer));
        Assert.False(Widget.Find<AddHammerPopup>().IsActive());

        // Starts again with a common blade as the base, which can grow. Of the two others one is
        // held back and one is taken, and the treasure stays where it is.
        fire.Show(ItemSubType.Weapon, blades[0].ItemId);
        game.Host.Advance(1);
        game.Host.Press(fire.AutoSelectButton.SceneObject);
        Assert.Single(blades.Skip(1), blade => fire.EnhancementInventory.MarksOf(blade) == CellMarks.Taken); // the album lacks the other
        Assert.Equal(CellMarks.None, fire.EnhancementInventory.MarksOf(treasure));
    }

    /// <summary>By hand one may give more than the highest level needs; an aura that is still being made cannot be given at all.</summary>
    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 6)]
    public void The_button_chooses_no_more_than_the_highest_level_needs(bool isChosenByHand, int count)
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 50);
        var tables = TableSheets.Instance;
        var auras = Enumerable.Range(0, 9).Select(i =>
        {
            var aura = (Equipment)ItemFactory.CreateItemUsable(tables.EquipmentItemSheet[10620001], Guid.NewGuid(), i == 8 ? 1_000_000 : 0);
            // Each aura but the first carries half of what the last level stands for, so two of
            // them fill the empty base to the top. That is why the button stops at 2 although more
            // are at hand.
            aura.Exp = i == 0 ? 0 : tables.EnhancementCostSheetV3.Values
                .Last(row => row.ItemSubType == aura.ItemSubType && row.Grade == aura.Grade).Exp / 2;
            return aura;
        }).ToArray();
        // Passes the world from one step to the next, since WithItem does not change the one it is
        // called on.
        game.Chain.World = auras.Aggregate(game.Chain.World, (world, aura) => world.WithItem(1, aura));
        game.Reread();
        States.Instance.CurrentItemSlotStates[BattleType.Adventure].Equipments.Add(auras[1].ItemId);
        var fire = Widget.Find<Enhancement>();
        fire.Show(ItemSubType.Aura, auras[0].ItemId);
        game.Host.Advance(1);
        // Nine were made, but the last is bound to a block far ahead and so is missing from the
        // list.
        Assert.Equal(8, fire.EnhancementInventory.Items.Count);
        if (isChosenByHand)
        {
            // The range leaves out its end, so auras 2 to 7 are clicked, six in all; the base, the
            // worn one and the unfinished one are not touched.
            Array.ForEach(auras[2..8], fire.Click);
        }
        else
        {
            game.Host.Press(fire.AutoSelectButton.SceneObject);
        }

        var taken = auras.Where(aura => fire.EnhancementInventory.MarksOf(aura) == CellMarks.Taken).ToArray();
        Assert.Equal((count, false), (taken.Length, fire.AutoSelectButton.Interactable));
        // A second click on a chosen piece takes it back out, even when more than enough has been
        // given.
        fire.Click(taken[0]);
        Assert.Equal(CellMarks.None, fire.EnhancementInventory.MarksOf(taken[0]));
    }

    /// <summary>Only a piece that ends right at the level counts for the quest.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_forge_says_when_a_piece_would_jump_over_what_a_quest_asks_for(bool isAll)
    {
        using var game = new TestGame();
        Stock(game, 1);
        Widget.Find<OneLineSystem>().Show();
        var fire = Widget.Find<Enhancement>();
        fire.Show(ItemSubType.Weapon, States.Instance.CurrentAvatarState!.Inventory.Equipments.Single().ItemId);
        fire.Click(fire.EnhancementInventory.Items.Select(entry => entry.Item).First(item => item.Id == Hammer));
        var popup = Widget.Find<AddHammerPopup>();
        game.Host.Advance(1);
        // The first add button gives a single hammer, which does not carry the blade past +1; the
        // whole pile does.
        game.Host.Press((isAll ? popup.HammerCount.MaxButton : popup.HammerCount.AddButtons[0]).SceneObject);
        game.Host.Press(popup.ApplyButton.SceneObject);
        game.Host.Advance(1);
        // Compared in both directions: the hint must come with all hammers and stay away with one.
        Assert.Equal(isAll, game.Host.Texts().Contains("A quest still asks for exactly +1."));
    }

    /// <summary>What comes back later, what is gone for good, and what somebody has paid for already.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 0)]
    [InlineData(null, 3)]
    [InlineData(null, 0, true)]
    public void The_forge_asks_before_it_takes_what_is_dear(int? worn, int level, bool isSkilled = false)
    {
        using var game = new TestGame();
        Stock(game, 2);
        var fire = Widget.Find<Enhancement>();
        var blades = States.Instance.CurrentAvatarState!.Inventory.Equipments.ToArray();
        // Written straight into the client's state without Reread, because the question is asked
        // by the client before the chain is involved.
        blades[1].Level = level;
        if (isSkilled)
        {
            blades[1].Skills.Add(SkillFactory.GetV1(TableSheets.Instance.SkillSheet[100001], 10, 100));
        }

        if (worn is { } place)
        {
            // The number says which of the two is worn, 0 for the blade that grows and 1 for the
            // one it swallows. Either must lead to a question.
            States.Instance.CurrentItemSlotStates[BattleType.Arena].Equipments.Add(blades[place].ItemId);
        }

        fire.Show(ItemSubType.Weapon, blades[0].ItemId);
        fire.Click(blades[1]);
        game.Host.Advance(1);
        game.Host.Press(fire.UpgradeButton.Button.SceneObject);
        game.Host.Advance(1);
        // Pressing the button has sent nothing yet; only the confirmation below may do so, and
        // exactly once.
        Assert.Empty(game.Agent.Calls("EnqueueAction"));
        game.Host.Press(Widget.Find<IconAndButtonSystem>().UiBySystemType[0].ConfirmButton.SceneObject);
        game.Host.Settle();
        Assert.Single(game.Agent.Calls("EnqueueAction"));
    }

    /// <summary>A fight that was under way writes the outfit without it, and a game that was closed knows only what it has kept.</summary>
    [Theory]
    [InlineData("nothing", true)]
    [InlineData("a fight", true)]
    [InlineData("a rest", true)]
    [InlineData("another blade", false)]
    [InlineData("a bare hand", false)]
    public void What_the_forge_gives_back_is_worn_where_it_was_worn_before(string happened, bool isWorn)
    {
        using var game = new TestGame();
        Stock(game, 3);
        var blades = States.Instance.CurrentAvatarState!.Inventory.Equipments.Select(blade => blade.ItemId).ToArray();
        // Worn in two outfits but not in the arena's, so the end can show both that it returns and
        // that it does not turn up where it never was.
        Outfit(BattleType.Adventure).UpdateEquipment([blades[0]]);
        Outfit(BattleType.Raid).UpdateEquipment([blades[0]]);
        Assert.Null(game.Run(new ItemEnhancement
        {
            AvatarAddress = GameWorld.Avatar(1), ItemId = blades[0], MaterialIds = [blades[1]], Hammers = new() { [Hammer] = 100 },
        }));
        // While the forge has the blade, the outfit is without it; otherwise its return would
        // prove nothing.
        Assert.Empty(Outfit(BattleType.Adventure).Equipments);
        // The grown blade is the one piece that has to wait, so the highest index in the bag is
        // the block at which it is ready.
        var ready = States.Instance.CurrentAvatarState!.Inventory.Equipments.Max(blade => blade.RequiredBlockIndex);
        Assert.True(ready > game.Chain.BlockIndex);
        if (happened is "another blade" or "a bare hand")
        {
            Widget.Find<AvatarInfoPopup>().Show();
            var hero = Widget.Find<AvatarInfoPopup>().Information;
            Widget.Find<NotificationSystem>().Show();
            game.Host.Press(hero.EquipmentSlots.Slots.Single(slot => slot.ItemSubType == ItemSubType.Weapon).SceneObject);
            game.Host.Advance(1);
            Assert.Contains("What you have is still in the forge.", game.Host.Texts());
            // The same piece is pressed once to put it on, or twice to put it on and take it off
            // again. Both count as the player's own choice, which the returning blade must not
            // overrule.
            for (var presses = happened == "another blade" ? 1 : 2; presses > 0; presses--)
            {
                // The model is fetched anew for each press. Single holds because the first blade
                // is still in the forge and the second was consumed, which leaves the third.
                hero.Inventory.TryGetModel(hero.Inventory.GetModels(ItemType.Equipment).Single().ItemBase!, out var other);
                hero.EquipOrUnequip(other!, inSlot: false);
            }
        }

        // The block index moves first, so that whoever hears of the new block or selects the hero
        // again already finds the blade ready.
        game.Chain.BlockIndex = ready;
        if (happened == "a rest")
        {
            // Selecting the hero afresh stands for a restarted game: the outfit has to be rebuilt
            // from what was kept, without a block being announced.
            var chosen = States.Instance.SelectAvatarAsync(0, game.Agent.Object.BlockTipStateRootHash, forceNewSelection: true);
            game.Host.Until(() => chosen.IsCompleted, realTime: true);
        }
        else
        {
            game.Blocks.OnNext(ready);
            game.Host.Advance(1);
        }

        if (happened == "a fight")
        {
            // Writes an empty adventure outfit after the blade has come back, as a fight begun
            // earlier would, and the blade must still be worn in the end.
            States.Instance.UpdateItemSlotState(new(BattleType.Adventure));
        }

        // The raid outfit gets the blade back whatever was done to the adventure one, and the
        // arena outfit never has it.
        Assert.Equal((isWorn, true, false), (Wears(BattleType.Adventure), Wears(BattleType.Raid), Wears(BattleType.Arena)));

        // Looks the outfit up at each call, because the state may hold another object by then.
        static ItemSlotState Outfit(BattleType type) => States.Instance.CurrentItemSlotStates[type];

        bool Wears(BattleType type) => Outfit(type).Equipments.Contains(blades[0]);
    }

    /// <summary>Also whoever presses the button that leads on.</summary>
    [Theory]
    [InlineData(0.3, false)]
    [InlineData(1.2, false)]
    [InlineData(1.8, true)]
    public void The_first_press_shows_all_that_the_fire_has_given_and_the_second_leads_on(double seconds, bool isOnButton)
    {
        using var game = new TestGame();
        Stock(game, 1);
        var blade = States.Instance.CurrentAvatarState!.Inventory.Equipments.Single();
        var stage = Widget.Find<EnhancementResultScreen>();
        // The same blade serves as before and after, since only the course of the screen is tested
        // and not its numbers.
        stage.Show(blade, blade);
        game.Host.Advance(seconds);
        Press();
        // The first press leaves the screen open but lifts the cover from the main stat, so what
        // was still to be revealed is there at once.
        Assert.Equal((true, false), (stage.IsActive(), stage.ItemMainStatView.CoverLayer.ActiveSelf));
        Press();
        Assert.False(stage.IsActive());

        // Some time passes after the press, so that the screen has acted on it before anything is
        // checked or pressed again.
        void Press()
        {
            if (isOnButton)
            {
                game.Host.Press(stage.CloseButton.SceneObject);
            }
            else
            {
                game.Host.Key(Key.Return);
            }

            game.Host.Advance(0.4);
        }
    }

    /// <summary>With a filter that was left set, and while the list lies open.</summary>
    [Fact]
    public void What_is_brought_along_or_becomes_ready_is_seen()
    {
        using var game = new TestGame();
        Stock(game, 1);
        var fire = Widget.Find<Enhancement>();
        fire.Show();
        game.Host.Advance(1);
        // Chooses the last grade in the filter, which hides the plain blade; the next line makes
        // sure of that.
        fire.EnhancementInventory.GradeFilter.Index = fire.EnhancementInventory.GradeFilter.Options.Count - 1;
        Assert.DoesNotContain(fire.EnhancementInventory.Items, entry => entry.Item is Equipment);
        // The blade asked for must reach the base slot although the filter left behind would hide
        // it.
        fire.Show(TableSheets.Instance.ItemSheet[10110000]);
        Assert.True(fire.BaseSlot.ItemContainer.ActiveSelf);

        // One block ahead, so the new blade is in the bag after Reread but not yet on the list
        // when the entries are counted.
        var soon = game.Chain.BlockIndex + 1;
        game.Chain.World = game.Chain.World.WithItem(
            1, ItemFactory.CreateItemUsable(TableSheets.Instance.EquipmentItemSheet[10110000], Guid.NewGuid(), soon));
        game.Reread();
        var before = fire.EnhancementInventory.Items.Count;
        game.Chain.BlockIndex = soon;
        // The news of the block alone must add the entry; the screen is neither shown again nor
        // refreshed by hand.
        game.Blocks.OnNext(soon);
        game.Host.Settle();
        Assert.Equal(before + 1, fire.EnhancementInventory.Items.Count);
    }

    [Fact]
    public void All_hammers_that_there_are_can_be_given()
    {
        using var game = new TestGame();
        Stock(game, 1);
        var bag = States.Instance.CurrentAvatarState!.Inventory;
        var popup = Widget.Find<AddHammerPopup>();
        var count = 0;
        // The pile is given as a plain number, whatever the bag really holds. The callback stores
        // the choice, so the count stays 0 unless applying hands it over, and the full 100,000
        // must come through.
        popup.Show(new(bag.Equipments.Single(), []), (bag.Items.First(entry => entry.ItemBase.Id == Hammer).ItemBase, 100_000), chosen => count = chosen);
        game.Host.Advance(1);
        game.Host.Press(popup.HammerCount.MaxButton.SceneObject);
        game.Host.Press(popup.ApplyButton.SceneObject);
        Assert.Equal(100_000, count);
    }

    [Fact]
    public void Whoever_waits_for_his_only_weapon_is_told_where_it_is()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 50);
        var fire = Widget.Find<Enhancement>();
        fire.Show();
        game.Host.Advance(1);
        Assert.Equal("Nothing in here yet. The smith makes equipment.", fire.EnhancementInventory.EmptyText.Label.Text);
        // The hint depends on the kind in view: equipment sends the player to the smith, grimoires
        // to the summons.
        fire.EnhancementInventory.ShowKind(ItemSubType.Grimoire);
        Assert.Equal("Nothing in here yet. Summons bring some.", fire.EnhancementInventory.EmptyText.Label.Text);
        fire.EnhancementInventory.ShowKind(ItemSubType.Weapon);
        // Ready only nine blocks later, so the list of weapons stays empty while its explanation
        // has to change.
        game.Chain.World = game.Chain.World.WithItem(
            1, ItemFactory.CreateItemUsable(TableSheets.Instance.EquipmentItemSheet[10110000], Guid.NewGuid(), game.Chain.BlockIndex + 9));
        game.Reread();
        fire.EnhancementInventory.Refresh();
        Assert.EndsWith("still in the forge.", fire.EnhancementInventory.EmptyText.Label.Text);
    }
}
