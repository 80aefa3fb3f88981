/*
 * Compares what the client's screens say about prices, results and chances with what the action
 * sent from them does to the chain's state. A case equips a hero through Equip, then Keep walks
 * one entry of Places, which opens a screen, yields Promise delegates built from its labels and
 * presses the button that sends the action. Keep runs that action from one and the same world
 * under many seeds and gives the worlds before and after to each promise. A place has to be
 * enumerated to its end, or the action is not sent. The client and the chain are driven through
 * one TestGame, while widgets, tables and States are reached as global instances, so Equip must
 * come before any place.
 */
namespace Velmora.Client.Tests;

using System.Globalization;
using System.Text.RegularExpressions;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Battle;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Helper;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.State;
using Velmora.TableData;
using Velmora.Tests;
using Velmora.UI;

/// <summary>
/// What a screen has promised is what the chain does, whatever luck brings, and also on days when the operator is generous.
/// </summary>
public sealed partial class PromiseTests : IDisposable
{
    /// <summary>
    /// Seeds is how many times an action is run; the others are ids. Blade, Hammers and Stone are
    /// looked up in the equipment, material and rune tables, while Snail, Mouse and Haggler are
    /// handed to Befriend as pets.
    /// </summary>
    private const int Seeds = 30, Blade = 10130000, Hammers = 600301, Stone = 40001, Snail = 1001, Mouse = 1003, Haggler = 1004;

    /// <summary>
    /// A boost table in CSV form. Its first line is the header, so cutting the text at the first
    /// line break leaves a valid table without boosts, which serves as the ordinary day. The rows
    /// start at block 0, so they already hold at the blocks where the cases begin.
    /// </summary>
    private const string GenerousDays = """
        id,target,target_id,op,value,start_block,end_block
        1,EQUIPMENT_SUMMON_GUARANTEE,*,ADD,4,0,9999999
        2,RUNE_SUMMON_GUARANTEE,*,ADD,4,0,9999999
        3,COSTUME_SUMMON_GUARANTEE,*,ADD,4,0,9999999
        4,SYNTHESIZE_REQUIRED_COUNT,*,MUL,0.5,0,9999999
        5,SUMMON_RUNE_ENHANCEMENT_CRYSTAL_COST,*,MUL,0.5,0,9999999
        6,SUMMON_RUNE_ENHANCEMENT_RUNE_STONE_COST,*,MUL,0.5,0,9999999
        7,ENHANCEMENT_HAMMER_EXP,*,MUL,3,0,9999999
        """;

    /// <summary>
    /// The key names a test case and is also what Visit and Keep take. An iterator method in here
    /// does nothing until it is enumerated, whereas a lambda runs its own statements, such as Show,
    /// as soon as it is called.
    /// </summary>
    private static readonly Dictionary<string, Func<TestGame, IEnumerable<Promise>>> Places = new()
    {
        ["fire"] = Enhance,
        ["mill"] = game =>
        {
            Widget.Find<Grind>().Show();
            return Grind(game, Widget.Find<Grind>().GrindModule);
        },
        ["mill beside the bag"] = game =>
        {
            // The same grinding module is reached here through the hero's own window, so both
            // mills share the checks in Grind and differ only in which instance they pass.
            var hero = Widget.Find<AvatarInfoPopup>();
            hero.Show();
            game.Host.Advance(1);
            game.Host.Press(hero.GrindButton.SceneObject);
            return Grind(game, hero.GrindModule);
        },
        ["own design"] = Draw,
        ["kitchen"] = Cook,
        ["anvil"] = game => Forge(game),
        ["anvil, with a friend"] = game => Forge(game, Haggler),
        ["master's hammer"] = Hammer,
        ["spring"] = Melt,
        ["auras"] = game => Summon(game, UI.Summon.SummonType.ARUA),
        ["grimoires"] = game => Summon(game, UI.Summon.SummonType.GRIMORE),
        ["rune stones"] = game => Summon(game, UI.Summon.SummonType.RUNE),
        ["costumes"] = game => Summon(game, UI.Summon.SummonType.COSTUME),
        ["rune"] = Strengthen,
        ["companion"] = Raise,
        ["savings"] = Harvest,
        ["patrol"] = Return,
        ["album"] = Fill,
        ["hurry"] = game => Hurry(game),
        ["hurry, with a friend"] = game => Hurry(game, Mouse),
        ["place in the workshop"] = game => Buy(
            game, Widget.Find<CombinationSlotsPopup>(), bench => bench.Slots[5].LockContainer.LockButton),
        ["recipes"] = game => Buy(game, Widget.Find<Craft>(), craft => craft.RecipeScroll.OpenAllRecipes.Button),
        ["place for a rune"] = game => Buy(game, Widget.Find<AvatarInfoPopup>(), hero =>
        {
            // The rune tab has to be opened before a slot is picked. The slot taken is the first
            // that shows a price on its lock, and First throws if none does.
            hero.Information.Inventory.RuneButton.Tab.IsOn = true;
            return hero.Information.RuneSlots.Slots.First(slot => slot.LockPriceObject.ActiveSelf);
        }),
        ["land"] = OpenLand,
        ["blessing"] = Bless,
        ["event"] = EnterEvent,
        ["tower, for dust"] = game => Climb(game, popup => popup.MaterialPurchaseButton),
        ["tower, for coins"] = game => Climb(game, popup => popup.QmzPurchaseButton),
        ["world boss"] = Raid,
        ["boss's floors, for dust"] = game => OpenFloors(game, popup => popup.GoldenDustUnlockButton),
        ["boss's floors, for coins"] = game => OpenFloors(game, popup => popup.GoldUnlockButton),
        ["bounty"] = Call,
        ["deposit"] = Save,
        ["stall"] = Sell,
        ["basket"] = FillBasket,
        ["arena"] = BuyTickets,
    };

