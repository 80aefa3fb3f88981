namespace Velmora.UI;

public sealed partial class SeasonPassNewPopup : PopupWidget;
