namespace Velmora.UI;

public sealed partial class ConfirmConnectPopup : PopupWidget;
