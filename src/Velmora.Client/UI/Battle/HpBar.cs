namespace Velmora.UI;

public sealed partial class HpBar : ProgressBar;
