namespace LibZq.Model.Order;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Model.State;

/// <summary>The short summary of an order that lists are made of.</summary>
public class OrderDigest : OrderBase, IEquatable<OrderDigest>
{
    public OrderDigest(
        Address sellerAgentAddress,
        long startedBlockIndex,
        long expiredBlockIndex,
        Guid orderId,
        Guid tradableId,
        FungibleAssetValue price,
        long combatPoint,
        int level,
        int itemId,
        int itemCount)
        : base(orderId, tradableId, startedBlockIndex, expiredBlockIndex)
    {
        SellerAgentAddress = sellerAgentAddress;
        Price = price;
        CombatPoint = combatPoint;
        Level = level;
        ItemId = itemId;
        ItemCount = itemCount;
    }

    public OrderDigest(Dictionary serialized) : base(serialized)
    {
        SellerAgentAddress = serialized[SerializeKeys.SellerAgentAddressKey].ToAddress();
        Price = serialized[SerializeKeys.PriceKey].ToFungibleAssetValue();
        CombatPoint = serialized[SerializeKeys.CombatPointKey].ToLong();
        Level = serialized[SerializeKeys.LevelKey].ToInteger();
        ItemId = serialized[SerializeKeys.OrderItemIdKey].ToInteger();
        ItemCount = serialized[SerializeKeys.ItemCountKey].ToInteger();
    }

    public Address SellerAgentAddress { get; }

    public FungibleAssetValue Price { get; }

    public long CombatPoint { get; }

    public int Level { get; }

    public int ItemId { get; }

    public int ItemCount { get; }

    private (Guid, Guid, long, long, Address, FungibleAssetValue, long, int, int, int) Values => (
        OrderId, TradableId, StartedBlockIndex, ExpiredBlockIndex, SellerAgentAddress, Price, CombatPoint, Level, ItemId, ItemCount);

    public bool Equals(OrderDigest? other) => other is not null && Values == other.Values;

    public override bool Equals(object? obj) => Equals(obj as OrderDigest);

    public override int GetHashCode() => OrderId.GetHashCode();

    protected override Dictionary Fields() => base.Fields()
        .Add(SerializeKeys.SellerAgentAddressKey, SellerAgentAddress.Serialize())
        .Add(SerializeKeys.PriceKey, Price.Serialize())
        .Add(SerializeKeys.CombatPointKey, CombatPoint.Serialize())
        .Add(SerializeKeys.LevelKey, Level.Serialize())
        .Add(SerializeKeys.OrderItemIdKey, ItemId.Serialize())
        .Add(SerializeKeys.ItemCountKey, ItemCount.Serialize());
}
