namespace Velmora.UI;

public sealed partial class MessageCatTooltip : Widget;
