namespace Velmora.UI;

public sealed partial class AdventureBossQmzRandomRewardPopup : PopupWidget;
