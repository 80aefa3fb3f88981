namespace Velmora.UI;

public abstract partial class NewVerticalTooltipWidget : Widget;
