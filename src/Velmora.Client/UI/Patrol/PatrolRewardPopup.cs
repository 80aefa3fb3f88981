namespace Velmora.UI;

public sealed partial class PatrolRewardPopup : PopupWidget;
