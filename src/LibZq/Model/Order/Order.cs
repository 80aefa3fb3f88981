namespace LibZq.Model.Order;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Velmora;
using Velmora.Model.Item;

/// <summary>An item on sale in the older shop. It stays in the seller's bag, locked.</summary>
public abstract partial class Order(
    Address sellerAgentAddress,
    Address sellerAvatarAddress,
    Guid orderId,
    FungibleAssetValue price,
    Guid tradableId,
    long startedBlockIndex,
    ItemSubType itemSubType)
    : OrderBase(orderId, tradableId, startedBlockIndex, startedBlockIndex + ExpirationInterval)
{
    public const long ExpirationInterval = 36000;

    public Address SellerAgentAddress { get; } = sellerAgentAddress;

    public Address SellerAvatarAddress { get; } = sellerAvatarAddress;

    public FungibleAssetValue Price { get; } = price;

    public ItemSubType ItemSubType { get; } = itemSubType;

    public static Address DeriveAddress(Guid orderId) => Addresses.Shop.Derive(orderId.ToString());
}
