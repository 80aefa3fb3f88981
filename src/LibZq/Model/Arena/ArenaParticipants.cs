/*
 * Keeps the avatar addresses that joined one championship round, at an address derived from the
 * championship and round. Add appends to the list, and Serialize writes it in that order.
 */
namespace Velmora.Model.Arena;

using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Model.State;

/// <summary>Who joined a round, in the order of joining.</summary>
public class ArenaParticipants : IState
{
    public readonly Address Address;
    public readonly List<Address> AvatarAddresses;

    public ArenaParticipants(int championshipId, int round) => (Address, AvatarAddresses) = (DeriveAddress(championshipId, round), []);

    public ArenaParticipants(List serialized) =>
        (Address, AvatarAddresses) = (serialized[0].ToAddress(), serialized[1].ToList(StateExtensions.ToAddress));

    public static Address DeriveAddress(int championshipId, int round) =>
        Addresses.Arena.Derive($"arena_participants_{championshipId}_{round}");

    /// <summary>
    /// Nothing looks for an earlier entry, so an address added twice is listed twice.
    /// </summary>
    public void Add(Address address) => AvatarAddresses.Add(address);

    /// <summary>
    /// The round's own address comes first, then the nested list.
    /// </summary>
    public IValue Serialize() => new List(Address.Serialize(), new List(AvatarAddresses.Select(avatar => avatar.Serialize())));
}