    /// <summary>
    /// xUnit makes a new instance of the class for each case, so a case starts with a client and
    /// chain of its own, and Dispose ends them with it.
    /// </summary>
    private readonly TestGame _game = new();

    /// <summary>Looks at a world and at all that luck has made of it.</summary>
    /// <returns>Where it was broken.</returns>
    private delegate IEnumerable<string> Promise(IWorld before, IReadOnlyList<IWorld> after);

    /// <summary>
    /// Each place comes twice, once for ordinary and once for generous days: "fire" gives ("fire",
    /// false) and ("fire", true). A new entry in Places is therefore tested under both without
    /// further work.
    /// </summary>
    public static TheoryData<string, bool> Cases => [.. Places.Keys.SelectMany(place => new[] { (place, false), (place, true) })];

    /// <summary>
    /// Read anew at each use instead of being kept, because Equip puts a different set of tables
    /// into the game.
    /// </summary>
    private static TableSheets Tables => TableSheets.Instance;

    private static Address Hero => GameWorld.Avatar(1);

    internal TestGame Client => _game;

    public void Dispose() => _game.Dispose();

    [Theory]
    [MemberData(nameof(Cases))]
    public void The_chain_keeps_what_a_screen_has_promised(string place, bool isGenerous)
    {
        // An ordinary day gets the header line alone, a generous one the whole table.
        Equip(isGenerous ? GenerousDays : GenerousDays[..GenerousDays.IndexOf('\n')]);
        Keep(place);
    }

    /// <summary>Leads a well-equipped hero to a place, and stops at everything that is promised there before he agrees.</summary>
    internal IEnumerable<object> Visit(string place)
    {
        // Visit is not an iterator itself, so the hero is equipped at once, while the steps of the
        // place wait for the caller to enumerate. A caller who stops at an element leaves the
        // screen just as it was when that promise was read.
        Equip();
        return Places[place](_game);
    }

    /// <param name="place">Where he reads, and agrees.</param>
    /// <param name="meanwhile">Happens while he reads.</param>
    private void Keep(string place, System.Action? meanwhile = null)
    {
        List<Promise> promises = [];
        // Enumerating drives the screen: between two promises the place goes on clicking, and the
        // loop ends only after it has pressed its last button.
        foreach (var promise in Places[place](_game))
        {
            promises.Add(promise);
            // Runs once, after the first promise has been read and before the place continues,
            // then is cleared. What it changes therefore happens while the screen is already open.
            meanwhile?.Invoke();
            meanwhile = null;
        }

        _game.Host.Advance(3); // whoever fights sees first how his ticket flies
        // Taken only now because places alter the world on their own, for instance by staking or
        // by adding a pet. The difference between before and after is then the work of the action
        // alone.
        var before = _game.Chain.World;
        // The latest call counts, since a place may send more than one action: Hurry first starts
        // a craft and only then pays to finish it. Here [^1] is the last call and [0] its first
        // argument.
        var action = (ActionBase)_game.Agent.Calls("EnqueueAction")[^1][0]!;
        // All runs start from the same world and differ only in the seed, so they do not build on
        // one another. The action runs one block after the current index, which is why the waiting
        // times elsewhere subtract one more block.
        IWorld[] after = [.. Enumerable.Range(1, Seeds).Select(seed => before.Run(action, _game.Player, _game.Chain.BlockIndex + 1, seed))];
        // A kept promise gives no lines, so an empty text means success. Distinct keeps a break
        // that many seeds share from being listed many times.
        Assert.Equal(string.Empty, string.Join('\n', promises.SelectMany(promise => promise(before, after)).Distinct()));
    }

    private static IEnumerable<Promise> Enhance(TestGame game)
    {
        var fire = Widget.Find<Enhancement>();
        fire.Show(Tables.ItemSheet[Blade]);
        game.Host.Advance(1);
        // Remembered before anything is selected, since the item is later looked up by its ItemId.
        // Equip hands out four blades of one kind, so the table id would not tell them apart.
        var grown = fire.EnhancementInventory.Items.Select(entry => entry.Item).OfType<Equipment>().First();
        game.Host.Press(fire.AutoSelectButton.SceneObject);
        // Equip adds these hammers both as a plain and as a tradable material, and each entry
        // found is put in at its maximum. ToArray fixes the list before the clicks begin to act on
        // the inventory view.
        foreach (var (heap, _) in fire.EnhancementInventory.Items.Where(entry => entry.Item.Id == Hammers).ToArray())
        {
            fire.Click(heap);
            game.Host.Advance(1);
            game.Host.Press(Widget.Find<AddHammerPopup>().HammerCount.MaxButton.SceneObject);
            game.Host.Press(Widget.Find<AddHammerPopup>().ApplyButton.SceneObject);
            game.Host.Advance(1);
        }

        // Single makes a run fail loudly if the grown item has vanished or is there twice.
        Equipment In(IWorld world) => world.GetInventoryV2(Hero).Equipments.Single(item => item.ItemId == grown.ItemId);
        yield return Moves(PricesOf(fire.UpgradeButton));
        yield return Says(fire.NextLevelText, world => $"+{In(world).Level}");
        // With the tip at block 100 the action runs in block 101. An item that is ready at block
        // 151 then gives 151 - 100 - 1 = 50 blocks, and that is the span the screen has to show.
        yield return Says(
            fire.RequiredBlockTimeViewer, world => (In(world).RequiredBlockIndex - game.Chain.BlockIndex - 1).BlockRangeToCountdown());
        yield return IsWithin(fire.MainStatView, world => In(world).StatsMap.GetBaseStat(grown.UniqueStatType));
        // Views and stats are paired by position, so both must come in the same order, and Zip
        // stops at the shorter list. Equip gives the blades extra HP and CRI, which gives this
        // loop something to compare.
        foreach (var (view, stat) in fire.StatViews.Zip(grown.StatsMap.GetAdditionalStats(ignoreZero: true)))
        {
            yield return IsWithin(view, world => In(world).StatsMap.GetAdditionalStat(stat.StatType));
        }

        // Only the upper end of the shown power is held against the result; the lower end is
        // simply 1.
        var best = RangeOf(fire.NextEquipmentCP).Most;
        yield return Stays("the power", (1, best), world => CPHelper.GetCP(In(world)));
        game.Host.Press(fire.UpgradeButton.Button.SceneObject);

        Promise IsWithin(EnhancementOptionView view, Func<IWorld, long> value)
        {
            // Works at once, not when the promise is checked. The views share one tooltip, so its
            // range has to be read before the next view's button replaces the text.
            game.Host.Press(view.DescriptionButton.SceneObject);
            return Stays(view.TypeText.Text, RangeOf(fire.StatTooltip.Body), world => value(world));
        }
    }

