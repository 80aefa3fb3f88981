namespace Velmora.UI;

public sealed partial class SynthesisRegistrationPopup : PopupWidget;
