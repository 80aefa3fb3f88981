namespace Velmora.Model.Item;

using System.Security.Cryptography;
using Libzarn.Common;
using Velmora.Action;

/// <summary>
/// How actions take items out of the bag. Several rules stand side by side because older actions replay with the older ones;
/// they differ in which entries may give, and in which order.
/// </summary>
public partial class Inventory
{
    public bool RemoveFungibleItem(IFungibleItem fungibleItem, long blockIndex, int count = 1, bool onlyTradableItem = false) =>
        RemoveFungibleItem(fungibleItem.FungibleId, blockIndex, count, onlyTradableItem);

    /// <summary>Only tradable items are taken whether or not their block has come.</summary>
    public bool RemoveFungibleItem(HashDigest<SHA256> fungibleId, long blockIndex, int count = 1, bool onlyTradableItem = false) =>
        count > 0 && Take(
            count,
            onlyTradableItem
                ? Unlocked<ITradableFungibleItem>(item => item.FungibleId == fungibleId)
                    .OrderBy(RequiredBlockOf)
                    .ThenByDescending(entry => entry.Count)
                : _items.Where(Holding(fungibleId, blockIndex))
                    .Where(entry => !entry.Locked)
                    .OrderBy(entry => entry.ItemBase is ITradableItem)
                    .ThenBy(entry => entry.Count));

    public bool RemoveFungibleItem2(IFungibleItem fungibleItem, int count = 1, bool onlyTradableItem = false) =>
        RemoveFungibleItem2(fungibleItem.FungibleId, count, onlyTradableItem);

    /// <summary>The older rule looks at neither locks nor blocks.</summary>
    public bool RemoveFungibleItem2(HashDigest<SHA256> fungibleId, int count = 1, bool onlyTradableItem = false) => Take(
        count,
        _items
            .Where(entry => entry.ItemBase is IFungibleItem item && item.FungibleId == fungibleId)
            .Where(entry => !onlyTradableItem || entry.ItemBase is ITradableFungibleItem)
            .OrderBy(entry => entry.ItemBase is ITradableItem));

    public bool RemoveMaterial(int materialId, long blockIndex, int count = 1) => count > 0 && Take(
        count,
        Unlocked<Material>(
            item => item.Id == materialId && (item is not TradableMaterial tradable || tradable.RequiredBlockIndex <= blockIndex))
            .OrderBy(entry => entry.ItemBase is TradableMaterial)
            .ThenBy(entry => entry.Count));

    public bool RemoveNonTradableMaterial(int materialId, int count = 1) => count > 0 && Take(
        count,
        Unlocked<Material>(item => item.Id == materialId && item is not TradableMaterial).OrderBy(entry => entry.Count));

    public bool RemoveTradableMaterial(int materialId, long blockIndex, int count = 1) => count < 1
        ? throw new InvalidItemCountException("cout must be greater than 0")
        : Take(
            count,
            Unlocked<TradableMaterial>(item => item.Id == materialId && item.RequiredBlockIndex <= blockIndex)
                .OrderBy(RequiredBlockOf)
                .ThenBy(entry => entry.Count));

    public bool RemoveTradableFungibleItem(HashDigest<SHA256> fungibleId, long? requiredBlockIndex, long? blockIndex, int count)
    {
        TryGetTradableFungibleItems(fungibleId, requiredBlockIndex, blockIndex, out var entries);
        return Take(count, entries);
    }

    /// <summary>The food that may be eaten at the block, in the order in which it goes.</summary>
    public IEnumerable<Consumable> FilterConsumables(int rowId, long blockIndex) =>
        Unlocked<Consumable>(item => item.Id == rowId && item.RequiredBlockIndex <= blockIndex)
            .Select(entry => (Consumable)entry.ItemBase)
            .OrderBy(item => item.RequiredBlockIndex)
            .ThenBy(item => item.ItemId);

    public bool RemoveConsumable(int rowId, long blockIndex, int count = 1)
    {
        var consumables = FilterConsumables(rowId, blockIndex).ToArray();
        return consumables.Length >= count && consumables.Take(count).All(RemoveNonFungibleItem);
    }

    public bool RemoveNonFungibleItem(INonFungibleItem nonFungibleItem) => RemoveNonFungibleItem(nonFungibleItem.NonFungibleId);

    public bool RemoveNonFungibleItem(Guid nonFungibleId) => TryGetNonFungibleItem(nonFungibleId, out var entry) && _items.Remove(entry);

    /// <summary>The older rule takes the first item of the same row, which may be another one.</summary>
    public bool RemoveNonFungibleItem2(Guid nonFungibleId)
    {
        if (!TryGetNonFungibleItem(nonFungibleId, out var found))
        {
            return false;
        }

        _items.RemoveAt(_items.FindIndex(entry => entry.ItemBase.Id == found.ItemBase.Id));
        return true;
    }

    public bool RemoveTradableItemV1(ITradableItem tradableItem, int count = 1) =>
        RemoveTradableItemV1(tradableItem.TradableId, tradableItem.RequiredBlockIndex, count);

    public bool RemoveTradableItemV1(Guid tradableId, long blockIndex, int count = 1) =>
        TakeFromOne(count, Tradables(tradableId, blockIndex).FirstOrDefault());

    /// <summary>Unlike the first version, it takes from the smallest stack.</summary>
    public bool RemoveTradableItem(Guid tradableId, long blockIndex, int count = 1) =>
        TakeFromOne(count, Tradables(tradableId, blockIndex).MinBy(entry => entry.Count));

    /// <summary>Removes the first entry that equals this one.</summary>
    public void RemoveItem(Item item) => _items.Remove(item);

    private static long RequiredBlockOf(Item entry) => ((ITradableItem)entry.ItemBase).RequiredBlockIndex;

    private IEnumerable<Item> Unlocked<T>(Predicate<T> match) =>
        _items.Where(entry => !entry.Locked && entry.ItemBase is T item && match(item));

    private IEnumerable<Item> Tradables(Guid tradableId, long requiredBlockIndex) =>
        _items.Where(entry => !entry.Locked && IsTradable(entry, tradableId, requiredBlockIndex));

    /// <summary>Takes the count from the entries in their order, or nothing when they hold too little.</summary>
    private bool Take(int count, IEnumerable<Item> from)
    {
        var entries = from.ToArray();
        if (count < 0 || entries.Length == 0 || entries.Sum(entry => entry.Count) < count)
        {
            return false;
        }

        foreach (var entry in entries.TakeWhile(_ => count > 0))
        {
            var taken = Math.Min(count, entry.Count);
            count -= taken;
            entry.Count -= taken;
            if (entry.Count == 0)
            {
                RemoveItem(entry);
            }
        }

        return true;
    }

    private bool TakeFromOne(int count, Item? entry) => entry is not null && entry.Count >= count && Take(count, [entry]);
}
