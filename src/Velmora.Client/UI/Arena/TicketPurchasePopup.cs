namespace Velmora.UI;

public partial class TicketPurchasePopup : PopupWidget;
