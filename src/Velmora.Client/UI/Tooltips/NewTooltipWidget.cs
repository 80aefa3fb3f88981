namespace Velmora.UI;

public abstract partial class NewTooltipWidget : Widget;
