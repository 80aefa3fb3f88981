/*
 * Loads the bag of a character from the inventory account.
 */
namespace Velmora.Module;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Model.Item;

public static partial class AvatarModule
{
    /// <summary>
    /// An absent entry and a stored Null both throw FailedLoadStateException; another kind fails in
    /// the cast.
    /// </summary>
    public static Inventory GetInventoryV2(this IWorldState world, Address address) =>
        world.GetAccountState(Addresses.Inventory).GetState(address) is { } stored and not Null
            ? new((List)stored)
            : throw new FailedLoadStateException($"Aborted as the inventory state of the avatar ({address}) was failed to load.");
}
