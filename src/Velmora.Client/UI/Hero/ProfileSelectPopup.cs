namespace Velmora.UI;

public sealed partial class ProfileSelectPopup : PopupWidget;
