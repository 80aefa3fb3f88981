namespace Velmora.Model.Arena;

/// <summary>What a character has left and has done in a round of the arena.</summary>
public abstract class ArenaTickets
{
    public const int MaxTicketCount = 8;

    public int Win { get; protected set; }

    public int Lose { get; protected set; }

    public int Ticket { get; protected set; }

    /// <summary>The interval of the round in which the tickets were filled up last.</summary>
    public int TicketResetCount { get; protected set; }

    public int PurchasedTicketCount { get; protected set; }

    public void UseTicket(int ticketCount)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(ticketCount);
        if (Ticket < ticketCount)
        {
            throw new NotEnoughTicketException($"[{GetType().Name}] have({Ticket}) < use({ticketCount})");
        }

        Ticket -= ticketCount;
    }

    /// <summary>Counts the purchase; the ticket itself is used at once.</summary>
    public void BuyTicket(long maxCount)
    {
        if (PurchasedTicketCount >= maxCount)
        {
            throw new ExceedTicketPurchaseLimitException(
                $"[{GetType().Name}] PurchasedTicketCount({PurchasedTicketCount}) >= MAX({maxCount})");
        }

        PurchasedTicketCount++;
    }

    public void UpdateRecord(int win, int lose)
    {
        Win += win;
        Lose += lose;
    }

    public void ResetTicket(int resetCount)
    {
        Ticket = MaxTicketCount;
        TicketResetCount = resetCount;
    }
}
