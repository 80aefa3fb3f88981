namespace Velmora.UI;

public sealed partial class SummonProbabilityPopup : PopupWidget;
