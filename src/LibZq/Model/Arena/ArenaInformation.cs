namespace Velmora.Model.Arena;

/// <summary>How a character stands in one round of the arena.</summary>
public class ArenaInformation
{
    public int PurchasedTicketCount { get; protected set; }
}
