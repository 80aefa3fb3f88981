namespace Velmora.UI;

public sealed partial class SimpleTooltip : Widget;
