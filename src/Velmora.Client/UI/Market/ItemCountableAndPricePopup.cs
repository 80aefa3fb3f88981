namespace Velmora.UI;

public sealed partial class ItemCountableAndPricePopup : PopupWidget;
