namespace Velmora.UI;

public sealed partial class InviteFriendsPopup : PopupWidget;
