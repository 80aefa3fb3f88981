namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Tickets for this round of the arena, as many at once as it still sells.</summary>
public sealed partial class ArenaTicketPopup : PopupWidget
{
    public required CountSlider ticketSlider { get; init; }

    public required Label ticketCountText { get; init; }

    public required Label ticketPriceText { get; init; }

    /// <summary>How many it will have been in this season, and how many it can be.</summary>
    public required Label ticketTotalText { get; init; }

    public required PushButton startButton { get; init; }

    public required Button closeButton { get; init; }
}
