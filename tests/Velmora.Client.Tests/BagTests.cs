/*
 * Drives the bag's item grid, single item cells and the item filter popup through a running
 * TestGame, and reads their models and widgets back. Each test first makes a game with a hero,
 * then places a bag with Open or a cell with Box, or finds a popup, and acts by presses and steps
 * of the host's time. The hero's things and worn slots lie in the static States.Instance. They are
 * either set before SetAvatarInformation fills the bag, or changed afterwards and announced
 * through ReactiveAvatarState or the stream of blocks.
 */
namespace Velmora.Client.Tests;

using Velmora.Engine;
using Velmora.Lookup;
using Velmora.Model.Elemental;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.UI;
using Velmora.UI.Model;
using Inventory = Velmora.UI.Inventory;

public class BagTests
{
    [Fact]
    public void A_thing_of_the_album_lies_in_the_dark_until_it_is_there()
    {
        using var game = new TestGame().WithHero();
        var popup = Widget.Find<CollectionRegistrationPopup>();
        popup.Show();
        var view = popup.CollectionItemViews[0];
        var sword = ShippedTables.All.EquipmentItemSheet.Values.First();
        // IsEnoughAmount is false, so the view starts dark. The count of 1 leaves the count label
        // empty, while level 3 is written as "+3".
        CollectionMaterial material =
            new(new() { ItemId = sword.Id, Count = 1, Level = 3 }, sword.Grade, ItemType.Equipment) { IsEnoughAmount = false };
        CollectionMaterial? pressed = null;
        view.Set(material, chosen => pressed = chosen);
        view.Cell.Press();
        // The colour has to be kept now: registering turns the same icon white, and the last
        // assertion needs the earlier value.
        var dark = view.Cell.Icon.Colour;
        Assert.Equal((material, "+3", ""), (pressed, view.Cell.Level.Text, view.Cell.Count.Text));
        // Registered is observed by the view, so the cell brightens and shows its mark without a
        // second call of Set.
        material.Registered.Value = true;
        Assert.Equal((Colour.White, true), (view.Cell.Icon.Colour, view.Cell.Taken.ActiveSelf));
        Assert.NotEqual(Colour.White, dark);
    }

