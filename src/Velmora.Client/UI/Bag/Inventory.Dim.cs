namespace Velmora.UI;

using Velmora.Model.Elemental;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.UI.Model;

/// <summary>What is of no use here is dim; what fits the place that the player wants to fill shines.</summary>
public sealed partial class Inventory
{
    private IReadOnlyList<ElementalType> _elementalTypes = [];
    private List<(ItemType Type, Predicate<InventoryItem> IsDim)> _dims = [];

    public void UpdateDimmedInventoryItem()
    {
        foreach (var conditions in _dims.ToLookup(dim => dim.Type, dim => dim.IsDim))
        {
            foreach (var item in _items[TabOf(conditions.Key)])
            {
                item.DimObjectEnabled.Value = conditions.Any(isDim => isDim(item));
            }
        }
    }

    /// <summary>Adds conditions to the present ones, until the bag is set up anew.</summary>
    public void ApplyAdditionalDimConditions(IReadOnlyList<(ItemType Type, Predicate<InventoryItem> IsDim)> conditions)
    {
        _dims.AddRange(conditions);
        UpdateDimmedInventoryItem();
        UpdateNotifications();
        Refresh();
    }

    /// <summary>Dims more runes, until the bag is filled anew.</summary>
    public void ApplyAdditionalRuneDimConditions(IReadOnlyList<Predicate<InventoryItem>> conditions)
    {
        foreach (var item in _items[InventoryTabType.Rune])
        {
            item.DimObjectEnabled.Value |= conditions.Any(isDim => isDim(item));
        }

        Refresh();
    }

    public void Focus(ItemType itemType, ItemSubType subType, IReadOnlyList<ElementalType> elementalTypes) => Focus(
        TabOf(itemType), item => item.ItemBase!.ItemSubType == subType
            && (itemType != ItemType.Equipment || elementalTypes.Contains(item.ItemBase.ElementalType)));

    public void Focus(RuneType runeType) => Focus(InventoryTabType.Rune, item => RowOf(item)?.RuneType == (int)runeType);

    public void ClearFocus()
    {
        foreach (var item in _items.Values.SelectMany(list => list))
        {
            item.Focused.Value = false;
        }
    }

    private void Focus(InventoryTabType type, Predicate<InventoryItem> fits)
    {
        Tabs.Choose(type);
        foreach (var item in _items[type])
        {
            item.Focused.Value = fits(item);
        }
    }
}