    /// <summary>Whoever has savings gets more.</summary>
    private static IEnumerable<Promise> Grind(TestGame game, GrindModule mill)
    {
        // Savings must exist on the chain before the mill computes its rewards, so the stake is
        // run first and the client gets a frame to take it in.
        Assert.Null(game.Run(new Stake(700, Hero)));
        game.Host.Advance(1);
        game.Host.Press(mill.AutoSelectButton.SceneObject);
        game.Host.Advance(1);
        // Only the visible reward views count. The query is lazy, but Moves reads it through
        // before the button is pressed.
        var rewards = mill.GrindRewards.Where(reward => reward.SceneObject.ActiveSelf)
            .Select(reward => (reward.IconImage, reward.RewardTweener));
        yield return Moves([.. PricesOf(mill.GrindButton), .. rewards]);
        game.Host.Press(mill.GrindButton.Button.SceneObject);
    }

    private static IEnumerable<Promise> Draw(TestGame game)
    {
        var drawing = Widget.Find<CustomCraft>();
        drawing.Show();
        game.Host.Advance(1);
        Widget.Find<RelationshipInfoPopup>().Close(ignoreCloseAnimation: true);
        drawing.Choose(13101001);
        game.Host.Advance(1);
        var stats = drawing.StatView;
        yield return Moves([.. PricesOf(drawing.ConditionalCostButton), .. NeedsOf(drawing.RequiredItemRecipeView)]);

        // Found by its ByCustomCraft mark, which works only while the hero owns no other item made
        // this way.
        Equipment In(IWorld world) => world.GetInventoryV2(Hero).Equipments.Single(item => item.ByCustomCraft);
        yield return Says(
            stats.RequiredBlockText,
            world => (In(world).RequiredBlockIndex - game.Chain.BlockIndex - 1).BlockRangeToCountdown(limitUnit: true));
        // Turns the three texts into a table from stat name to highest value: "HP 1,200 / ATK 35"
        // becomes HP 1200 and ATK 35. Empty texts leave nothing behind, and a stat named twice
        // would make ToDictionary throw.
        var best = $"{stats.MaxMainStatText.Text} / {stats.MaxSubStatTextFirst.Text} / {stats.MaxSubStatTextSecond.Text}"
            .Split(" / ", StringSplitOptions.RemoveEmptyEntries)
            .Select(line => line.Split(' '))
            .ToDictionary(line => line[0], line => decimal.Parse(line[1], NumberStyles.Number, CultureInfo.InvariantCulture));
        foreach (var type in Enum.GetValues<StatType>().Where(type => type != StatType.NONE))
        {
            // A stat the screen does not mention gets 0, and the range (0, 0) then demands that
            // the item has none of it.
            var told = best.GetValueOrDefault(type.GetAcronym());
            yield return Stays($"{type}", (0, told), world => In(world).StatsMap.GetAdditionalStat(type));
            // Guards the other side, a maximum that is far too high. If 400 is told, the best of
            // all runs must reach 100: a best of 90 fails because 400 is more than 360.
            yield return (_, after) => after.Max(world => In(world).StatsMap.GetAdditionalStat(type)) is var most && told > most * 4
                ? [$"{type}: {told} is out of reach, the best was {most}"]
                : [];
        }

        game.Host.Press(drawing.ConditionalCostButton.Button.SceneObject);
    }

    private static IEnumerable<Promise> Cook(TestGame game)
    {
        var craft = Widget.Find<Craft>();
        // The meal comes from recipe 3, and the result is later found by that meal's id, so the
        // bag must not hold one beforehand.
        var meal = Tables.ConsumableItemSheet[Tables.ConsumableItemRecipeSheet[3].ResultConsumableItemId];
        craft.ShowWithItemRow(meal);
        game.Host.Advance(1);
        var pot = craft.ConsumableSubRecipeView;
        yield return Moves([.. PricesOf(pot.Button!), .. NeedsOf(pot.RequiredItemRecipeView)]);
        yield return Says(pot.BlockIndexText, world =>
            (world.GetInventoryV2(Hero).Consumables.Single(food => food.Id == meal.Id).RequiredBlockIndex - game.Chain.BlockIndex - 1)
                .BlockRangeToCountdown(limitUnit: true));
        game.Host.Press(pot.Button!.Button.SceneObject);
    }

