namespace Velmora.UI;

public sealed partial class AreaAttackCutscene : HudWidget;
