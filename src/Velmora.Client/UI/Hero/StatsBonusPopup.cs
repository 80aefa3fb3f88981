namespace Velmora.UI;

public sealed partial class StatsBonusPopup : PopupWidget;