    [Fact]
    public void The_bag_follows_the_hero_and_shows_the_best_first()
    {
        using var game = new TestGame().WithHero();
        var host = game.Host;
        var avatar = States.Instance.CurrentAvatarState!;
        var own = avatar.Inventory.Equipments.ToArray();
        // Only own[1] is worn. It must lead the list although own[0] is the stronger piece, which
        // lets the test tell "worn first" from "best first".
        States.Instance.CurrentItemSlotStates[BattleType.Adventure].UpdateEquipment([own[1].ItemId]);
        var bag = Open();
        var clicked = new List<InventoryItem>();
        var worn = new List<InventoryItem>();
        // The first callback receives a press that selects an item, the second a press on the item
        // that is selected already. The presses below take the two ways in turn.
        bag.SetAvatarInformation(clicked.Add, worn.Add, _ => { }, [], BattleType.Adventure);
        host.Advance(1);
        Assert.Equal([own[1], own[0]], Shown().Select(item => item.ItemBase));
        Assert.Equal([false, true], Shown().Select(item => item.HasNotification.Value));

        var cells = bag.Scroll.SceneObject.GetAllInChildren<InventoryCell>();
        host.Press(cells[1].SceneObject);
        Assert.True(clicked is [{ ItemBase: Equipment one }] && one == own[0] && clicked[0].Selected.Value);
        // The second press on the same cell goes to the other callback and takes the selection
        // back, so clicked stays at 1 while worn rises to 1.
        host.Press(cells[1].SceneObject);
        Assert.Equal((1, 1, false), (clicked.Count, worn.Count, clicked[0].Selected.Value));
        Assert.True(bag.TryGetCellByIndex(1, out var second) && second == cells[1] && !bag.TryGetCellByIndex(2, out _));

        // Asking for the first cell also selects it and reports it as a click, which is why it
        // turns up as clicked[1].
        Assert.True(bag.TryGetFirstCell(out var first) && first == clicked[1] && first.Selected.Value);
        // TryGetModel searches the list it is handed, not the whole bag: own[0] is in the bag but
        // not in [first], and a null list finds nothing.
        Assert.True(bag.TryGetModel(own[1], [first], out var found) && found == first);
        Assert.False(bag.TryGetModel(own[0], [first], out _) || bag.TryGetModel(own[1], null, out _));
        Assert.Same(own[0], bag.GetBestEquipmentInventoryItem()?.ItemBase);
        bag.ApplyAdditionalRuneDimConditions([_ => true]);
        Assert.All(bag.GetModels(Inventory.InventoryTabType.Rune), rune => Assert.True(rune.DimObjectEnabled.Value));

        // Hourglasses are materials, so the tab must change before they are counted; Single would
        // throw on the equipment tab.
        host.Press(bag.MaterialButton.Tab.SceneObject);
        var before = CountOfHourglasses();
        avatar.Inventory.AddItem(ShippedTables.All.MaterialItemSheet[400000].ToItem(), 5);
        avatar.Inventory.AddItem(ShippedTables.All.MaterialItemSheet[400000].ToItem(), 2);
        // The bag learns of the two additions only through this announcement, and shows them after
        // the next steps. Amounts of 5 and 2 must end in one entry that is larger by 7.
        ReactiveAvatarState.UpdateInventory(avatar.Inventory);
        host.Step(2);
        Assert.Equal(before + 7, CountOfHourglasses());

        // Single finds the entry and also demands that there is just one, so a second stack of the
        // same material would fail here.
        int CountOfHourglasses() => Shown().Single(item => item.ItemBase!.Id == 400000).Count.Value;
        InventoryItem[] Shown() => [.. bag.Scroll.ItemsSource.SelectMany(line => line)];
    }

    /// <summary>Nothing moves under the player's hand, and nobody has to open the bag again for what is done meanwhile.</summary>
    [Fact]
    public void What_becomes_ready_lies_among_its_kind_and_what_is_put_on_stays_in_its_place()
    {
        using var game = new TestGame().WithHero();
        var avatar = States.Instance.CurrentAvatarState!;
        var own = avatar.Inventory.Equipments.ToArray();
        // A twin of own[0] that is not ready before block 9. The array own was copied earlier and
        // doesn't contain it, so the equal lengths below prove that the bag leaves it out for now.
        avatar.Inventory.AddItem(ItemFactory.CreateItemUsable(ShippedTables.All.EquipmentItemSheet[own[0].Id], Guid.NewGuid(), 9));
        var bag = Open();
        bag.SetAvatarInformation(_ => { }, _ => { }, _ => { }, [], BattleType.Adventure);
        game.Host.Advance(1);
        var before = Shown();
        Assert.Equal(own.Length, before.Length);
        // The last piece shown is put on. After a fresh fill it would move to the front; here the
        // order has to stay as it was.
        bag.UpdateEquipments([((Equipment)before[^1]).ItemId]);
        bag.UpdateRunes([], BattleType.Adventure);
        Assert.Equal(before, Shown());
        // The assignment inside the call gives the chain and the listeners the same block 9,
        // whichever of them the bag asks.
        game.Blocks.OnNext(game.Chain.BlockIndex = 9);
        game.Host.Step(2);
        // The new piece stands next to its twin and before own[1], not at the end where it was
        // added.
        Assert.Equal([own[0].Id, own[0].Id, own[1].Id], Shown().Select(item => item.Id));

        ItemBase[] Shown() => [.. bag.Scroll.ItemsSource.SelectMany(line => line).Select(item => item.ItemBase!)];
    }

