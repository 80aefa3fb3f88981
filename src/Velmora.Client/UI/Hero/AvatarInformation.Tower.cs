namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.TableData;
using Velmora.UI.Model;
using Velmora.ViewData;

/// <summary>The tower forbids things and runes floor by floor, and power too.</summary>
public sealed partial class AvatarInformation
{
    private InfiniteTowerFloorSheet.Row? _floorData;
    private bool _isCpValidationFailed;

    public void UpdateInventoryForInfiniteTower(
        BattleType battleType, long? compareCp, System.Action onItemEquipped, System.Action onStatUpdated)
    {
        _onItemEquipped = onItemEquipped;
        _onStatUpdated = onStatUpdated;
        UpdateInventory(battleType, compareCp);
    }

    public void SetFloorData(InfiniteTowerFloorSheet.Row? floorData) => _floorData = floorData;

    public void SetEquipmentSlotsDim(IReadOnlyList<Guid> invalidEquipmentIds, IReadOnlyList<Guid> invalidCostumeIds)
    {
        foreach (var slot in EquipmentSlots.Slots)
        {
            slot.SetConditionDim(slot.Item is Equipment equipment && invalidEquipmentIds.Contains(equipment.ItemId));
        }

        foreach (var slot in CostumeSlots.Slots)
        {
            slot.SetDim(slot.Item is Costume costume && invalidCostumeIds.Contains(costume.ItemId));
        }
    }

    public void SetRuneSlotsDim(IReadOnlyList<int> invalidRuneSlots) => RuneSlots.SetDim(invalidRuneSlots);

    public void SetRuneSlotsTemporaryLock(IReadOnlyList<RuneType> forbiddenRuneTypes) =>
        RuneSlots.SetTemporaryLockByRuneTypes(forbiddenRuneTypes);

    public void SetInventoryDimConditions(IReadOnlyList<(ItemType Type, Predicate<InventoryItem> IsDim)> dimConditions) =>
        Inventory.ApplyAdditionalDimConditions(dimConditions);

    public void SetRuneInventoryDimConditions(IReadOnlyList<Predicate<InventoryItem>> runePredicates) =>
        Inventory.ApplyAdditionalRuneDimConditions(runePredicates);

    /// <summary>Colours the power; red while the floor refuses a hero of this power.</summary>
    public void SetCpColor(Colour colour)
    {
        _compareCp = null;
        _isCpValidationFailed = colour == Palette.GetColor(ColorType.TextDenial);
        Cp.Colour = colour;
    }

    /// <summary>The next change of the hero shows his power in its usual colours.</summary>
    public void ResetCpValidationState() => _isCpValidationFailed = false;
}
