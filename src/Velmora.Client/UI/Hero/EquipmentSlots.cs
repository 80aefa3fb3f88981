namespace Velmora.UI;

using System.Diagnostics.CodeAnalysis;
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
            TryToEquip(costume);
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
            TryToEquip(equipment);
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

    /// <summary>Puts a costume into the slot of its kind; false when that is locked.</summary>
    public bool TryToEquip(Costume? costume) => TryGetToEquip(costume, out var slot) && Put(slot, costume!);

    /// <summary>Puts a piece into a slot of its kind, in place of another if need be; false when all are locked.</summary>
    public bool TryToEquip(Equipment? equipment) => TryGetToEquip(equipment, out var slot) && Put(slot, equipment!);

    public bool TryGetToEquip(Costume? costume, [NotNullWhen(true)] out EquipmentSlot? slot) =>
        (slot = costume is null ? null : OpenFor(costume).FirstOrDefault()) is not null;

    /// <param name="equipment">A piece that is to be worn.</param>
    /// <param name="slot">Its own slot, else a free one, else that of the weakest.</param>
    /// <param name="elementalTypeToIgnore">Pieces of another element than this one give way first.</param>
    public bool TryGetToEquip(
        Equipment? equipment, [NotNullWhen(true)] out EquipmentSlot? slot, ElementalType? elementalTypeToIgnore = null)
    {
        var open = equipment is null ? [] : OpenFor(equipment).ToArray();
        slot = Array.Find(open, slot => Holds(slot, equipment!))
            ?? Array.Find(open, slot => slot.IsEmpty)
            ?? Array.Find(open, slot => elementalTypeToIgnore is { } element && slot.Item!.ElementalType != element)
            ?? open.MinBy(slot => CPHelper.GetCP((Equipment)slot.Item!));
        return slot is not null;
    }

    /// <summary>The slot in which this very thing lies.</summary>
    public bool TryGetAlreadyEquip(ItemBase? itemBase, [NotNullWhen(true)] out EquipmentSlot? slot) =>
        (slot = itemBase is null ? null : OpenFor(itemBase).FirstOrDefault(slot => Holds(slot, itemBase))) is not null;

    public bool TryGetSlot(ItemSubType itemSubType, [NotNullWhen(true)] out EquipmentSlot? slot) =>
        (slot = Slots.FirstOrDefault(slot => slot.ItemSubType == itemSubType)) is not null;

    private static bool Holds(EquipmentSlot slot, ItemBase item) =>
        item is INonFungibleItem thing && slot.Item is INonFungibleItem worn && worn.NonFungibleId == thing.NonFungibleId;

    private IEnumerable<EquipmentSlot> OpenFor(ItemBase item) =>
        Slots.Where(slot => !slot.IsLock && slot.ItemSubType == item.ItemSubType);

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

    private bool Put(EquipmentSlot slot, ItemBase item)
    {
        slot.Set(item, _onClick, _onDoubleClick);
        return true;
    }
}
