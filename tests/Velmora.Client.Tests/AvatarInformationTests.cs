/*
 * Checks how the hero's outfit screen puts on, takes off, recommends and remembers equipment,
 * costumes, runes and food. Typically a test creates a TestGame, lets Arm fill the bag and open
 * AvatarInfoPopup, looks up bag entries with Model, and acts through EquipOrUnequip or simulated
 * presses. Results are read from the slot states in States.Instance and from the widgets. Both are
 * reached statically, so the TestGame has to exist before they are touched. Slot states or runes
 * that a test writes directly reach the bag through UpdateInventory, as in Wear. Rest empties the
 * local slot states and selects the hero again, which shows what has been remembered.
 */
namespace Velmora.Client.Tests;

using Velmora.Action;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.GameData;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Elemental;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.Market;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.State;
using Velmora.Tests;
using Velmora.UI;
using Velmora.UI.Model;
using Inventory = Velmora.UI.Inventory;

public class AvatarInformationTests
{
    /// <summary>
    /// Adding 1000 to an id leads to another row of the same sort: Sword + 1000 is BetterSword, and
    /// Ring + 1000 and Ring + 2000 are used as two further rings.
    /// </summary>
    private const int Sword = 10110000, BetterSword = 10111000, Armour = 10210000, Ring = 10510000, Food = 250101, Dish = 250201;

    private const int Costume = 40100001;

    /// <summary>One sword takes the place of another. A second ring needs a place of its own, a third one that of the weakest.</summary>
    [Theory]
    [InlineData(100, new[] { Sword, BetterSword }, new[] { 1 })]
    [InlineData(1, new[] { Ring, Ring }, new int[0])]
    [InlineData(20, new[] { Ring, Ring }, new[] { 1 })]
    [InlineData(100, new[] { Ring, Ring }, new[] { 0, 1 })]
    [InlineData(100, new[] { Ring, Ring + 1000, Ring + 2000 }, new[] { 1, 2 })]
    public void Things_make_room_for_each_other(int level, int[] ids, int[] worn)
    {
        using var game = new TestGame();
        var (hero, items) = Arm(game, level, ids);
        // The things go on one by one in the order of ids, so a later one may push out an earlier
        // one. With three rings at level 100, the first two fill both places and the third takes
        // that of ring 0, which leaves 1 and 2. At level 20 there is one place, so ring 1 replaces
        // ring 0. At level 1 no ring can be worn.
        foreach (var item in items)
        {
            hero.EquipOrUnequip(Model(hero, item), inSlot: false);
        }

        var slots = States.Instance.CurrentItemSlotStates[BattleType.Adventure].Equipments;
        // The numbers in worn are positions in items, not ids, and the order counts too, because
        // the two sequences are compared element by element.
        Assert.Equal(worn.Select(i => ((Equipment)items[i]).ItemId), slots);
        // The state and the drawn slots are filled separately, so their counts are compared to
        // catch a slot that still shows a thing the state has dropped.
        Assert.Equal(slots.Count, hero.EquipmentSlots.Slots.Count(slot => !slot.IsEmpty));
    }

    [Fact]
    public void The_sheet_of_a_thing_does_not_outlive_a_double_press_in_one_frame()
    {
        using var game = new TestGame();
        var (hero, items) = Arm(game, 100, [Sword]);
        var sword = Model(hero, items[0]);
        // Both presses are pushed straight into the streams of the scroll, with no Advance in
        // between, so they fall into one frame. The first opens the tooltip at once, and the
        // second has to put the sword on and close the tooltip again by the next frame.
        hero.Inventory.Scroll.Context.OnClick.OnNext(sword);
        Assert.True(ItemTooltip.Find(ItemType.Equipment).IsActive());
        hero.Inventory.Scroll.Context.OnDoubleClick.OnNext(sword);
        game.Host.Advance(1);
        Assert.Equal((true, false), (sword.Equipped.Value, ItemTooltip.Find(ItemType.Equipment).IsActive()));
    }

    [Fact]
    public void A_ring_takes_its_own_place_then_a_free_one_then_that_of_another_element_then_that_of_the_weakest()
    {
        using var game = new TestGame();
        var (hero, items) = Arm(game, 100, [Ring, Ring + 1000, Ring + 2000]);
        var (weak, strong, next) = ((Equipment)items[0], (Equipment)items[1], (Equipment)items[2]);
        var slots = hero.EquipmentSlots;
        // The strong ring is equipped twice on purpose. The second time it has to find the place
        // it already holds. If it took a free or foreign one instead, the next check would not
        // read strong, weak.
        Assert.True(slots.TryToEquip(strong) && slots.TryToEquip(weak) && slots.TryToEquip(strong));
        Assert.Equal([strong, weak], slots.Slots.Select(slot => slot.Item).OfType<Equipment>());
        // With an element passed in, the place of the strong ring is offered although the other
        // ring is weaker. Without one, strength decides and the place of the weak ring comes back.
        // Neither call puts the ring on, so both start from the same two worn rings.
        Assert.True(slots.TryGetToEquip(next, out var slot, ElementalType.Normal) && slot.Item == strong);
        Assert.True(slots.TryGetToEquip(next, out slot) && slot.Item == weak);
        // The lookup of worn rings finds the weak one in its place and must fail for the third
        // ring, which has only been offered a place so far.
        Assert.True(slots.TryGetAlreadyEquip(weak, out slot) && slot.Item == weak && !slots.TryGetAlreadyEquip(next, out _));
    }

