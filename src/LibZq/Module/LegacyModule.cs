/*
 * Reads and writes single values at one reserved account address. The reads go through
 * GetLegacyState or its batch form, and TryGetLegacyState adds a type check; the writes put a
 * changed account back into the world.
 */
namespace Velmora.Module;

using System.Diagnostics.CodeAnalysis;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;

/// <summary>The door to the account that holds the tables and the older records. Every write returns a new world.</summary>
public static partial class LegacyModule
{
    public static IValue? GetLegacyState(this IWorldState world, Address address) =>
        world.GetAccountState(ReservedAddresses.LegacyAccount).GetState(address);

    /// <summary>
    /// GetLegacyStatesAsDict pairs the results with the addresses by position, so their order has
    /// to match.
    /// </summary>
    public static IReadOnlyList<IValue?> GetLegacyStates(this IWorldState world, IReadOnlyList<Address> addresses) =>
        world.GetAccountState(ReservedAddresses.LegacyAccount).GetStates(addresses);

    public static Dictionary<Address, IValue> GetLegacyStatesAsDict(this IWorldState world, params Address[] addresses)
    {
        var states = new Dictionary<Address, IValue>();
        foreach (var (address, value) in addresses.Zip(world.GetLegacyStates(addresses)))
        {
            // A missing value becomes Null, so every requested address has an entry. Assigning by
            // index lets a repeated address overwrite its entry instead of throwing.
            states[address] = value ?? Null.Value;
        }

        return states;
    }

    /// <summary>
    /// False for a missing value and also for one of another type, so a caller cannot tell the two
    /// apart.
    /// </summary>
    public static bool TryGetLegacyState<T>(this IWorldState world, Address address, [NotNullWhen(true)] out T? result)
        where T : IValue
    {
        var state = world.GetLegacyState(address);
        result = state is T value ? value : default;
        return state is T;
    }

    public static IWorld SetLegacyState(this IWorld world, Address address, IValue? value) => world.SetAccount(
        ReservedAddresses.LegacyAccount, world.GetAccount(ReservedAddresses.LegacyAccount).SetState(address, value));

    public static IWorld RemoveLegacyState(this IWorld world, Address address) => world.SetAccount(
        ReservedAddresses.LegacyAccount, world.GetAccount(ReservedAddresses.LegacyAccount).RemoveState(address));
}
