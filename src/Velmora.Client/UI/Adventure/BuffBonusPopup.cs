namespace Velmora.UI;

public sealed partial class BuffBonusPopup : PopupWidget;
