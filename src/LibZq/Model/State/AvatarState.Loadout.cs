namespace Velmora.Model.State;

using Velmora.Action;
using Velmora.Extensions;
using Velmora.Model.Item;
using Velmora.TableData;

/// <summary>What a character may wear and eat. Each version of a rule stays for the actions that run by it.</summary>
public partial class AvatarState
{
    private static readonly int[] ConsumableSlotLevels = [1, 35, 100, 200, 350];

    /// <summary>Unequips all, then equips these; checks nothing.</summary>
    public void EquipItems(IEnumerable<Guid> itemIds)
    {
        foreach (var item in Inventory.Items.Select(entry => entry.ItemBase).OfType<IEquippableItem>().Where(item => item.Equipped))
        {
            item.Unequip();
        }

        foreach (var item in GetNonFungibleItems<IEquippableItem>([.. itemIds]))
        {
            item.Equip();
        }
    }

    /// <summary>Counts only rings.</summary>
    public void ValidateEquipments(List<Guid> equipmentIds, long blockIndex)
    {
        var rings = 0;
        foreach (var item in FindToEquip<ItemUsable>(equipmentIds, blockIndex))
        {
            RequireEquipmentLevel(item, item.ItemSubType switch
            {
                ItemSubType.Weapon => 1,
                ItemSubType.Armor => 3,
                ItemSubType.Belt => 5,
                ItemSubType.Necklace => 8,
                ItemSubType.Ring => rings++ switch { 0 => 13, 1 => 46, _ => int.MaxValue },
                _ => throw InvalidEquipmentType(item.ItemSubType),
            });
        }
    }

    public List<Equipment> ValidateEquipmentsV2(List<Guid> equipmentIds, long blockIndex) =>
        ValidateEquipments(equipmentIds, blockIndex, type => type switch
        {
            ItemSubType.Weapon => [1],
            ItemSubType.Armor => [3],
            ItemSubType.Belt => [5],
            ItemSubType.Necklace => [8],
            ItemSubType.Ring => [13, 46],
            ItemSubType.Aura => [1],
            _ => throw InvalidEquipmentType(type),
        });

    public List<Equipment> ValidateEquipmentsV3(List<Guid> equipmentIds, long blockIndex, GameConfigState gameConfigState) =>
        ValidateEquipments(equipmentIds, blockIndex, type => type switch
        {
            ItemSubType.Weapon => [gameConfigState.RequireCharacterLevel_EquipmentSlotWeapon],
            ItemSubType.Armor => [gameConfigState.RequireCharacterLevel_EquipmentSlotArmor],
            ItemSubType.Belt => [gameConfigState.RequireCharacterLevel_EquipmentSlotBelt],
            ItemSubType.Necklace => [gameConfigState.RequireCharacterLevel_EquipmentSlotNecklace],
            ItemSubType.Ring =>
            [
                gameConfigState.RequireCharacterLevel_EquipmentSlotRing1,
                gameConfigState.RequireCharacterLevel_EquipmentSlotRing2,
            ],
            ItemSubType.Aura => [gameConfigState.RequireCharacterLevel_EquipmentSlotAura],
            ItemSubType.Grimoire => [gameConfigState.RequireCharacterLevel_EquipmentSlotGrimoire],
            _ => throw InvalidEquipmentType(type),
        });

    public List<int> ValidateConsumable(List<Guid> consumableIds, long currentBlockIndex) =>
        ValidateConsumables(consumableIds, currentBlockIndex, ConsumableSlotLevels);

    public List<int> ValidateConsumableV2(List<Guid> consumableIds, long currentBlockIndex, GameConfigState gameConfigState) =>
        ValidateConsumables(consumableIds, currentBlockIndex,
        [
            gameConfigState.RequireCharacterLevel_ConsumableSlot1,
            gameConfigState.RequireCharacterLevel_ConsumableSlot2,
            gameConfigState.RequireCharacterLevel_ConsumableSlot3,
            gameConfigState.RequireCharacterLevel_ConsumableSlot4,
            gameConfigState.RequireCharacterLevel_ConsumableSlot5,
        ]);

