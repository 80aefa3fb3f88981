/*
 * Answers whether an item or currency may go into a synthesis or onto the market, by combining the
 * fixed lists of the actions with the restriction table. Both must agree, so a permission in the
 * table does not lift a ban in code.
 */
namespace Velmora.Lookup;

using Libzarn.Types.Assets;
using Velmora.Action;
using Velmora.Game;
using Velmora.Model.Item;

/// <summary>What may not be sold or used up, as the chain will see it.</summary>
public static class RestrictionHelper
{
    public static bool CanUseAsSynthesizeMaterial(int itemId) =>
        !Synthesize.InvalidMaterialItemId.Contains(itemId) && TableSheets.Instance.RestrictionSheet.IsItemSynthesizeMaterial(itemId);

    public static bool CanRegisterItem(ItemBase item) =>
        item is ITradableItem && TableSheets.Instance.RestrictionSheet.IsItemMarketRegistrable(item.Id);

    public static bool CanRegisterCurrency(Currency currency) => CanRegisterTicker(currency.Ticker);

    public static bool CanRegisterTicker(string ticker)
    {
        // All three checks need the unwrapped ticker, so that a wrapped currency is judged like
        // its plain form.
        var plain = Currencies.UnwrapTicker(ticker);
        return !Currencies.IsItemCurrencyTicker(plain)
            && RegisterProduct.NonTradableTickerCurrencies.All(currency => currency.Ticker != plain)
            && TableSheets.Instance.RestrictionSheet.IsCurrencyMarketRegistrable(plain);
    }
}
