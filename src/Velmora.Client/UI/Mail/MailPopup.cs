namespace Velmora.UI;

public sealed partial class MailPopup : PopupWidget;
