namespace Velmora.UI;

public sealed partial class RankPopup : PopupWidget;
