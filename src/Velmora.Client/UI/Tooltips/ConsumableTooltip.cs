namespace Velmora.UI;

public sealed partial class ConsumableTooltip : ItemTooltip;