    [Fact]
    public void Until_a_look_is_drawn_the_former_one_stays_but_never_another_hero()
    {
        // The test casts the painter to WindowHost further down, so the game has to be started
        // with a window.
        using var game = new TestGame(options => options.Window = true);
        Widget.Find<LoginDetail>().Init(1);
        var stand = Widget.Find<LoginDetail>().Player;
        game.Host.Advance(2);
        TaskCompletionSource drawn = new(); // a worker may begin to draw when the test is over
        // Drawing this picture blocks on the task until SetResult is called, which keeps the
        // drawing work busy for as long as the test needs it.
        Pictures.Add("test/slow-look", new(8, (_, _) => drawn.Task.Wait()));
        var pictures = ((WindowHost)EngineHost.Current.Services.Painter!).Pictures;
        // With waiting turned off, a request for a picture returns before the picture is drawn.
        // Otherwise the Get for the slow look would hang here, since its task is completed only at
        // the end.
        pictures.Waits = false;
        pictures.Get(Pictures.Find("test/slow-look")!, 1);
        stand.Show(1, 1, 1, 1);
        // Two figures stand here, the former look and the one not yet drawn. When a different hero
        // is shown below, the count must fall to one at once, although the drawing is still
        // blocked.
        Assert.Equal(2, Heroes());
        stand.Show(TestGame.Hero(), [], []);
        Assert.Equal(1, Heroes());
        // Releases whatever thread is waiting inside the slow picture, so that none stays blocked
        // after the test.
        drawn.SetResult();

        // Asks for Exists as well as the name, so a figure that has been destroyed but is still
        // listed among the children is not counted.
        int Heroes() => stand.Transform.Children.Count(child => child.SceneObject is { Exists: true, Name: "Hero" });
    }

    /// <summary>The chain hears of it only with the next fight, and then its word counts.</summary>
    [Fact]
    public void Who_rests_before_he_has_fought_wakes_in_his_new_clothes()
    {
        using var game = new TestGame();
        var (hero, items) = Arm(game, 100, Sword);
        // Arm puts the sword only into the client's copy of the avatar. Rest loads the avatar from
        // the chain again, so without this line the sword would be gone and its id could not be
        // found in the bag.
        game.Chain.World = game.Chain.World.SetAvatarState(GameWorld.Avatar(1), States.Instance.CurrentAvatarState!);
        hero.EquipOrUnequip(Model(hero, items[0]), inSlot: false);
        // The slot state on the chain was never written, so the sword can come back only from what
        // this machine has kept.
        Assert.Equal([((Equipment)items[0]).ItemId], Woken());
        // Plays the word of the chain: an empty outfit for Adventure arrives from outside. It has
        // to replace the kept one, so the next awakening finds nothing worn.
        States.Instance.UpdateItemSlotState(new(BattleType.Adventure));
        Assert.Empty(Woken());

        List<Guid> Woken()
        {
            Rest(game);
            return States.Instance.CurrentItemSlotStates[BattleType.Adventure].Equipments;
        }
    }

    [Fact]
    public void What_is_worn_counts_and_can_be_taken_off_with_two_quick_presses()
    {
        using var game = new TestGame();
        var (hero, items) = Arm(game, 100, Sword);
        // The power without the sword is remembered as text, since the end of the test demands
        // exactly the same text once the sword is off again.
        var bare = hero.Cp.Text;
        hero.EquipOrUnequip(Model(hero, items[0]), inSlot: false);
        Assert.NotEqual(bare, hero.Cp.Text);
        Assert.True(Widget.Find<CPScreen>().IsActive());
        game.Host.Advance(3);
        var slot = hero.EquipmentSlots.Slots.Single(slot => !slot.IsEmpty);
        // The slot is pressed twice without an Advance in between, which makes it a double press.
        // A single press is not expected to take the sword off.
        game.Host.Press(slot.SceneObject);
        game.Host.Press(slot.SceneObject);
        Assert.Equal((bare, true), (hero.Cp.Text, slot.IsEmpty));
    }

    /// <summary>Mail and rings are for lower levels than their places; the second place for a ring does not count.</summary>
    [Theory]
    [InlineData(BetterSword + 1000, 1, 14)]
    [InlineData(BetterSword + 1000, 14, null)]
    [InlineData(Armour, 1, 2)]
    [InlineData(Armour, 2, null)]
    [InlineData(Ring, 5, 6)]
    [InlineData(Ring, 6, null)]
    public void What_is_above_his_level_tells_the_level(int id, int level, int? need)
    {
        using var game = new TestGame();
        var (hero, _) = Arm(game, level, id);
        game.Host.Press(hero.Inventory.SceneObject.GetAllInChildren<InventoryCell>()
            .First(cell => cell.SceneObject.ActiveInTree).SceneObject);
        game.Host.Advance(1);
        var tooltip = Widget.Find<EquipmentTooltip>();
        // The lock must show exactly when a level is expected. A ring at level 5 shows it with
        // level 6, and at level 6 the lock is gone.
        Assert.Equal(need is not null, tooltip.SubmitLock.SceneObject.ActiveSelf);
        if (need is not null)
        {
            Assert.Equal(
                ($"Lv. {need}", $"From level {need}"), (tooltip.SubmitLock.Opens, tooltip.Detail.Description.LevelLimitText.Text));
        }
        else
        {
            // A missing lock alone would not prove that the thing can be worn, so the button is
            // pressed too and one piece has to end up in the outfit.
            game.Host.Press(tooltip.SubmitButton.SceneObject);
            Assert.Single(States.Instance.CurrentItemSlotStates[BattleType.Adventure].Equipments);
        }
    }

