namespace Velmora.Action;

using Libzarn.Action;
using Libzarn.Action.State;
using LibZq.Model.Order;
using Tagvex.Types;
using Velmora.Model.Market;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Takes listings back and puts something on the market in their place, mostly the same at another price.</summary>
[ActionType("re_register_product2")]
public class ReRegisterProduct : SellerAction
{
    public List<(IProductInfo, IRegisterInfo)> ReRegisterInfos = [];

    protected override string RequestsKey => "r";

    protected override List Requests
    {
        get => new(ReRegisterInfos.Select(pair => new List(pair.Item1.Serialize(), pair.Item2.Serialize())));
        set => ReRegisterInfos = value.ToList(pair => (
            ProductFactory.DeserializeProductInfo((List)((List)pair)[0]),
            ProductFactory.DeserializeRegisterInfo((List)((List)pair)[1])));
    }

    public override IWorld Execute(IActionContext context)
    {
        GasTracer.UseGas(1);
        CheckCount(ReRegisterInfos.Count, nameof(ReRegisterInfos), "ReRegisterInfos was empty.");
        var world = context.PreviousState;
        var gold = world.GetGoldCurrency();
        world.TryGetPatchedSheet<RestrictionSheet>(out var restrictions);
        foreach (var (listed, next) in ReRegisterInfos)
        {
            next.Check(AvatarAddress, gold);
            CheckOwn(listed, context);
        }

        var avatar = GetSeller(context, "failed to load avatar state");
        var actionPoint = PayActionPoint(context, avatar);
        var products = GetProducts(ref world);
        var random = context.GetRandom();
        var addressesHex = GetSignerAndOtherAddressesHex(context, AvatarAddress);
        foreach (var (listed, next) in ReRegisterInfos.OrderBy(pair => pair.Item2.Type).ThenBy(pair => pair.Item2.Price))
        {
            world = listed is ItemProductInfo { Legacy: true } request
                ? CancelOrder(context, world, request, avatar, addressesHex)
                : CancelProductRegistration.Cancel(products, listed, world, avatar, context);
            world = RegisterProduct.Register(context, next, avatar, products, world, random, restrictions);
        }

        return SetSeller(world, avatar, actionPoint, products);
    }

    private static IWorld CancelOrder(
        IActionContext context, IWorld world, ItemProductInfo request, AvatarState avatar, string addressesHex)
    {
        OrderDigestListState openOrders =
            new(world.RequireRecord(OrderDigestListState.DeriveAddress(avatar.Address), nameof(OrderDigest), $"{addressesHex} "));
        var order = request.GetOrder(world, addressesHex);
        if (order.SellerAvatarAddress != avatar.Address || order.SellerAgentAddress != context.Signer)
        {
            throw new InvalidAddressException();
        }

        if (order.Price != request.Price)
        {
            throw new InvalidPriceException(
                $"order price does not match information. expected: {order.Price} actual: {request.Price}");
        }

        var id = request.ProductId;
        var count = (order as FungibleOrder)?.ItemCount ?? 1;
        UpdateSellInfo info = new(id, id, order.TradableId, order.ItemSubType, request.Price, count);
        return UpdateSell.Cancel(world, info, addressesHex, avatar, openOrders, context, avatar.Address);
    }
}
