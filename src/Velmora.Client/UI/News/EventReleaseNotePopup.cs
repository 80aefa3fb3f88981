namespace Velmora.UI;

public sealed partial class EventReleaseNotePopup : PopupWidget;
