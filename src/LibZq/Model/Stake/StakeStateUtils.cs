/*
 * Lifts a stored stake one version at a time. TryMigrateV1ToV2 takes the value found at the
 * address: a dictionary is the first form and becomes a version 2 stake with terms worked out from
 * its start block, while a list is parsed as it is. TryMigrateV2ToV3 takes such a stake, mints
 * guild coins to its address and stores the new record, so it runs after the first has returned
 * true.
 */
namespace Velmora.Model.Stake;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Model.State;
using Velmora.Module;

/// <summary>Brings older stakes to the present form.</summary>
public static class StakeStateUtils
{
    /// <summary>
    /// GetGameConfigState is passed as a delegate, so the configuration is read only when a
    /// dictionary turns up.
    /// </summary>
    public static bool TryMigrateV1ToV2(IWorldState state, Address stakeStateAddr, out StakeState stakeState) =>
        TryMigrateV1ToV2(state.GetLegacyState(stakeStateAddr), state.GetGameConfigState, out stakeState);

    public static bool TryMigrateV1ToV2(IValue? serialized, GameConfigState? gameConfigState, out StakeState stakeState) =>
        TryMigrateV1ToV2(serialized, () => gameConfigState, out stakeState);

    /// <summary>The stake itself stays, and as many guild coins come to it.</summary>
    public static bool TryMigrateV2ToV3(
        IActionContext context, IWorld world, Address stakeStateAddress, StakeState stakeState,
        out (IWorld World, StakeState StakeState) result)
    {
        result = (world, stakeState);
        // This check keeps coins from being minted twice: once version 3 is stored, a second run
        // returns false with world and stake unchanged.
        if (stakeState.StateVersion != 2)
        {
            return false;
        }

        var staked = world.GetBalance(stakeStateAddress, world.GetGoldCurrency());
        var migrated = new StakeState(stakeState.Contract, stakeState.StartedBlockIndex, stakeState.ReceivedBlockIndex);
        result = (
            world.MintAsset(context, stakeStateAddress, FungibleAssetValue.Parse(Currencies.GuildGold, staked.GetQuantityString(true)))
                .SetLegacyState(stakeStateAddress, migrated.Serialize()),
            migrated);
        return true;
    }

    private static bool TryMigrateV1ToV2(IValue? serialized, Func<GameConfigState?> gameConfig, out StakeState stakeState)
    {
        stakeState = default;
        switch (serialized)
        {
            case List list:
                // The list may hold version 3 already, so true means a usable stake, not that
                // something was converted. A list with a bad header throws instead of giving
                // false.
                stakeState = new StakeState(list);
                return true;
            case Dictionary dictionary when gameConfig() is { } config:
                var legacy = new LegacyStakeState(dictionary);
                stakeState = new StakeState(legacy, TermsOf(legacy.StartedBlockIndex, config));
                return true;
            default:
                return false;
        }
    }

    /// <summary>The terms of the first stakes followed from their beginning.</summary>
    private static Contract TermsOf(long startedAt, GameConfigState config)
    {
        var fixedVersion = startedAt < config.StakeRegularFixedRewardSheet_V2_StartBlockIndex ? 1 : 2;
        long[] starts =
        [
            config.StakeRegularRewardSheet_V2_StartBlockIndex,
            config.StakeRegularRewardSheet_V3_StartBlockIndex,
            config.StakeRegularRewardSheet_V4_StartBlockIndex,
            config.StakeRegularRewardSheet_V5_StartBlockIndex,
        ];
        // Counts the versions whose start block has been reached: a stake begun at or after the V3
        // start but before V4 counts 2 and gets V3. Counting stops at the first start not reached,
        // so the array must stay ascending.
        var regularVersion = 1 + starts.TakeWhile(start => startedAt >= start).Count();
        return new Contract(
            $"{Contract.StakeRegularFixedRewardSheetPrefix}V{fixedVersion}",
            $"{Contract.StakeRegularRewardSheetPrefix}V{regularVersion}",
            LegacyStakeState.RewardInterval,
            LegacyStakeState.LockupInterval);
    }
}
