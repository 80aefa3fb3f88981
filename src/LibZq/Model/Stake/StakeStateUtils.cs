namespace Velmora.Model.Stake;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Velmora.Module;

public static class StakeStateUtils
{
    public static bool TryMigrateV2ToV3(
        IActionContext context, IWorld world, Address stakeStateAddress, StakeState stakeState, out (IWorld World, StakeState StakeState) result)
    {
        result = (world, stakeState);
        if (stakeState.StateVersion != 2)
        {
            return false;
        }

        var staked = world.GetBalance(stakeStateAddress, world.GetGoldCurrency());
        var migrated = stakeState.WithVersion(3);
        result = (
            world.MintAsset(context, stakeStateAddress, FungibleAssetValue.Parse(Currencies.GuildGold, staked.GetQuantityString(true)))
                .SetLegacyState(stakeStateAddress, migrated.Serialize()),
            migrated);
        return true;
    }
}
