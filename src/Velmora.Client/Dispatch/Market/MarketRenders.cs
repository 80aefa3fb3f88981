namespace Velmora.Dispatch.Market;

using System.Security.Cryptography;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Common;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.Market;
using Velmora.Model.State;
using Velmora.Renderers;
using Velmora.State;
using Velmora.UI;
using static Velmora.Dispatch.ActionHandler;

internal static class MarketRenders
{
    public static IEnumerable<Render> All =>
    [
        Render.Own<RegisterProduct>(Offer, only: evaluation => IsHero(evaluation.Action.AvatarAddress)),
        Render.Own<CancelProductRegistration>(
            TakeBack, evaluation => Refuse(evaluation, evaluation.Action.ProductInfos),
            evaluation => IsHero(evaluation.Action.AvatarAddress)),
        Render.Own<ReRegisterProduct>(
            Change, evaluation => Refuse(evaluation, evaluation.Action.ReRegisterInfos.Select(info => info.Item1)),
            evaluation => IsHero(evaluation.Action.AvatarAddress)),
        Render.Any<BuyProduct>(
            evaluation => evaluation.Exception is null
                && evaluation.Action.ProductInfos.Select(info => info.AgentAddress).Contains(States.Instance.AgentState!.Address),
            Deal),
        Render.Own<BuyProduct>(Deal, evaluation => Refuse(evaluation, evaluation.Action.ProductInfos)),
    ];

    /// <summary>Handles a failed deal: offers that are gone are removed, and the player is told.</summary>
    private static async Task Refuse<T>(ActionEvaluation<T> evaluation, IEnumerable<IProductInfo> wanted)
        where T : ActionBase
    {
        var infos = wanted.ToArray();
        var gone = await evaluation.Read((agent, after) => infos.Where(info =>
            info is not ItemProductInfo { Legacy: true } && agent.GetProduct(after.OutputState, info.ProductId) is null)
            .Select(info => info.ProductId)
            .ToArray());
        ReactiveShopState.Take(gone);
        if (infos.Any(info => IsHero(info.AvatarAddress)))
        {
            AskForOwnOffers();
        }

        if (gone.Length > 0 && Widget.TryFind<ShopBuy>(out var shop) && shop.IsActive())
        {
            shop.View.Load(); // a seller who changes his price has made another offer of it
            if (evaluation.Action is BuyProduct)
            {
                shop.View.PutBack(infos.Select(info => info.ProductId).Except(gone));
            }
        }

        await (gone.Length == 0
            ? ActionHandler.Refuse(evaluation)
            : ActionHandler.Refuse<T>(
                evaluation.Action is BuyProduct && infos.Length > 1 ? "UI_BASKET_NOT_BOUGHT" : "UI_SALE_PERIOD_HAS_EXPIRED")(evaluation));
    }

    private static async Task Offer(ActionEvaluation<RegisterProduct> evaluation)
    {
        var offered = evaluation.Action.RegisterInfos.ToArray();
        var id = new Libzarn.Action.Random(evaluation.RandomSeed).GenerateRandomGuid();
        var product = await evaluation.Read((agent, after) => agent.GetProduct(after.OutputState, id));
        await ReloadAsync(evaluation);
        await UpdateActionPointAsync(evaluation);
        await UpdateBalancesAsync(evaluation, [.. offered.OfType<AssetInfo>().Select(info => info.Asset.Currency)]);
        States.Instance.RemoveCurrentItemSlotStates(offered.OfType<RegisterInfo>().Select(info => info.TradableId));
        AskForOwnOffers();
        Say("NOTIFICATION_SELL_COMPLETE", "NOTIFICATION_MULTIPLE_SELL_COMPLETE", product);
    }

    private static async Task TakeBack(ActionEvaluation<CancelProductRegistration> evaluation)
    {
        var infos = evaluation.Action.ProductInfos;
        var products = await evaluation.Read(
            (agent, after) => infos.ConvertAll(info => agent.GetProduct(after.PreviousState, info.ProductId)));
        await ReloadAsync(evaluation);
        await UpdateActionPointAsync(evaluation);
        await UpdateBalancesAsync(evaluation, [.. products.OfType<FavProduct>().Select(product => product.Asset.Currency)]);
        AskForOwnOffers();
        if (products is [{ } only])
        {
            LocalLayerModifier.AddNewMail(ActionManager.Hero, only.ProductId);
            Say("NOTIFICATION_SELL_CANCEL_COMPLETE", "NOTIFICATION_MULTIPLE_SELL_CANCEL_COMPLETE", only);
        }
        else
        {
            Say(L10nManager.Localize("NOTIFICATION_CANCELREGISTER_ALL_COMPLETE"));
        }
    }

