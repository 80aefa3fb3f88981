namespace Velmora.UI;

public sealed partial class PetSelectionPopup : PopupWidget;
