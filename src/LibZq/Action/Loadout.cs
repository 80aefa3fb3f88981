namespace Velmora.Action;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Battle;
using Velmora.Helper;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>What a character takes into a fight: how it is put on, kept for the next fight of the kind, and rated.</summary>
internal static class Loadout
{
    /// <summary>In the order of the slots, whatever their own.</summary>
    public static IValue SerializeOrdered(this IEnumerable<RuneSlotInfo> runeInfos) =>
        new List(runeInfos.OrderBy(info => info.SlotIndex).Select(info => info.Serialize()));

    public static List<RuneSlotInfo> ToRuneSlotInfos(this IValue serialized) => serialized.ToList(info => new RuneSlotInfo((List)info));

    /// <summary>
    /// Puts on what has its slot and nothing else, unless one thing or some food asks for more than the character has learned.
    /// </summary>
    public static void Wear(
        this AvatarState avatar, List<Equipment> equipments, List<Costume> costumes, List<int> foodIds, Sheets sheets, string addressesHex)
    {
        avatar.ValidateItemRequirement(
            [.. costumes.Select(costume => costume.Id), .. foodIds],
            equipments,
            sheets.GetSheet<ItemRequirementSheet>(),
            sheets.GetSheet<EquipmentItemRecipeSheet>(),
            sheets.GetSheet<EquipmentItemSubRecipeSheetV2>(),
            sheets.GetSheet<EquipmentItemOptionSheet>(),
            addressesHex);
        avatar.EquipItems([.. equipments.Select(equipment => equipment.ItemId), .. costumes.Select(costume => costume.ItemId)]);
    }

    /// <summary>Puts on the things with these ids, once all of them are there, ready and have their slots.</summary>
    public static (List<Equipment> Equipments, List<Costume> Costumes) Wear(
        this AvatarState avatar,
        List<Guid> equipmentIds,
        List<Guid> costumeIds,
        List<Guid> foods,
        GameConfigState config,
        Sheets sheets,
        long blockIndex,
        string addressesHex)
    {
        var equipments = avatar.ValidateEquipmentsV3(equipmentIds, blockIndex, config);
        var costumes = avatar.ValidateCostumeV2(costumeIds, config);
        var foodIds = avatar.ValidateConsumableV2(foods, blockIndex, config);
        avatar.Wear(equipments, costumes, foodIds, sheets, addressesHex);
        return (equipments, costumes);
    }

    /// <summary>Keeps what is worn for the next fight of the kind. All runes must be the character's own.</summary>
    public static (IWorld World, RuneSlotState RuneSlots, AllRuneState Runes) KeepLoadout(
        this IWorld world,
        Address avatarAddress,
        BattleType battleType,
        List<Equipment> equipments,
        List<Costume> costumes,
        List<RuneSlotInfo> runeInfos,
        RuneListSheet runeListSheet)
    {
        (world, var runeSlots) = world.KeepRunes(avatarAddress, battleType, runeInfos, runeListSheet);
        world = world.KeepItems(avatarAddress, battleType, equipments, costumes);
        var runes = world.GetRuneState(avatarAddress, out var migrated);
        runeInfos.ForEach(info => runes.GetRuneState(info.RuneId));
        return (migrated ? world.SetRuneState(avatarAddress, runes) : world, runeSlots, runes);
    }

    public static (IWorld World, RuneSlotState RuneSlots) KeepRunes(
        this IWorld world, Address avatarAddress, BattleType battleType, List<RuneSlotInfo> runeInfos, RuneListSheet runeListSheet)
    {
        var runeSlots = world.GetRuneSlots(avatarAddress, battleType) ?? new RuneSlotState(battleType);
        runeSlots.UpdateSlot(runeInfos, runeListSheet);
        return (world.SetLegacyState(RuneSlotState.DeriveAddress(avatarAddress, battleType), runeSlots.Serialize()), runeSlots);
    }

    public static IWorld KeepItems(
        this IWorld world, Address avatarAddress, BattleType battleType, List<Equipment> equipments, List<Costume> costumes)
    {
        var items = world.GetItemSlots(avatarAddress, battleType);
        items.UpdateEquipment(equipments.ConvertAll(equipment => equipment.ItemId));
        items.UpdateCostumes(costumes.ConvertAll(costume => costume.ItemId));
        return world.SetLegacyState(ItemSlotState.DeriveAddress(avatarAddress, battleType), items.Serialize());
    }

    public static RuneSlotState? GetRuneSlots(this IWorldState world, Address avatarAddress, BattleType battleType) =>
        world.TryGetLegacyState(RuneSlotState.DeriveAddress(avatarAddress, battleType), out List? stored) ? new(stored) : null;

    public static ItemSlotState GetItemSlots(this IWorldState world, Address avatarAddress, BattleType battleType) =>
        world.TryGetLegacyState(ItemSlotState.DeriveAddress(avatarAddress, battleType), out List? stored) ? new(stored) : new(battleType);

    /// <summary>What the character's collections add to its stats.</summary>
    public static List<StatModifier> GetCollectionModifiers(this IWorldState world, Address avatarAddress) =>
        world.TryGetCollectionState(avatarAddress, out var collections) && collections.Ids.Count > 0
            ? collections.GetModifiers(world.GetSheet<CollectionSheet>())
            : [];

    /// <summary>Only runes that sit in a slot count.</summary>
    public static long Rate(
        this AvatarState avatar,
        List<Equipment> equipments,
        List<Costume> costumes,
        RuneSlotState runeSlots,
        AllRuneState runes,
        List<StatModifier> collectionModifiers,
        Sheets sheets)
    {
        var characterSheet = sheets.GetSheet<CharacterSheet>();
        return CPHelper.TotalCP(
            equipments,
            costumes,
            RuneHelper.GetRuneOptions(runeSlots.GetEquippedRuneSlotInfos(), runes, sheets.GetSheet<RuneOptionSheet>()),
            avatar.Level,
            characterSheet.TryGetValue(avatar.CharacterId, out var row)
                ? row
                : throw new SheetRowNotFoundException(characterSheet.Name, avatar.CharacterId),
            sheets.GetSheet<CostumeStatSheet>(),
            collectionModifiers,
            RuneHelper.CalculateRuneLevelBonus(runes, sheets.GetSheet<RuneListSheet>(), sheets.GetSheet<RuneLevelBonusSheet>()));
    }
}
