namespace Velmora.UI;

public sealed partial class AdventureBossBattlePopup : PopupWidget;
