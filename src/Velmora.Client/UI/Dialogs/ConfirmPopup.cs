namespace Velmora.UI;

public sealed partial class ConfirmPopup : PopupWidget;
