namespace Velmora.Model.State;

using Libzarn.Crypto;
using Libzarn.Types.Assets;

/// <summary>The crystals that crafts cost in one day or week.</summary>
public class CrystalCostState(Address address, FungibleAssetValue crystal)
{
    public Address Address { get; } = address;

    public FungibleAssetValue CRYSTAL { get; } = crystal;
}
