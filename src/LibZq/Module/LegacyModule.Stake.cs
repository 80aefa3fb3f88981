namespace Velmora.Module;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Model.Stake;
using Velmora.Model.State;

public static partial class LegacyModule
{
    /// <summary>The stake of an agent, whatever its form; the older ones come out in the present form.</summary>
    public static bool TryGetStakeState(this IWorldState world, Address agentAddress, out StakeState stakeState) =>
        StakeStateUtils.TryMigrateV1ToV2(world, StakeState.DeriveAddress(agentAddress), out stakeState);

    public static bool TryGetLegacyStakeState(this IWorldState world, Address agentAddress, out LegacyStakeState? stakeState)
    {
        stakeState = world.TryGetLegacyState(LegacyStakeState.DeriveAddress(agentAddress), out Dictionary? form) ? new(form!) : null;
        return stakeState is not null;
    }
}
