namespace LibZq.Model.Order;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora;
using Velmora.Action;
using Velmora.Battle;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>An item on sale in the older shop. It stays in the seller's bag, locked with the order's id, until the order ends.</summary>
public abstract partial class Order : OrderBase, IEquatable<Order>
{
    public const long ExpirationInterval = 36000;

    protected Order(
        Address sellerAgentAddress,
        Address sellerAvatarAddress,
        Guid orderId,
        FungibleAssetValue price,
        Guid tradableId,
        long startedBlockIndex,
        ItemSubType itemSubType)
        : base(orderId, tradableId, startedBlockIndex, startedBlockIndex + ExpirationInterval) =>
        (SellerAgentAddress, SellerAvatarAddress, Price, ItemSubType) = (sellerAgentAddress, sellerAvatarAddress, price, itemSubType);

    protected Order(Dictionary serialized) : base(serialized)
    {
        SellerAgentAddress = serialized[SerializeKeys.SellerAgentAddressKey].ToAddress();
        SellerAvatarAddress = serialized[SerializeKeys.SellerAvatarAddressKey].ToAddress();
        Price = serialized[SerializeKeys.PriceKey].ToFungibleAssetValue();
        ItemSubType = serialized[SerializeKeys.OrderItemSubTypeKey].ToEnum<ItemSubType>();
    }

    public enum OrderType
    {
        Fungible = 0,
        NonFungible = 1,
    }

    public Address SellerAgentAddress { get; }

    public Address SellerAvatarAddress { get; }

    /// <summary>Of all items of the order together.</summary>
    public FungibleAssetValue Price { get; }

    public ItemSubType ItemSubType { get; }

    public abstract OrderType Type { get; }

    /// <summary>How many items are sold together.</summary>
    protected abstract int Count { get; }

    protected OrderLock Lock => new(OrderId);

    public static Address DeriveAddress(Guid orderId) => Addresses.Shop.Derive(orderId.ToString());

    /// <summary>Refuses what the character cannot put on sale.</summary>
    public virtual void Validate(AvatarState avatarState, int count)
    {
        CheckSeller(avatarState);
        if (count < 1)
        {
            throw new InvalidItemCountException("item count must be greater than 0.");
        }
    }

    /// <summary>Locks the item in the seller's bag until the order ends.</summary>
    public abstract ITradableItem Sell(AvatarState avatarState);

    public OrderDigest Digest(AvatarState avatarState, CostumeStatSheet costumeStatSheet) =>
        DigestOf(Reserved(avatarState).ItemBase, costumeStatSheet);

    /// <summary>0 when the sale may go on, else what is wrong with it.</summary>
    public int ValidateTransfer(AvatarState avatarState, Guid tradableId, FungibleAssetValue price, long blockIndex) =>
        FaultOf(avatarState, tradableId, price, blockIndex) is var fault and not 0 ? fault
        : !avatarState.Inventory.TryGetLockedItem(Lock, out var entry) || !Holds(entry) ? Buy.ErrorCodeItemDoesNotExist
        : entry.ItemBase.ItemSubType != ItemSubType ? Buy.ErrorCodeInvalidItemType
        : 0;

    /// <summary>Moves the item from the seller to the buyer.</summary>
    public abstract OrderReceipt Transfer(AvatarState seller, AvatarState buyer, long blockIndex);

    public void ValidateCancelOrder(AvatarState avatarState, Guid tradableId)
    {
        CheckRequest(avatarState, tradableId);
        var entry = Reserved(avatarState);
        if (entry.Count != Count)
        {
            throw NotInBag();
        }

        CheckSubType(entry.ItemBase);
    }

    /// <summary>The item stays where it is, and is free again.</summary>
    public ITradableItem Cancel(AvatarState avatarState, long blockIndex)
    {
        var entry = Reserved(avatarState);
        entry.Unlock();
        var item = (ITradableItem)entry.ItemBase;
        item.RequiredBlockIndex = blockIndex;
        return item;
    }

    public FungibleAssetValue GetTax() => Buy.GetTax(Price);

    public bool Equals(Order? other) => other is not null && other.GetType() == GetType() && other.Fields().Equals(Fields());

    public override bool Equals(object? obj) => Equals(obj as Order);

    public override int GetHashCode() => OrderId.GetHashCode();

    protected override Dictionary Fields() => base.Fields()
        .Add(SerializeKeys.SellerAgentAddressKey, SellerAgentAddress.Serialize())
        .Add(SerializeKeys.SellerAvatarAddressKey, SellerAvatarAddress.Serialize())
        .Add(SerializeKeys.PriceKey, Price.Serialize())
        .Add(SerializeKeys.OrderTypeKey, Type.Serialize())
        .Add(SerializeKeys.OrderItemSubTypeKey, ItemSubType.Serialize());

    /// <summary>Whether the locked entry is still what was put on sale.</summary>
    protected abstract bool Holds(Inventory.Item entry);

    protected Inventory.Item Reserved(AvatarState avatarState) =>
        avatarState.Inventory.TryGetLockedItem(Lock, out var entry) ? entry : throw NotInBag();

    protected OrderReceipt ReceiptOf(AvatarState buyer, long blockIndex) => new(OrderId, buyer.AgentAddress, buyer.Address, blockIndex);

    protected void CheckSubType(IItem item)
    {
        if (item.ItemSubType != ItemSubType)
        {
            throw new InvalidItemTypeException($"Expected ItemSubType: {ItemSubType}. Actual ItemSubType: {item.ItemSubType}");
        }
    }

    protected ItemDoesNotExistException NotInBag(string whose = "avatar") =>
        new($"Aborted because the tradable item({TradableId}) was failed to load from {whose}'s inventory.");

    private bool IsSeller(AvatarState avatarState) =>
        avatarState.Address == SellerAvatarAddress && avatarState.AgentAddress == SellerAgentAddress;

    private int FaultOf(AvatarState avatarState, Guid tradableId, FungibleAssetValue price, long blockIndex) =>
        !IsSeller(avatarState) ? Buy.ErrorCodeInvalidAddress
        : tradableId != TradableId ? Buy.ErrorCodeInvalidTradableId
        : price != Price ? Buy.ErrorCodeInvalidPrice
        : ExpiredBlockIndex < blockIndex ? Buy.ErrorCodeShopItemExpired
        : 0;

    private void CheckSeller(AvatarState avatarState)
    {
        if (!IsSeller(avatarState))
        {
            throw new InvalidAddressException(
                $"Invalid Seller Addresses. Expected Addresses: {SellerAgentAddress}, {SellerAvatarAddress}."
                + $" Actual: {avatarState.AgentAddress}, {avatarState.Address}");
        }
    }

    private void CheckRequest(AvatarState avatarState, Guid tradableId)
    {
        CheckSeller(avatarState);
        if (tradableId != TradableId)
        {
            throw new InvalidTradableIdException($"{tradableId} is not equals {TradableId}");
        }
    }

    private OrderDigest DigestOf(ItemBase item, CostumeStatSheet costumeStatSheet) => new(
        SellerAgentAddress,
        StartedBlockIndex,
        ExpiredBlockIndex,
        OrderId,
        TradableId,
        Price,
        CPHelper.GetCP(item as INonFungibleItem, costumeStatSheet),
        (item as Equipment)?.Level ?? 0,
        item.Id,
        Count);
}
