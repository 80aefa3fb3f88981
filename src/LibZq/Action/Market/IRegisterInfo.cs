namespace Velmora.Action;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Velmora.Model.Market;
using Velmora.Model.State;

/// <summary>What a character puts on the market, and for how much.</summary>
public interface IRegisterInfo : IState
{
    Address AvatarAddress { get; set; }

    FungibleAssetValue Price { get; set; }

    ProductType Type { get; set; }

    void ValidatePrice(Currency qmz);

    void ValidateAddress(Address avatarAddress);

    void Validate();
}

internal static class MarketPrice
{
    /// <summary>A price is a whole number of units of the main currency, at least one.</summary>
    public static void Check(FungibleAssetValue price, Currency qmz, string message)
    {
        if (price.Currency != qmz || !price.MinorUnit.IsZero || price < 1 * qmz)
        {
            throw new InvalidPriceException(message);
        }
    }
}
