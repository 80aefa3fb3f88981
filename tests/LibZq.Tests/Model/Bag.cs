/*
 * Turns a line of words into an inventory and an inventory back into such a line, so that a test
 * can state a bag before and after as text. Of puts a lock of order 99 on an entry as it goes in,
 * then swaps it for the order its word names or takes it off at the end. Show writes the entries
 * as the inventory holds them, and reads the number of an order from the last digit that Id gives
 * it.
 */
namespace Velmora.Tests.Model;

using System.Globalization;
using LibZq.Model.Order;
using Velmora.Model.Item;

/// <summary>
/// A short notation for bags: <c>m3</c> three materials, <c>t5@10</c> five tradable ones for block 10, <c>f@50</c> food,
/// <c>w</c> a weapon; <c>!</c> and the number of an order mark a locked entry.
/// </summary>
internal static class Bag
{
    public static readonly Guid TradableId = ItemFactory.CreateTradableMaterial(Rows.Material[30200]).TradableId;

    /// <summary>The entries stand in the order of the text, as far as they are of one row.</summary>
    public static Inventory Of(string text)
    {
        var inventory = new Inventory();
        foreach (var (word, i) in text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select((word, i) => (word, i)))
        {
            // The block has to stand before the order: t5@10!2 gives 5, 10 and 2, so the block is
            // the second part and the order the last.
            var parts = word[1..].Split('@', '!');
            var block = word.Contains('@') ? long.Parse(parts[1], CultureInfo.InvariantCulture) : 0;
            // A weapon or food takes its id from the place of its word, counted from 0: the second
            // word of "w@1 w@2" has Id(1).
            ItemBase item = word[0] switch
            {
                'm' => ItemFactory.CreateMaterial(Rows.Material[30200]),
                't' => ItemFactory.CreateTradableMaterial(Rows.Material[30200]),
                'f' => ItemFactory.CreateItemUsable(Rows.Consumable[20100], Id(i), 0),
                _ => ItemFactory.CreateItemUsable(Rows.Equipment[10100], Id(i), 0),
            };
            if (item is ITradableItem tradable)
            {
                tradable.RequiredBlockIndex = block;
            }

            // Locked at first, so that equal stacks stay apart
            var entry = item is IFungibleItem
                ? inventory.AddFungibleItem(item, int.Parse(parts[0], CultureInfo.InvariantCulture), new OrderLock(Id(99)))
                : inventory.AddNonFungibleItem(item, new OrderLock(Id(99)));
            if (word.Contains('!'))
            {
                entry.LockUp(new OrderLock(Id(int.Parse(parts[^1], CultureInfo.InvariantCulture))));
            }
        }

        foreach (var entry in inventory.Items.Where(entry => new OrderLock(Id(99)).Equals(entry.Lock)))
        {
            entry.Unlock();
        }

        return inventory;
    }

    public static string Show(Inventory inventory) => string.Join(' ', inventory.Items.Select(entry =>
    {
        // A tradable material is a Material too, so its case has to come first.
        var kind = entry.ItemBase switch
        {
            TradableMaterial => "t",
            Material => "m",
            Consumable => "f",
            _ => "w",
        };
        var count = entry.ItemBase is Material ? $"{entry.Count}" : "";
        var block = entry.ItemBase is ITradableItem { RequiredBlockIndex: > 0 } item ? $"@{item.RequiredBlockIndex}" : "";
        // One hexadecimal digit is shown: orders 1 to 9 come back as written, while 10 would show
        // as a.
        return $"{kind}{count}{block}{(entry.Lock is OrderLock order ? $"!{order.OrderId.ToString()[^1]}" : "")}";
    }));

    public static Guid Id(int number) => new(number, 0, 0, 0, 0, 0, 0, 0, 0, 0, (byte)number);

    public static OrderDigestListState Orders(params IEnumerable<(int Order, int Count, long Expired)> orders)
    {
        var list = new OrderDigestListState(default(Libzarn.Crypto.Address));
        foreach (var (order, count, expired) in orders)
        {
            list.Add(new OrderDigest(default, 0, expired, Id(order), TradableId, default, 0, 0, 0, count));
        }

        return list;
    }
}