    /// <summary>The chain would refuse every fight of its wearer.</summary>
    [Fact]
    public void What_was_taken_out_of_the_tables_is_left_at_home()
    {
        using var game = new TestGame();
        var (hero, items) = Arm(game, 100, Sword, Armour, Costume);
        // Drops the rows of the sword and the costume from the table of required levels and keeps
        // that of the armour. The comma belongs to the prefix, so a longer id that begins with the
        // same digits is not dropped by mistake.
        var needs = File.ReadLines(GameDataFolder.Find().TableFile(nameof(TableSheets.ItemRequirementSheet)))
            .Where(line => !line.StartsWith($"{Sword},", StringComparison.Ordinal)
                && !line.StartsWith($"{Costume},", StringComparison.Ordinal));
        game.Game.TableSheets = TableSheets.Instance.With(nameof(TableSheets.ItemRequirementSheet), string.Join('\n', needs));
        // All three ids are written straight into the slot state, past the checks of the screen.
        // This covers an outfit saved while the rows still existed: reading it must leave out the
        // sword and the costume.
        ItemSlotState worn = new(BattleType.Adventure);
        worn.UpdateEquipment([((Equipment)items[0]).ItemId, ((Equipment)items[1]).ItemId]);
        worn.UpdateCostumes([((Costume)items[2]).ItemId]);
        States.Instance.UpdateItemSlotState(worn);
        Assert.Equal([items[1]], Worn());
        // The second way in is the screen itself. After the bag is refreshed, trying to put on the
        // sword or the costume must change nothing.
        hero.UpdateInventory(BattleType.Adventure);
        hero.EquipOrUnequip(Model(hero, items[0]), inSlot: false);
        hero.EquipOrUnequip(Model(hero, items[2]), inSlot: false);
        Assert.Equal([items[1]], Worn());

        game.Host.Advance(1);
        game.Host.Press(hero.Inventory.SceneObject.GetAllInChildren<InventoryCell>()
            .Last(cell => cell.SceneObject.ActiveInTree).SceneObject);
        game.Host.Advance(1);
        Assert.False(Widget.Find<EquipmentTooltip>().SubmitLock.SceneObject.ActiveSelf); // no level opens it

        // Reads through GetEquippedItems and not from the slot state, because the filtering is
        // what is tested. The slot state itself was handed all three ids.
        static IEnumerable<ItemBase> Worn()
        {
            var (equipments, costumes) = States.Instance.GetEquippedItems(BattleType.Adventure);
            return [.. equipments, .. costumes];
        }
    }

    /// <summary>Only before a fight, and the last dish makes room for the next.</summary>
    [Fact]
    public void He_eats_what_has_room_on_the_table()
    {
        using var game = new TestGame();
        var (hero, items) = Arm(game, 1, Food, Food, Dish);
        // Arm opens the screen as the plain avatar view, where food cannot be chosen. Initializing
        // it again with false turns it into the view before a fight, and the bag is then rebuilt
        // for it.
        hero.Initialize(isAvatarInfo: false);
        hero.UpdateInventory(BattleType.Adventure);
        var food = Model(hero, items[0]);
        var dish = Model(hero, items[2]);
        hero.EquipOrUnequip(food, inSlot: false);
        // The count of a bag entry is what is left in the bag. Of two foods one goes on the table,
        // so 1 remains. When the dish replaces it, the food goes back to 2 and the only dish falls
        // to 0.
        Assert.Equal((1, 1, Food), (food.Count.Value, dish.Count.Value, hero.GetEquippedConsumables().Single().Id));
        hero.EquipOrUnequip(dish, inSlot: false);
        Assert.Equal((2, 0, Dish), (food.Count.Value, dish.Count.Value, hero.GetEquippedConsumables().Single().Id));
        // Passing inSlot as true acts on a thing lying in a slot. The food is no longer there, so
        // the call must leave both the table and the count alone.
        hero.EquipOrUnequip(food, inSlot: true);
        Assert.Equal((2, Dish), (food.Count.Value, hero.GetEquippedConsumables().Single().Id));
    }

    [Fact]
    public void What_cannot_be_worn_now_tells_when_it_can()
    {
        using var game = new TestGame();
        var (hero, items) = Arm(game, 1, Food);
        // The messages appear in this widget, so it has to be shown before the first press.
        // Otherwise there would be no text to find.
        Widget.Find<NotificationSystem>().Show();
        var place = hero.EquipmentSlots.Slots.First(slot => slot.IsLock);
        game.Host.Press(place.SceneObject);
        game.Host.Advance(1);
        Assert.Contains($"From level {place.RequiredLevel}", game.Host.Texts());
        // The cells of the food tab exist only after the tab is switched and a frame has passed,
        // hence the Advance before a cell is pressed. The screen is the plain avatar view here, so
        // the submit button explains instead of feeding the hero.
        hero.Inventory.ConsumableButton.Tab.IsOn = true;
        game.Host.Advance(1);
        game.Host.Press(hero.Inventory.SceneObject.GetAllInChildren<InventoryCell>()
            .First(cell => cell.SceneObject.ActiveInTree).SceneObject);
        game.Host.Advance(1);
        game.Host.Press(Widget.Find<ConsumableTooltip>().SubmitButton.SceneObject);
        game.Host.Advance(1);
        Assert.Contains("You eat this right before a fight.", game.Host.Texts());
    }

