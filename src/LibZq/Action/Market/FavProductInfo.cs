namespace Velmora.Action;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Model.Market;
using Velmora.Model.State;

public class FavProductInfo : IProductInfo
{
    public FavProductInfo()
    {
    }

    public FavProductInfo(List serialized)
    {
        ProductId = serialized[0].ToGuid();
        Price = serialized[1].ToFungibleAssetValue();
        AgentAddress = serialized[2].ToAddress();
        AvatarAddress = serialized[3].ToAddress();
        Type = serialized[4].ToEnum<ProductType>();
    }

    public Guid ProductId { get; set; }

    public FungibleAssetValue Price { get; set; }

    public Address AgentAddress { get; set; }

    public Address AvatarAddress { get; set; }

    public ProductType Type { get; set; }

    public IValue Serialize() => new List(
        ProductId.Serialize(),
        Price.Serialize(),
        AgentAddress.Serialize(),
        AvatarAddress.Serialize(),
        Type.Serialize());

    public void ValidateType()
    {
        if (Type is not ProductType.FungibleAssetValue)
        {
            throw new InvalidProductTypeException($"{nameof(FavProductInfo)} does not support {Type}");
        }
    }
}
