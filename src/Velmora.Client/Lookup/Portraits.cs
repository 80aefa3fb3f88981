namespace Velmora.Lookup;

using Velmora.Model.EnumType;
using Velmora.Model.Item;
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

    private static int ArmorOf(IEnumerable<Equipment> equipments) =>
        equipments.FirstOrDefault(equipment => equipment.ItemSubType == ItemSubType.Armor)?.Id ?? DefaultArmorId;
}
