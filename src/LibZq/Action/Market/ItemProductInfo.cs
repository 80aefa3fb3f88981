namespace Velmora.Action;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Model.Item;
using Velmora.Model.Market;
using Velmora.Model.State;

public class ItemProductInfo : IProductInfo
{
    public ItemProductInfo()
    {
    }

    public ItemProductInfo(List serialized)
    {
        ProductId = serialized[0].ToGuid();
        Price = serialized[1].ToFungibleAssetValue();
        AgentAddress = serialized[2].ToAddress();
        AvatarAddress = serialized[3].ToAddress();
        Type = serialized[4].ToEnum<ProductType>();
        Legacy = serialized[5].ToBoolean();
        ItemSubType = serialized[6].ToEnum<ItemSubType>();
        TradableId = serialized[7].ToGuid();
    }

    public Guid ProductId { get; set; }

    public FungibleAssetValue Price { get; set; }

    public Address AgentAddress { get; set; }

    public Address AvatarAddress { get; set; }

    public ProductType Type { get; set; }

    /// <summary>The listing is an order of the older shop.</summary>
    public bool Legacy { get; set; }

    public ItemSubType ItemSubType { get; set; }

    public Guid TradableId { get; set; }

    public IValue Serialize() => new List(
        ProductId.Serialize(),
        Price.Serialize(),
        AgentAddress.Serialize(),
        AvatarAddress.Serialize(),
        Type.Serialize(),
        Legacy.Serialize(),
        ItemSubType.Serialize(),
        TradableId.Serialize());

    public void ValidateType()
    {
        if (Type is ProductType.FungibleAssetValue)
        {
            throw new InvalidProductTypeException($"{nameof(ItemProductInfo)} does not support {Type}");
        }
    }
}
