namespace Velmora.UI;

using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI.Model;

/// <summary>What the hero wears, and what a floor of the tower forbids.</summary>
public sealed partial class Inventory
{
    private InfiniteTowerFloorSheet.Row? _floor;

    public void UpdateEquipments(IReadOnlyCollection<Guid> equipments, InfiniteTowerFloorSheet.Row? floorData = null)
    {
        _floor = floorData;
        Wear(InventoryTabType.Equipment, item => equipments.Contains(((Equipment)item.ItemBase!).ItemId), floorData);
    }

    public void UpdateCostumes(IReadOnlyCollection<Guid> costumes, InfiniteTowerFloorSheet.Row? floorData = null)
    {
        _floor = floorData;
        Wear(InventoryTabType.Costume, item => costumes.Contains(((Costume)item.ItemBase!).ItemId), floorData);
    }

    /// <summary>Marks the food that the hero takes along, by kind.</summary>
    public void UpdateConsumables(IReadOnlyCollection<int> consumables) =>
        Wear(InventoryTabType.Consumable, item => consumables.Contains(item.ItemBase!.Id), null);

    public void UpdateRunes(IReadOnlyCollection<RuneState> equipped, BattleType battleType, IReadOnlyCollection<RuneType>? forbidden = null)
    {
        foreach (var item in _items[InventoryTabType.Rune])
        {
            item.Equipped.Value = equipped.Any(rune => rune.RuneId == item.RuneState!.RuneId);
            if (RowOf(item) is { } row)
            {
                item.DimObjectEnabled.Value = !battleType.IsEquippableRune((RuneUsePlace)row.UsePlace)
                    || forbidden?.Contains((RuneType)row.RuneType) is true;
            }
        }

        var isOther = battleType != _battleType;
        _battleType = battleType;
        UpdateNotifications();
        Refresh(jumpToFirst: isOther);
    }

    private static bool IsForbidden(InfiniteTowerFloorSheet.Row floor, ItemBase item)
    {
        try
        {
            floor.ValidateItemTypeRestrictions<ItemBase>([item]);
            floor.ValidateItemGradeRestrictions<ItemBase>([item]);
            floor.ValidateItemLevelRestrictions<ItemBase>([item]);
            return false;
        }
        catch (Exception)
        {
            return true; // the rules refuse a thing only by exceptions
        }
    }

    /// <summary>Marks what the hero wears in the fight for which the bag is open; on the market and at the mill, in any.</summary>
    internal void MarkEquipped()
    {
        var states = States.Instance;
        var worn = states.CurrentItemSlotStates[_battleType];
        UpdateEquipments(_isForSale || _isForMill ? states.Worn : worn.Equipments, _floor);
        UpdateCostumes(_isForSale ? states.Worn : worn.Costumes, _floor);
        UpdateRunes(states.GetEquippedRuneStates(_battleType), _battleType, _floor?.ForbiddenRuneTypes);
    }

    private void Wear(InventoryTabType type, Predicate<InventoryItem> isWorn, InfiniteTowerFloorSheet.Row? floor)
    {
        foreach (var item in _items[type])
        {
            item.Equipped.Value = isWorn(item);
            item.DimObjectEnabled.Value |= floor is not null && IsForbidden(floor, item.ItemBase!);
        }

        UpdateNotifications();
    }
}
