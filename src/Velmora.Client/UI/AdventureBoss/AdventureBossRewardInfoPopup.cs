namespace Velmora.UI;

public sealed partial class AdventureBossRewardInfoPopup : PopupWidget;
