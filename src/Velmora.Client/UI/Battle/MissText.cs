namespace Velmora.UI;

public sealed partial class MissText : HudWidget;
