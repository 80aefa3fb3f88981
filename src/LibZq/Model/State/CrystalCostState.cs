namespace Velmora.Model.State;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;

/// <summary>The crystals that crafts cost in one day or week.</summary>
public class CrystalCostState : IState
{
    /// <summary>Blocks in a day.</summary>
    public const long DailyIntervalIndex = 7200;

    public readonly Address Address;
    public FungibleAssetValue CRYSTAL;
    public int Count;

    public CrystalCostState(Address address, FungibleAssetValue crystal) => (Address, CRYSTAL) = (address, crystal);

    public CrystalCostState(Address address, List serialized)
        : this(address, serialized[0].ToFungibleAssetValue()) => Count = serialized[1].ToInteger();

    public IValue Serialize() => new List(CRYSTAL.Serialize(), Count.Serialize());
}
