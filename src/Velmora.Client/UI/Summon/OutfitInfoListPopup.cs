namespace Velmora.UI;

public sealed partial class OutfitInfoListPopup : PopupWidget;
