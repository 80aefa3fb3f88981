/*
 * Lists gallery views of buying, selling, offering and retrieving goods on the market. Sell is the
 * base of the selling views: it makes sure that the hero has offers on the chain and then opens
 * the sell screen, and PressOwn and PressOld build on it. PressCarried opens the same screen but
 * presses a thing in the bag, which leads to its tooltip and from there to the offer popup. The
 * result popups at the end of the list are filled directly, with no purchase run.
 */
namespace Velmora.Tools.Gallery.Views;

using Velmora.Action;
using Velmora.Game;
using Velmora.Helper;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.Model.Market;
using Velmora.Module;
using Velmora.State;
using Velmora.Tools.Worlds;
using Velmora.UI;
using Velmora.UI.Model;
using static Velmora.UI.Widget;
using Inventory = Velmora.UI.Inventory;
using Market = Velmora.LocalNet.Services.Market;

internal static class MarketViews
{
    private const int Sword = 10110000;

    public static IEnumerable<View> All =>
    [
        new("town-buy", Hero.Played, _ => Find<ShopBuy>().Show()),
        new("town-buy-narrow", Hero.Played, _ => Find<ShopBuy>().Show()) { Size = View.Narrow },
        new("town-buy-basket", Hero.Played, g =>
        {
            Find<ShopBuy>().Show();
            // Lets the host run on before goods are looked up, since GoodsOf finds just those item
            // views that are active by then.
            g.Host.Advance(1);
            Find<ShopBuy>().View.ShowCartButton.Press();
            // ToArray fixes the four goods before the first press; GoodsOf is lazy and would
            // otherwise walk the scene while the presses change it.
            foreach (var good in GoodsOf(Find<ShopBuy>().View).Take(4).ToArray())
            {
                good.BaseItemView.Press();
            }
        }),
        new("town-sell", Hero.Played, Sell),
        new("town-sell-narrow", Hero.Played, Sell) { Size = View.Narrow },
        new("town-sell-old", Hero.Played, PressOld),
        new("town-sell-old-narrow", Hero.Played, PressOld) { Size = View.Narrow },
        new("town-item-buy", Hero.Played, g =>
        {
            Find<ShopBuy>().Show();
            g.Host.Advance(1);
            GoodsOf(Find<ShopBuy>().View).First().BaseItemView.Press();
        }),
        new("town-item-sell", Hero.Played, PressOwn),
        new("town-item-food", Hero.Played, _ => PressFood()),
        new("town-offer", Hero.Played, _ =>
        {
            PressFood();
            Find<ConsumableTooltip>().SubmitButton.Press();
        }),
        new("town-offer-wanted", Hero.Played, _ =>
        {
            // The collection state is prepared first, because the choice below asks
            // CollectionModel which collections still miss the thing.
            CollectionViews.Complete(ItemType.Equipment);
            // Takes the first thing that can be traded, is not worn and is named by at least one
            // collection as missing; First throws if the bag has none.
            PressCarried(bag => bag.EquipmentButton, things => things.First(thing =>
                thing.Tradable.Value && !thing.Equipped.Value && CollectionModel.NameMissed([thing.ItemBase!]).Length > 0));
            Find<EquipmentTooltip>().SubmitButton.Press();
        }),
        new("town-offer-back", Hero.Played, _ => Find<UI.ItemCountAndPricePopup>().Pop(new()
        {
            TitleText = { Value = L10nManager.Localize("UI_RETRIEVE") }, InfoText = { Value = L10nManager.Localize("UI_RETRIEVE_INFO") },
            PriceInteractable = { Value = false }, Item = { Value = new(Gains.Of(600203, 1).ItemBase!, 12, 1, 12) },
        })),
        new("town-bought", Hero.Played, g => Find<BuyItemInformationPopup>().Pop(
            Market.OffersOf<ItemProduct>(g.Game.Chain.World).Select(offer => (ItemBase)offer.TradableItem).First(), 1, () => { })),
        new("town-bought-stones", Hero.Played, _ => Find<BuyFungibleAssetInformationPopup>().Show(
            RuneHelper.ToCurrency(TableSheets.Instance.RuneSheet.First!) * 120, () => { })),
        new("town-made-nothing", Hero.Played, _ => Find<BuyItemInformationPopup>().Pop(
            ItemFactory.CreateItem(TableSheets.Instance.ItemSheet[Sword], new Libzarn.Action.Random(0)), 1, () => { }, isSuccess: false,
            (Gains.Of(303304, 1).ItemBase!, 12), (Gains.Of(306011, 1).ItemBase!, 3))),
    ];

