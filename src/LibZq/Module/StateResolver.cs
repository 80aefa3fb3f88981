namespace Velmora.Module;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Extensions;

/// <summary>Newer records have an account for each kind; what is not there yet may still stand in the older account.</summary>
public static class StateResolver
{
    public static IValue? GetResolvedState(this IWorldState worldState, Address address, Address accountAddress) =>
        worldState.GetResolvedState(address, accountAddress, address);

    public static IValue? GetResolvedState(this IWorldState worldState, Address address, Address accountAddress, Address legacyAddress) =>
        worldState.GetState(accountAddress, address) ?? worldState.GetLegacyState(legacyAddress);

    internal static IValue? GetState(this IWorldState worldState, Address accountAddress, Address address) =>
        worldState.GetAccountState(accountAddress).GetState(address);

    internal static IWorld SetState(this IWorld world, Address accountAddress, Address address, IValue value) =>
        world.MutateAccount(accountAddress, account => account.SetState(address, value));
}
