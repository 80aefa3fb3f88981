namespace Velmora.Lookup;

using Velmora.Action;
using Velmora.Game;
using Velmora.Model.Item;
using Velmora.UI;
using Inventory = Velmora.Model.Item.Inventory;

public static class InventoryExtensions
{
    private const int FirstMaterial = 100001, Hourglass = 400000;

    private static readonly CostType[] Dusts =
        [CostType.SilverDust, CostType.GoldDust, CostType.RubyDust, CostType.EmeraldDust, CostType.SapphireDust];

    /// <summary>The count of a material, including what lies on the market.</summary>
    public static int GetMaterialCount(this Inventory? inventory, int materialId) =>
        TableSheets.Instance.MaterialItemSheet.TryGetValue(materialId, out var row)
            && (inventory?.TryGetFungibleItems(row.ItemId, out var entries) ?? false)
            ? entries.Sum(entry => entry.Count)
            : 0;

    /// <summary>The block in which the thing comes out of the forge, or arrives from the market.</summary>
    public static long ReadyAt(this ItemBase item) => item switch
    {
        INonFungibleItem thing => thing.RequiredBlockIndex,
        ITradableItem pile => pile.RequiredBlockIndex,
        _ => 0,
    };

    /// <summary>The count of a thing that can be spent in this block.</summary>
    public static int GetUsableItemCount(this Inventory? inventory, int itemId, long blockIndex) => inventory?.Items
        .Where(entry => !entry.Locked
            && entry.ItemBase.Id == itemId
            && entry.ItemBase.ReadyAt() <= blockIndex)
        .Sum(entry => entry.Count) ?? 0;

    public static int GetUsableItemCount(this Inventory? inventory, CostType costType, long blockIndex) => costType switch
    {
        CostType.Hourglass => inventory.GetUsableItemCount(Hourglass, blockIndex),
        _ when (int)costType < FirstMaterial => 0,
        _ => inventory.GetUsableItemCount((int)costType, blockIndex),
    };

    /// <summary>Where a material stands in the bag; the lowest first.</summary>
    public static int GetMaterialPriority(this Material material) => material switch
    {
        _ when Dusts.Contains((CostType)material.Id) => 0,
        _ when material.Id == (int)CostType.CatalystPotion => 1,
        { ItemSubType: ItemSubType.Hourglass or ItemSubType.ApStone } => 2,
        { ItemSubType: ItemSubType.Scroll or ItemSubType.Circle } => 3,
        _ when ItemEnhancement.HammerIds.Contains(material.Id) => 4,
        _ => int.MaxValue,
    };
}