    /// <summary>
    /// The views are searched anew at each enumeration and inactive ones are dropped, so call this
    /// after the shop has filled its list.
    /// </summary>
    private static IEnumerable<ShopItemView> GoodsOf(ShopView view) =>
        view.SceneObject.GetAllInChildren<ShopItemView>().Where(good => good.SceneObject.ActiveInTree);

    /// <summary>The hero puts some of his things up, unless he has.</summary>
    private static void Sell(Ground g)
    {
        var hero = States.Instance.CurrentAvatarState!;
        // Also true when the market has no offers at all, as All holds for an empty sequence. Once
        // the hero has an offer, a later call skips the registration.
        if (Market.OffersOf<Product>(g.Game.Chain.World).All(offer => offer.SellerAvatarAddress != hero.Address))
        {
            // Gives the hero exactly the action points that registering costs, so the action below
            // can pay for itself. The changed world has to be assigned back to the chain.
            g.Game.Chain.World = g.Game.Chain.World.SetActionPoint(hero.Address, RegisterProduct.CostAp);
            var worn = States.Instance.Worn;
            // Keeps things that are unlocked, allowed on the market, past their required block and
            // not worn. Things without a non-fungible id cannot be matched against the worn ids
            // and pass the last test.
            var goods = hero.Inventory.Items.Where(entry => !entry.Locked && RestrictionHelper.CanRegisterItem(entry.ItemBase))
                .Select(entry => (ITradableItem)entry.ItemBase)
                .Where(thing => thing.RequiredBlockIndex <= g.Game.Chain.BlockIndex)
                .Where(thing => thing is not INonFungibleItem piece || !worn.Contains(piece.NonFungibleId));
            // Offers up to five things, one of each, at rising prices: the index runs from 0 to 4,
            // which gives 240, 400, 560, 720 and 880 in the gold currency.
            RegisterProduct offers = new()
            {
                AvatarAddress = hero.Address,
                RegisterInfos = [.. goods.Take(5).Select((thing, i) => new RegisterInfo
                {
                    AvatarAddress = hero.Address, TradableId = thing.TradableId, ItemCount = 1,
                    Type = ((ItemBase)thing).ItemType.ToProductType(),
                    Price = States.Instance.GoldBalanceState!.Gold.Currency * (240 + (160 * i)),
                })],
            };
            // Run hands back a failure instead of throwing it; throwing here stops the view before
            // it opens a shop without the expected offers.
            if (g.Game.Run(offers) is { } failure)
            {
                throw failure;
            }
        }

        Find<ShopSell>().Show();
    }

    private static void PressOwn(Ground g)
    {
        Sell(g);
        g.Host.Advance(1);
        GoodsOf(Find<ShopSell>().View).First().BaseItemView.Press();
    }

    /// <summary>Offers of the older shop end.</summary>
    private static void PressOld(Ground g)
    {
        Sell(g);
        g.Host.Advance(1);
        // Replaces the list with copies marked as legacy, each under a fresh id. This changes the
        // client's reactive state and leaves the offers on the chain as they were.
        ReactiveShopState.SellItemProducts.Value =
            [.. ReactiveShopState.SellItemProducts.Value.Select(offer => offer with { ProductId = Guid.NewGuid(), Legacy = true })];
        // Gives the screen two steps to take up the new list before the first good is looked up
        // and pressed.
        g.Host.Step(2);
        GoodsOf(Find<ShopSell>().View).First().BaseItemView.Press();
    }

    /// <summary>
    /// The tab function picks the bag's tab and the other one picks a thing among its items; the
    /// sell screen must be open first, as its inventory is the one pressed.
    /// </summary>
    private static void PressCarried(Func<Inventory, MarkedTab> tab, Func<IEnumerable<InventoryItem>, InventoryItem> which)
    {
        Find<ShopSell>().Show();
        BagViews.Press(Find<ShopSell>().Inventory, tab, which);
    }

    private static void PressFood()
    {
        // The first dish in the sheet with a grade of 3 or more.
        var food = TableSheets.Instance.ConsumableItemSheet.Values.First(dish => dish.Grade > 2);
        if (!States.Instance.CurrentAvatarState!.Inventory.HasItem(food.Id))
        {
            // Adds six dishes made with seeds 0 to 5, so the consumable tab has something to
            // press. This is skipped if the hero has the dish already.
            BagViews.Carry(Enumerable.Range(0, 6).Select(i => (ItemFactory.CreateItem(food, new Libzarn.Action.Random(i)), 1)));
        }

        PressCarried(bag => bag.ConsumableButton, things => things.First());
    }
}
