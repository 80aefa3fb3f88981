namespace Velmora.UI;

public sealed partial class AvatarInfoPopup : PopupWidget;
