namespace Velmora.Extensions;

using Velmora.Model.Item;

public static partial class InventoryExtensions
{
    /// <summary>What others see of a character.</summary>
    public static int GetEquippedFullCostumeOrArmorId(this Inventory inventory) =>
        inventory.Costumes.FirstOrDefault(costume => costume is { Equipped: true, ItemSubType: ItemSubType.FullCostume })?.Id
        ?? inventory.Equipments.FirstOrDefault(equipment => equipment is { Equipped: true, ItemSubType: ItemSubType.Armor })?.Id
        ?? GameConfig.DefaultAvatarArmorId;
}
