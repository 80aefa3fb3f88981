namespace Velmora.UI;

public sealed partial class CombinationSlotPopup : PopupWidget;