    /// <summary>
    /// Two places are open for three runes of levels 5, 1 and 9. The first two fill them, and the
    /// third pushes out 10002, which has level 1, so 10001 and 10011 stay.
    /// </summary>
    [Fact]
    public void A_rune_takes_a_free_place_or_that_of_the_weakest()
    {
        using var game = new TestGame();
        AllRuneState runes = new();
        foreach (var (id, level) in new[] { (10001, 5), (10002, 1), (10011, 9) })
        {
            runes.AddRuneState(id, level);
        }

        var (hero, _) = Arm(game, 100);
        States.Instance.SetAllRuneState(runes);
        // The bag was filled inside Arm, before the runes were known, so it has to be refreshed
        // before they are looked up in it.
        hero.UpdateInventory(BattleType.Adventure);
        foreach (var id in runes.Runes.Keys)
        {
            hero.Inventory.TryGetModel(id, out var item);
            hero.EquipOrUnequip(item!, inSlot: false);
        }

        Assert.Equal([10001, 10011], States.Instance.GetEquippedRuneStates(BattleType.Adventure).Select(rune => rune.RuneId));
        // Empties the local slots and loads the hero again, so the second check shows that the
        // choice of runes was kept and not merely still in memory.
        Rest(game);
        Assert.Equal(
            [10001, 10011],
            States.Instance.CurrentRuneSlotStates[BattleType.Adventure].GetRuneSlot().Select(slot => slot.RuneId).OfType<int>());
    }

    /// <summary>An equal sword is no better one, and whoever has nothing of his own for a fight takes the usual clothes.</summary>
    [Fact]
    public void The_sign_of_the_hero_calls_until_he_wears_the_best()
    {
        using var game = new TestGame();
        var (hero, items) = Arm(game, 100, Sword, Sword);
        var sign = Widget.Find<HeaderMenuStatic>().Toggles.First(info => info.Type == HeaderMenuStatic.ToggleType.AvatarInfo).Notification;
        Assert.True(sign.SceneObject.ActiveSelf);
        hero.EquipOrUnequip(Model(hero, items[1]), inSlot: false);
        Assert.False(sign.SceneObject.ActiveSelf);
        foreach (var fight in (BattleType[])[BattleType.Raid, BattleType.InfiniteTower])
        {
            var worn = States.Instance.CurrentItemSlotStates[fight];
            // A random id stands for a costume that is no longer in the bag. The state is then not
            // empty, yet nothing in it can be worn, so it has to count as having no outfit of its
            // own.
            worn.UpdateCostumes([Guid.NewGuid()]);
            hero.UpdateView();
            Assert.False(sign.SceneObject.ActiveSelf);
            States.Instance.DressFor(fight); // the costume is gone
            // The variable was taken before DressFor ran, so this also demands that the existing
            // state object is filled and not exchanged for a new one.
            Assert.Equal([((Equipment)items[1]).ItemId], worn.Equipments);
        }
    }

    /// <summary>Speed makes a number large, and no blade sharp. Told alike by the bag, the sign of the hero and the forge.</summary>
    /// <param name="attack">That of the worn blade is 100.</param>
    /// <param name="speed">That of the worn blade is 10.</param>
    /// <param name="isBetter">Whether the player is told to wear the blade.</param>
    [Theory]
    [InlineData(99, 100, false)]
    [InlineData(102, 0, false)]
    [InlineData(100, 10, false)]
    [InlineData(100, 11, true)]
    [InlineData(103, 0, true)]
    public void Only_a_blade_that_is_stronger_and_as_sharp_is_called_better(int attack, int speed, bool isBetter)
    {
        using var game = new TestGame();
        var (hero, items) = Arm(game, 100, Sword, Sword);
        var (worn, other) = ((Equipment)items[0], (Equipment)items[1]);
        Shape(worn, StatType.ATK, 100, 10);
        Shape(other, StatType.ATK, attack, speed);
        Wear(hero, worn.ItemId);
        var bag = States.Instance.CurrentAvatarState!.Inventory;
        // Both strength and attack have to hold up. 99 attack with 100 speed fails on attack. 102
        // with no speed still loses to 100 with 10, while 103 with none wins. An equal blade is no
        // better.
        Assert.Equal((isBetter, isBetter), (Model(hero, other).HasNotification.Value, Inventory.HasNotification(bag)));
        // Wearing what GetBestEquipments picks must agree with the hint: the other blade is worn
        // only if it was called better, and afterwards nothing is left to call for.
        Wear(hero, [.. hero.Inventory.GetBestEquipments()]);
        Assert.Equal((isBetter, false), (Model(hero, other).Equipped.Value, Inventory.HasNotification(bag)));
    }

    /// <summary>The weaker of two rings makes room, so a third one has to be better than that.</summary>
    [Theory]
    [InlineData(7, false)]
    [InlineData(10, true)]
    public void A_ring_is_compared_with_the_one_that_it_would_replace(int defence, bool isBetter)
    {
        using var game = new TestGame();
        var (hero, items) = Arm(game, 100, Ring, Ring, Ring);
        Equipment[] rings = [.. items.Cast<Equipment>()];
        Shape(rings[0], StatType.DEF, 10, 0);
        Shape(rings[1], StatType.DEF, 5, 40);
        Shape(rings[2], StatType.DEF, defence, 100);
        Wear(hero, rings[0].ItemId, rings[1].ItemId);
        Assert.Equal(isBetter, Model(hero, rings[2]).HasNotification.Value);
        hero.EquipOrUnequip(Model(hero, rings[2]), inSlot: false);
        // Ring 0 is the weaker one despite its higher defence, because ring 1 has 40 speed. The
        // third ring is therefore measured against a defence of 10: 7 is not called better, 10 is.
        // A press by the player puts it in that same place either way.
        Assert.Equal([false, true, true], rings.Select(ring => Model(hero, ring).Equipped.Value));
    }

