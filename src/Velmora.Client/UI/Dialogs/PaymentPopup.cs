namespace Velmora.UI;

public sealed partial class PaymentPopup : PopupWidget;
