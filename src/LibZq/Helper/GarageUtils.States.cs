/*
 * Finds the legacy state stored for each agent and item id, and carries the requested count along
 * with it. An address is derived from the agent and the id, and the state there is either passed
 * on raw, so that a missing garage shows as null, or turned into a garage by
 * ConvertToFungibleItemGarage, which throws instead. The form for two agents builds on
 * WithGarageTuples, so it is strict about the sender and lenient about the recipient. The
 * sequences are lazy: states are read, and errors thrown, when a caller enumerates, and again on
 * each further enumeration.
 */
namespace Velmora.Helper;

using System.Security.Cryptography;
using Libzarn.Action.State;
using Libzarn.Common;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Exceptions;
using Velmora.Model.Garages;
using Velmora.Module;

public static partial class GarageUtils
{
    /// <summary>The garages that an agent has for these items.</summary>
    public static IOrderedEnumerable<(HashDigest<SHA256> FungibleId, int Count, Address GarageAddress, FungibleItemGarage Garage)>
        WithGarageTuples(
            Address agentAddr, IWorldState states, IEnumerable<(HashDigest<SHA256> FungibleId, int Count)> fungibleIdAndCounts) =>
        fungibleIdAndCounts
            .Select(entry =>
            {
                // The sort below must see every entry before it yields the first, so one missing
                // garage throws before the caller gets any tuple.
                var address = Addresses.GetGarageAddress(agentAddr, entry.FungibleId);
                return (
                    entry.FungibleId,
                    entry.Count,
                    address,
                    ConvertToFungibleItemGarage(states.GetLegacyState(address), address, entry.FungibleId));
            })
            .OrderBy(entry => entry.FungibleId.GetHashCode());

    /// <summary>What stands where an agent keeps these items, if anything does.</summary>
    public static IOrderedEnumerable<(HashDigest<SHA256> FungibleId, int Count, Address GarageAddress, IValue? GarageState)>
        WithGarageStateTuples(
            Address agentAddr, IWorldState states, IEnumerable<(HashDigest<SHA256> FungibleId, int Count)> fungibleIdAndCounts) =>
        fungibleIdAndCounts
            .Select(entry =>
            {
                var address = Addresses.GetGarageAddress(agentAddr, entry.FungibleId);
                return (entry.FungibleId, entry.Count, address, states.GetLegacyState(address));
            })
            .OrderBy(entry => entry.FungibleId.GetHashCode());

    /// <summary>The garages of the sender, and what the recipient has in their place.</summary>
    public static IOrderedEnumerable<(
        HashDigest<SHA256> FungibleId,
        int Count,
        Address SenderGarageAddress,
        Address RecipientGarageAddress,
        FungibleItemGarage SenderGarage,
        IValue? RecipientGarageState)> WithGarageStateTuples(
            Address senderAgentAddr,
            Address recipientAgentAddr,
            IWorldState states,
            IEnumerable<(HashDigest<SHA256> FungibleId, int Count)> fungibleIdAndCounts) =>
        WithGarageTuples(senderAgentAddr, states, fungibleIdAndCounts)
            .Select(entry =>
            {
                // The same item id gives the recipient's address. A recipient without a garage is
                // no error here; its state stays null for the caller to handle.
                var address = Addresses.GetGarageAddress(recipientAgentAddr, entry.FungibleId);
                return (entry.FungibleId, entry.Count, entry.GarageAddress, address, entry.Garage, states.GetLegacyState(address));
            })
            .OrderBy(entry => entry.FungibleId.GetHashCode());

    public static FungibleItemGarage ConvertToFungibleItemGarage(IValue? garageState, Address garageAddr, HashDigest<SHA256> fungibleId)
    {
        // Absence comes in two shapes, a C# null and a stored Null value, and both count as no
        // garage.
        if (garageState is null or Null)
        {
            throw new StateNullException(ReservedAddresses.LegacyAccount, garageAddr);
        }

        var garage = new FungibleItemGarage(garageState);
        // The id is only known once the state is parsed, so a garage of another item is caught
        // after construction.
        return garage.Item.FungibleId == fungibleId ? garage : throw new Exception($"{garageAddr} is not a garage of {fungibleId}.");
    }
}
