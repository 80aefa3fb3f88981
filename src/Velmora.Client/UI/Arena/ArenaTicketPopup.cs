namespace Velmora.UI;

public sealed partial class ArenaTicketPopup : PopupWidget;
