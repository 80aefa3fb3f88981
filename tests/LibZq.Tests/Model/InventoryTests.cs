/*
 * Checks how an inventory adds, finds, removes, sells, locks and stores its entries. Most tests
 * state the bag in the notation of Bag, run one operation and compare the text that Show gives, so
 * the order of entries, their blocks and their locks are all part of the expectation. Later
 * changes to a sort or to the choice of a stack therefore show up here. The sort and the stored
 * form have tests of their own, built from rows.
 */
namespace Velmora.Tests.Model;

using System.Security.Cryptography;
using CsCheck;
using Libzarn.Common;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Helper;
using Velmora.Model.Item;

public class InventoryTests
{
    /// <summary>
    /// Materials and tradable materials of this row share the id, so rules that go by it meet both
    /// kinds.
    /// </summary>
    private static readonly HashDigest<SHA256> FungibleId = Rows.Material[30200].ItemId;

    /// <summary>
    /// Rules that take a current block get 100, so entries at 101 are not ready for them; the
    /// tradable rules ask for entries at exactly 10. For the non-fungible rules the count is no
    /// amount but the number of an id, which is the place of the word in the bag.
    /// </summary>
    private static readonly Dictionary<string, Func<Inventory, int, bool>> Rules = new()
    {
        ["fungible"] = (bag, count) => bag.RemoveFungibleItem(FungibleId, 100, count),
        ["fungible, tradable only"] = (bag, count) => bag.RemoveFungibleItem(FungibleId, 100, count, true),
        ["fungible 2"] = (bag, count) => bag.RemoveFungibleItem2(FungibleId, count),
        ["fungible 2, tradable only"] = (bag, count) => bag.RemoveFungibleItem2(FungibleId, count, true),
        ["material"] = (bag, count) => bag.RemoveMaterial(30200, 100, count),
        ["non-tradable material"] = (bag, count) => bag.RemoveNonTradableMaterial(30200, count),
        ["tradable material"] = (bag, count) => bag.RemoveTradableMaterial(30200, 100, count),
        ["tradable fungible"] = (bag, count) => bag.RemoveTradableFungibleItem(FungibleId, null, 100, count),
        ["consumable"] = (bag, count) => bag.RemoveConsumable(20100, 100, count),
        ["tradable 1"] = (bag, count) => bag.RemoveTradableItemV1(Bag.TradableId, 10, count),
        ["tradable"] = (bag, count) => bag.RemoveTradableItem(Bag.TradableId, 10, count),
        ["non-fungible"] = (bag, count) => bag.RemoveNonFungibleItem(Bag.Id(count)),
        ["non-fungible 2"] = (bag, count) => bag.RemoveNonFungibleItem2(Bag.Id(count)),
    };

