/*
 * Loads and saves all combination slots of an avatar as one record. Without a record the state is
 * built by MigrationLegacySlotState, and the getter does not store it; that takes a call of
 * SetCombinationSlotState.
 */
namespace Velmora.Module;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Model.State;

public static class CombinationSlotStateModule
{
    /// <summary>
    /// A stored value that is no list fails the cast instead of falling back to the legacy slots.
    /// </summary>
    public static AllCombinationSlotState GetAllCombinationSlotState(this IWorldState worldState, Address avatarAddress) =>
        worldState.GetState(Addresses.CombinationSlot, avatarAddress) is { } serialized
            ? new AllCombinationSlotState((List)serialized)
            : AllCombinationSlotState.MigrationLegacySlotState(worldState, avatarAddress);

    public static IWorld SetCombinationSlotState(this IWorld world, Address avatarAddress, AllCombinationSlotState combinationSlotState) =>
        world.SetState(Addresses.CombinationSlot, avatarAddress, combinationSlotState.Serialize());
}
