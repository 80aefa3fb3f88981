namespace Velmora.Action;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using LibZq;
using Tagvex.Types;
using Velmora.Model.Item;
using Velmora.Model.State;

/// <summary>A listing that a buyer wants, from the time before orders. It may come without a price.</summary>
public sealed record PurchaseInfo0(
    Guid productId,
    Address sellerAgentAddress,
    Address sellerAvatarAddress,
    ItemSubType itemSubType,
    FungibleAssetValue price = default) : PurchaseRequest<PurchaseInfo0>, IPurchaseInfo, IState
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

    Address IPurchaseInfo.SellerAgentAddress => sellerAgentAddress;

    Address IPurchaseInfo.SellerAvatarAddress => sellerAvatarAddress;

    FungibleAssetValue IPurchaseInfo.Price => price;

    ItemSubType IPurchaseInfo.ItemSubType => itemSubType;

    protected override Guid Key => productId;

    public IValue Serialize()
    {
        var fields = Dictionary.Empty
            .Add(ProductIdKey, productId.Serialize())
            .Add(SerializeKeys.SellerAgentAddressKey, sellerAgentAddress.Serialize())
            .Add(SerializeKeys.SellerAvatarAddressKey, sellerAvatarAddress.Serialize())
            .Add(SerializeKeys.OrderItemSubTypeKey, itemSubType.Serialize());
        return price.Equals(default) ? fields : fields.Add(SerializeKeys.PriceKey, price.Serialize());
    }
}
