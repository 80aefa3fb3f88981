namespace LibZq.Model.Order;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Model.Item;
using Velmora.Model.State;

/// <summary>One equipment, dish, costume or title.</summary>
public class NonFungibleOrder : Order
{
    public NonFungibleOrder(
        Address sellerAgentAddress,
        Address sellerAvatarAddress,
        Guid orderId,
        FungibleAssetValue price,
        Guid tradableId,
        long startedBlockIndex,
        ItemSubType itemSubType)
        : base(sellerAgentAddress, sellerAvatarAddress, orderId, price, tradableId, startedBlockIndex, itemSubType)
    {
    }

    public NonFungibleOrder(Dictionary serialized) : base(serialized)
    {
    }

    public override OrderType Type => OrderType.NonFungible;

    protected override int Count => 1;

    public override void Validate(AvatarState avatarState, int count)
    {
        base.Validate(avatarState, count);
        if (count != 1)
        {
            throw new InvalidItemCountException(
                $"Aborted because {nameof(count)}({count}) should be 1 because {nameof(TradableId)}({TradableId}) is non-fungible item.");
        }

        var item = (INonFungibleItem)Found(avatarState);
        CheckSubType(item);
        if (item.RequiredBlockIndex > StartedBlockIndex)
        {
            throw new RequiredBlockIndexException(
                $"Aborted as the itemUsable to sell ({TradableId}) is not available yet;"
                + $" it will be available at the block #{item.RequiredBlockIndex}.");
        }
    }

    public override ITradableItem Sell(AvatarState avatarState)
    {
        if (!avatarState.Inventory.TryGetNonFungibleItem(TradableId, out var entry))
        {
            throw NotInBag();
        }

        entry.LockUp(Lock);
        return Reserve(entry.ItemBase);
    }

    public override OrderReceipt Transfer(AvatarState seller, AvatarState buyer, long blockIndex)
    {
        var entry = Reserved(seller);
        if (entry.ItemBase is INonFungibleItem)
        {
            seller.Inventory.RemoveItem(entry);
            Give(entry.ItemBase, buyer, blockIndex);
        }

        return ReceiptOf(buyer, blockIndex);
    }

    public override ITradableItem Sell2(AvatarState avatarState) => Reserve(Found(avatarState));

    public override ITradableItem Sell3(AvatarState avatarState) => Sell(avatarState);

    public override OrderReceipt Transfer2(AvatarState seller, AvatarState buyer, long blockIndex)
    {
        var item = Found(seller);
        seller.Inventory.RemoveNonFungibleItem((INonFungibleItem)item);
        Give(item, buyer, blockIndex);
        return ReceiptOf(buyer, blockIndex);
    }

    public override ITradableItem Cancel2(AvatarState avatarState, long blockIndex)
    {
        var item = (ITradableItem)Found(avatarState);
        item.RequiredBlockIndex = blockIndex;
        return item;
    }

    protected override bool Holds(Inventory.Item entry) => entry.ItemBase is INonFungibleItem;

    protected override ItemBase Found(AvatarState avatarState, string whose = "avatar") =>
        avatarState.Inventory.TryGetNonFungibleItem<INonFungibleItem>(TradableId, out var item) ? (ItemBase)item : throw NotInBag(whose);

    protected override IEnumerable<IItem>? Candidates(AvatarState avatarState) =>
        avatarState.Inventory.TryGetNonFungibleItem<INonFungibleItem>(TradableId, out var item) ? [item] : null;

    private static void Give(ItemBase item, AvatarState buyer, long blockIndex)
    {
        ((INonFungibleItem)item).RequiredBlockIndex = blockIndex;
        if (item is Costume costume)
        {
            buyer.UpdateFromAddCostume(costume);
        }
        else
        {
            buyer.UpdateFromAddItem((ItemUsable)item, canceled: false);
        }
    }

    private ITradableItem Reserve(ItemBase item)
    {
        (item as IEquippableItem)?.Unequip();
        var tradable = (ITradableItem)item;
        tradable.RequiredBlockIndex = ExpiredBlockIndex;
        return tradable;
    }
}
