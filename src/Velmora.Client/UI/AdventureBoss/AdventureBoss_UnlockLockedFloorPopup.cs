namespace Velmora.UI;

public sealed partial class AdventureBoss_UnlockLockedFloorPopup : PopupWidget;