    /// <summary>A fight writes the outfit in another order than that in which the hero has put it on.</summary>
    [Fact]
    public void Two_rings_keep_their_places()
    {
        using var game = new TestGame();
        var (hero, items) = Arm(game, 100, Ring, Ring);
        var (one, other) = (((Equipment)items[0]).ItemId, ((Equipment)items[1]).ItemId);
        Wear(hero, one, other);
        var places = Places();
        Wear(hero, other, one);
        Assert.Equal(places, Places());

        // Empty slots and those holding something other than equipment give null, so the lists
        // keep one entry per slot and a ring that changes its place shows up as a difference.
        Guid?[] Places() => [.. hero.EquipmentSlots.Slots.Select(slot => (slot.Item as Equipment)?.ItemId)];
    }

    /// <summary>Two places for runes of each kind are open from the start.</summary>
    [Fact]
    public void Every_open_place_calls_for_a_rune()
    {
        using var game = new TestGame();
        AllRuneState runes = new();
        foreach (var id in (int[])[40001, 40002, 40003, 40005])
        {
            runes.AddRuneState(id, level: 1);
        }

        var (hero, _) = Arm(game, 100);
        States.Instance.SetAllRuneState(runes);
        hero.UpdateInventory(BattleType.Adventure);
        // The recommendations are read anew in each round, since every rune put on changes them.
        // Three of the four runes find a place, so the calls go from 3 to 0 while one rune is
        // still unworn.
        foreach (var left in (int[])[3, 2, 1, 0])
        {
            InventoryItem[] called = [.. hero.Inventory.GetBestRunes(BattleType.Adventure).Where(rune => rune.HasNotification.Value)];
            Assert.Equal((left, left > 0), (called.Length, hero.Inventory.HasBetterFor(BattleType.Adventure)));
            if (left > 0)
            {
                hero.EquipOrUnequip(called[0], inSlot: false);
            }
        }
    }

    /// <summary>The howl has more power of its own, and the leech more critical hits, which the levels of all runes raise.</summary>
    [Fact]
    public void A_free_place_calls_for_the_skill_that_makes_the_hero_strongest()
    {
        const int Howl = 10003, Leech = 40006;
        using var game = new TestGame();
        AllRuneState runes = new(Howl, 29);
        runes.AddRuneState(Leech, 34);
        runes.AddRuneState(40008, 50);
        var (hero, _) = Arm(game, 100);
        States.Instance.SetAllRuneState(runes);
        hero.UpdateInventory(BattleType.Adventure);
        // This rune takes one of the two places of its kind, so the howl and the leech compete for
        // the one that is left.
        hero.EquipOrUnequip(Model(hero, 40008), inSlot: false);
        Assert.Equal((false, true), (Model(hero, Howl).HasNotification.Value, Model(hero, Leech).HasNotification.Value));
        Assert.True(PowerWith(Leech) > PowerWith(Howl));

        // Puts the rune on, reads the power and takes the rune off with the same call again. Both
        // runes are thus measured from the same outfit, whatever the order of the calls.
        long PowerWith(int rune)
        {
            hero.EquipOrUnequip(Model(hero, rune), inSlot: false);
            var power = States.Instance.TotalCP(BattleType.Adventure);
            hero.EquipOrUnequip(Model(hero, rune), inSlot: false);
            return power;
        }
    }

    /// <summary>Two runes are worn. The other must be worth the place of the weaker one.</summary>
    /// <param name="worn">The runes that take both places of their kind, each with its level.</param>
    /// <param name="other">The one in the bag.</param>
    /// <param name="level">Its level.</param>
    /// <param name="isBetter">Whether the bag calls for it.</param>
    [Theory]
    [InlineData(new[] { 40005, 1, 40006, 1 }, 40008, 1, true)]
    [InlineData(new[] { 40007, 1, 40008, 1 }, 40005, 10, false)] // a skill of a lower grade
    [InlineData(new[] { 40007, 1, 40008, 1 }, 10003, 10, true)]
    [InlineData(new[] { 10001, 50, 10012, 10 }, 40004, 1, false)]
    [InlineData(new[] { 10001, 50, 40004, 10 }, 10012, 11, false)] // the hero's power would fall
    [InlineData(new[] { 10001, 50, 40004, 10 }, 20001, 50, true)]
    public void Only_a_rune_that_makes_the_hero_stronger_is_called_better(int[] worn, int other, int level, bool isBetter)
    {
        using var game = new TestGame();
        AllRuneState runes = new();
        // The flat array holds pairs of id and level, so 40005, 1, 40006, 1 becomes two runes of
        // level 1. The one in the bag is added in the same way. Below, positions 0 and 2 are
        // therefore the ids to wear.
        foreach (var rune in worn.Chunk(2).Append([other, level]))
        {
            runes.AddRuneState(rune[0], rune[1]);
        }

        var (hero, _) = Arm(game, 100);
        States.Instance.SetAllRuneState(runes);
        hero.UpdateInventory(BattleType.Adventure);
        foreach (var id in (int[])[worn[0], worn[2]])
        {
            hero.EquipOrUnequip(Model(hero, id), inSlot: false);
        }

        var power = States.Instance.TotalCP(BattleType.Adventure);
        Assert.Equal(isBetter, Model(hero, other).HasNotification.Value);
        hero.EquipOrUnequip(Model(hero, other), inSlot: false);
        // Demands more power only where the rune was called better. Where it was not, the line
        // passes whatever the power has become.
        Assert.True(!isBetter || States.Instance.TotalCP(BattleType.Adventure) > power);
    }

    /// <summary>
    /// Adds to the stats the piece already has and does not refresh the bag, so callers use it
    /// before Wear. The pieces they compare share one id, which leaves the added values to tell
    /// them apart.
    /// </summary>
    private static void Shape(Equipment piece, StatType main, int value, int speed)
    {
        piece.StatsMap.AddStatAdditionalValue(main, value);
        piece.StatsMap.AddStatAdditionalValue(StatType.SPD, speed);
    }

