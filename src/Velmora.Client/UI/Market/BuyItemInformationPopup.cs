namespace Velmora.UI;

public sealed partial class BuyItemInformationPopup : PopupWidget;
