namespace Velmora.Tools.Gallery;

using Velmora.ApiClient.Market;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.UI;

internal static class MarketSamples
{
    private static readonly (int Id, int Level, int Options, decimal Price)[] Blades =
    [
        (10151001, 7, 4, 4200), (10164000, 3, 3, 3650), (10154000, 5, 3, 2980), (10161000, 0, 2, 2400), (10143000, 9, 4, 2150),
        (10152000, 4, 3, 1800), (10150000, 2, 2, 1640), (10141000, 6, 3, 1200),
        (10142000, 3, 2, 960), (10144000, 0, 1, 880), (10133000, 8, 3, 640), (10140000, 1, 2, 520), (10131000, 5, 2, 410),
        (10134000, 2, 1, 380), (10132000, 0, 1, 240), (10121000, 4, 2, 120), (10124000, 0, 1, 90), (10110000, 0, 0, 12),
    ];

    public static IEnumerable<Page> All =>
    [
        Drawn.Of<ShopSell>("town-sell"), Drawn.Of<ShopSell>("town-sell-narrow", width: 1024, height: 768),
        Drawn.Of<ShopSell>("town-sell-old", OfferOld), Drawn.Of<ShopSell>("town-sell-old-narrow", OfferOld, width: 1024, height: 768),
        Drawn.Of<ShopBuy>("town-buy"), Drawn.Of<ShopBuy>("town-buy-basket", FillBasket),
        Drawn.Of<ShopBuy>("town-buy-narrow", width: 1024, height: 768),
    ];

    [Sample]
    private static void Fill(ShopBuy shop)
    {
        Open(shop);
        shop.View.Show(_ => { });
        ReactiveShopState.BuyItemProducts.Value = [.. Blades.Select(blade => Offer(blade))];
    }

    [Sample]
    private static void Fill(ShopSell shop)
    {
        Open(shop);
        shop.SpeechBubble.Say(L10nManager.Localize("SPEECH_SHOP_GREETING_0"));
        shop.View.Show(_ => { });
        ReactiveShopState.SellItemProducts.Value = [.. ((int[])[2, 6, 9, 12, 15]).Select(i => Offer(Blades[i]))];
        SampleBag.Fill(shop.Inventory);
    }

    /// <summary>One offer is of the older shop, so it ends unless it is renewed.</summary>
    private static void OfferOld(ShopSell shop) =>
        ReactiveShopState.SellItemProducts.Value = [.. ReactiveShopState.SellItemProducts.Value, Offer(Blades[0], isOld: true)];

    private static void Open(Widget shop)
    {
        SamplePlayer.Tell();
        HeaderSamples.Over(shop, AssetVisibleState.Shop);
    }

    private static void FillBasket(ShopBuy shop)
    {
        shop.View.ShowCartButton.Press();
        shop.StartRoutine(Choose());

        IEnumerator<Wait?> Choose()
        {
            yield return null; // first the goods come
            yield return null;
            foreach (var good in shop.View.SceneObject.GetAllInChildren<ShopItemView>().Take(8).Where((_, i) => i % 2 == 0).ToArray())
            {
                good.BaseItemView.Press();
            }
        }
    }

    private static ItemProductResponseModel Offer((int Id, int Level, int Options, decimal Price) blade, bool isOld = false) => new()
    {
        ProductId = Guid.NewGuid(), ItemId = blade.Id, IconId = blade.Id, ItemType = ItemType.Equipment,
        ItemSubType = ItemSubType.Weapon, Level = blade.Level,
        OptionCountFromCombination = blade.Options, Price = blade.Price, Quantity = 1, Legacy = isOld,
    };
}
