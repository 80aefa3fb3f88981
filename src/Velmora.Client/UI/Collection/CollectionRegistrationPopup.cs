namespace Velmora.UI;

public sealed partial class CollectionRegistrationPopup : PopupWidget;
