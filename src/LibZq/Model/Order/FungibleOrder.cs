/*
 * Moves a fixed count of a stackable item through a sale. Selling finds entries with
 * StartedBlockIndex, removes ItemCount from them and puts a copy back as locked stock that is
 * stamped with ExpiredBlockIndex. Transfer later finds that stock by the order's lock, removes it
 * and gives the buyer a copy. Sell2, Sell3, Transfer2 and Cancel2 take the same steps with other
 * bag calls. They find the stock by id, ExpiredBlockIndex and count instead of by lock, so the
 * stamp set on selling must stay as it is until then.
 */
namespace LibZq.Model.Order;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Extensions;
using Velmora.Model.Item;
using Velmora.Model.State;

/// <summary>Several items of a stack. They get an entry of their own in the seller's bag.</summary>
public class FungibleOrder : Order
{
    public FungibleOrder(
        Address sellerAgentAddress,
        Address sellerAvatarAddress,
        Guid orderId,
        FungibleAssetValue price,
        Guid tradableId,
        long startedBlockIndex,
        ItemSubType itemSubType,
        int itemCount)
        : base(sellerAgentAddress, sellerAvatarAddress, orderId, price, tradableId, startedBlockIndex, itemSubType) =>
        ItemCount = itemCount;

    public FungibleOrder(Dictionary serialized) : base(serialized) => ItemCount = serialized[SerializeKeys.ItemCountKey].ToInteger();

    public int ItemCount { get; }

    public override OrderType Type => OrderType.Fungible;

    protected override int Count => ItemCount;

    /// <summary>
    /// Checks the count before the bag, so a wrong count is reported as such even when the items
    /// are missing too. The lookup uses StartedBlockIndex, as Free does, so it looks for stock that
    /// has not been put up for sale yet.
    /// </summary>
    public override void Validate(AvatarState avatarState, int count)
    {
        base.Validate(avatarState, count);
        if (count != ItemCount)
        {
            throw new InvalidItemCountException();
        }

        if (!avatarState.Inventory.TryGetTradableItems(TradableId, StartedBlockIndex, count, out var entries))
        {
            throw NotInBag();
        }

        // Several entries may together make up the count, so the subtype of each is checked.
        entries.ForEach(entry => CheckSubType(entry.ItemBase));
    }

    /// <summary>
    /// Takes the items out first and puts the copy back only when that succeeded; a failure throws
    /// before anything is added.
    /// </summary>
    public override ITradableItem Sell(AvatarState avatarState)
    {
        var (item, entries) = Free(avatarState);
        if (!avatarState.Inventory.TakeTradableItems(TradableId, entries, ItemCount))
        {
            throw new Exception("Aborted because failed to remove item from inventory.");
        }

        return PutBack(avatarState, item, ExpiredBlockIndex, Lock);
    }

    /// <summary>
    /// Finds the stock by the order's lock, so it suits orders that were sold with one, not those
    /// from Sell2, which sets none.
    /// </summary>
    public override OrderReceipt Transfer(AvatarState seller, AvatarState buyer, long blockIndex)
    {
        if (!seller.Inventory.TryGetLockedItem(Lock, out var entry))
        {
            throw NotInBag("seller");
        }

        seller.Inventory.RemoveItem(entry);
        return Give((ITradableFungibleItem)entry.ItemBase, buyer, blockIndex);
    }

    /// <summary>
    /// Passes no lock, so only the lookup by id, block and count can find the stock afterwards.
    /// </summary>
    public override ITradableItem Sell2(AvatarState avatarState) => SellUnchecked(avatarState, null);

    /// <summary>
    /// Removes the items as Sell2 does but locks the new entry, as Sell does.
    /// </summary>
    public override ITradableItem Sell3(AvatarState avatarState) => SellUnchecked(avatarState, Lock);

    public override OrderReceipt Transfer2(AvatarState seller, AvatarState buyer, long blockIndex)
    {
        var item = (ITradableFungibleItem)Found(seller, "seller");
        seller.Inventory.RemoveTradableItemV1(item, ItemCount);
        return Give(item, buyer, blockIndex);
    }

