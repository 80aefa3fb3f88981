/*
 * Tracks a character's tickets, ticket purchases and highest cleared stage for one event dungeon.
 * ResetTickets refills when a later interval begins, TryUseTickets spends, and ClearStage records
 * progress. The state is saved as a list of four integers, and equality compares that serialized
 * form.
 */
namespace Velmora.Model.Event;

using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Model.State;

/// <summary>How far a character came in the dungeon of an event, and its tickets.</summary>
public class EventDungeonInfo : IState, IEquatable<EventDungeonInfo>
{
    public EventDungeonInfo(int resetTicketsInterval = 0, int remainingTickets = 0, int numberOfTicketPurchases = 0, int clearedStageId = 0)
    {
        ResetTicketsInterval = NotNegative(resetTicketsInterval, nameof(resetTicketsInterval));
        RemainingTickets = NotNegative(remainingTickets, nameof(remainingTickets));
        NumberOfTicketPurchases = NotNegative(numberOfTicketPurchases, nameof(numberOfTicketPurchases));
        ClearedStageId = NotNegative(clearedStageId, nameof(clearedStageId));
    }

    public EventDungeonInfo(IValue serialized)
    {
        var list = (List)serialized;
        // The positions must match the order in which Serialize writes them.
        ResetTicketsInterval = list[0].ToInteger();
        RemainingTickets = list[1].ToInteger();
        NumberOfTicketPurchases = list[2].ToInteger();
        ClearedStageId = list[3].ToInteger();
    }

    /// <summary>The interval of the event in which the tickets were filled up last.</summary>
    public int ResetTicketsInterval { get; private set; }

    public int RemainingTickets { get; private set; }

    public int NumberOfTicketPurchases { get; private set; }

    public int ClearedStageId { get; private set; }

    /// <summary>
    /// The dungeon id is part of the key, so each dungeon has its own record under the same
    /// address.
    /// </summary>
    public static Address DeriveAddress(Address address, int dungeonId) => address.Derive($"event_dungeon_info_{dungeonId}");

    /// <summary>Only a later interval brings tickets, in place of those that are left.</summary>
    public void ResetTickets(int interval, int tickets)
    {
        if (interval <= ResetTicketsInterval)
        {
            throw new ArgumentException(
                $"{nameof(interval)}({interval}) must be greater than {nameof(ResetTicketsInterval)}({ResetTicketsInterval}).");
        }

        // The ticket count is checked before anything is assigned, so a negative one leaves both
        // properties as they were. Purchases and the cleared stage are not touched by a reset.
        RemainingTickets = NotNegative(tickets, nameof(tickets));
        ResetTicketsInterval = interval;
    }

    /// <summary>
    /// Asking for zero is true; a negative amount throws.
    /// </summary>
    public bool HasTickets(int tickets) => RemainingTickets >= NotNegative(tickets, nameof(tickets));

    /// <summary>
    /// Spends all or nothing: with 3 tickets, using 2 returns true and leaves 1, and using 2 again
    /// returns false and still leaves 1.
    /// </summary>
    public bool TryUseTickets(int tickets)
    {
        var hasTickets = HasTickets(tickets);
        RemainingTickets -= hasTickets ? tickets : 0;
        return hasTickets;
    }

    /// <summary>
    /// Refuses at the maximum, since an unchecked addition would wrap to a negative count.
    /// </summary>
    public void IncreaseNumberOfTicketPurchases() => NumberOfTicketPurchases = NumberOfTicketPurchases < int.MaxValue
        ? NumberOfTicketPurchases + 1
        : throw new InvalidOperationException($"{nameof(NumberOfTicketPurchases)}({int.MaxValue}) already reached maximum value.");

    /// <summary>
    /// Progress never goes back: clearing stage 3 after stage 5 keeps 5.
    /// </summary>
    public void ClearStage(int stageId) => ClearedStageId = Math.Max(ClearedStageId, stageId);

    /// <summary>
    /// Only the highest stage is stored, so stages with lower ids count as cleared too.
    /// </summary>
    public bool IsCleared(int stageId) => ClearedStageId >= stageId;

    public bool Equals(EventDungeonInfo? other) => other is not null && Serialize().Equals(other.Serialize());

    public override bool Equals(object? obj) => Equals(obj as EventDungeonInfo);

    /// <summary>
    /// Uses two of the four values that Equals compares, so equal objects still have equal hashes.
    /// </summary>
    public override int GetHashCode() => unchecked((ResetTicketsInterval * 397) ^ ClearedStageId);

    public IValue Serialize() => new List(
        ResetTicketsInterval.Serialize(), RemainingTickets.Serialize(), NumberOfTicketPurchases.Serialize(), ClearedStageId.Serialize());

    private static int NotNegative(int value, string name) =>
        value >= 0 ? value : throw new ArgumentException($"{name} must be greater than or equal to 0.");
}