    /// <summary>The window has become narrower, and broader again.</summary>
    [Fact]
    public void A_bag_has_as_many_columns_as_there_is_room_for()
    {
        using var game = new TestGame().WithHero();
        var avatar = States.Instance.CurrentAvatarState!;
        // Twelve more pieces fill the first line. With fewer, its length would tell how many
        // things there are and not how many columns.
        foreach (var sword in ShippedTables.All.EquipmentItemSheet.Values.Take(12))
        {
            avatar.Inventory.AddItem(ItemFactory.CreateItemUsable(sword, Guid.NewGuid(), 0));
        }

        var bag = Open();
        bag.SetAvatarInformation(_ => { }, _ => { }, _ => { }, [], BattleType.Adventure);
        game.Host.Advance(1);
        var columns = bag.Scroll.CellsPerLine;
        var board = (RectTransform)bag.SceneObject.Transform;
        // The first round takes 76 from the width and expects one column less; the second gives
        // the 76 back and expects the old number.
        foreach (var less in new[] { 1, 0 })
        {
            board.SizeDelta += new System.Numerics.Vector2(less == 1 ? -76 : 76, 0);
            game.Host.Advance(1);
            Assert.Equal(columns - less, bag.Scroll.ItemsSource[0].Count);
            Assert.InRange(bag.Scroll.Cells[0].Rect.Size.X, 0, bag.Scroll.Rect.Size.X);
        }
    }

    /// <summary>What a floor of the tower forbids is no advice.</summary>
    [Fact]
    public void The_best_that_is_allowed_calls()
    {
        using var game = new TestGame().WithHero();
        var own = States.Instance.CurrentAvatarState!.Inventory.Equipments.ToArray();
        var bag = Open();
        bag.SetAvatarInformation(_ => { }, _ => { }, _ => { }, [], BattleType.Adventure);
        var best = Calling().First();
        // The condition returns true for what is forbidden. The best piece is dimmed by it and
        // must lose its mark.
        bag.ApplyAdditionalDimConditions([(ItemType.Equipment, item => item.ItemBase == best)]);
        Assert.DoesNotContain(best, Calling());
        // The call passes to another piece of the same kind if the hero owns one; if he owns none,
        // nothing of that kind calls.
        Assert.Equal(own.Any(IsNext), Calling().Any(IsNext));

        bool IsNext(ItemBase item) => item != best && item.ItemSubType == best.ItemSubType;

        IEnumerable<ItemBase> Calling() =>
            bag.GetModels(ItemType.Equipment).Where(item => item.HasNotification.Value).Select(item => item.ItemBase!);
    }

    /// <summary>Or its twin would call as soon as he has changed.</summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void Only_a_stronger_costume_calls(bool isWorn, int calling)
    {
        using var game = new TestGame().WithHero();
        var tables = ShippedTables.All;
        var avatar = States.Instance.CurrentAvatarState!;
        var row = tables.CostumeItemSheet.Values.First(
            row => row.ItemSubType == ItemSubType.FullCostume && tables.CostumeStatSheet.Values.Any(stat => stat.CostumeId == row.Id));
        // Both come from one row and are equally strong. With none worn, just one of them calls;
        // with twins[1] worn, twins[0] is no gain and stays silent.
        Costume[] twins = [ItemFactory.CreateCostume(row, Guid.NewGuid()), ItemFactory.CreateCostume(row, Guid.NewGuid())];
        avatar.Level = 400;
        avatar.Inventory.AddItem(twins[0]);
        avatar.Inventory.AddItem(twins[1]);
        States.Instance.CurrentItemSlotStates[BattleType.Adventure].UpdateCostumes(isWorn ? [twins[1].ItemId] : []);
        var bag = Open();
        bag.SetAvatarInformation(_ => { }, _ => { }, _ => { }, [], BattleType.Adventure);
        Assert.Equal(calling, bag.GetModels(ItemType.Costume).Count(item => item.HasNotification.Value));
    }

