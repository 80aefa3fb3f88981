namespace Velmora.UI;

public sealed partial class AdventureBossOpenInfoPopup : PopupWidget;
