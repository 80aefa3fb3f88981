namespace Velmora.UI;

public sealed partial class HudContainer : HudWidget;
