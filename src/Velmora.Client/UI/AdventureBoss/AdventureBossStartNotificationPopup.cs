namespace Velmora.UI;

public sealed partial class AdventureBossStartNotificationPopup : PopupWidget;