    /// <summary>Rule, count, bag, and the bag afterwards, or nothing where the rule refuses.</summary>
    [Theory]
    [InlineData("fungible", 4, "m3 t5@10", "t4@10")]
    [InlineData("fungible", 4, "t5@10 m3", "t4@10")]
    [InlineData("fungible", 4, "m3 t5@101", null)]
    [InlineData("fungible", 2, "m5 m2", "m5")]
    [InlineData("fungible", 3, "m5!1 t2@10", null)]
    [InlineData("fungible", 0, "m3", null)]
    [InlineData("fungible", -1, "m3", null)]
    [InlineData("fungible, tradable only", 4, "m9 t3@200 t2@300 t5@300", "m9 t2@300 t4@300")]
    [InlineData("fungible 2", 4, "m3 t5@101", "t4@101")]
    [InlineData("fungible 2", 4, "t2@10 m3!1", "t1@10")]
    [InlineData("fungible 2", 0, "m3", "m3")]
    [InlineData("fungible 2", -3, "m3", null)]
    [InlineData("fungible 2, tradable only", 3, "m9 t2@300 t5@200", "m9 t4@200")]
    [InlineData("material", 2, "m5 m2 t1", "m5 t1")]
    [InlineData("material", 9, "m5 t2@100 t9@101", null)]
    [InlineData("material", 0, "m5", null)]
    [InlineData("non-tradable material", 3, "m5 t2 m2", "m4 t2")]
    [InlineData("non-tradable material", 8, "m5 t2 m2", null)]
    [InlineData("tradable material", 3, "m9 t5@20 t2@20 t1@5", "m9 t5@20")]
    [InlineData("tradable material", 3, "m9 t2@20 t9@101", null)]
    [InlineData("tradable material", 3, "t2@20 t5@5", "t2@20 t2@5")]
    [InlineData("tradable fungible", 3, "m9 t2@20 t5@5", "m9 t4@5")]
    [InlineData("tradable fungible", -3, "t5", null)]
    [InlineData("consumable", 2, "f@100 f@50 f@101 f@100!1", "f@101 f@100!1")]
    [InlineData("consumable", 1, "f@100 f@50", "f@100")]
    [InlineData("consumable", 2, "f@100 f@101", null)]
    [InlineData("consumable", 0, "f@100", "f@100")]
    [InlineData("tradable 1", 2, "t5@10 t2@10 t1@9", "t3@10 t2@10 t1@9")]
    [InlineData("tradable 1", 6, "t5@10 t7@10", null)]
    [InlineData("tradable 1", -2, "t5@10", null)]
    [InlineData("tradable", 2, "t5@10 t2@10 t1@9", "t5@10 t1@9")]
    [InlineData("tradable", 6, "t5@10 t7@10", null)]
    [InlineData("tradable", -2, "t5@10", null)]
    [InlineData("non-fungible", 1, "w@1 w@2", "w@1")]
    [InlineData("non-fungible", 1, "w@1 w@2!1", null)]
    [InlineData("non-fungible 2", 1, "w@1 w@2", "w@2")]
    [InlineData("non-fungible 2", 7, "w@1 w@2", null)]
    public void Removal_rules(string rule, int count, string bag, string? expected)
    {
        // For "fungible" with 4 of "m3 t5@10", the three that are not tradable go first and one
        // tradable follows, which leaves t4@10. Among equal materials the smaller stack goes
        // first: 2 of "m5 m2" leaves m5. Locked entries do not count. For "tradable material" the
        // earlier block goes before the smaller stack, so 3 of "t5@20 t2@20 t1@5" takes t1@5 and
        // then t2@20.
        var inventory = Bag.Of(bag);

        // The rules differ at a count of zero: "fungible" and "material" refuse it, while
        // "fungible 2" and "consumable" succeed and take nothing.
        Assert.Equal(expected is not null, Rules[rule](inventory, count));
        // A refusal has to leave the bag as it was, with nothing taken in part.
        Assert.Equal(expected ?? bag, Bag.Show(inventory));
    }

    /// <summary>
    /// For a count of 0 RemoveMaterial returns false, but this method throws.
    /// </summary>
    [Fact]
    public void Tradable_materials_refuse_a_count_below_one() =>
        Assert.StartsWith(
            "cout must be greater than 0",
            Assert.Throws<InvalidItemCountException>(() => Bag.Of("t5").RemoveTradableMaterial(30200, 100, 0)).Message);

    [Theory]
    [InlineData("m3", "m2", "m5")]
    [InlineData("m3!1", "m2", "m3!1 m2")]
    [InlineData("t3@10 t4@20", "t2@20", "t3@10 t6@20")]
    [InlineData("m3", "t2", "m3 t2")]
    [InlineData("m3", "m2!7", "m5!7")]
    [InlineData("w", "w", "w w")]
    public void Materials_join_an_unlocked_stack_of_the_same(string bag, string added, string expected)
    {
        var inventory = Bag.Of(bag);
        var entry = Bag.Of(added).Items[0];

        // The lock of the addition goes onto the whole stack: m2!7 joins m3 and all five are
        // locked. A stack that is locked already is not joined, so m2 stands beside m3!1. Weapons
        // stay apart even with equal ids, as both words here are the first of their bag.
        inventory.AddItem(entry.ItemBase, entry.Count, entry.Lock);

        Assert.Equal(expected, Bag.Show(inventory));
    }

    [Fact]
    public void Counts_of_additions_are_checked()
    {
        // One below the largest int, so adding 2 is the smallest addition that overflows.
        var inventory = Bag.Of("t2147483646@10");
        var material = (TradableMaterial)((TradableMaterial)inventory.Items[0].ItemBase).Clone();

        Assert.Throws<InvalidItemCountException>(() => inventory.AddItem(material, 0));
        Assert.Throws<InvalidItemCountException>(() => inventory.AddItem(material, -1));
        Assert.Throws<InvalidItemCountException>(() => inventory.AddFungibleItem(material, -1));
        Assert.Throws<InvalidItemCountException>(() => inventory.AddTradableFungibleItem(material, -1));
        // The runtime adds the name of the parameter to the message, so just its start is
        // compared.
        Assert.StartsWith(
            "Aborted because count is overflow",
            Assert.Throws<ArgumentOutOfRangeException>("count", () => inventory.AddFungibleItem(material, 2)).Message);
        Assert.Throws<ArgumentOutOfRangeException>("count", () => inventory.AddTradableFungibleItem(material, 2));
        Assert.Equal("t2147483646@10", Bag.Show(inventory));
        // For a weapon too, the result is the row id and the count that was passed in.
        Assert.Equal((10100, 3), inventory.AddItem(Bag.Of("w").Items[0].ItemBase, 3));
    }

