namespace Velmora.UI;

using Velmora.Engine;

/// <summary>The tower takes money, or something that it likes better.</summary>
public sealed partial class InfiniteTowerTicketPurchasePopup : PopupWidget
{
    public required Image ticketIcon { get; init; }

    public required CostButton qmzPurchaseButton { get; init; }

    public required CostButton materialPurchaseButton { get; init; }

    public required Label purchaseText { get; init; }

    public required Label purchaseCountText { get; init; }
}
