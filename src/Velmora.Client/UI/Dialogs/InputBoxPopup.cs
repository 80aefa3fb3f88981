namespace Velmora.UI;

public sealed partial class InputBoxPopup : PopupWidget;
