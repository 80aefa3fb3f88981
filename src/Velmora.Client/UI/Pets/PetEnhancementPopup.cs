namespace Velmora.UI;

public sealed partial class PetEnhancementPopup : PopupWidget;
