namespace Velmora.UI;

public sealed partial class MarketExchangePopup : PopupWidget;