    /// <summary>Stored bags depend on where the sort leaves them.</summary>
    [Fact]
    public void Equal_entries_stand_where_the_bags_own_sort_leaves_them() =>
        Gen.Select(Gen.Int[1, 7], Gen.Int[0, 6].Array[0, 200]).Sample((kinds, picks) =>
        {
            // Ids by place tell entries of one row apart, which is what makes the order of equal
            // entries visible. Fewer kinds mean more ties; with one kind all entries are equal.
            var items = picks.Select((pick, i) => new Inventory.Item(
                ItemFactory.CreateItemUsable(Rows.Equipment.OrderedList![pick % kinds], Bag.Id(i), 0))).ToArray();
            // The bag has to be read before the sort below, which reorders the array in place;
            // otherwise it would start from sorted entries.
            var bag = new Inventory(new List(items.Select(item => item.Serialize())));

            // Higher grades come first, then lower row ids. Entries of one row compare as 0, and
            // where they end up depends on the steps of the sorting algorithm alone. Another
            // algorithm, even a stable one, would give stored bags another order.
            UnstableSort.Sort<Inventory.Item>(items, (x, y) => x.ItemBase.Grade != y.ItemBase.Grade
                ? y.ItemBase.Grade.CompareTo(x.ItemBase.Grade)
                : x.ItemBase.Id.CompareTo(y.ItemBase.Id));
            Assert.Equal(items.Select(item => ((Equipment)item.ItemBase).ItemId), bag.Equipments.Select(item => item.ItemId));
        });

    [Fact]
    public void Bag_is_sorted_by_grade_and_written_by_row()
    {
        var inventory = new Inventory();
        inventory.AddItem(ItemFactory.CreateItemUsable(Rows.Equipment[10500], Bag.Id(1), 0));
        inventory.AddItem(ItemFactory.CreateItemUsable(Rows.Equipment[10200], Bag.Id(2), 0));
        inventory.AddItem(ItemFactory.CreateItemUsable(Rows.Equipment[10300], Bag.Id(3), 0));
        inventory.AddItem(
            ItemFactory.CreateMaterial(Rows.Material[30100]), 7, new OrderLock(new Guid("00112233-4455-6677-8899-aabbccddeeff")));

        // In memory 10200 comes after 10500 because of its lower grade.
        Assert.Equal([10300, 10500, 10200, 30100], inventory.Items.Select(entry => entry.ItemBase.Id));
        var written = (List)inventory.Serialize();
        // The written order goes by row id and so differs from the order in memory; reading it
        // back has to restore the grades' order for the comparison below to hold.
        Assert.Equal([10200, 10300, 10500, 30100], written.Select(entry => new Inventory.Item((Dictionary)entry).ItemBase.Id));
        Trees.Equal(
            $$"""
            {
              "item": [2 "30100" "3" "13" "1" "2" 0x{{Rows.Material[30100].ItemId}}]
              "count": 7
              "l": ["Order" 0x33221100554477668899aabbccddeeff]
            }
            """,
            written[3]);
        Assert.Equal(inventory, new Inventory(written));
        Assert.Equal(inventory, inventory.Clone());
    }

    /// <summary>What is found at a block: a weapon and tradable materials, both ready at 10, and how many of these.</summary>
    [Theory]
    [InlineData(9, 5, false, false, false)]
    [InlineData(10, 5, true, true, true)]
    [InlineData(10, 6, true, false, false)]
    [InlineData(11, 5, true, true, false)]
    public void Items_are_found_from_their_block_on(long block, int count, bool weapon, bool materials, bool entry)
    {
        // An entry is ready from its required block on, that block included: at 9 nothing is
        // found, at 10 everything is. A count of 6 is more than the five materials but does not
        // matter to the weapon.
        var inventory = Bag.Of("w@10 t5@10");
        var id = inventory.Equipments.Single().ItemId;

        Assert.Equal(weapon, inventory.TryGetNonFungibleItem<Equipment>(id, out _, block));
        Assert.Equal(materials, inventory.HasTradableItem(Bag.TradableId, block, count));
        Assert.Equal(materials, inventory.HasFungibleItem(FungibleId, block, count));
        Assert.Equal(entry, inventory.TryGetTradableItem(Bag.TradableId, block, count, out _)); // one entry asks for its very block
    }

