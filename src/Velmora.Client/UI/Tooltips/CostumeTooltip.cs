namespace Velmora.UI;

public sealed partial class CostumeTooltip : ItemTooltip;
