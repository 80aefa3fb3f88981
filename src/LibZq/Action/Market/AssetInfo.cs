namespace Velmora.Action;

using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Model.Market;
using Velmora.Model.State;

public class AssetInfo(List? stored = null) : RegistrationRequest(stored)
{
    public FungibleAssetValue Asset { get; set; } = stored?[3].ToFungibleAssetValue() ?? default;

    protected override string PriceMessage => "product price must be greater than 0";

    public override IValue Serialize() => ((List)base.Serialize()).Add(Asset.Serialize());

    public override void Validate()
    {
        if (Type is not ProductType.FungibleAssetValue)
        {
            throw new InvalidProductTypeException($"register asset does not support {Type}");
        }

        if (RegisterProduct.NonTradableTickerCurrencies.Contains(Asset.Currency))
        {
            throw new InvalidCurrencyException($"{Asset.Currency} does not allow register.");
        }

        if (Asset < 1 * Asset.Currency)
        {
            throw new InvalidPriceException($"{Asset.Currency} must be greater than 0");
        }
    }
}
