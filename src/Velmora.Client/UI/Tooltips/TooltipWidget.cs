namespace Velmora.UI;

public abstract partial class TooltipWidget : Widget;
