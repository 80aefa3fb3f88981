namespace Velmora.UI;

public sealed partial class AdventureBossRewardPopup : PopupWidget;
