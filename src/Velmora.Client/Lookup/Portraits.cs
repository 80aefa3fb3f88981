namespace Velmora.Lookup;

using System.Diagnostics.CodeAnalysis;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.State;

/// <summary>By which thing a hero's face is known: his costume, else his armour.</summary>
public static class Portraits
{
    public const int DefaultArmorId = 10200000;

    public static int GetPortraitId(IEnumerable<Equipment> equipments, IEnumerable<Costume> costumes) =>
        costumes.FirstOrDefault(costume => costume.ItemSubType == ItemSubType.FullCostume)?.Id ?? ArmorOf(equipments);

    public static int GetPortraitId(this States states, BattleType battleType)
    {
        var (equipments, costumes) = states.GetEquippedItems(battleType);
        return GetPortraitId(equipments, costumes);
    }

    /// <summary>By what he wears now, in whichever fights.</summary>
    public static int GetArmorIdForPortrait(this AvatarState avatar) =>
        avatar.TryGetEquippedFullCostume(out var costume) ? costume.Id : avatar.GetArmorId();

    /// <summary>The chosen hero's armour on his adventures, whatever costume hides it.</summary>
    public static int GetArmorId(this States states) => ArmorOf(states.GetEquippedItems(BattleType.Adventure).Equipments);

    public static bool TryGetEquippedFullCostume(this AvatarState? avatar, [NotNullWhen(true)] out Costume? costume) =>
        (costume = avatar?.Inventory?.Costumes.FirstOrDefault(
            worn => worn is { ItemSubType: ItemSubType.FullCostume, Equipped: true })) is not null;

    /// <summary>Takes everything off and puts these on. Unknown ids are passed over.</summary>
    public static void EquipEquipments(this AvatarState avatar, IEnumerable<Guid> itemIds)
    {
        foreach (var worn in avatar.Inventory.Equipments.Where(equipment => equipment.Equipped))
        {
            worn.Unequip();
        }

        foreach (var id in itemIds)
        {
            if (avatar.Inventory.TryGetNonFungibleItem<ItemUsable>(id, out var item))
            {
                ((Equipment)item).Equip();
            }
        }
    }

    private static int ArmorOf(IEnumerable<Equipment> equipments) =>
        equipments.FirstOrDefault(equipment => equipment.ItemSubType == ItemSubType.Armor)?.Id ?? DefaultArmorId;
}
