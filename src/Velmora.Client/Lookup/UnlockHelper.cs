/*
 * Answers from the network's configuration which slots a hero of some level has, and which level a
 * slot needs. Equipment goes through the list in Slots, which holds one entry for each slot, while
 * food and costumes are read from the configuration directly. Both GetSlotLevel methods fall back
 * on that list for types they do not name, but they differ for a type without a slot: the one
 * without an index gives null, the one with an index throws.
 */
namespace Velmora.Lookup;

using Velmora.Model.Item;
using Velmora.Model.State;

/// <summary>Which places open with the hero's level.</summary>
public static class UnlockHelper
{
    /// <summary>
    /// The level that a slot requires is enough to open it. If the rings need levels 5 and 20, a
    /// hero of level 10 gets (Ring, 1) and one of level 20 gets (Ring, 2). A type with no open slot
    /// is absent instead of having a count of 0, and food and costumes do not appear, as Slots
    /// lacks them.
    /// </summary>
    public static IReadOnlyList<(ItemSubType Type, int Count)> GetAvailableEquipmentSlots(int level, GameConfigState config) =>
        [.. Slots(config).Where(slot => level >= slot.Level).GroupBy(slot => slot.Type).Select(slots => (slots.Key, slots.Count()))];

    /// <summary>The level that opens the first slot for such things; null when there is no slot for them.</summary>
    public static int? GetSlotLevel(this GameConfigState config, ItemSubType type) => type switch
    {
        ItemSubType.Food => config.RequireCharacterLevel_ConsumableSlot1,
        ItemSubType.Title => config.RequireCharacterLevel_TitleSlot,
        ItemSubType.FullCostume => config.RequireCharacterLevel_FullCostumeSlot,
        _ => Slots(config).Where(slot => slot.Type == type).Select(slot => (int?)slot.Level).FirstOrDefault(),
    };

    /// <param name="config">Of the network.</param>
    /// <param name="type">What is worn there.</param>
    /// <param name="index">Tells the two rings and the five dishes apart, from 1.</param>
    public static int GetSlotLevel(this GameConfigState config, ItemSubType type, int index) => (type, index) switch
    {
        (ItemSubType.Food, 1) => config.RequireCharacterLevel_ConsumableSlot1,
        (ItemSubType.Food, 2) => config.RequireCharacterLevel_ConsumableSlot2,
        (ItemSubType.Food, 3) => config.RequireCharacterLevel_ConsumableSlot3,
        (ItemSubType.Food, 4) => config.RequireCharacterLevel_ConsumableSlot4,
        (ItemSubType.Food, 5) => config.RequireCharacterLevel_ConsumableSlot5,
        (ItemSubType.FullCostume, _) => config.RequireCharacterLevel_FullCostumeSlot,
        (ItemSubType.HairCostume, _) => config.RequireCharacterLevel_HairCostumeSlot,
        (ItemSubType.EarCostume, _) => config.RequireCharacterLevel_EarCostumeSlot,
        (ItemSubType.EyeCostume, _) => config.RequireCharacterLevel_EyeCostumeSlot,
        (ItemSubType.TailCostume, _) => config.RequireCharacterLevel_TailCostumeSlot,
        (ItemSubType.Title, _) => config.RequireCharacterLevel_TitleSlot,
        _ => Slots(config).Where(slot => slot.Type == type).ElementAt(index - 1).Level,
    };

    /// <summary>
    /// Entries of one type must stand in the order of their index: (Ring, 2) skips one ring and
    /// takes the second, and the lookup without an index takes the first. An index beyond the
    /// entries of its type makes ElementAt throw, so another slot of a type needs another entry
    /// here.
    /// </summary>
    private static (ItemSubType Type, int Level)[] Slots(GameConfigState config) =>
    [
        (ItemSubType.Weapon, config.RequireCharacterLevel_EquipmentSlotWeapon),
        (ItemSubType.Armor, config.RequireCharacterLevel_EquipmentSlotArmor),
        (ItemSubType.Belt, config.RequireCharacterLevel_EquipmentSlotBelt),
        (ItemSubType.Necklace, config.RequireCharacterLevel_EquipmentSlotNecklace),
        (ItemSubType.Ring, config.RequireCharacterLevel_EquipmentSlotRing1),
        (ItemSubType.Ring, config.RequireCharacterLevel_EquipmentSlotRing2),
        (ItemSubType.Aura, config.RequireCharacterLevel_EquipmentSlotAura),
        (ItemSubType.Grimoire, config.RequireCharacterLevel_EquipmentSlotGrimoire),
    ];
}
