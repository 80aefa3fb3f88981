namespace Velmora.UI;

public sealed partial class QmkPopup : PopupWidget;
