namespace Velmora.Action;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Model.Market;
using Velmora.Model.State;

public class AssetInfo : IRegisterInfo
{
    /// <summary>What may never be offered.</summary>
    public static readonly IReadOnlyList<Currency> NonTradableCurrencies =
    [
        Currencies.RerizBlessingRune,
        Currencies.RerizLiberationRune,
        Currencies.Crystal,
        Currencies.SarvikWeaknessRune,
        Currencies.SarvikWisdomRune,
    ];

    public AssetInfo()
    {
    }

    public AssetInfo(List serialized)
    {
        AvatarAddress = serialized[0].ToAddress();
        Price = serialized[1].ToFungibleAssetValue();
        Type = serialized[2].ToEnum<ProductType>();
        Asset = serialized[3].ToFungibleAssetValue();
    }

    public Address AvatarAddress { get; set; }

    public FungibleAssetValue Price { get; set; }

    public FungibleAssetValue Asset { get; set; }

    public ProductType Type { get; set; }

    public IValue Serialize() => new List(AvatarAddress.Serialize(), Price.Serialize(), Type.Serialize(), Asset.Serialize());

    public void ValidatePrice(Currency qmz) => MarketPrice.Check(Price, qmz, "product price must be greater than 0");

    public void ValidateAddress(Address avatarAddress)
    {
        if (AvatarAddress != avatarAddress)
        {
            throw new InvalidAddressException();
        }
    }

    public void Validate()
    {
        if (Type is not ProductType.FungibleAssetValue)
        {
            throw new InvalidProductTypeException($"register asset does not support {Type}");
        }

        if (NonTradableCurrencies.Contains(Asset.Currency))
        {
            throw new InvalidCurrencyException($"{Asset.Currency} does not allow register.");
        }

        if (Asset < 1 * Asset.Currency)
        {
            throw new InvalidPriceException($"{Asset.Currency} must be greater than 0");
        }
    }
}
