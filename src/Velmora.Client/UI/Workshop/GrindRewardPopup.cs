namespace Velmora.UI;

public sealed partial class GrindRewardPopup : PopupWidget;
