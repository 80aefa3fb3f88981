namespace Velmora.UI;

public sealed partial class CutSceneTest : HudWidget;