    /// <summary>Crystal stands in for what is missing. Of one thing there are two heaps, and one alone is not enough.</summary>
    private static IEnumerable<Promise> Forge(TestGame game, int? petId = null)
    {
        var bag = game.Chain.World.GetInventoryV2(Hero);
        var recipe = Tables.EquipmentItemRecipeSheet[1];
        var added = Tables.EquipmentItemSubRecipeSheetV2[recipe.SubRecipeIds[0]].Materials[0];
        // Leaves none of the added material and three of the main one, so that something is
        // missing for crystal to replace. Single expects each of them to lie in one heap at this
        // point.
        foreach (var (id, left) in ((int, int)[])[(added.Id, 0), (recipe.MaterialId, 3)])
        {
            Assert.True(bag.RemoveMaterial(id, game.Chain.BlockIndex, bag.Items.Single(entry => entry.ItemBase.Id == id).Count - left));
        }

        // Adds a tradable heap beside the three that are left. Together they make exactly
        // MaterialCount, so the main material is complete only if both heaps are counted.
        bag.AddItem(ItemFactory.CreateTradableMaterial(Tables.MaterialItemSheet[recipe.MaterialId]), recipe.MaterialCount - 3);
        game.Chain.World = game.Chain.World.SetInventory(Hero, bag);
        if (petId is { } friend)
        {
            Befriend(game, friend, level: 25);
        }

        // The world was changed behind the client's back, so it has to read its state again before
        // a screen is opened.
        Reread(game);
        var craft = Widget.Find<Craft>();
        var popup = Widget.Find<ReplaceMaterialPopup>();
        craft.ShowWithEquipmentRecipeId(recipe.Id);
        game.Host.Advance(1);
        // The button's price is read before a companion is chosen, so it is compared with what was
        // paid only when none takes part. The price in the popup, read after Begin, is checked in
        // both cases.
        if (petId is null)
        {
            yield return Stays("crystal on the button", RangeOf(PricesOf(craft.EquipmentSubRecipeView.Button!).Single().Amount), Paid);
        }

        Begin(game, craft, petId);
        yield return Stays("crystal", RangeOf(popup.CostText), Paid);
        // Without a companion the total must also equal the sum of its visible lines, count times
        // unit price.
        if (petId is null)
        {
            Assert.Equal(
                RangeOf(popup.CostText).Most,
                popup.ItemViews.Where(view => view.SceneObject.ActiveSelf)
                    .Sum(view => RangeOf(view.CountText).Most * RangeOf(view.CostText).Most));
        }

        game.Host.Press(popup.ConfirmButton.SceneObject);

        // Parts of a crystal are shown as a whole one.
        decimal Paid(IWorld world) => Math.Ceiling(Held(game.Chain.World, "icon/crystal") - Held(world, "icon/crystal"));
    }

    private static IEnumerable<Promise> Hammer(TestGame game)
    {
        var recipe = Tables.EquipmentItemRecipeSheet[1];
        HammerPointState points = new(Addresses.GetHammerPointStateAddress(Hero, recipe.Id), recipe.Id);
        // Fills the hammer points of this recipe up to their maximum, written straight to the
        // chain, so that the super craft can be pressed.
        points.AddHammerPoint(Tables.CrystalHammerPointSheet[recipe.Id].MaxPoint, Tables.CrystalHammerPointSheet);
        game.Chain.World = game.Chain.World.SetLegacyState(points.Address, points.Serialize());
        Reread(game);
        var popup = Widget.Find<SuperCraftPopup>();
        popup.Show(recipe, canSuperCraft: true);
        game.Host.Advance(1);
        yield return Moves(PricesOf(popup.SuperCraftButton));
        // The result keeps this ratio a hundred times larger than the number on the screen, hence
        // the division. Indexing also requires that each run yields a skill.
        yield return Stays("power", RangeOf(popup.SkillPowerText), world => In(world).Skills[0].StatPowerRatio / 100);
        yield return Stays("chance", RangeOf(popup.SkillChanceText), world => In(world).Skills[0].Chance);
        game.Host.Press(popup.SuperCraftButton.Button.SceneObject);
        // The waiting time is read only after the button has been pressed, so this promise, unlike
        // those above it, follows the agreement. Should several different times be on screen, they
        // are joined into one text that no result can match.
        game.Host.Advance(3);
        var told = string.Join(
            " | ", game.Host.Texts().Where(text => text.StartsWith("Ready in ", StringComparison.Ordinal)).Distinct());
        yield return (_, after) => after.Select(
            world => $"Ready in {(In(world).RequiredBlockIndex - game.Chain.BlockIndex - 1).BlockRangeToCountdown()}.")
            .Where(text => text != told);

        // The hero may already own an item of the same kind, so the new one is the one whose
        // ItemId is not in the chain's current bag.
        Equipment In(IWorld world) => world.GetInventoryV2(Hero).Equipments.Single(item => item.Id == recipe.ResultEquipmentId
            && game.Chain.World.GetInventoryV2(Hero).Equipments.All(old => old.ItemId != item.ItemId));
    }

    private static IEnumerable<Promise> Melt(TestGame game)
    {
        var spring = Widget.Find<Synthesis>();
        spring.Show();
        game.Host.Advance(1);
        game.Host.Press(spring.SynthesisScroll.SceneObject.GetInChildren<SynthesisCell>()!.SelectButton.SceneObject);
        game.Host.Advance(1);
        game.Host.Press(Widget.Find<SynthesisRegistrationPopup>().AutoSelectAllButton.SceneObject);
        game.Host.Press(Widget.Find<SynthesisRegistrationPopup>().RegistrationButton.SceneObject);
        game.Host.Advance(1);
        var module = spring.SynthesisModule;
        yield return Moves(PricesOf(module.SynthesisButton));
        var times = RangeOf(module.NumberSynthesisText);
        // The text gives a percentage, while IsLikely expects a fraction: 25 becomes 0.25.
        var rate = RangeOf(module.SuccessRateText).Least / 100;
        // What the synthesis has made is all equipment whose ItemId was not in the bag before,
        // since the count of items alone would also move with those used up.
        Equipment[] In(IWorld world) => [.. world.GetInventoryV2(Hero).Equipments
            .Where(item => game.Chain.World.GetInventoryV2(Hero).Equipments.All(old => old.ItemId != item.ItemId))];
        yield return Stays("how many there are", times, world => In(world).Length);
        // A result above grade 2 counts as a hit, and the hits of all seeds are pooled before the
        // rate is compared.
        yield return IsLikely("a better one", rate, world => In(world).Select(item => item.Grade > 2));
        game.Host.Press(module.SynthesisButton.Button.SceneObject);
    }

