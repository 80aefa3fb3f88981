namespace Velmora.Model.Item;

using Libzarn.Crypto;
using LibZq.Model.Order;
using Serilog;
using Velmora.Action;

/// <summary>What is for sale stays in the seller's bag: held back for a time in the older shop, under a lock on the market.</summary>
public partial class Inventory
{
    private const long SaleHold = 16000;

    public ITradableItem SellItem(Guid tradableId, long blockIndex, int count)
    {
        if (!TryGetTradableItems(tradableId, blockIndex, count, out var entries))
        {
            throw new ItemDoesNotExistException(tradableId.ToString());
        }

        var left = count;
        foreach (var entry in entries)
        {
            if (entry.Count > left)
            {
                entry.Count -= left;
                break;
            }

            RemoveItem(entry);
            left -= entry.Count;
            if (left < 1)
            {
                break;
            }
        }

        return ReplaceTradableItem(count, entries[0], blockIndex + SaleHold);
    }

    /// <summary>Puts items back with another block: things of their own as they are, materials as a new stack.</summary>
    public ITradableItem ReplaceTradableItem(int count, Item entry, long requiredBlockIndex)
    {
        var item = (ITradableItem)entry.ItemBase;
        (item as IEquippableItem)?.Unequip();
        item = item is TradableMaterial material ? (TradableMaterial)material.Clone() : item;
        item.RequiredBlockIndex = requiredBlockIndex;
        AddItem((ItemBase)item, count);
        return item;
    }

    public ITradableItem UpdateTradableItem(Guid tradableId, long blockIndex, int count, long requiredBlockIndex)
    {
        if (count < 0 || !TryGetTradableItem(tradableId, blockIndex, count, out var entry))
        {
            throw new ItemDoesNotExistException(tradableId.ToString());
        }

        entry.Count -= count;
        if (entry.Count < 1)
        {
            RemoveItem(entry);
        }

        return ReplaceTradableItem(count, entry, requiredBlockIndex);
    }

    /// <summary>Items that are locked to an order nobody knows any more leave the bag.</summary>
    public void UnlockInvalidSlot(OrderDigestListState digestListState, Address agentAddress, Address avatarAddress)
    {
        var orderIds = digestListState.OrderDigestList.Select(digest => digest.OrderId).ToHashSet();
        foreach (var entry in _items.FindAll(entry => entry.Locked && !orderIds.Contains(((OrderLock)entry.Lock!).OrderId)))
        {
            Log.Information(
                "[UnlockInvalidSlot] agentAddress : {agentAddress} / avatarAddress : {avatarAddress} /OrderId : {orderId} / itemId : {itemId} / itemCount : {itemCount}",
                agentAddress,
                avatarAddress,
                ((OrderLock)entry.Lock!).OrderId,
                entry.ItemBase.Id,
                entry.Count);
            RemoveItem(entry);
        }
    }

    /// <summary>
    /// Deals the locked stacks of a material out again, the order that ends last first. The last order served gets its full
    /// count even where less is left.
    /// </summary>
    public void ReconfigureFungibleItem(OrderDigestListState digestListState, Guid tradableId)
    {
        var locked = Stacks(tradableId).Where(entry => entry.Locked).ToArray();
        if (locked.Length == 0)
        {
            return;
        }

        var total = locked.Sum(entry => entry.Count);
        Array.ForEach(locked, RemoveItem);
        foreach (var digest in DigestsOf(digestListState, tradableId).TakeWhile(_ => total >= 1))
        {
            AppendReserved((ITradableFungibleItem)locked[0].ItemBase, digest);
            total -= digest.ItemCount;
            Log.Information(
                "[ReconfigureFungibleItem] agentAddress : {agentAddress} /OrderId : {orderId} / itemId : {itemId} / preItemCount : {preItemCount} / itemCount : {itemCount}",
                digest.SellerAgentAddress,
                digest.OrderId,
                digest.ItemId,
                total,
                digest.ItemCount);
        }
    }

    /// <summary>Locks free stacks for the running orders that have none, if there is enough for all of them.</summary>
    public void LockByReferringToDigestList(OrderDigestListState digestListState, Guid tradableId, long blockIndex)
    {
        var stacks = Stacks(tradableId).ToLookup(entry => entry.Locked);
        var free = stacks[false].ToArray();
        var open = DigestsOf(digestListState, tradableId)
            .Where(digest => digest.ExpiredBlockIndex > blockIndex)
            .Where(digest => !stacks[true].Any(entry => new OrderLock(digest.OrderId).Equals(entry.Lock)))
            .ToArray();
        var freeTotal = free.Sum(entry => entry.Count);
        var openTotal = open.Sum(digest => digest.ItemCount);
        if (openTotal <= 0 || freeTotal < openTotal)
        {
            return;
        }

        Array.ForEach(free, RemoveItem);
        var rest = Append((ItemBase)((ITradableFungibleItem)free[0].ItemBase).Clone(), freeTotal);
        Log.Information(
            "[LockByReferringToDigestList] totalCount : {totalCount} / digestTotalCount : {digestTotalCount}",
            freeTotal,
            openTotal);
        foreach (var digest in open)
        {
            rest.Count -= digest.ItemCount;
            AppendReserved((ITradableFungibleItem)rest.ItemBase, digest);
            Log.Information(
                "[LockByReferringToDigestList] agentAddress : {agentAddress} /OrderId : {orderId} / itemId : {itemId} / itemCount : {itemCount}",
                digest.SellerAgentAddress,
                digest.OrderId,
                digest.ItemId,
                digest.ItemCount);
        }
    }

    private static IEnumerable<OrderDigest> DigestsOf(OrderDigestListState digestListState, Guid tradableId) => digestListState
        .OrderDigestList
        .Where(digest => digest.TradableId == tradableId)
        .OrderByDescending(digest => digest.ExpiredBlockIndex);

    private IEnumerable<Item> Stacks(Guid tradableId) =>
        _items.Where(entry => entry.ItemBase is ITradableFungibleItem item && item.TradableId == tradableId);

    private void AppendReserved(ITradableFungibleItem like, OrderDigest digest)
    {
        var item = (ITradableFungibleItem)like.Clone();
        item.RequiredBlockIndex = digest.ExpiredBlockIndex;
        Append((ItemBase)item, digest.ItemCount, new OrderLock(digest.OrderId));
    }
}
