namespace Velmora.UI;

public sealed partial class CostTwoButtonPopup : PopupWidget;
