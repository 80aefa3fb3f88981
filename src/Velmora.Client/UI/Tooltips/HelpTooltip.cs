namespace Velmora.UI;

public sealed partial class HelpTooltip : Widget;
