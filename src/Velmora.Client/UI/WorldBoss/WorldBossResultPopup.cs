namespace Velmora.UI;

public sealed partial class WorldBossResultPopup : PopupWidget;