    public List<int> ValidateCostume(IEnumerable<Guid> costumeIds) =>
        ValidateCostumes(FindCostumes(costumeIds), CostumeLevel).ConvertAll(costume => costume.Id);

    public List<Costume> ValidateCostumeV2(IEnumerable<Guid> costumeIds, GameConfigState gameConfigState) =>
        ValidateCostumes(FindCostumes(costumeIds), type => type switch
        {
            ItemSubType.FullCostume => gameConfigState.RequireCharacterLevel_FullCostumeSlot,
            ItemSubType.HairCostume => gameConfigState.RequireCharacterLevel_HairCostumeSlot,
            ItemSubType.EarCostume => gameConfigState.RequireCharacterLevel_EarCostumeSlot,
            ItemSubType.EyeCostume => gameConfigState.RequireCharacterLevel_EyeCostumeSlot,
            ItemSubType.TailCostume => gameConfigState.RequireCharacterLevel_TailCostumeSlot,
            ItemSubType.Title => gameConfigState.RequireCharacterLevel_TitleSlot,
            _ => null,
        });

    /// <summary>By the ids of their rows.</summary>
    public void ValidateCostume(HashSet<int> costumeIds)
    {
        List<(int, Costume)> costumes = [];
        foreach (var id in costumeIds.Order())
        {
            if (Inventory.TryGetCostume(id, out var costume))
            {
                costumes.Add(costume.ItemType is ItemType.Costume ? (id, costume) : throw UnexpectedCostume(id, costume.ItemType));
            }
        }

        ValidateCostumes(costumes, CostumeLevel);
    }

    public void ValidateItemRequirement(
        List<int> itemIds,
        List<Equipment> equipments,
        ItemRequirementSheet requirementSheet,
        EquipmentItemRecipeSheet recipeSheet,
        EquipmentItemSubRecipeSheetV2 subRecipeSheet,
        EquipmentItemOptionSheet itemOptionSheet,
        string addressesHex)
    {
        foreach (var id in itemIds)
        {
            Require(id, false, RowOf(id).Level);
        }

        foreach (var equipment in equipments)
        {
            var row = RowOf(equipment.Id);
            var isSpecial = equipment.IsMadeWithVeduruveredRecipe(recipeSheet, subRecipeSheet, itemOptionSheet);
            Require(equipment.Id, isSpecial, isSpecial ? row.DaruzLevel : row.Level);
        }

        ItemRequirementSheet.Row RowOf(int id) => requirementSheet.TryGetValue(id, out var row)
            ? row
            : throw new SheetRowNotFoundException(addressesHex, nameof(ItemRequirementSheet), id);

        void Require(int id, bool isMadeWithVeduruveredRecipe, int required)
        {
            if (Level < required)
            {
                throw new NotEnoughAvatarLevelException(id, isMadeWithVeduruveredRecipe, required, Level);
            }
        }
    }

    private static int? CostumeLevel(ItemSubType type) => type switch
    {
        ItemSubType.Title => 1,
        ItemSubType.FullCostume or ItemSubType.HairCostume or ItemSubType.EarCostume or ItemSubType.EyeCostume or ItemSubType.TailCostume =>
            2,
        _ => null,
    };

    private static ArgumentOutOfRangeException InvalidEquipmentType(ItemSubType type) => new($"{type} / invalid equipment type");

    private static InvalidItemTypeException UnexpectedCostume(object id, Enum type) =>
        new($"Costume[id: {id}] isn't expected type. [type: {type}]");

    private static void RequireBlock(ItemUsable item, long blockIndex)
    {
        if (blockIndex < item.RequiredBlockIndex)
        {
            throw new RequiredBlockIndexException($"{item.ItemSubType} / unlock on {item.RequiredBlockIndex}");
        }
    }

