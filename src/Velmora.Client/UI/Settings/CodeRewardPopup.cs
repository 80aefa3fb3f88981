namespace Velmora.UI;

public sealed partial class CodeRewardPopup : PopupWidget;
