namespace Velmora.Lookup;

using Velmora.Model.Item;
using Velmora.Model.State;

/// <summary>Which places open with the hero's level.</summary>
public static class UnlockHelper
{
    public static IReadOnlyList<(ItemSubType Type, int Count)> GetAvailableEquipmentSlots(int level, GameConfigState config) =>
        [.. Slots(config).Where(slot => level >= slot.Level).GroupBy(slot => slot.Type).Select(slots => (slots.Key, slots.Count()))];

    /// <summary>The level from which on one can wear such a thing; nothing when nobody ever can.</summary>
    public static int? GetSlotLevel(this ItemBase item, GameConfigState config) => item.ItemSubType switch
    {
        _ when item.ItemType == ItemType.Consumable => config.RequireCharacterLevel_ConsumableSlot1,
        ItemSubType.Title => config.RequireCharacterLevel_TitleSlot,
        ItemSubType.FullCostume => config.RequireCharacterLevel_FullCostumeSlot,
        _ => Slots(config).Where(slot => slot.Type == item.ItemSubType).Select(slot => (int?)slot.Level).FirstOrDefault(),
    };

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
