/*
 * Loads and saves the collection record of a character, which is stored as a list.
 * GetCollectionState is for callers that require the record and throws without it;
 * TryGetCollectionState is for those that can do without. GetCollectionStates fetches many
 * characters with one request to the account.
 */
namespace Velmora.Module;

using System.Diagnostics.CodeAnalysis;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Serilog;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Delegation;
using Velmora.Model.State;

public static class CollectionModule
{
    /// <summary>
    /// No record gives FailedLoadStateException, while a record of the wrong shape gives
    /// InvalidCastException.
    /// </summary>
    public static CollectionState GetCollectionState(this IWorldState worldState, Address address)
    {
        var serialized = worldState.GetState(Addresses.Collection, address)
            ?? throw new FailedLoadStateException($"No Collection state ({address.ToHex()})");
        try
        {
            // The throw sits inside the try on purpose of the log: a value that is no list and a
            // list whose contents fail a cast in the constructor both reach the same catch.
            return serialized is List list
                ? new CollectionState(list)
                : throw new InvalidCastException("Serialized Collection state must be a list.");
        }
        catch (InvalidCastException e)
        {
            Log.Error(e, "Invalid Collection state ({0}): {1}", address.ToHex(), serialized);
            throw;
        }
    }

    /// <summary>A record that cannot be read is none.</summary>
    public static bool TryGetCollectionState(
        this IWorldState worldState, Address address, [NotNullWhen(true)] out CollectionState? collectionState) =>
        LookUp.TryGet(
            () => worldState.GetState(Addresses.Collection, address) is List list ? new CollectionState(list) : null,
            out collectionState);

    /// <summary>The collections of these characters; characters without a record are left out.</summary>
    public static Dictionary<Address, CollectionState> GetCollectionStates(this IWorldState worldState, IReadOnlyList<Address> addresses)
    {
        var states = new Dictionary<Address, CollectionState>();
        // Zip pairs by position, so this relies on GetStates answering in the order of the
        // addresses.
        foreach (var (address, serialized) in addresses.Zip(worldState.GetAccountState(Addresses.Collection).GetStates(addresses)))
        {
            if (serialized is List list)
            {
                // An address given twice keeps its first entry, where Add would throw. An
                // exception from the constructor is not caught here and ends the whole call.
                states.TryAdd(address, new CollectionState(list));
            }
        }

        return states;
    }

    public static IWorld SetCollectionState(this IWorld world, Address collectionAddress, CollectionState state) =>
        world.SetState(Addresses.Collection, collectionAddress, state.Encoded);
}
