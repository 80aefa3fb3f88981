namespace Velmora.UI;

public partial class ProgressBar : HudWidget;
