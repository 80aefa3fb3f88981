namespace Velmora.UI;

public sealed partial class CombinationSlotAllPopup : PopupWidget;
