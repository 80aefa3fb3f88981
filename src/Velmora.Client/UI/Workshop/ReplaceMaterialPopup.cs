namespace Velmora.UI;

public sealed partial class ReplaceMaterialPopup : PopupWidget;
