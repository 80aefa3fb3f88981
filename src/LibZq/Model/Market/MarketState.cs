/*
 * Keeps a plain list of avatar addresses, written in the order it has; nothing here removes
 * duplicates or sorts.
 */
namespace Velmora.Model.Market;

using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Model.State;

/// <summary>The characters that sell on the market.</summary>
public class MarketState : IState
{
    /// <summary>
    /// Never null unless assigned so; a new state and an empty form both give an empty list.
    /// </summary>
    public List<Address> AvatarAddresses = [];

    public MarketState()
    {
    }

    public MarketState(List rawList) => AvatarAddresses = rawList.ToList(StateExtensions.ToAddress);

    public IValue Serialize() => new List(AvatarAddresses.Select(avatar => avatar.Serialize()));
}
