namespace Velmora.Model.State;

/// <summary>A character's tickets and progress in one event dungeon.</summary>
public class EventDungeonInfo(int resetTicketsInterval = 0, int remainingTickets = 0)
{
    public int ResetTicketsInterval { get; } = resetTicketsInterval;

    public int RemainingTickets { get; } = remainingTickets;
}
