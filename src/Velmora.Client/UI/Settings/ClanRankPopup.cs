namespace Velmora.UI;

public sealed partial class ClanRankPopup : PopupWidget;