    /// <summary>A hundred draws, and ten more for nothing.</summary>
    private static IEnumerable<Promise> Summon(TestGame game, Summon.SummonType kind)
    {
        var summon = Widget.Find<Summon>();
        summon.Show(kind);
        Widget.Find<SummonProbabilityPopup>().Close(ignoreCloseAnimation: true);
        game.Host.Advance(1);
        // The chances come from the details the probability popup itself builds, so it is the
        // player's own list that is put to the test.
        var chances = SummonProbabilityPopup.GetDetails(
            SummonFrontHelper.GetSummonRowsBySummonResult(summon.SummonObjects[(int)kind].SummonResult))
            .ToArray();
        game.Host.Advance(1);
        game.Host.Press(summon.CountToggles[2].SceneObject);
        var button = summon.CostButtons[1];
        var price = PricesOf(button.Cost).Single();
        yield return Moves([price]);
        // The chances depend on the means of payment, so the cost type is worked out from the
        // picture on the button. Single throws if the picture fits no type or more than one.
        var dust = Enum.GetValues<CostType>().Single(type => type.Icon() == price.Picture.Sprite!.Name);
        yield return Stays("how many there are", RangeOf(button.Cost.Button.Label!), world => Drawn(world).Length);
        var grades = chances.ToDictionary(detail => detail.Icon.Name, detail => detail.Grade);
        // The label names the guaranteed grade at its end, so the localized grade names are tried
        // from 1 to 9 until one fits.
        var sure = Enumerable.Range(1, 9).First(
            grade => button.GuaranteeGradeText.Text.EndsWith(L10nManager.Localize($"UI_ITEM_GRADE_{grade}"), StringComparison.Ordinal));
        // At least the promised number of draws must have that grade or a better one. The upper
        // limit of 110 is all the draws there are.
        yield return Stays(
            button.GuaranteeGradeText.Text, (RangeOf(button.GuaranteeGradeText).Least, 110),
            world => Drawn(world).Count(thing => grades[thing] >= sure));
        foreach (var detail in chances)
        {
            // A thing that cannot be drawn for this payment has no entry and so gets the chance 0.
            // With 110 draws in each of 30 runs, the share is taken over 3300 draws.
            yield return IsLikely(
                detail.Name, (decimal)detail.RatioByCost.GetValueOrDefault(dust),
                world => Drawn(world).Select(thing => thing == detail.Icon.Name));
        }

        game.Host.Press(button.Cost.SceneObject);

        string[] Drawn(IWorld world)
        {
            var old = game.Chain.World.GetInventoryV2(Hero);
            var bag = world.GetInventoryV2(Hero);
            // Runes are balances and not items, so their draws are worked out from the growth: 30
            // more of a rune count as three draws, and a rest below ten is dropped. Other kinds
            // are the non-fungible items that the old bag does not hold. Both give icon names,
            // which is what the chances are matched by.
            return kind == UI.Summon.SummonType.RUNE
                ? [.. Tables.RuneSheet.Values.Select(row => $"UI/Icons/FungibleAssetValue/{row.Ticker}")
                    .SelectMany(rune => Enumerable.Repeat(rune, (int)(Held(world, rune) - Held(game.Chain.World, rune)) / 10))]
                : [.. bag.Items.Select(entry => entry.ItemBase)
                    .Where(item => item is INonFungibleItem && !old.Items.Any(entry => entry.ItemBase.Equals(item)))
                    .Select(item => item.GetIconSprite().Name)];
        }
    }

    private static IEnumerable<Promise> Strengthen(TestGame game)
    {
        var slab = Widget.Find<UI.Rune>();
        slab.Show(Stone, ignoreShowAnimation: true);
        game.Host.Advance(1);
        yield return Moves(((RuneCostItem[])[slab.StoneCost, slab.CrystalCost, slab.QmzCost])
            .Where(cost => cost.SceneObject.ActiveSelf)
            .Select(cost => (cost.IconImage, cost.CountText)));
        // The result may lie anywhere from the level shown now to the level shown next, both
        // included.
        yield return Stays(
            "the level", (RangeOf(slab.RuneOptionView.LevelText).Least, RangeOf(slab.RuneOptionView.NextLevelText).Most),
            world => world.GetRuneState(Hero, out _).Runes[Stone].Level);
        game.Host.Press(slab.LevelUpButton.SceneObject);
    }

    private static IEnumerable<Promise> Raise(TestGame game)
    {
        var popup = Widget.Find<PetEnhancementPopup>();
        // Befriend returns the same pet it wrote to the chain, and the popup receives it directly,
        // so no Reread is needed here.
        popup.ShowForLevelUp(Befriend(game, Snail));
        game.Host.Advance(1);
        // The slider sets how far the pet is raised, so it must be moved before the prices and the
        // target level are read.
        popup.Slider.Slider.Value = 7;
        yield return Moves([.. PricesOf(popup.SubmitButton), (popup.SoulStoneImage, popup.SoulStoneCostText)]);
        yield return Stays(
            "the level", RangeOf(popup.TargetLevelText),
            world => new PetState((List)world.GetLegacyState(PetState.DeriveAddress(Hero, Snail))!).Level);
        game.Host.Press(popup.SubmitButton.SceneObject);
    }

