namespace Velmora.Module;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Model.Stake;

public static partial class LegacyModule
{
    public static bool TryGetStakeState(this IWorldState world, Address agentAddress, out StakeState stakeState)
    {
        var found = world.TryGetLegacyState(StakeState.DeriveAddress(agentAddress), out List? stored);
        stakeState = found ? new(stored!) : default;
        return found;
    }
}
