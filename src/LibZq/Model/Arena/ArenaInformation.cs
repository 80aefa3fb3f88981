/*
 * Stores the ticket and battle counts of one avatar in one championship round, at an address
 * derived from all three. The counting rules come from ArenaTickets; this class adds the address
 * and the list form.
 */
namespace Velmora.Model.Arena;

using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Model.State;

/// <summary>The tickets and battles of a character in one round.</summary>
public class ArenaInformation : ArenaTickets, IState
{
    public readonly Address Address;

    public ArenaInformation(Address avatarAddress, int championshipId, int round)
    {
        Address = DeriveAddress(avatarAddress, championshipId, round);
        // A new record starts with full tickets, 8, and its other counts at 0.
        Ticket = MaxTicketCount;
    }

    public ArenaInformation(List serialized)
    {
        Address = serialized[0].ToAddress();
        Win = (Integer)serialized[1];
        Lose = (Integer)serialized[2];
        Ticket = (Integer)serialized[3];
        TicketResetCount = (Integer)serialized[4];
        PurchasedTicketCount = (Integer)serialized[5];
    }

    public static Address DeriveAddress(Address avatarAddress, int championshipId, int round) =>
        avatarAddress.Derive($"arena_information_{championshipId}_{round}");

    /// <summary>
    /// The list constructor reads by position, so both must change together.
    /// </summary>
    public IValue Serialize() =>
        new List(Address.Serialize()).Add(Win).Add(Lose).Add(Ticket).Add(TicketResetCount).Add(PurchasedTicketCount);
}
