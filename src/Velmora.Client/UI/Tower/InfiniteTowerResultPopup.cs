namespace Velmora.UI;

public sealed partial class InfiniteTowerResultPopup : PopupWidget;