    /// <summary>Two harvests and a half have ripened.</summary>
    private static IEnumerable<Promise> Harvest(TestGame game)
    {
        Assert.Null(game.Run(new Stake(700, Hero)));
        var interval = States.Instance.StakeStateV2!.Value.Contract.RewardInterval;
        // Multiplied before it is divided, so an interval of 100 gives 250 blocks. The half
        // interval checks that an unripe harvest is neither shown nor paid.
        game.Chain.BlockIndex += interval * 5 / 2;
        game.Blocks.OnNext(game.Chain.BlockIndex);
        var savings = Widget.Find<StakingPopup>();
        savings.Show();
        game.Host.Advance(1);
        yield return Moves(
            savings.InterestBenefitsViews.Where(cell => cell.SceneObject.ActiveSelf).Select(cell => (cell.Icon, cell.Count)));
        game.Host.Press(savings.ArchiveButton.SceneObject);
    }

    private static IEnumerable<Promise> Return(TestGame game)
    {
        // Moves the chain on by one full interval, so that the reward is ripe, and then tells the
        // client of the new block.
        game.Chain.BlockIndex += PatrolReward.Policy.Value!.Interval;
        game.Blocks.OnNext(game.Chain.BlockIndex);
        var patrol = Widget.Find<PatrolRewardPopup>();
        patrol.Show();
        game.Host.Advance(1);
        yield return Moves(
            patrol.PatrolRewardModule.RewardViews.Cells.Where(cell => cell.SceneObject.ActiveSelf).Select(cell => (cell.Icon, cell.Count)));
        game.Host.Press(patrol.ReceiveButton.SceneObject);
    }

    private static IEnumerable<Promise> Fill(TestGame game)
    {
        var album = Widget.Find<Collection>();
        var popup = Widget.Find<CollectionRegistrationPopup>();
        album.Show(ignoreShowAnimation: true);
        album.ItemTypes.Choose(ItemType.Material);
        game.Host.Advance(1);
        game.Host.Press(album.CollectionScroll.Cells.OfType<CollectionCell>().Single(cell => cell.Index == 0).ActiveButton.SceneObject);
        game.Host.Advance(1);
        yield return Moves(
            popup.CollectionItemViews.Where(view => view.SceneObject.ActiveSelf).Select(view => (view.Cell.Icon, view.Cell.Count)));
        // Empty labels are dropped before the numbering, so i counts only the filled ones. It has
        // to match the order of GetModifiers, which holds as long as this is the hero's only
        // collection.
        foreach (var (label, i) in popup.CollectionStat.StatTexts.Where(label => label.Text.Length > 0).Select((label, i) => (label, i)))
        {
            yield return Says(
                label, world => world.GetCollectionState(Hero).GetModifiers(Tables.CollectionSheet)[i].StatModifierToString());
        }

        game.Host.Press(popup.RegistrationButton.SceneObject);
    }

    private static IEnumerable<Promise> Hurry(TestGame game, int? petId = null)
    {
        if (petId is { } friend)
        {
            Befriend(game, friend);
            Reread(game);
        }

        var craft = Widget.Find<Craft>();
        var popup = Widget.Find<CombinationSlotAllPopup>();
        craft.ShowWithEquipmentRecipeId(1);
        game.Host.Advance(1);
        Begin(game, craft, petId);
        // The craft has to be carried out first, so that a slot is in use and there is something
        // to hurry. Keep later takes the action sent after this one.
        Assert.Null(game.Run());
        Widget.Find<CombinationLoadingScreen>().Close(ignoreCloseAnimation: true);
        Widget.Find<CraftResultPopup>().Close(ignoreCloseAnimation: true);
        popup.Show([.. States.Instance.GetUsedCombinationSlotState().Values]);
        game.Host.Advance(1);
        yield return Moves(PricesOf(popup.RapidCombinationButton));
        game.Host.Press(popup.RapidCombinationButton.SceneObject);
    }

    private static IEnumerable<Promise> Buy<T>(TestGame game, T shop, Func<T, Component> offer)
        where T : Widget
    {
        // Not an iterator, so the shop opens as soon as this is called. The offer is looked up
        // only after a frame, because its search may depend on what is visible, and Pay then waits
        // to be enumerated.
        shop.Show();
        game.Host.Advance(1);
        return Pay(game, offer(shop));
    }

    /// <summary>The question has a price of its own.</summary>
    private static IEnumerable<Promise> Pay(TestGame game, Component offer)
    {
        var popup = Widget.Find<PaymentPopup>();
        game.Host.Press(offer.SceneObject);
        game.Host.Advance(1);
        // The amount is read from the popup that asks for consent, not from the button that opened
        // it.
        yield return Moves([(popup.CostIcon, popup.CostText)]);
        game.Host.Press(popup.ButtonYes.SceneObject);
    }

    /// <summary>The smith begins, perhaps with a companion.</summary>
    private static void Begin(TestGame game, Craft craft, int? petId)
    {
        game.Host.Press(craft.EquipmentSubRecipeView.Button!.Button.SceneObject);
        game.Host.Advance(1);
        if (petId is not null)
        {
            // Takes the first companion in the list. The id decides only whether one is chosen, so
            // the right pet must have been added beforehand as the only one.
            game.Host.Press(Widget.Find<PetSelectionPopup>().SceneObject.GetAllInChildren<PetDescriptionView>()[0].SceneObject);
            game.Host.Advance(1);
        }
    }

    private static PetState Befriend(TestGame game, int petId, int level = 1)
    {
        PetState pet = new(petId);
        // Raises the pet step by step until it has the wanted level. The state goes straight into
        // the chain's world, so a caller whose screens read pets from the client must call Reread
        // afterwards.
        while (pet.Level < level)
        {
            pet.LevelUp();
        }

        game.Chain.World = game.Chain.World.SetLegacyState(PetState.DeriveAddress(Hero, petId), pet.Serialize());
        return pet;
    }

