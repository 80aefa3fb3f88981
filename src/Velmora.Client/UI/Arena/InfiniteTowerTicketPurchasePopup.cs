namespace Velmora.UI;

public sealed partial class InfiniteTowerTicketPurchasePopup : TicketPurchasePopup;
