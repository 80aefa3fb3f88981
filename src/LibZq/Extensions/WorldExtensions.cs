namespace Velmora.Extensions;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Velmora.Arena;
using Velmora.Module;
using Velmora.Module.Guild;
using Velmora.TableData;

public static class WorldExtensions
{
    public static IWorld MutateAccount(this IWorld world, Address accountAddress, Func<IAccount, IAccount> mutateFn) =>
        world.SetAccount(accountAddress, mutateFn(world.GetAccount(accountAddress)));

    /// <summary>Who collects fees: since the delegation rules the pool that validators and guilds share, before them the arena.</summary>
    public static Address GetFeeAddress(this IWorldState world, long blockIndex)
    {
        if (world.GetDelegationMigrationHeight() is not { } height || blockIndex >= height)
        {
            return Addresses.RewardPool;
        }

        var round = world.GetSheet<ArenaSheet>().GetRoundByBlockIndex(blockIndex);
        return ArenaHelper.DeriveArenaAddress(round.ChampionshipId, round.Round);
    }
}