    private static Promise Says(Label label, Func<IWorld, string> truth)
    {
        // Copied now, because the label may show something else by the time the promise is
        // checked.
        var told = label.Text;
        return (_, after) => after.Select(truth).Where(text => text != told).Select(text => $"{told} became {text}");
    }

    /// <summary>
    /// Both ends belong to the range, so a single number, given as (5, 5), demands exactly 5. The
    /// range is a value taken by the caller beforehand and does not follow the label.
    /// </summary>
    private static Promise Stays(string what, (decimal Least, decimal Most) told, Func<IWorld, decimal> truth) =>
        (_, after) => after.Select(truth)
            .Where(value => value < told.Least || value > told.Most)
            .Select(value => $"{what}: {told} became {value}");

    /// <summary>
    /// Pools the hits of all runs and allows 0.08 either way: for a chance of 0.30 a share of 0.37
    /// passes and 0.39 does not. Average throws if there was not one draw.
    /// </summary>
    private static Promise IsLikely(string what, decimal chance, Func<IWorld, IEnumerable<bool>> luck) => (_, after) =>
        after.SelectMany(luck).Average(hit => hit ? 1 : 0m) is var share && Math.Abs(share - chance) > 0.08m
            ? [$"{what}: {chance} became {share}"]
            : [];

    /// <summary>Beside each picture stands how much of that comes or goes. What is not told of does not move.</summary>
    private static Promise Moves(IEnumerable<(Image Picture, Label Amount)> told)
    {
        // A picture shown twice is summed, so prices of 3 and 5 become 8. Crystal appears under
        // two sprite names, which are brought to one key here, so that Held looks up the right
        // currency and both amounts are added.
        var amounts = told.GroupBy(
            line => line.Picture.Sprite!.Name.Replace("UI/Icons/FungibleAssetValue/CRYSTAL", "icon/crystal", StringComparison.Ordinal),
            line => RangeOf(line.Amount))
            .ToDictionary(line => line.Key, line => (line.Sum(amount => amount.Least), line.Sum(amount => amount.Most)));
        // These three are checked even when the screen is silent about them: their default range
        // (0, 0) turns any change into a break. Other things are checked only if they are told of.
        foreach (var silent in (CostType[])[CostType.QMZ, CostType.Crystal, CostType.ActionPoint])
        {
            amounts.TryAdd(silent.Icon(), default);
        }

        // Labels show plain amounts without a direction, so costs and rewards alike are compared
        // with the size of the change.
        return (before, after) => amounts.SelectMany(
            line => Stays(line.Key, line.Value, world => Math.Abs(Held(world, line.Key) - Held(before, line.Key)))(before, after));
    }

    /// <summary>
    /// A price is a label directly under an object named "Hollow", and its picture is the last
    /// image below that same object. This tie to the scene's names means that renaming the object
    /// would leave the list empty.
    /// </summary>
    private static IEnumerable<(Image Picture, Label Amount)> PricesOf(CostButton button) =>
        button.SceneObject.GetAllInChildren<Label>().Where(label => label.Transform.Parent!.SceneObject.Name == "Hollow")
            .Select(label => (label.Transform.Parent!.SceneObject.GetAllInChildren<Image>()[^1], label));

    private static IEnumerable<(Image Picture, Label Amount)> NeedsOf(RequiredItemRecipeView needs) =>
        needs.RequiredItemViews.Where(need => need.SceneObject.ActiveSelf).Select(need => (need.Cell.Icon, need.RequiredText));

    /// <summary>
    /// Turns a picture's name into how much of that thing the hero holds, which lets Moves compare
    /// a screen with the chain without knowing what kind of thing is meant.
    /// </summary>
    private static decimal Held(IWorld world, string picture)
    {
        var player = GameWorld.Player(1);
        // The part after the last slash is the id: "UI/Icons/Item/40001" gives "40001". Without a
        // slash LastIndexOf gives -1, and the whole name is kept.
        var id = picture[(picture.LastIndexOf('/') + 1)..];
        // The order matters, as the last arm takes whatever is left for a currency ticker. The
        // hourglass is sent round again under its item name, and items are summed because one id
        // may lie in several heaps.
        return picture switch
        {
            "icon/coin" => Quantity(GameWorld.Gold),
            "icon/crystal" => Quantity(Currencies.Crystal),
            "icon/hourglass" => Held(world, $"UI/Icons/Item/{CostTypeExtensions.HourglassId}"),
            "icon/sap" => world.GetActionPoint(Hero),
            _ when picture.StartsWith("UI/Icons/Item/", StringComparison.Ordinal) =>
                world.GetInventoryV2(Hero).Items.Where(entry => $"{entry.ItemBase.Id}" == id).Sum(entry => entry.Count),
            _ => Quantity(Currencies.GetMinterlessCurrency(id)),
        };

        // Money may lie with the player or with the hero: Equip gives crystal to the one and rune
        // stones to the other. Both are added, then scaled down from raw units, so a raw value of
        // 150 with two decimal places is 1.5.
        decimal Quantity(Libzarn.Types.Assets.Currency money) =>
            (decimal)(world.GetBalance(player, money) + world.GetBalance(Hero, money)).RawValue
                / (decimal)Math.Pow(10, money.DecimalPlaces);
    }

