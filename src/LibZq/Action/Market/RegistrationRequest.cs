namespace Velmora.Action;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Model.Market;
using Velmora.Model.State;

/// <summary>What offers of items and of assets have in common.</summary>
/// <param name="stored">The form to read the offer from; none for a new one.</param>
public abstract class RegistrationRequest(List? stored) : IRegisterInfo
{
    public Address AvatarAddress { get; set; } = stored?[0].ToAddress() ?? default;

    public FungibleAssetValue Price { get; set; } = stored?[1].ToFungibleAssetValue() ?? default;

    public ProductType Type { get; set; } = stored?[2].ToEnum<ProductType>() ?? default;

    /// <summary>The refusal of a price.</summary>
    protected abstract string PriceMessage { get; }

    public virtual IValue Serialize() => new List(AvatarAddress.Serialize(), Price.Serialize(), Type.Serialize());

    /// <summary>A price is a whole number of units of the main currency, at least one.</summary>
    public void ValidatePrice(Currency qmz)
    {
        if (Price.Currency != qmz || !Price.MinorUnit.IsZero || Price < 1 * qmz)
        {
            throw new InvalidPriceException(PriceMessage);
        }
    }

    public void ValidateAddress(Address avatarAddress)
    {
        if (AvatarAddress != avatarAddress)
        {
            throw new InvalidAddressException();
        }
    }

    public abstract void Validate();
}
