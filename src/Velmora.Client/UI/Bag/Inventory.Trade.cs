namespace Velmora.UI;

using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.UI.Model;

/// <summary>The bag on the market, where things that can be sold come first, and the one beside the mill.</summary>
public sealed partial class Inventory
{
    private bool _isForSale;
    private bool _isForMill;

    public void SetShop(Action<InventoryItem> clickItem)
    {
        _isForSale = true;
        SetAction(clickItem);
        SetInventoryTab(BattleType.Adventure);
    }

    /// <summary>Shows the equipment, which alone can be ground, until the bag is set up for something else.</summary>
    /// <param name="click">Hears of each press on a piece.</param>
    /// <param name="onUpdate">After every change of the bag.</param>
    public void SetGrinding(Action<ItemBase> click, System.Action onUpdate)
    {
        _isForMill = true;
        SetAction(item =>
        {
            ClearSelectedItem();
            click(item.ItemBase!);
        });
        SetInventoryTab(BattleType.Adventure, onUpdate);
    }

    /// <summary>Marks the equipment that lies elsewhere already.</summary>
    public void MarkTaken(Predicate<ItemBase> isTaken)
    {
        foreach (var item in _items[InventoryTabType.Equipment])
        {
            item.Taken.Value = isTaken(item.ItemBase!);
        }
    }

    private IEnumerable<InventoryItem> GetModelsForSale(InventoryTabType type)
    {
        var items = GetModels(type);
        return type switch
        {
            InventoryTabType.Rune => items,
            InventoryTabType.FungibleAsset => items.OrderByDescending(item => item.Tradable.Value)
                .ThenByDescending(item => RuneFrontHelper.TryGetRuneData(item.FungibleAssetValue.Currency.Ticker, out var rune)
                    ? Tickers.GetTickerGrade(rune.Ticker)
                    : 0),
            InventoryTabType.Equipment or InventoryTabType.Costume =>
                BySale(items).ThenBy(item => item.ItemBase!.ItemSubType).ThenByDescending(item => item.Power),
            _ => BySale(items),
        };
    }

    private static IOrderedEnumerable<InventoryItem> BySale(IEnumerable<InventoryItem> items) =>
        items.OrderByDescending(item => item.ItemBase is ITradableItem).ThenByDescending(item => item.ItemBase!.Grade);
}
