namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.EnumType;
using Velmora.Model.Item;

public sealed class EquipmentSlots : Component
{
    public required IReadOnlyList<EquipmentSlot> slots { get; init; }
}
