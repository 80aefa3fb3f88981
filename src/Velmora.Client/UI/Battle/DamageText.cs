namespace Velmora.UI;

public sealed partial class DamageText : HudWidget;
