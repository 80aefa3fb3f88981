namespace Velmora.UI;

public sealed partial class EquipmentTooltip : ItemTooltip;
