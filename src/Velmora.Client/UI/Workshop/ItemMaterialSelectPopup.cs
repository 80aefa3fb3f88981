namespace Velmora.UI;

public sealed partial class ItemMaterialSelectPopup : PopupWidget;