    /// <summary>
    /// A number, or from where to where; "6.02K" is all that is shortened so, and "≤ 38" is up to that. Of "3/10"
    /// the second counts, since he has three already.
    /// </summary>
    private static (decimal Least, decimal Most) RangeOf(Label label)
    {
        (decimal Least, decimal Most)[] numbers = [.. Number().Matches(Tag().Replace(label.Text, string.Empty)).Select(match =>
        {
            // Tags are removed beforehand, since digits in a colour code would otherwise be read
            // as numbers. NumberStyles.Number accepts the commas between thousands.
            var value = decimal.Parse(match.Groups[1].Value, NumberStyles.Number, CultureInfo.InvariantCulture);
            // A shortened number stands for all that is cut down to it. "6.02K" has two decimals,
            // so it covers 6020 to 6020 + 1000 / 100 - 1 = 6029, and "6K" covers 6000 to 6999.
            return match.Groups[3].Value == "K"
                ? (value * 1000, (value * 1000) + (1000 / (decimal)Math.Pow(10, match.Groups[2].Length)) - 1)
                : (value, value);
        })];
        // Runs from the low end of the first number to the high end of the last, so a label with
        // one number gives that number's own range. A label without any number throws here.
        return (label.Text.StartsWith('≤') ? 1 : numbers[0].Least, numbers[^1].Most);
    }

    /// <summary>
    /// Group 1 is the number, group 2 its decimals and group 3 the K. The lookahead rejects a
    /// number that is followed by a slash, and it also skips over remaining digits, so that "13/10"
    /// yields only 10 and not the 1 of 13.
    /// </summary>
    [GeneratedRegex(@"(\d[\d,]*(?:\.(\d+))?)(K?)(?![\d,.]*K?/)")]
    private static partial Regex Number();

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Tag();

    /// <summary>A hero who has all that the places ask for.</summary>
    internal void Equip(string? schedule = null)
    {
        // Without a schedule the table is just its header, so no boost applies.
        schedule ??= GenerousDays[..GenerousDays.IndexOf('\n')];
        TestGame.TellItems();
        _game.ChooseHero(clearedStage: 301);
        var tables = ShippedTables.Copy();
        // The schedule goes into a copy, so that the boosts of one case do not reach the shipped
        // tables that others start from.
        tables.BoostScheduleSheet = new();
        tables.BoostScheduleSheet.Set(schedule);
        _game.Game.TableSheets = tables;
        foreach (var guide in (string[])["Synthesis", "CustomCraft_V2", "Rune"])
        {
            // Marks the first steps of these tutorials as done, so that they do not step in while
            // a place is clicking.
            EngineHost.Current.Services.Preferences.Set($"Tutorial_Check_{guide}_0", 1);
        }

        // The chain gets the same schedule as the client's tables above. If only one side had it,
        // the screens and the actions would reckon with different boosts.
        var world = _game.Chain.World.SetLegacyState(Addresses.GetSheetAddress<BoostScheduleSheet>(), (Text)schedule);
        var bag = world.GetInventoryV2(Hero);
        foreach (var row in Tables.MaterialItemSheet.Values.Where(row => row.ItemSubType != ItemSubType.Chest))
        {
            bag.AddItem(ItemFactory.CreateMaterial(row), row.Id == Hammers ? 12 : 20_000);
        }

        // The same id once more, now as a tradable material, which is what Enhance relies on when
        // it goes through the heaps of hammers.
        bag.AddItem(ItemFactory.CreateTradableMaterial(Tables.MaterialItemSheet[Hammers]), 5);
        for (var i = 0; i < 4; i++)
        {
            var blade = (Equipment)ItemFactory.CreateItemUsable(Tables.EquipmentItemSheet[Blade], Guid.NewGuid(), 0);
            // Additional values that Enhance later reads back with GetAdditionalStats, one large
            // and one as small as a whole number can be.
            blade.StatsMap.AddStatAdditionalValue(StatType.HP, 333);
            blade.StatsMap.AddStatAdditionalValue(StatType.CRI, 1);
            bag.AddItem(blade);
        }

        for (var i = 0; i < 25; i++)
        {
            bag.AddItem(ItemFactory.CreateItemUsable(Tables.EquipmentItemSheet[10620001], Guid.NewGuid(), 0));
        }

        var hero = world.GetAvatarState(Hero)!;
        hero.Level = 30;
        // The world is built up in a chain of calls and becomes the chain's own only with this
        // assignment; until then the filled bag and the hero's level exist only in local
        // variables.
        _game.Chain.World = world.SetAvatarState(Hero, hero)
            .SetInventory(Hero, bag)
            .SetRuneState(Hero, new(Stone, 8))
            .SetRelationship(Hero, 49)
            .Mint(_game.Player, Currencies.Crystal * 1_000_000)
            .Mint(Hero, RuneHelper.ToCurrency(Tables.RuneSheet[Stone]) * 1000)
            .Mint(Hero, PetHelper.GetSoulstoneCurrency(Tables.PetSheet[Snail].SoulStoneTicker) * 1000);
        // Reread asks only for the avatar and its balances, so the crystal of the player is handed
        // to the client separately.
        States.Instance.SetCrystalBalance(_game.Chain.World.GetBalance(_game.Player, Currencies.Crystal));
        Reread(_game);
    }

    private static void Reread(TestGame game)
    {
        // The order counts: the avatar is loaded into slot 0, then selected from there, and then
        // its balances are fetched. The selection is forced because the hero is already the chosen
        // one. At the end the block is announced and the host settles, so that screens opened next
        // see the new state.
        Wait(game, States.Instance.AddOrReplaceAvatarStateAsync(Hero, 0));
        Wait(game, States.Instance.SelectAvatarAsync(0, game.Agent.Object.BlockTipStateRootHash, forceNewSelection: true));
        Wait(game, States.Instance.InitAvatarBalancesAsync(game.Agent.Object.BlockTipStateRootHash));
        game.Blocks.OnNext(game.Chain.BlockIndex);
        game.Host.Settle();
    }

    /// <summary>
    /// Keeps the host running until the task is done instead of blocking on it, so work that the
    /// task leaves to the host can still proceed.
    /// </summary>
    private static void Wait(TestGame game, Task task) => game.Host.Until(() => task.IsCompleted, realTime: true);
}
