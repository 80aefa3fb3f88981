namespace Velmora.UI;

using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.UI.Model;

/// <summary>What the player looks for comes first.</summary>
public sealed partial class Inventory
{
    /// <summary>Pieces that suit the fight, then worn ones, then better ones, then all kinds with the strongest first.</summary>
    public IReadOnlyList<InventoryItem> GetOrganizedEquipments()
    {
        var best = GetUsableBestEquipments().ToHashSet();
        return
        [
            .. _items[InventoryTabType.Equipment]
                .OrderByDescending(item => _elementalTypes.Count == 0 || _elementalTypes.Contains(item.ItemBase!.ElementalType))
                .ThenByDescending(item => item.Equipped.Value)
                .ThenByDescending(best.Contains)
                .ThenBy(item => item.ItemBase!.ItemSubType is var kind && kind == ItemSubType.Aura ? 0 : kind)
                .ThenBy(item => item.LevelLimited.Value)
                .ThenByDescending(item => item.Power),
        ];
    }

    public IReadOnlyList<InventoryItem> GetOrganizedMaterials() =>
        [.. _items[InventoryTabType.Material]
            .OrderBy(item => ((Material)item.ItemBase!).GetMaterialPriority())
            .ThenBy(item => item.ItemBase is ITradableItem)];

    public IReadOnlyList<InventoryItem> GetOrganizedRunes() =>
        [.. _items[InventoryTabType.Rune].OrderBy(item => item.DimObjectEnabled.Value)];

    public IReadOnlyList<InventoryItem> GetOrganizedFungibleAssets() => _items[InventoryTabType.FungibleAsset];
}
