namespace Velmora.UI;

public sealed partial class VanilaTooltip : Widget;
