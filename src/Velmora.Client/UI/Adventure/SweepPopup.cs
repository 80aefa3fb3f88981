namespace Velmora.UI;

public sealed partial class SweepPopup : PopupWidget;
