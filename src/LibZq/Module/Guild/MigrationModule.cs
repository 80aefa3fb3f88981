/*
 * Stores a single block height in the migration account and reads it back.
 */
namespace Velmora.Module.Guild;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Extensions;

/// <summary>The block from which on the rules of delegation are in force.</summary>
public static class MigrationModule
{
    /// <summary>
    /// Getter and setter share this one key, so changing it would hide a height that is already
    /// stored.
    /// </summary>
    public static readonly Address DelegationMigrationHeight = new("0000000000000000000000000000000000000000");

    /// <summary>
    /// Null means that no height has been set, which callers must tell apart from a height of 0.
    /// </summary>
    public static long? GetDelegationMigrationHeight(this IWorldState worldState) =>
        worldState.GetAccountState(Addresses.Migration).GetState(DelegationMigrationHeight) is Integer height ? (long)height : null;

    public static IWorld SetDelegationMigrationHeight(this IWorld world, long height) =>
        world.MutateAccount(Addresses.Migration, account => account.SetState(DelegationMigrationHeight, new Integer(height)));
}
