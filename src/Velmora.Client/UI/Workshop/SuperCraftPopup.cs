namespace Velmora.UI;

public sealed partial class SuperCraftPopup : PopupWidget;
