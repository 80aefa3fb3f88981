namespace Velmora.UI;

public sealed partial class AdventureBossResultPopup : PopupWidget;
