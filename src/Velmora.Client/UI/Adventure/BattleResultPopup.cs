namespace Velmora.UI;

public sealed partial class BattleResultPopup : PopupWidget;
