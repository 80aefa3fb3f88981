namespace Velmora.UI;

public abstract partial class VerticalTooltipWidget : TooltipWidget;