    public override ITradableItem Cancel2(AvatarState avatarState, long blockIndex)
    {
        // Copied before the removal, so that the new block set in PutBack does not touch the
        // instance in the bag.
        var item = (ITradableFungibleItem)((ITradableFungibleItem)Found(avatarState)).Clone();
        avatarState.Inventory.RemoveTradableItemV1(TradableId, ExpiredBlockIndex, ItemCount);
        // Stamped with the block of the cancellation instead of the expiry, and without a lock.
        return PutBack(avatarState, item, blockIndex, null);
    }

    protected override Dictionary Fields() => base.Fields().Add(SerializeKeys.ItemCountKey, ItemCount.Serialize());

    /// <summary>
    /// The entry must have exactly the ordered count; a larger stack does not match.
    /// </summary>
    protected override bool Holds(Inventory.Item entry) => entry.Count == ItemCount && entry.ItemBase is ITradableItem;

    /// <summary>
    /// Relies on the stamp that PutBack sets on selling. The last argument only names the bag's
    /// owner for the error.
    /// </summary>
    protected override ItemBase Found(AvatarState avatarState, string whose = "avatar") =>
        avatarState.Inventory.TryGetTradableItem(TradableId, ExpiredBlockIndex, ItemCount, out var entry)
            ? entry.ItemBase
            : throw NotInBag(whose);

    /// <summary>
    /// Gives null, not an empty sequence, when the bag lacks the items, so callers must tell the
    /// two apart.
    /// </summary>
    protected override IEnumerable<IItem>? Candidates(AvatarState avatarState) =>
        avatarState.Inventory.TryGetTradableItems(TradableId, ExpiredBlockIndex, ItemCount, out var entries)
            ? entries.Select(entry => entry.ItemBase)
            : null;

    /// <summary>A copy of the item, and the entries to take it from.</summary>
    private (ITradableFungibleItem Item, List<Inventory.Item> Entries) Free(AvatarState avatarState) =>
        avatarState.Inventory.TryGetTradableItems(TradableId, StartedBlockIndex, ItemCount, out var entries)
            ? ((ITradableFungibleItem)((ITradableFungibleItem)entries[0].ItemBase).Clone(), entries)
            : throw new ItemDoesNotExistException(
                $"Can't find available item in seller inventory. TradableId: {TradableId}."
                + $" RequiredBlockIndex: {StartedBlockIndex}, Count: {ItemCount}");

    /// <summary>
    /// Changes the item it is given, which is why callers pass a copy: the source entry may keep
    /// part of its stack, and that part must keep its own block.
    /// </summary>
    private ITradableFungibleItem PutBack(
        AvatarState avatarState, ITradableFungibleItem item, long requiredBlockIndex, OrderLock? orderLock)
    {
        item.RequiredBlockIndex = requiredBlockIndex;
        avatarState.Inventory.AddItem((ItemBase)item, ItemCount, orderLock);
        return item;
    }

    private ITradableFungibleItem SellUnchecked(AvatarState avatarState, OrderLock? orderLock)
    {
        var (item, entries) = Free(avatarState);
        var left = ItemCount;
        // The condition is tested anew before each entry, after the last one lowered the rest.
        // With 5 ordered and entries of 3 and 4, it takes 3, then 2, and leaves 2 in the second; a
        // third entry would not be touched.
        foreach (var entry in entries.TakeWhile(_ => left >= 1))
        {
            var taken = Math.Min(left, entry.Count);
            avatarState.Inventory.RemoveTradableItemV1((ITradableItem)entry.ItemBase, taken);
            left -= taken;
        }

        return PutBack(avatarState, item, ExpiredBlockIndex, orderLock);
    }

    /// <summary>
    /// The copy gets the block of the purchase in place of the seller's expiry block, and the
    /// seller's instance stays unchanged. The whole ItemCount is added in one call, marked as not
    /// cancelled.
    /// </summary>
    private OrderReceipt Give(ITradableFungibleItem item, AvatarState buyer, long blockIndex)
    {
        var bought = (ITradableFungibleItem)item.Clone();
        bought.RequiredBlockIndex = blockIndex;
        buyer.UpdateFromAddItem((ItemBase)bought, ItemCount, canceled: false);
        return ReceiptOf(buyer, blockIndex);
    }
}
