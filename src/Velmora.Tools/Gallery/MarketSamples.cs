namespace Velmora.Tools.Gallery;

using System.Globalization;
using Velmora.Engine;
using Velmora.UI;
using static Velmora.Tools.Gallery.SampleParts;

internal static class MarketSamples
{
    private static readonly (int Id, int Level, int Options, decimal Price)[] Blades =
    [
        (10151001, 7, 4, 4200), (10164000, 3, 3, 3650), (10154000, 5, 3, 2980), (10161000, 0, 2, 2400), (10143000, 9, 4, 2150), (10152000, 4, 3, 1800), (10150000, 2, 2, 1640), (10141000, 6, 3, 1200),
        (10142000, 3, 2, 960), (10144000, 0, 1, 880), (10133000, 8, 3, 640), (10140000, 1, 2, 520), (10131000, 5, 2, 410), (10134000, 2, 1, 380), (10132000, 0, 1, 240), (10121000, 4, 2, 120), (10124000, 0, 1, 90), (10110000, 0, 0, 12),
    ];

    public static IEnumerable<Page> All =>
    [
        Views.Of<ShopSell>("town-sell"), Views.Of<ShopSell>("town-sell-narrow", width: 1024, height: 768),
        Views.Of<ShopBuy>("town-buy", Browse), Views.Of<ShopBuy>("town-buy-basket", FillBasket), Views.Of<ShopBuy>("town-buy-narrow", Browse, width: 1024, height: 768),
    ];

    [Sample]
    private static void Fill(ShopBuy shop)
    {
        HeaderSamples.Over(shop, AssetVisibleState.Shop);
        var view = shop.view;
        view.itemTypeFilters[0].toggleDropdown.IsOn = true;
        view.itemTypeFilters[0].dropdown.SetActive(true);
        view.itemTypeFilters[0].items[0].IsOn = true;
        view.sortButton.Text = "Combat power";
        view.loading.SceneObject.SetActive(false);
        Stock(view, Blades);
    }

    [Sample]
    private static void Fill(ShopSell shop)
    {
        HeaderSamples.Over(shop, AssetVisibleState.Shop);
        shop.view.itemSubTypeFilter.Options = ["Everything", "Weapons", "Armour"];
        shop.view.sortFilter.Options = ["Combat power", "Price"];
        shop.speechBubble.Say("What do you part with today?");
        Stock(shop.view, Blades[2], Blades[6], Blades[9], Blades[12], Blades[15]);
        SampleBag.Fill(shop.inventory);
    }

    public static void Browse(ShopBuy shop)
    {
        shop.view.cartView.SceneObject.SetActive(false);
        shop.view.resetButton.SceneObject.SetActive(false);
    }

    private static void FillBasket(ShopBuy shop)
    {
        Browse(shop);
        var cart = shop.view.cartView;
        cart.SceneObject.SetActive(true);
        cart.priceText.Text = "10,970";
        var shelf = shop.view.SceneObject.GetAllInChildren<ShopItemView>().ToArray();
        for (var i = 0; i < shelf.Length; i++)
        {
            shelf[i].baseItemView.Mark(i < 8 && i % 2 == 0 ? CellMarks.Chosen : CellMarks.None);
        }

        for (var i = 0; i < cart.cartItems.Count; i++)
        {
            var item = cart.cartItems[i];
            Hide(item.expiredObject, item.levelLimitObject);
            item.minus.Enabled = i < 4;
            if (i < 4)
            {
                item.baseItemView.Put(Blades[i * 2].Id, level: Blades[i * 2].Level);
            }
        }
    }

    /// <summary>As many things as the shelves hold.</summary>
    public static void Stock(ShopView view, params ReadOnlySpan<(int Id, int Level, int Options, decimal Price)> goods)
    {
        var (grid, room) = (view.gridLayoutGroup, view.gridLayoutGroup.Rect.Size);
        var (columns, rows) = ((int)((room.X + grid.Spacing.X) / (grid.CellSize.X + grid.Spacing.X)), (int)(room.Y / grid.CellSize.Y));
        for (var i = 0; i < rows; i++)
        {
            view.shelf();
        }

        for (var i = 0; i < Math.Min(goods.Length, rows * columns); i++)
        {
            var (cell, good) = (view.cell(), goods[i]);
            cell.baseItemView.Put(good.Id, level: good.Level, marks: i == 1 ? CellMarks.Chosen : CellMarks.None);
            cell.priceText.Text = good.Price.ToString("N0", CultureInfo.InvariantCulture);
            cell.optionTag.Value = good.Options;
            Hide(cell.expiredObject, cell.loadingObject, cell.customCraftArea);
            cell.levelLimitObject.SetActive(i == 3);
        }

        view.pageText.Text = "1";
    }
}
