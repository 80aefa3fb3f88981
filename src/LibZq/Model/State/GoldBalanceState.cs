/*
 * Pairs an address with an amount, stored under "Gold". The amount cannot be reassigned, so Add
 * leaves this balance as it is and returns a new one for the same address, which the caller has to
 * use.
 */
namespace Velmora.Model.State;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;

/// <summary>What an address holds of the main currency.</summary>
public class GoldBalanceState : State, ICloneable
{
    public readonly FungibleAssetValue Gold;

    public GoldBalanceState(Address address, FungibleAssetValue gold) : base(address) => Gold = gold;

    public GoldBalanceState(IValue serialized) : base((Dictionary)serialized) =>
        Gold = ((Dictionary)serialized)["Gold"].ToFungibleAssetValue();

    public GoldBalanceState Add(FungibleAssetValue adder) => new(Address, Gold + adder);

    public object Clone() => MemberwiseClone();

    public override IValue Serialize() => SerializeBase().Add("Gold", Gold.Serialize());
}
