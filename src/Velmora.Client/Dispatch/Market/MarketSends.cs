namespace Velmora.Dispatch.Market;

using Libzarn.Crypto;
using R3;
using Velmora.Action;
using Velmora.Renderers;
using Velmora.State;

/// <summary>Offers: made, changed, taken back and bought.</summary>
public static class MarketSends
{
    public static Observable<ActionEvaluation<RegisterProduct>> RegisterProduct(
        this ActionManager manager, Address avatarAddress, List<IRegisterInfo> registerInfos, bool chargeAp) => manager.Send(
            new RegisterProduct { AvatarAddress = avatarAddress, RegisterInfos = registerInfos, ChargeAp = chargeAp },
            How(avatarAddress, chargeAp) with
            {
                Event = (
                    "Vantor/RegisterProduct",
                    [("ProductType", $"{registerInfos[0].Type}"), ("Price", $"{registerInfos[0].Price}"), ("Count", registerInfos.Count)]),
                Changes =
                [
                    .. registerInfos.OfType<RegisterInfo>()
                        .Select(info => LocalChange.TradableItems(avatarAddress, info.TradableId, info.ItemCount)),
                    .. registerInfos.OfType<AssetInfo>().Select(info => LocalChange.Balance(avatarAddress, info.Asset)),
                    LocalChange.ApStones(avatarAddress, 1).When(chargeAp),
                ],
            });

    public static Observable<ActionEvaluation<CancelProductRegistration>> CancelProductRegistration(
        this ActionManager manager, Address avatarAddress, List<IProductInfo> productInfo, bool chargeAp) => manager.Send(
            new CancelProductRegistration { AvatarAddress = avatarAddress, ProductInfos = productInfo, ChargeAp = chargeAp },
            How(avatarAddress, chargeAp, productInfo) with { Event = ("Vantor/CancelProductRegistration", []) });

    public static Observable<ActionEvaluation<ReRegisterProduct>> ReRegisterProduct(
        this ActionManager manager, Address avatarAddress, List<(IProductInfo, IRegisterInfo)> reRegisterInfos, bool chargeAp) =>
            manager.Send(
                new ReRegisterProduct { AvatarAddress = avatarAddress, ReRegisterInfos = reRegisterInfos, ChargeAp = chargeAp },
                How(avatarAddress, chargeAp, reRegisterInfos.Select(info => info.Item1)));

    public static Observable<ActionEvaluation<BuyProduct>> BuyProduct(
        this ActionManager manager, Address avatarAddress, List<IProductInfo> productInfos)
    {
        Guid[] wanted = [.. productInfos.Select(info => info.ProductId)];
        return manager.Send(
            new BuyProduct { AvatarAddress = avatarAddress, ProductInfos = productInfos },
            new()
            {
                Changes = [LocalChange.Offers(wanted)],
                DoneUnheard = () => ReactiveShopState.Take(wanted), // the market may still list them
            });
    }

    /// <summary>Buys offers of the older shop, which some networks still have.</summary>
    public static Observable<ActionEvaluation<Buy>> Buy(this ActionManager manager, List<PurchaseInfo> purchaseInfos) =>
        manager.Send(new Buy { BuyerAvatarAddress = ActionManager.Hero, PurchaseInfos = purchaseInfos });

    /// <summary>A deal takes action points. When the player agrees, a stone refills them first.</summary>
    private static Sending How(Address avatar, bool chargeAp, IEnumerable<IProductInfo>? offers = null) => new()
    {
        Changes = [LocalChange.ApStones(avatar, 1).When(chargeAp)],
        Marks = [LocalChange.Charging(avatar), .. offers?.Select(offer => LocalChange.Busy(LoadingHelper.Offers, offer.ProductId)) ?? []],
        DoneUnheard = MarketRenders.AskForOwnOffers,
    };
}
