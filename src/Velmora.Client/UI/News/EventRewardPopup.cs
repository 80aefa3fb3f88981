namespace Velmora.UI;

public sealed partial class EventRewardPopup : PopupWidget;
