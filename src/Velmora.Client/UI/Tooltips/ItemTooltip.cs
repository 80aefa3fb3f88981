namespace Velmora.UI;

public abstract partial class ItemTooltip : NewVerticalTooltipWidget;
