namespace Velmora.UI;

public sealed partial class MaterialTooltip : ItemTooltip;
