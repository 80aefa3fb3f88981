namespace Velmora.UI;

public sealed partial class FriendInfoPopup : PopupWidget;
