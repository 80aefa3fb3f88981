/*
 * Holds the terms of a listing and stores them as a list whose positions carry the meaning.
 * FavProduct and ItemProduct append their own values from position 6 on, so a value added to the
 * base would shift theirs. ProductFactory reads the type at position 1 before it chooses the
 * class.
 */
namespace Velmora.Model.Market;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Model.State;

/// <summary>A listing of the market.</summary>
public class Product : IState
{
    public Guid ProductId;
    public ProductType Type;
    public FungibleAssetValue Price;
    public long RegisteredBlockIndex;
    public Address SellerAvatarAddress;
    public Address SellerAgentAddress;

    public Product()
    {
    }

    /// <summary>
    /// The agent address comes before the avatar address in the form, the reverse of the order in
    /// which the fields are declared.
    /// </summary>
    public Product(List serialized)
    {
        ProductId = serialized[0].ToGuid();
        Type = serialized[1].ToEnum<ProductType>();
        Price = serialized[2].ToFungibleAssetValue();
        RegisteredBlockIndex = serialized[3].ToLong();
        SellerAgentAddress = serialized[4].ToAddress();
        SellerAvatarAddress = serialized[5].ToAddress();
    }

    /// <summary>
    /// The address depends on the default text of the id, lower case with hyphens; another format
    /// would lead to another address.
    /// </summary>
    public static Address DeriveAddress(Guid productId) => Addresses.Market.Derive(productId.ToString());

    /// <summary>
    /// Overrides cast this result to List in order to append to it, so it must stay a List.
    /// </summary>
    public virtual IValue Serialize() => new List(
        ProductId.Serialize(),
        Type.Serialize(),
        Price.Serialize(),
        RegisteredBlockIndex.Serialize(),
        SellerAgentAddress.Serialize(),
        SellerAvatarAddress.Serialize());

    /// <summary>Refuses a request that means another listing than this.</summary>
    public virtual void Validate(IProductInfo productInfo)
    {
        // One differing address is enough to refuse, and this is tested before the price.
        if (SellerAgentAddress != productInfo.AgentAddress || SellerAvatarAddress != productInfo.AvatarAddress)
        {
            throw new InvalidAddressException();
        }

        if (Price != productInfo.Price)
        {
            throw new InvalidPriceException(string.Empty);
        }
    }
}
