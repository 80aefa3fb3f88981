namespace Velmora.UI;

using Velmora.Battle;
using Velmora.Engine;
using Velmora.Model.Elemental;
using Velmora.Model.Item;

/// <summary>All places for things of one kind.</summary>
public sealed class EquipmentSlots : Component
{
    private Action<EquipmentSlot>? _onClick;
    private Action<EquipmentSlot>? _onDoubleClick;

    public required IReadOnlyList<EquipmentSlot> Slots { get; init; }

    public void SetPlayerCostumes(
        int level, IEnumerable<Costume> costumes, Action<EquipmentSlot>? onClick, Action<EquipmentSlot>? onDoubleClick = null)
    {
        Open(level, onClick, onDoubleClick);
        foreach (var costume in costumes)
        {
            Put(Slots.FirstOrDefault(slot => !slot.IsLock && slot.ItemSubType == costume.ItemSubType), costume);
        }
    }

    /// <param name="level">The hero's level.</param>
    /// <param name="equipments">The worn pieces.</param>
    /// <param name="onClick">A press on any place.</param>
    /// <param name="onDoubleClick">Two quick presses on a place.</param>
    /// <param name="elementalTypes">The elements that the fight allows; pieces of others are dim.</param>
    public void SetPlayerEquipments(
        int level, IEnumerable<Equipment> equipments, Action<EquipmentSlot>? onClick, Action<EquipmentSlot>? onDoubleClick = null,
        IReadOnlyCollection<ElementalType>? elementalTypes = null)
    {
        Open(level, onClick, onDoubleClick);
        foreach (var equipment in equipments)
        {
            Put(PlaceOf(equipment), equipment);
        }

        foreach (var slot in Slots)
        {
            slot.SetDim(elementalTypes is not null && slot.Item is { } item && !elementalTypes.Contains(item.ElementalType));
        }
    }

    /// <summary>Fills the slots with food, in the given order.</summary>
    public void SetPlayerConsumables(
        int level, IEnumerable<Consumable> consumables, Action<EquipmentSlot>? onClick, Action<EquipmentSlot>? onDoubleClick = null)
    {
        Open(level, onClick, onDoubleClick);
        foreach (var (slot, consumable) in Slots.Zip(consumables))
        {
            Put(slot, consumable);
        }
    }

    private void Open(int level, Action<EquipmentSlot>? onClick, Action<EquipmentSlot>? onDoubleClick)
    {
        _onClick = onClick;
        _onDoubleClick = onDoubleClick;
        foreach (var slot in Slots)
        {
            slot.Set(null, onClick, onDoubleClick);
            slot.Set(level);
        }
    }

    private void Put(EquipmentSlot? slot, ItemBase item) => slot?.Set(item, _onClick, _onDoubleClick);

    /// <summary>The slot for the piece: a free one, else that of the weakest.</summary>
    private EquipmentSlot? PlaceOf(Equipment equipment)
    {
        var open = Slots.Where(slot => !slot.IsLock && slot.ItemSubType == equipment.ItemSubType).ToArray();
        return open.FirstOrDefault(slot => slot.IsEmpty) ?? open.MinBy(slot => CPHelper.GetCP((Equipment)slot.Item!));
    }
}
