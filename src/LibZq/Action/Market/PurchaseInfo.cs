namespace Velmora.Action;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using LibZq;
using Tagvex.Types;
using Velmora.Model.Item;
using Velmora.Model.State;

/// <summary>An order that a buyer wants, as the buyer knows it.</summary>
public sealed record PurchaseInfo(
    Guid OrderId,
    Guid TradableId,
    Address SellerAgentAddress,
    Address SellerAvatarAddress,
    ItemSubType ItemSubType,
    FungibleAssetValue Price) : PurchaseRequest<PurchaseInfo>, IPurchaseInfo, IState
{
    public PurchaseInfo(Dictionary serialized)
        : this(
            serialized[SerializeKeys.OrderIdKey].ToGuid(),
            serialized[SerializeKeys.TradableIdKey].ToGuid(),
            serialized[SerializeKeys.SellerAgentAddressKey].ToAddress(),
            serialized[SerializeKeys.SellerAvatarAddressKey].ToAddress(),
            serialized[SerializeKeys.OrderItemSubTypeKey].ToEnum<ItemSubType>(),
            serialized[SerializeKeys.PriceKey].ToFungibleAssetValue())
    {
    }

    Guid? IPurchaseInfo.OrderId => OrderId;

    protected override Guid Key => OrderId;

    public IValue Serialize() => Dictionary.Empty
        .Add(SerializeKeys.OrderIdKey, OrderId.Serialize())
        .Add(SerializeKeys.TradableIdKey, TradableId.Serialize())
        .Add(SerializeKeys.SellerAgentAddressKey, SellerAgentAddress.Serialize())
        .Add(SerializeKeys.SellerAvatarAddressKey, SellerAvatarAddress.Serialize())
        .Add(SerializeKeys.OrderItemSubTypeKey, ItemSubType.Serialize())
        .Add(SerializeKeys.PriceKey, Price.Serialize());
}
