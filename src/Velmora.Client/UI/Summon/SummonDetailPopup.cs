namespace Velmora.UI;

public sealed partial class SummonDetailPopup : PopupWidget;
