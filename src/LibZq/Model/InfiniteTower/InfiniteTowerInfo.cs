/*
 * Keeps a character's highest cleared floor and its ticket account for one tower. Tickets are
 * spent by TryUseTickets and come in by purchase, by daily refill or by a reset. The refill
 * depends on LastTicketRefillBlockIndex, which the resets set in different ways. Serialize and the
 * list constructor share one fixed order of eight fields.
 */
namespace Velmora.Model.InfiniteTower;

using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Model.State;

/// <summary>How far a character came in a tower, and its tickets.</summary>
public class InfiniteTowerInfo(Address address, int infiniteTowerId, int initialTickets) : IState
{
    /// <summary>
    /// Index 3 holds the remaining tickets and goes in as the initial tickets, which is why the
    /// body skips it.
    /// </summary>
    public InfiniteTowerInfo(List serialized) : this(serialized[0].ToAddress(), serialized[1].ToInteger(), serialized[3].ToInteger())
    {
        ClearedFloor = serialized[2].ToInteger();
        TotalTicketsUsed = serialized[4].ToInteger();
        NumberOfTicketPurchases = serialized[5].ToInteger();
        LastResetBlockIndex = serialized[6].ToLong();
        LastTicketRefillBlockIndex = serialized[7].ToLong();
    }

    public Address Address { get; } = address;

    public int InfiniteTowerId { get; } = infiniteTowerId;

    public int ClearedFloor { get; private set; }

    public int RemainingTickets { get; private set; } = initialTickets;

    public int TotalTicketsUsed { get; private set; }

    public int NumberOfTicketPurchases { get; private set; }

    public long LastResetBlockIndex { get; private set; }

    /// <summary>From here on the days of free tickets count; 0 before they do.</summary>
    public long LastTicketRefillBlockIndex { get; private set; }

    /// <summary>
    /// One number stands for the whole progress: with ClearedFloor 5, floors 1 to 5 all count as
    /// cleared.
    /// </summary>
    public bool IsCleared(int floor) => ClearedFloor >= floor;

    public void ClearFloor(int floor) => ClearedFloor = Math.Max(ClearedFloor, floor);

    /// <summary>
    /// Both the start block and the end block belong to the open time.
    /// </summary>
    public bool IsAccessible(long currentBlockIndex, long startBlockIndex, long endBlockIndex) =>
        startBlockIndex <= currentBlockIndex && currentBlockIndex <= endBlockIndex;

    public string GetScheduleStatus(long currentBlockIndex, long startBlockIndex, long endBlockIndex) =>
        currentBlockIndex < startBlockIndex ? $"Not started yet. Starts at block {startBlockIndex}"
        : currentBlockIndex > endBlockIndex ? $"Ended. Was active from block {startBlockIndex} to {endBlockIndex}"
        : $"Active. {endBlockIndex - currentBlockIndex} blocks remaining";

    /// <summary>
    /// Changes nothing when it returns false. A count of 0 succeeds.
    /// </summary>
    public bool TryUseTickets(int count)
    {
        if (count < 0 || RemainingTickets < count)
        {
            return false;
        }

        RemainingTickets -= count;
        TotalTicketsUsed += count;
        return true;
    }

    /// <summary>
    /// Knows no maximum, so the balance can go above the one that the daily refill observes.
    /// </summary>
    public void AddTickets(int count) => RemainingTickets += count;

    public void IncreaseNumberOfTicketPurchases() => NumberOfTicketPurchases++;

    public void ResetTickets(int maxTickets)
    {
        TotalTicketsUsed = 0;
        NumberOfTicketPurchases = 0;
        RemainingTickets = maxTickets;
        // With 0 the next call of TryRefillDailyTickets only starts the clock and gives nothing.
        LastTicketRefillBlockIndex = 0;
    }

    /// <summary>Gives the tickets of all days since the last call; those beyond the maximum are lost.</summary>
    public bool TryRefillDailyTickets(int dailyFreeTickets, int maxTickets, long currentBlockIndex, long blocksPerDay)
    {
        if (LastTicketRefillBlockIndex == 0)
        {
            LastTicketRefillBlockIndex = currentBlockIndex;
            return false;
        }

        // Whole days only. With the last refill at 100, 50 blocks a day and the current block 270,
        // this is 170 / 50 = 3.
        var days = (int)((currentBlockIndex - LastTicketRefillBlockIndex) / blocksPerDay);
        if (days < 1)
        {
            return false;
        }

        // The inner Max keeps a balance above the maximum from being cut. With 1 ticket left, a
        // maximum of 5 and 2 a day, 3 days give min(4, 6) = 4.
        var refill = Math.Min(Math.Max(0, maxTickets - RemainingTickets), days * dailyFreeTickets);
        RemainingTickets += Math.Max(0, refill);
        // Moves by whole days and not to the current block, so the rest of a day still counts: 100
        // becomes 250, and 20 blocks are kept. This also happens when the tickets are full and the
        // result is false, so false does not mean unchanged.
        LastTicketRefillBlockIndex += days * blocksPerDay;
        return refill > 0;
    }

    /// <summary>A season begins with one ticket; the rest comes with the days.</summary>
    public void PerformSeasonReset(long currentBlockIndex, int dailyFreeTickets, int maxTickets)
    {
        LastResetBlockIndex = currentBlockIndex;
        // The first day is counted from the reset itself, not from the next refill call as after
        // ResetTickets.
        LastTicketRefillBlockIndex = currentBlockIndex;
        ClearedFloor = 0;
        RemainingTickets = 1;
        TotalTicketsUsed = 0;
        NumberOfTicketPurchases = 0;
    }

    public IValue Serialize() => new List(
        Address.Serialize(),
        InfiniteTowerId.Serialize(),
        ClearedFloor.Serialize(),
        RemainingTickets.Serialize(),
        TotalTicketsUsed.Serialize(),
        NumberOfTicketPurchases.Serialize(),
        LastResetBlockIndex.Serialize(),
        LastTicketRefillBlockIndex.Serialize());
}
