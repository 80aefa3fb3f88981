namespace Velmora.UI;

public sealed partial class ArenaTicketPurchasePopup : TicketPurchasePopup;
