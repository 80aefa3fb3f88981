namespace Velmora.UI;

public sealed partial class QelSettingPopup : PopupWidget;
