namespace Velmora.Action;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using LibZq;
using Tagvex.Types;
using Velmora.Model.Item;
using Velmora.Model.State;

/// <summary>A listing that a buyer wants, from the time before orders. It may come without a price.</summary>
public sealed record PurchaseInfo0(
    Guid ProductId,
    Address SellerAgentAddress,
    Address SellerAvatarAddress,
    ItemSubType ItemSubType,
    FungibleAssetValue Price = default) : PurchaseRequest<PurchaseInfo0>, IPurchaseInfo, IState
{
    private const string ProductIdKey = "pi";

    public PurchaseInfo0(Dictionary serialized)
        : this(
            serialized[ProductIdKey].ToGuid(),
            serialized[SerializeKeys.SellerAgentAddressKey].ToAddress(),
            serialized[SerializeKeys.SellerAvatarAddressKey].ToAddress(),
            serialized[SerializeKeys.OrderItemSubTypeKey].ToEnum<ItemSubType>(),
            serialized.TryGetValue(SerializeKeys.PriceKey, out var price) ? price.ToFungibleAssetValue() : default)
    {
    }

    Guid? IPurchaseInfo.OrderId => null;

    Address IPurchaseInfo.SellerAgentAddress => SellerAgentAddress;

    Address IPurchaseInfo.SellerAvatarAddress => SellerAvatarAddress;

    FungibleAssetValue IPurchaseInfo.Price => Price;

    ItemSubType IPurchaseInfo.ItemSubType => ItemSubType;

    protected override Guid Key => ProductId;

    public IValue Serialize()
    {
        var fields = Dictionary.Empty
            .Add(ProductIdKey, ProductId.Serialize())
            .Add(SerializeKeys.SellerAgentAddressKey, SellerAgentAddress.Serialize())
            .Add(SerializeKeys.SellerAvatarAddressKey, SellerAvatarAddress.Serialize())
            .Add(SerializeKeys.OrderItemSubTypeKey, ItemSubType.Serialize());
        return Price.Equals(default) ? fields : fields.Add(SerializeKeys.PriceKey, Price.Serialize());
    }
}
