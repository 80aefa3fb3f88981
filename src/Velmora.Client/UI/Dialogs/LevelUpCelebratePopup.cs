namespace Velmora.UI;

public sealed partial class LevelUpCelebratePopup : PopupWidget;
