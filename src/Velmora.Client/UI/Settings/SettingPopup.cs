namespace Velmora.UI;

public sealed partial class SettingPopup : PopupWidget;
