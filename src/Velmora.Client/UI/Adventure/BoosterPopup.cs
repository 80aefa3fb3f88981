namespace Velmora.UI;

public sealed partial class BoosterPopup : PopupWidget;