    private void RequireEquipmentLevel(ItemUsable item, int required)
    {
        if (Level < required)
        {
            throw new EquipmentSlotUnlockException($"{item.ItemSubType} / not enough level. required: {required}");
        }
    }

    /// <summary>One by one, so that each item passes all checks before the next is looked at.</summary>
    private IEnumerable<T> FindToEquip<T>(List<Guid> ids, long blockIndex)
        where T : ItemUsable
    {
        var seen = new HashSet<Guid>();
        foreach (var id in ids)
        {
            if (!seen.Add(id))
            {
                throw new DuplicateEquipmentException($"Equipment {id} is given twice.");
            }

            if (!Inventory.TryGetNonFungibleItem<ItemUsable>(id, out var item))
            {
                throw new ItemDoesNotExistException($"Equipment {id} does not exist.");
            }

            var found = (T)item;
            RequireBlock(found, blockIndex);
            yield return found;
        }
    }

    /// <summary>Each kind has as many slots as levels that open them.</summary>
    private List<Equipment> ValidateEquipments(List<Guid> ids, long blockIndex, Func<ItemSubType, int[]> slotLevels)
    {
        List<Equipment> equipments = [];
        foreach (var equipment in FindToEquip<Equipment>(ids, blockIndex))
        {
            var type = equipment.ItemSubType;
            var levels = slotLevels(type);
            var slot = equipments.Count(other => other.ItemSubType == type);
            if (slot >= levels.Length)
            {
                throw new DuplicateEquipmentException($"Equipment slot of {type} is full, but tried to equip {equipment.Id}");
            }

            RequireEquipmentLevel(equipment, levels[slot]);
            equipments.Add(equipment);
        }

        return equipments;
    }

    /// <summary>An id that is not there uses up its slot.</summary>
    private List<int> ValidateConsumables(List<Guid> ids, long blockIndex, int[] slotLevels)
    {
        List<int> rowIds = [];
        for (var slot = 0; slot < ids.Count; slot++)
        {
            if (!Inventory.TryGetNonFungibleItem<ItemUsable>(ids[slot], out var item))
            {
                continue;
            }

            var consumable = (Consumable)item;
            if (ids.IndexOf(ids[slot]) < slot)
            {
                throw new DuplicateEquipmentException($"Consumable {ids[slot]} is given twice.");
            }

            RequireBlock(consumable, blockIndex);
            if (slot >= slotLevels.Length)
            {
                throw new ConsumableSlotOutOfRangeException();
            }

            if (Level < slotLevels[slot])
            {
                throw new ConsumableSlotUnlockException($"not enough level. required: {slotLevels[slot]}");
            }

            rowIds.Add(consumable.Id);
        }

        return rowIds;
    }

    private IEnumerable<(Guid Id, Costume Costume)> FindCostumes(IEnumerable<Guid> ids)
    {
        foreach (var id in ids)
        {
            if (Inventory.TryGetNonFungibleItem<Costume>(id, out var costume))
            {
                yield return (id, costume);
            }
        }
    }

    private List<Costume> ValidateCostumes<T>(IEnumerable<(T Id, Costume Costume)> costumes, Func<ItemSubType, int?> slotLevel)
        where T : notnull
    {
        List<Costume> accepted = [];
        foreach (var (id, costume) in costumes)
        {
            var type = costume.ItemSubType;
            if (accepted.Exists(other => other.ItemSubType == type))
            {
                throw new DuplicateCostumeException($"can't equip duplicate costume type : {type}");
            }

            var required = slotLevel(type) ?? throw UnexpectedCostume(id, type);
            if (Level < required)
            {
                throw new CostumeSlotUnlockException($"not enough level. required: {required}");
            }

            accepted.Add(costume);
        }

        return accepted;
    }
}