    private static async Task Change(ActionEvaluation<ReRegisterProduct> evaluation)
    {
        var infos = evaluation.Action.ReRegisterInfos;
        var product = await evaluation.Read((agent, after) => agent.GetProduct(after.PreviousState, infos[0].Item1.ProductId));
        await ReloadAsync(evaluation);
        await UpdateActionPointAsync(evaluation);
        AskForOwnOffers();
        if (infos.Count == 1 && product is not null)
        {
            Say("NOTIFICATION_REREGISTER_COMPLETE", "NOTIFICATION_MULTIPLE_REREGISTER_COMPLETE", product, infos[0].Item2.Price);
        }
        else
        {
            Say(L10nManager.Localize("NOTIFICATION_REREGISTER_ALL_COMPLETE"));
        }
    }

    /// <summary>
    /// Shows a deal in which the player has bought or sold; all his heroes share one purse. Other sellers' offers in the deal are left out.
    /// </summary>
    private static async Task Deal(ActionEvaluation<BuyProduct> evaluation)
    {
        var action = evaluation.Action;
        var isBuyer = IsHero(evaluation.Action.AvatarAddress);
        ReactiveShopState.Take(action.ProductInfos.Select(info => info.ProductId));
        await ReloadAsync(evaluation);
        if (States.Instance.CurrentAvatarState is null)
        {
            return; // choosing a hero reads his letters and offers
        }

        if (!isBuyer)
        {
            AskForOwnOffers();
        }

        var mails = ActionRenderHandler.Instance.Battle.Letters.OfType<ProductMail>()
            .Where(mail => action.ProductInfos.Any(info => info.ProductId == mail.Id))
            .ToArray();
        Array.ForEach(mails, mail => LocalLayerModifier.AddNewMail(ActionManager.Hero, mail.Id));
        // A full mailbox has dropped the letters of these.
        var untold = action.ProductInfos
            .Where(info => (isBuyer || IsHero(info.AvatarAddress)) && mails.All(mail => mail.Id != info.ProductId))
            .ToArray();
        Product[] products =
        [
            .. mails.Select(mail => mail.Product).OfType<Product>(),
            .. await evaluation.Read((agent, after) =>
                untold.Select(info => agent.GetProduct(after.PreviousState, info.ProductId)).OfType<Product>().ToArray()),
        ];
        if (isBuyer)
        {
            await UpdateBalancesAsync(evaluation, [.. products.OfType<FavProduct>().Select(product => product.Asset.Currency).Distinct()]);
        }

        var buyer = AvatarState.TagOf(action.AvatarAddress);
        foreach (var alike in products.GroupBy(product => Describe(product).Name)) // equal messages would be told once
        {
            var name = alike.Key;
            var count = alike.Sum(product => Describe(product).Count);
            var price = alike.Select(product => product.Price).Aggregate((sum, more) => sum + more).ToPrice();
            Say((isBuyer, count > 1) switch
            {
                (true, true) => L10nManager.Localize("NOTIFICATION_MULTIPLE_BUY_BUYER_COMPLETE", name, price, count.Parted()),
                (true, false) => L10nManager.Localize("NOTIFICATION_BUY_BUYER_COMPLETE", name, price),
                (false, true) => L10nManager.Localize("NOTIFICATION_MULTIPLE_BUY_SELLER_COMPLETE", buyer, name, count.Parted()),
                _ => L10nManager.Localize("NOTIFICATION_BUY_SELLER_COMPLETE", buyer, name),
            }, NotificationCell.NotificationType.Notification);
        }

        Widget.Find<HeaderMenuStatic>().UpdatePortalRewardOnce("PORTAL_REWARD_NOTIFICATION_TRADING_ACTION");
        RenderQuest(ActionManager.Avatar);
    }

    /// <summary>Reads the chosen hero's offers again, without waiting for the market's service.</summary>
    internal static void AskForOwnOffers()
    {
        if (States.Instance.CurrentAvatarState is null)
        {
            return; // choosing a hero reads them
        }

        ReactiveShopState.RequestSellProductsAsync().Forget("The player's offers");
        if (Widget.TryFind<ShopSell>(out var shop) && shop.IsActive())
        {
            shop.UpdateInventory();
        }
    }

    private static (string Name, int Count) Describe(Product? product) => product switch
    {
        ItemProduct item => (((ItemBase)item.TradableItem).GetLocalizedName(), item.ItemCount),
        FavProduct fav => (fav.Asset.GetLocalizedName(), (int)fav.Asset.MajorUnit),
        _ => (string.Empty, 0),
    };

    private static void Say(string one, string many, Product? product, FungibleAssetValue? price = null)
    {
        var (name, count) = Describe(product);
        Say(count > 1
            ? L10nManager.Localize(many, name, count.Parted(), price?.ToPrice())
            : L10nManager.Localize(one, name, price?.ToPrice()));
    }

    private static void Say(
        string text, NotificationCell.NotificationType type = NotificationCell.NotificationType.Information) =>
        OneLineSystem.Push(MailType.Auction, text, type);

    private static Product? GetProduct(this IAgent agent, HashDigest<SHA256> root, Guid id) =>
        agent.GetState(root, (ReservedAddresses.LegacyAccount, Product.DeriveAddress(id))) is List product
            ? ProductFactory.DeserializeProduct(product)
            : null;
}
