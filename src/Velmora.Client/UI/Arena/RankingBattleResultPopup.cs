namespace Velmora.UI;

public sealed partial class RankingBattleResultPopup : PopupWidget;
