/*
 * Numbers the product types explicitly; ProductFactory separates only FungibleAssetValue from the
 * rest.
 */
namespace Velmora.Model.Market;

public enum ProductType
{
    Fungible = 0,
    FungibleAssetValue = 1,
    NonFungible = 2,
}
