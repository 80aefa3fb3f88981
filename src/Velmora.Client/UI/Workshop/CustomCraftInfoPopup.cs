namespace Velmora.UI;

public sealed partial class CustomCraftInfoPopup : PopupWidget;
