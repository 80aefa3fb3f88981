namespace Velmora.UI;

using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.UI.Model;

/// <summary>The bag on the market, where things that can be sold come first.</summary>
public sealed partial class Inventory
{
    private bool _isForSale;

    public void SetShop(Action<InventoryItem> clickItem)
    {
        _isForSale = true;
        SetAction(clickItem);
        SetInventoryTab(BattleType.Adventure);
    }

    private IEnumerable<InventoryItem> GetModelsForSale(InventoryTabType type)
    {
        var items = GetModels(type);
        return type switch
        {
            InventoryTabType.Rune => items,
            InventoryTabType.FungibleAsset => items.OrderByDescending(item => item.Tradable.Value)
                .ThenByDescending(item => Tickers.GetTickerGrade(item.FungibleAssetValue.Currency.Ticker)),
            InventoryTabType.Equipment or InventoryTabType.Costume =>
                BySale(items).ThenBy(item => item.ItemBase!.ItemSubType).ThenByDescending(item => item.Power),
            _ => BySale(items),
        };
    }

    private static IOrderedEnumerable<InventoryItem> BySale(IEnumerable<InventoryItem> items) =>
        items.OrderByDescending(item => item.ItemBase is ITradableItem).ThenByDescending(item => item.ItemBase!.Grade);
}
