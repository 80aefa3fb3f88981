namespace Velmora.Action;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Model.Market;
using Velmora.Model.State;

/// <summary>What requests for items and for assets have in common.</summary>
/// <param name="stored">The form to read the request from; none for a new one.</param>
public abstract class ProductRequest(List? stored) : IProductInfo
{
    public Guid ProductId { get; set; } = stored?[0].ToGuid() ?? default;

    public FungibleAssetValue Price { get; set; } = stored?[1].ToFungibleAssetValue() ?? default;

    public Address AgentAddress { get; set; } = stored?[2].ToAddress() ?? default;

    public Address AvatarAddress { get; set; } = stored?[3].ToAddress() ?? default;

    public ProductType Type { get; set; } = stored?[4].ToEnum<ProductType>() ?? default;

    protected abstract bool IsForAssets { get; }

    public virtual IValue Serialize() => new List(
        ProductId.Serialize(), Price.Serialize(), AgentAddress.Serialize(), AvatarAddress.Serialize(), Type.Serialize());

    public void ValidateType()
    {
        if ((Type is ProductType.FungibleAssetValue) != IsForAssets)
        {
            throw new InvalidProductTypeException($"{GetType().Name} does not support {Type}");
        }
    }
}
