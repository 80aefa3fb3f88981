namespace Velmora.UI;

public sealed partial class CustomCraftResultPopup : PopupWidget;
