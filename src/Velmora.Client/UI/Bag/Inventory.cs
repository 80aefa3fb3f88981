namespace Velmora.UI;

using System.Diagnostics.CodeAnalysis;
using Velmora.Engine;
using Velmora.Model.Elemental;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.UI.Model;

/// <summary>What the hero carries, one kind at a time.</summary>
public sealed class Inventory : Component
{
    public enum InventoryTabType
    {
        Equipment,
        Consumable,
        Rune,
        Material,
        Costume,
        FungibleAsset,
    }

    public required MarkedTab equipmentButton { get; init; }

    public required MarkedTab costumeButton { get; init; }

    public required MarkedTab runeButton { get; init; }

    public required MarkedTab consumableButton { get; init; }

    public required MarkedTab materialButton { get; init; }

    public required MarkedTab fungibleAssetButton { get; init; }

    public required ScrollView scroll { get; init; }

    /// <summary>One more place in the grid.</summary>
    public required Func<ItemCell> cell { get; init; }

    public bool resetScrollOnShow { get; init; } = true;

    /// <summary>Where the sheet about an item opens.</summary>
    public required RectTransform tooltipSocket { get; init; }

    public void SetAvatarInformation(
        Action<InventoryItem> clickItem, Action<InventoryItem> doubleClickItem, Action<InventoryTabType> onClickTab,
        IReadOnlyList<ElementalType> elementalTypes, BattleType battleType, bool useConsumable = false)
    {
    }

    public void SetShop(Action<InventoryItem> clickItem)
    {
    }

    /// <summary>The first thing that is seen, chosen as by a press.</summary>
    public bool TryGetFirstCell([NotNullWhen(true)] out InventoryItem? cell)
    {
        cell = null;
        return false;
    }

    public bool TryGetModel(ItemBase itemBase, [NotNullWhen(true)] out InventoryItem? result)
    {
        result = null;
        return false;
    }

    public void UpdateFungibleAssets()
    {
    }

    public void ClearSelectedItem()
    {
    }
}

/// <summary>A tab that can call.</summary>
public sealed record MarkedTab(Tab Tab, Badge Notification);
