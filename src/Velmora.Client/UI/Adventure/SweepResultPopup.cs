namespace Velmora.UI;

public sealed partial class SweepResultPopup : PopupWidget;
