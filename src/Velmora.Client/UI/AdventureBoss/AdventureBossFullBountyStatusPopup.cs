namespace Velmora.UI;

public sealed partial class AdventureBossFullBountyStatusPopup : PopupWidget;
