namespace Velmora.UI;

public sealed partial class AddHammerPopup : PopupWidget;