    [Theory]
    [InlineData(9, false)]
    [InlineData(10, true)]
    public void A_cell_tells_how_a_piece_was_made_and_forgets_it_with_the_next(int level, bool shines)
    {
        using var game = new TestGame().WithHero();
        var piece = States.Instance.CurrentAvatarState!.Inventory.Equipments.First();
        // Level 10 is the first that shines, so the cases 9 and 10 stand on both sides of the
        // limit.
        piece.Level = level;
        piece.OptionCountFromCombination = 3;
        piece.ByCustomCraft = true;
        var cell = new Box(Scene.Place(SceneObject.Ui("Place"), MainCanvas.Instance.GetLayerRootTransform(WidgetType.Widget)))
            .Cell(At.Center(80, 80));
        cell.Show(piece);
        Assert.Equal((3, shines, true), (cell.Options.Value, cell.Shine.SceneObject.ActiveSelf, cell.OwnDesign.ActiveSelf));
        // The same cell now shows a plain material. Options, shine and design mark must all be
        // cleared, or they would cling to the wrong thing.
        cell.Show(ShippedTables.All.MaterialItemSheet[400000].ToItem());
        Assert.Equal((0, false, false), (cell.Options.Value, cell.Shine.SceneObject.ActiveSelf, cell.OwnDesign.ActiveSelf));
    }

    [Fact]
    public void Ten_thousand_things_have_no_more_cells_than_are_seen()
    {
        using var game = new TestGame().WithHero();
        var bag = Open();
        var item = States.Instance.CurrentAvatarState!.Inventory.Equipments.First();
        bag.Scroll.UpdateData(Enumerable.Range(0, 10_000).Select(_ => new InventoryItem(item, 1, false, false)));
        game.Host.Step();
        // Hidden cells are counted too, so cells that are merely switched off can't pass for saved
        // ones. The lower bound of 20 shows that the grid is really filled.
        Assert.InRange(bag.Scroll.SceneObject.GetAllInChildren<InventoryCell>(inactive: true).Count, 20, 40);
    }

    [Fact]
    public void A_filter_holds_when_the_player_agrees()
    {
        using var game = new TestGame().WithHero();
        var host = game.Host;
        var filter = Widget.Find<ItemFilterPopupBase>();
        filter.Show();
        host.Advance(1);
        Assert.False(filter.GetItemFilterOptionType().IsNeedFilter);
        host.Press(filter.ElementalToggles[2].SceneObject);
        // One grade toggle may stand for two grades: index 1 yields 1 and 2 below.
        host.Press(filter.GradeToggles[1].SceneObject);
        host.Step();
        Assert.Equal((false, true), (filter.ElementalToggles[0].IsOn, filter.ElementalToggles[2].IsOn));
        host.Press(filter.OkButton.SceneObject);
        var chosen = filter.GetItemFilterOptionType();
        Assert.Equal("1 2", string.Join(' ', chosen.Grades.Order()));
        Assert.Equal(ElementalType.Fire, Assert.Single(chosen.Elemental));
        Assert.Equal(0, chosen.ItemType.Count + chosen.UpgradeLevel.Count + chosen.OptionCount.Count + chosen.WithSkill.Count);

        filter.Show();
        host.Advance(1);
        host.Press(filter.DeselectAllButton.SceneObject);
        // Escape leaves without agreeing, so the cleared toggles are dropped. The filter stays in
        // force, and the next Show restores the toggles from it.
        host.Key(Key.Escape);
        Assert.True(filter.GetItemFilterOptionType().IsNeedFilter);
        filter.Show();
        Assert.True(filter.ElementalToggles[2].IsOn);
    }

    /// <summary>
    /// Places a bag of 400 by 560 in the widget layer of the main canvas. Callers make their
    /// TestGame first, then fill the bag with SetAvatarInformation or by its Scroll.
    /// </summary>
    private static Inventory Open() =>
        new Box(Scene.Place(SceneObject.Ui("Place"), MainCanvas.Instance.GetLayerRootTransform(WidgetType.Widget)))
            .Inventory(At.Center(400, 560));
}
