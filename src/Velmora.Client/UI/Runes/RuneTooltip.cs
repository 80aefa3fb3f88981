namespace Velmora.UI;

public sealed partial class RuneTooltip : NewVerticalTooltipWidget;
