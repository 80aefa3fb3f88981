namespace Velmora.UI;

public sealed partial class SynthesisResultScreen : PopupWidget;