    /// <summary>
    /// Replaces the whole Adventure outfit by writing the state directly, past the checks and
    /// replacements of EquipOrUnequip. The bag is refreshed afterwards, because its marks are
    /// worked out there.
    /// </summary>
    private static void Wear(AvatarInformation hero, params Guid[] pieces)
    {
        States.Instance.CurrentItemSlotStates[BattleType.Adventure].UpdateEquipment([.. pieces]);
        hero.UpdateInventory(BattleType.Adventure);
    }

    /// <summary>Another computer knows only what the chain has heard, and that hears of an outfit with a fight.</summary>
    [Theory]
    [InlineData(BattleType.Arena, false)]
    [InlineData(BattleType.Arena, true)]
    [InlineData(BattleType.Raid, false)]
    [InlineData(BattleType.Raid, true)]
    [InlineData(BattleType.InfiniteTower, false)]
    [InlineData(BattleType.InfiniteTower, true)]
    public void A_place_that_the_player_has_emptied_stays_empty(BattleType fight, bool isOtherComputer)
    {
        using var game = ContestTests.Play(level: 300);
        const int Rune = 10001;
        var me = GameWorld.Avatar(1);
        var belt = (Equipment)ShippedTables.All.EquipmentItemSheet.Values.First(row => row.ItemSubType == ItemSubType.Belt).ToItem();
        var sword = States.Instance.CurrentAvatarState!.Inventory.Equipments.First();
        ItemSlotState usual = new(BattleType.Adventure);
        usual.UpdateEquipment([sword.ItemId, belt.ItemId]);
        RuneSlotState runes = new(BattleType.Adventure);
        runes.GetRuneSlot()[0].Equip(Rune);
        game.Chain.BlockIndex = 1000;
        // The chain gets an opponent for the arena, the belt, and a usual outfit of sword, belt
        // and one rune. Reread and Rest then bring all of it into the client, which starts with no
        // outfit for the tested fight.
        game.Chain.World = game.Chain.World.WithAvatar(2).WithItem(1, belt)
            .SetLegacyState(ItemSlotState.DeriveAddress(me, BattleType.Adventure), usual.Serialize())
            .SetLegacyState(RuneSlotState.DeriveAddress(me, BattleType.Adventure), runes.Serialize())
            .SetRuneState(me, new(Rune, 1));
        game.Reread();
        Rest(game);
        Widget.Find<AvatarInfoPopup>().Show();
        States.Instance.DressFor(fight);
        // Nothing of its own exists for this fight yet, so it borrows the usual outfit: two things
        // and one rune.
        Assert.Equal((2, 1), Count());

        var hero = Widget.Find<AvatarInfoPopup>().Information;
        hero.UpdateInventory(fight);
        hero.EquipOrUnequip(Model(hero, belt), inSlot: false);
        hero.EquipOrUnequip(Model(hero, Rune), inSlot: false);
        if (isOtherComputer)
        {
            // The belt and the rune are already off, so the fight tells the chain of the sword
            // alone. Deleting the preferences afterwards removes what this machine knew, which
            // leaves the chain as the only source.
            List<Guid> worn = [.. States.Instance.CurrentItemSlotStates[fight].Equipments];
            Assert.Null(game.Run(fight switch
            {
                BattleType.Arena => new Velmora.Action.Arena.Battle
                {
                    MyAvatarAddress = me, EnemyAvatarAddress = GameWorld.Avatar(2), Memo = "token", Equipments = worn,
                },
                BattleType.Raid => new Raid { AvatarAddress = me, EquipmentIds = worn },
                _ => new InfiniteTowerBattle { AvatarAddress = me, InfiniteTowerId = 1, FloorId = 1, Equipments = worn },
            }));
            EngineHost.Current.Services.Preferences.DeleteAll();
        }

        Rest(game);
        States.Instance.DressFor(fight);
        // Only the sword may be left. If the emptied places were taken for places never filled,
        // DressFor would fetch the belt and the rune from the usual outfit again and the count
        // would be 2 and 1.
        Assert.Equal((1, 0), Count());
        Assert.Equal([sword.ItemId], States.Instance.CurrentItemSlotStates[fight].Equipments);

        (int Things, int Runes) Count() =>
            (States.Instance.GetEquippedItems(fight).Equipments.Count, States.Instance.GetEquippedRuneStates(fight).Count);
    }

    [Fact]
    public void A_place_for_a_rune_is_paid_for_once()
    {
        using var game = new TestGame();
        var (hero, _) = Arm(game, 100);
        var place = hero.RuneSlots.Slots.First(slot => slot.LockPriceObject.ActiveSelf);
        var question = Widget.Find<PaymentPopup>();
        game.Host.Press(place.SceneObject);
        game.Host.Advance(1);
        game.Host.Press(question.ButtonYes.SceneObject);
        game.Host.Advance(1);
        // The payment has been sent but not yet carried out. In this gap the place must neither
        // ask again nor send a second action. The price disappears once the action has run.
        game.Host.Press(place.SceneObject);
        Assert.False(question.IsActive());
        Assert.Single(game.Agent.Calls("EnqueueAction"));
        Assert.Null(game.Run());
        Assert.False(place.LockPriceObject.ActiveSelf);
    }

