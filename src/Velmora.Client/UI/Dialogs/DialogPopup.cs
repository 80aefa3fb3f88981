namespace Velmora.UI;

public sealed partial class DialogPopup : PopupWidget;
