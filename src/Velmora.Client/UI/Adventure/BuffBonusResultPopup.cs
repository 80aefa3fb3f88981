namespace Velmora.UI;

public sealed partial class BuffBonusResultPopup : PopupWidget;
