namespace Velmora.UI;

public sealed partial class CriticalText : HudWidget;
