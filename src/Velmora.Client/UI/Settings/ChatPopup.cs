namespace Velmora.UI;

public sealed partial class ChatPopup : PopupWidget;
