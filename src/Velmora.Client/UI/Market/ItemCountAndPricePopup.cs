namespace Velmora.UI;

public sealed partial class ItemCountAndPricePopup : PopupWidget;
