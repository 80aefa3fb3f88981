namespace Velmora.UI;

public sealed partial class MaterialNavigationPopup : PopupWidget;
