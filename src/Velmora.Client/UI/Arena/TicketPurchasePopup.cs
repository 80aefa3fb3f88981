namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Without a ticket nobody gets in; here is one more, as long as there are any.</summary>
public partial class TicketPurchasePopup : PopupWidget
{
    public required Image ticketIcon { get; init; }

    public required Image costIcon { get; init; }

    /// <summary>The price and the way from it to the ticket.</summary>
    public required SceneObject costContainer { get; init; }

    public required Label costText { get; init; }

    public required Label contentText { get; init; }

    public required Label purchaseText { get; init; }

    public required Label purchaseCountText { get; init; }

    public required PushButton confirmButton { get; init; }

    public required PushButton cancelButton { get; init; }
}
