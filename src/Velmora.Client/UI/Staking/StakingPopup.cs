namespace Velmora.UI;

public sealed partial class StakingPopup : PopupWidget;
