namespace Velmora.UI;

using Velmora.Engine;

/// <summary>The arena sells only so many tickets until the next refill, and only so many in a season.</summary>
public sealed partial class ArenaTicketPurchasePopup : TicketPurchasePopup
{
    public required SceneObject remainingContainer { get; init; }

    public required Bar remainingSlider { get; init; }

    public required Label remainingText { get; init; }
}