    [Theory]
    [InlineData(2, "t2@1 t3@5")]
    [InlineData(5, "t2@1 t3@5 t1@9")]
    [InlineData(1, "t2@1")]
    [InlineData(7, "")]
    public void Entries_to_sell_from(int count, string expected)
    {
        // Of the five entries the locked one and the one at 200 are left out, and the rest go by
        // block: 2, 3 and 1, six in all. Whole entries are taken until their sum is more than the
        // count, so a sum that just equals it takes one more: 2 gives t2@1 and also t3@5, while 1
        // gives t2@1 alone. For 7 the search fails and the list is empty.
        var found = Bag.Of("t1@9 t3@5 t2@1 t9@1!1 t9@200").TryGetTradableItems(Bag.TradableId, 100, count, out var entries);

        Assert.Equal(expected.Length > 0, found);
        Assert.Equal(
            expected, string.Join(' ', entries.Select(entry => $"t{entry.Count}@{((ITradableItem)entry.ItemBase).RequiredBlockIndex}")));
    }

    [Fact]
    public void Sold_items_are_held_back()
    {
        var inventory = Bag.Of("t2@10 t5@20");
        // The earlier block is sold first: both at 10 and one at 20. What is sold becomes an entry
        // of its own, required at block 100 + 16000.
        inventory.SellItem(Bag.TradableId, 100, 3);
        Assert.Equal("t4@20 t3@16100", Bag.Show(inventory));

        // Seven are in the bag, but the three sold ones are not ready at block 100, so 5 is more
        // than the four left.
        Assert.Throws<ItemDoesNotExistException>(() => inventory.SellItem(Bag.TradableId, 100, 5));
        Assert.Throws<ItemDoesNotExistException>(() => inventory.SellItem(Bag.TradableId, 100, -1));
        Assert.Throws<ItemDoesNotExistException>(() => inventory.UpdateTradableItem(Bag.TradableId, 20, -1, 30));
        Assert.Equal("t4@20 t3@16100", Bag.Show(inventory));

        // Moved back to block 20, the three match the free stack there and join it.
        inventory.UpdateTradableItem(Bag.TradableId, 16100, 3, 20);
        Assert.Equal("t7@20", Bag.Show(inventory));

        var armed = Bag.Of("w@1");
        var weapon = (Equipment)armed.Items[0].ItemBase;
        weapon.Equip();
        // A sold weapon is taken off as well as held back.
        armed.SellItem(weapon.ItemId, 100, 1);
        Assert.Equal("w@16100", Bag.Show(armed));
        Assert.False(weapon.Equipped);
    }

    [Fact]
    public void Locks_follow_the_orders()
    {
        var inventory = Bag.Of("t1!1 t2!2 m3");
        // Order 1 is not in the list, and its entry leaves the bag altogether instead of being
        // unlocked.
        inventory.UnlockInvalidSlot(Bag.Orders((2, 2, 500)), default, default);
        Assert.Equal("t2!2 m3", Bag.Show(inventory));

        var free = Bag.Of("t6 t4@5 t1!9");
        // Order 9 has its lock already and order 3 expires at the current block 200, so both are
        // passed over. Orders 1 and 2 take 4 + 3 of the ten free materials, and three stay free.
        // Each locked entry gets the block at which its order expires.
        free.LockByReferringToDigestList(Bag.Orders((1, 4, 300), (2, 3, 500), (3, 1, 200), (9, 1, 900)), Bag.TradableId, 200);
        Assert.Equal("t1!9 t3 t3@500!2 t4@300!1", Bag.Show(free));

        // The orders need seven and just five are tradable; the m9 does not count. Nothing is
        // locked then, not even for order 1, which would have fitted alone.
        var tooFew = Bag.Of("t5 m9");
        tooFew.LockByReferringToDigestList(Bag.Orders((1, 4, 300), (2, 3, 500)), Bag.TradableId, 200);
        Assert.Equal("t5 m9", Bag.Show(tooFew));

        // Five were locked and eight are given out: older blocks replay only with this
        var locked = Bag.Of("t3!1 t2!2");
        // The counts come from the orders and not from the entries, so 3 and 2 both become 4.
        // Order 3 has no entry with its lock and gets none.
        locked.ReconfigureFungibleItem(Bag.Orders((1, 4, 300), (2, 4, 500), (3, 4, 200)), Bag.TradableId);
        Assert.Equal("t4@500!2 t4@300!1", Bag.Show(locked));
    }
}
