namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.TableData;
using Velmora.UI.Model;

/// <summary>The hero as he goes into a fight: what he wears around him, what he carries beside him, and how strong that makes him.</summary>
public sealed class AvatarInformation : Component
{
    public required Inventory inventory { get; init; }

    /// <summary>The hero's feet.</summary>
    public required RectTransform stand { get; init; }

    /// <summary>For the title that he bears.</summary>
    public required RectTransform titleSocket { get; init; }

    public required EquipmentSlots equipmentSlots { get; init; }

    public required EquipmentSlots costumeSlots { get; init; }

    public required EquipmentSlots consumeSlots { get; init; }

    public required RuneSlots runeSlots { get; init; }

    public required Label cp { get; init; }

    public bool withCp { get; init; }

    public required AvatarStats stats { get; init; }

    /// <summary>To what his album adds.</summary>
    public required Button collectionEffectButton { get; init; }

    public void Initialize(bool isAvatarInfo, System.Action? onUpdate = null)
    {
    }

    /// <summary>Everything anew, for a kind of fight.</summary>
    public void UpdateInventory(BattleType battleType, long? compareCp = null) => UpdateView(battleType);

    public void UpdateView(BattleType battleType)
    {
    }

    public IReadOnlyList<Consumable> GetEquippedConsumables() => [];

    public IReadOnlyList<Guid> GetBestEquipments() => [];

    public IReadOnlyList<InventoryItem> GetBestRunes(BattleType battleType) => [];

    /// <summary>Puts it on or takes it off.</summary>
    public void EquipOrUnequip(InventoryItem inventoryItem, bool inSlot)
    {
    }

    public void UpdateInventoryForInfiniteTower(
        BattleType battleType, long? compareCp, System.Action onItemEquipped, System.Action onStatUpdated)
    {
    }

    public void UpdateViewForInfiniteTower(BattleType battleType)
    {
    }

    /// <summary>What the floor of the tower forbids.</summary>
    public void SetFloorData(InfiniteTowerFloorSheet.Row? floorData)
    {
    }

    public void SetEquipmentSlotsDim(IReadOnlyList<Guid> invalidEquipmentIds, IReadOnlyList<Guid> invalidCostumeIds)
    {
    }

    public void SetRuneSlotsDim(IReadOnlyList<int> invalidRuneSlots)
    {
    }

    public void SetRuneSlotsTemporaryLock(IReadOnlyList<RuneType> forbiddenRuneTypes)
    {
    }

    public void SetInventoryDimConditions(IReadOnlyList<(ItemType Type, Predicate<InventoryItem> IsDim)> dimConditions)
    {
    }
}