    [Fact]
    public void The_price_of_a_place_for_runes_is_red_until_the_hero_can_pay_it()
    {
        using var game = new TestGame();
        // The balance is zero before the screen opens, so the first colour is that of a price out
        // of reach. Later only the balance changes and one frame passes, so the open screen has to
        // follow it without being shown again.
        States.Instance.SetCrystalBalance(Currencies.Crystal * 0);
        var (hero, _) = Arm(game, 100);
        var place = hero.RuneSlots.Slots.First(slot => RuneSlotView.PriceOf(slot.RuneSlot!)?.Type == CostType.Crystal);
        Assert.Equal(CostButton.Lacking, place.LockPrice.Colour);
        States.Instance.SetCrystalBalance(Currencies.Crystal * 1_000_000);
        game.Host.Advance(1);
        Assert.Equal(Colour.White, place.LockPrice.Colour);
    }

    /// <summary>
    /// A balance equal to the price is enough, so the player is offered the purchase. With one
    /// crystal less, the same button leads to grinding instead.
    /// </summary>
    [Theory]
    [InlineData(0, "UI_YES")]
    [InlineData(-1, "UI_GO_GRINDING")]
    public void One_crystal_decides_whether_a_place_for_runes_is_offered(int more, string button)
    {
        using var game = new TestGame();
        var (hero, _) = Arm(game, 100);
        var place = hero.RuneSlots.Slots.First(slot => RuneSlotView.PriceOf(slot.RuneSlot!)?.Type == CostType.Crystal);
        States.Instance.SetCrystalBalance(Currencies.Crystal * (RuneSlotView.PriceOf(place.RuneSlot!)!.Value.Cost + more));
        game.Host.Press(place.SceneObject);
        game.Host.Advance(1);
        Assert.Equal(L10nManager.Localize(button), Widget.Find<PaymentPopup>().ButtonYes.Text);
    }

    [Theory]
    [InlineData(22, true)]
    [InlineData(23, false)]
    public void Whoever_wants_a_place_for_runes_too_early_reads_when_there_are_any(int clearedStage, bool isTold)
    {
        using var game = new TestGame();
        // Arm is not used here, as it chooses a hero who has cleared stage 50 and would never see
        // the hint. The payment question opens in both cases, and only the extra text depends on
        // the stage.
        game.ChooseHero(clearedStage);
        var hero = Widget.Find<AvatarInfoPopup>();
        hero.Show();
        game.Host.Advance(1);
        game.Host.Press(hero.Information.RuneSlots.Slots.First(slot => slot.LockPriceObject.ActiveSelf).SceneObject);
        game.Host.Advance(1);
        Assert.True(Widget.Find<PaymentPopup>().IsActive());
        Assert.Equal(isTold, game.Host.Texts().Any(text => text.Contains("Runes open after stage 23.", StringComparison.Ordinal)));
    }

    /// <summary>Another program with the same key has sold it.</summary>
    [Fact]
    public void Nobody_stands_before_a_fight_with_a_sword_that_is_sold()
    {
        using var game = new TestGame();
        game.ChooseHero(50);
        var sword = (Equipment)ItemFactory.CreateItemUsable(TableSheets.Instance.EquipmentItemSheet[Sword], Guid.NewGuid(), 0);
        // The sword is put on the chain and read back, because the sale below runs against the
        // chain and has to find it there.
        game.Chain.World = game.Chain.World.WithItem(1, sword);
        game.Reread();
        States.Instance.CurrentItemSlotStates[BattleType.Adventure].Equipments.Add(sword.ItemId);
        var table = Widget.Find<BattlePreparation>();
        table.Show(StageType.HackAndSlash, 1, 50, string.Empty);
        game.Host.Advance(1);
        // The second value is a query, not a list: it looks at the slots again each time it is
        // used. That is why the same variable holds one slot before the sale and none after it.
        // The power is a plain number and keeps its old value.
        var (power, worn) = (table.Information.Power, table.Information.EquipmentSlots.Slots.Where(slot => !slot.IsEmpty));
        Assert.Single(worn);
        Assert.Null(game.Run(new RegisterProduct
        {
            AvatarAddress = GameWorld.Avatar(1),
            RegisterInfos =
            [
                new RegisterInfo
                {
                    AvatarAddress = GameWorld.Avatar(1), Price = GameWorld.Gold * 10, TradableId = sword.ItemId, ItemCount = 1,
                    Type = ProductType.NonFungible,
                },
            ],
        }));
        game.Host.Advance(1);
        Assert.Empty(worn);
        Assert.True(table.Information.Power < power);
    }

    /// <summary>Whoever opens it wants to fill it, and goes on with the fight that he prepares.</summary>
    [Fact]
    public void A_new_place_for_a_rune_leaves_tab_and_food_as_they_are()
    {
        using var game = new TestGame();
        var (_, items) = Arm(game, 100, Food);
        var table = Widget.Find<BattlePreparation>();
        table.Show(StageType.HackAndSlash, 1, 50, string.Empty);
        table.Information.EquipOrUnequip(Model(table.Information, items[0]), inSlot: false);
        var tab = table.Information.Inventory.RuneButton.Tab;
        tab.IsOn = true;
        // Sends the event by hand in place of a real purchase. The screen refreshes itself on it,
        // and neither the chosen food nor the open tab may be lost in doing so.
        Velmora.Game.Event.OnUpdateRuneState.OnNext(default);
        Assert.Single(table.Information.GetEquippedConsumables());
        Assert.True(tab.IsOn);
    }

