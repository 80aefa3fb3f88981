namespace Velmora.UI;

public sealed partial class WorldClearPopup : PopupWidget;
