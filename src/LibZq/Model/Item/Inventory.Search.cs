namespace Velmora.Model.Item;

using System.Diagnostics.CodeAnalysis;
using System.Security.Cryptography;
using Libzarn.Common;

/// <summary>What the bag holds. Each question says by itself whether locked entries count.</summary>
public partial class Inventory
{
    public bool TryGetItem(int rowId, [MaybeNullWhen(false)] out Item outItem) => TryFind(entry => entry.ItemBase.Id == rowId, out outItem);

    public bool TryGetCostume(int rowId, [MaybeNullWhen(false)] out Costume outCostume)
    {
        outCostume = Costumes.FirstOrDefault(costume => costume.Id == rowId);
        return outCostume is not null;
    }

    public bool TryGetNonFungibleItem(Guid nonFungibleId, [MaybeNullWhen(false)] out Item outItem) =>
        TryFind(entry => !entry.Locked && entry.ItemBase is INonFungibleItem item && item.NonFungibleId == nonFungibleId, out outItem);

    /// <summary>Passes over an item that may not be used yet at the block.</summary>
    public bool TryGetNonFungibleItem<T>(
        Guid nonFungibleId,
        [MaybeNullWhen(false)] out T outNonFungibleItem,
        long blockIndex = long.MaxValue)
        where T : INonFungibleItem
    {
        var found = _items.Find(entry =>
            !entry.Locked && entry.ItemBase is T item && item.NonFungibleId == nonFungibleId && item.RequiredBlockIndex <= blockIndex);
        outNonFungibleItem = found is null ? default : (T)(INonFungibleItem)found.ItemBase;
        return found is not null;
    }

    public bool TryGetNonFungibleItem<T>(T nonFungibleItem, [MaybeNullWhen(false)] out T outNonFungibleItem)
        where T : INonFungibleItem => TryGetNonFungibleItem(nonFungibleItem.NonFungibleId, out outNonFungibleItem);

    public bool TryGetFungibleItems(HashDigest<SHA256> fungibleId, out List<Item> outItems)
    {
        outItems = _items.FindAll(entry => entry.ItemBase is IFungibleItem item && item.FungibleId == fungibleId);
        return outItems.Count > 0;
    }

    /// <summary>The entries are looked up afresh each time that the result is read.</summary>
    public bool TryGetTradableFungibleItems(
        HashDigest<SHA256> fungibleId,
        long? requiredBlockIndex,
        long? blockIndex,
        out IEnumerable<Item> outItems)
    {
        if (requiredBlockIndex is null && blockIndex is null)
        {
            throw new ArgumentNullException("requiredBlockIndex and blockIndex cannot be null at the same time");
        }

        var tradableId = TradableMaterial.DeriveTradableId(fungibleId);
        outItems = _items.Where(entry =>
            !entry.Locked &&
            entry.ItemBase is ITradableFungibleItem item &&
            item.FungibleId == fungibleId &&
            item.TradableId == tradableId &&
            (requiredBlockIndex is null || item.RequiredBlockIndex == requiredBlockIndex) &&
            (blockIndex is null || item.RequiredBlockIndex <= blockIndex));
        return outItems.Any();
    }

    /// <summary>
    /// Enough entries to sell from, the soonest usable first. When they hold exactly the count, the next one comes along.
    /// </summary>
    public bool TryGetTradableItems(Guid tradableId, long blockIndex, int count, out List<Item> outItem)
    {
        outItem = [];
        var candidates = _items
            .Where(entry =>
                !entry.Locked &&
                entry.ItemBase is ITradableItem item &&
                item.TradableId == tradableId &&
                item.RequiredBlockIndex <= blockIndex)
            .OrderBy(entry => ((ITradableItem)entry.ItemBase).RequiredBlockIndex)
            .ThenBy(entry => entry.Count)
            .ToArray();
        if (count < 0 || candidates.Sum(entry => entry.Count) < count)
        {
            return false;
        }

        var left = count;
        foreach (var entry in candidates.TakeWhile(_ => left >= 0))
        {
            outItem.Add(entry);
            left -= entry.Count;
        }

        return true;
    }

    public bool TryGetTradableItem(Guid tradableId, long blockIndex, int count, [MaybeNullWhen(false)] out Item outItem) => TryFind(
        entry => IsTradable(entry, tradableId, blockIndex) && entry.Count >= count,
        out outItem);

    public bool TryGetLockedItem(ILock iLock, [MaybeNullWhen(false)] out Item outItem) =>
        TryFind(entry => iLock.Equals(entry.Lock), out outItem);

    public bool HasItem(int rowId, int count = 1) => _items.Where(entry => entry.ItemBase.Id == rowId).Sum(entry => entry.Count) >= count;

    /// <summary>
    /// Whether the bag holds so many of the item. Unlike all other sums of the bag, this one wraps around instead of failing.
    /// </summary>
    public bool HasFungibleItem(HashDigest<SHA256> fungibleId, long blockIndex, int count = 1) =>
        _items.Where(Holding(fungibleId, blockIndex)).Aggregate(0, (sum, entry) => unchecked(sum + entry.Count)) >= count;

    public bool HasNonFungibleItem(Guid nonFungibleId) =>
        _items.Exists(entry => entry.ItemBase is INonFungibleItem item && item.NonFungibleId == nonFungibleId);

    public bool HasTradableItem(Guid tradableId, long blockIndex, int count) => _items
        .Where(entry => entry.ItemBase is ITradableItem item && item.TradableId == tradableId && item.RequiredBlockIndex <= blockIndex)
        .Sum(entry => entry.Count) >= count;

    public bool HasTradableFungibleItem(HashDigest<SHA256> fungibleId, long? requiredBlockIndex, long? blockIndex, int count)
    {
        TryGetTradableFungibleItems(fungibleId, requiredBlockIndex, blockIndex, out var entries);
        return entries.Sum(entry => entry.Count) >= count;
    }

    /// <summary>Whether an entry holds the material, and, where it is tradable, may be used at the block.</summary>
    private static Func<Item, bool> Holding(HashDigest<SHA256> fungibleId, long blockIndex)
    {
        var tradableId = TradableMaterial.DeriveTradableId(fungibleId);
        return entry => entry.ItemBase is ITradableItem tradable
            ? tradable.TradableId == tradableId && tradable.RequiredBlockIndex <= blockIndex
            : entry.ItemBase is IFungibleItem item && item.FungibleId == fungibleId;
    }

    private static bool IsTradable(Item entry, Guid tradableId, long requiredBlockIndex) =>
        entry.ItemBase is ITradableItem item && item.TradableId == tradableId && item.RequiredBlockIndex == requiredBlockIndex;

    private bool TryFind(Predicate<Item> match, [MaybeNullWhen(false)] out Item item)
    {
        item = _items.Find(match);
        return item is not null;
    }
}