    [Fact]
    public void Chosen_food_stays_marked_when_the_bag_changes()
    {
        using var game = new TestGame();
        var (_, items) = Arm(game, 100, Food, Food);
        var table = Widget.Find<BattlePreparation>();
        table.Show(StageType.HackAndSlash, 1, 50, string.Empty);
        table.Information.EquipOrUnequip(Model(table.Information, items[0]), inSlot: false);
        var bag = States.Instance.CurrentAvatarState!.Inventory;
        bag.AddItem(ItemFactory.CreateItem(ShippedTables.All.ItemSheet[Dish], new Libzarn.Action.Random(9)));
        ReactiveAvatarState.UpdateInventory(bag);
        game.Host.Settle();
        var food = table.Information.Inventory.GetModels(ItemType.Consumable);
        // The bag is rebuilt after the change, so the entries are fetched anew. The two equal
        // foods share one entry, which must still be marked, and the new dish arrives unmarked.
        // Sorting makes the result independent of the order in the bag.
        Assert.Equal([(Food, true), (Dish, false)], food.Select(item => (item.ItemBase!.Id, item.Equipped.Value)).Order());
    }

    /// <summary>Food is for the fight that the player has prepared.</summary>
    [Fact]
    public void Nobody_eats_before_a_fight_that_follows_another()
    {
        using var game = new TestGame();
        var (_, items) = Arm(game, 100, Food, Food);
        ReactiveAvatarState.UpdateActionPoint(120);
        var table = Widget.Find<BattlePreparation>();
        table.Show(StageType.HackAndSlash, 1, 50, string.Empty);
        table.Information.EquipOrUnequip(Model(table.Information, items[0]), inSlot: false);
        // Makes sure that food really was chosen. Otherwise the empty list at the end would prove
        // nothing.
        Assert.Single(table.Information.GetEquippedConsumables());
        table.Close(ignoreCloseAnimation: true);
        var result = Widget.Find<BattleResultPopup>();
        // The result window is shown directly, without a fight. Stage 49 is won and 50 already
        // cleared, so there is a next stage to go on to.
        result.Show(new() { StageID = 49, WorldID = 1, LastClearedStageId = 50, IsClear = true, ActionPoint = 120 }, isBoosted: false);
        game.Host.Advance(2);
        game.Host.Press(result.NextButton.SceneObject);
        game.Host.Settle(); // the next fight is tried out first
        game.Host.Advance(1);
        Assert.Empty(Assert.IsType<HackAndSlash>(game.Agent.Calls("EnqueueAction").Single()[0]).Foods);
    }

    private static InventoryItem Model(AvatarInformation hero, ItemBase item) =>
        hero.Inventory.TryGetModel(item, out var model) ? model : throw new ArgumentException($"He has no {item.Id}.");

    /// <summary>
    /// Looks among the runes. The id of a thing is an int as well, so passing one here would
    /// compile but search for a rune, and things have to be handed over as the item itself.
    /// </summary>
    private static InventoryItem Model(AvatarInformation hero, int rune) =>
        hero.Inventory.TryGetModel(rune, out var model) ? model : throw new ArgumentException($"He has no {rune}.");

    /// <summary>All that is known of him comes from the chain and from what this machine has kept.</summary>
    private static void Rest(TestGame game)
    {
        // An empty state for each type of fight wipes what the client holds in memory, so whatever
        // is found afterwards must have been loaded.
        foreach (var type in States.Instance.CurrentItemSlotStates.Keys)
        {
            States.Instance.CurrentItemSlotStates[type] = new(type);
            States.Instance.CurrentRuneSlotStates[type] = new(type);
        }

        // The hero in slot 0 is already the chosen one, so a new selection has to be forced to
        // load him again. The host keeps running until the task is finished, so callers can read
        // the states at once.
        var chosen = States.Instance.SelectAvatarAsync(0, game.Agent.Object.BlockTipStateRootHash, forceNewSelection: true);
        game.Host.Until(() => chosen.IsCompleted, realTime: true);
    }

    [Fact]
    public void Short_names_of_stats_are_spelled_out_where_somebody_points_at_them()
    {
        using var game = new TestGame();
        var (hero, _) = Arm(game, 1);
        game.Host.Press(hero.Stats.StatViews[4].Name.SceneObject);
        game.Host.Advance(1);
        var tag = Widget.Find<VanilaTooltip>();
        Assert.Equal((true, "HIT"), (tag.IsActive(), tag.PanelImage.Title.Text));
        Assert.StartsWith("Hit rate.", tag.PanelImage.Body.Text);
        game.Host.Press(new System.Numerics.Vector2(5, 5));
        Assert.False(tag.IsActive());

        game.Host.Press(hero.CollectionEffectButton.SceneObject);
        game.Host.Advance(1);
        // The title has changed from HIT to Bonus, which shows that the tooltip was filled for
        // this button before it disappeared.
        Assert.Equal(("Bonus", false), (tag.PanelImage.Title.Text, tag.IsActive())); // a window covers the button
    }

    /// <summary>
    /// Items are made in the order of ids, each with its position as the seed, so items[i] belongs
    /// to ids[i] and two things of one id still differ in ItemId. Level and bag are set before the
    /// popup is shown, since it reads them on opening. Only the client's avatar is changed, so a
    /// test that loads from the chain must write it there first.
    /// </summary>
    private static (AvatarInformation Hero, ItemBase[] Items) Arm(TestGame game, int level, params int[] ids)
    {
        var avatar = game.ChooseHero(50);
        avatar.Level = level;
        ItemBase[] items =
            [.. ids.Select((id, i) => ItemFactory.CreateItem(ShippedTables.All.ItemSheet[id], new Libzarn.Action.Random(i)))];
        foreach (var item in items)
        {
            avatar.Inventory.AddItem(item);
        }

        Widget.Find<AvatarInfoPopup>().Show();
        game.Host.Advance(1);
        return (Widget.Find<AvatarInfoPopup>().Information, items);
    }
}
