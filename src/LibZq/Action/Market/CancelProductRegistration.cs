namespace Velmora.Action;

using Libzarn.Action;
using Libzarn.Action.State;
using Tagvex.Types;
using Velmora.Model.Mail;
using Velmora.Model.Market;
using Velmora.Model.State;
using Velmora.Module;

/// <summary>Takes listings back, and orders of the older shop, too.</summary>
[ActionType("cancel_product_registration2")]
public class CancelProductRegistration : SellerAction
{
    public List<IProductInfo> ProductInfos = [];

    protected override string RequestsKey => "p";

    protected override List Requests
    {
        get => new(ProductInfos.Select(info => info.Serialize()));
        set => ProductInfos = value.ToList(info => ProductFactory.DeserializeProductInfo((List)info));
    }

    public static IWorld Cancel(
        ProductsState productsState, IProductInfo productInfo, IWorld states, AvatarState avatarState, IActionContext context)
    {
        var product = productsState.Close(states, productInfo);
        states = states.Deliver(context, product, avatarState, canceled: true);
        avatarState.Update(new ProductCancelMail(context.BlockIndex, product.ProductId, context.BlockIndex, product.ProductId, product));
        return states.RemoveLegacyState(Product.DeriveAddress(product.ProductId));
    }

    public override IWorld Execute(IActionContext context)
    {
        GasTracer.UseGas(1);
        CheckCount(ProductInfos.Count, nameof(ProductInfos), "ProductInfos was empty.");
        ProductInfos.ForEach(info => CheckOwn(info, context));
        var world = context.PreviousState;
        var avatar = GetSeller(context, "failed to load avatar state");
        var actionPoint = PayActionPoint(context, avatar);
        var products = GetProducts(ref world);
        var addressesHex = GetSignerAndOtherAddressesHex(context, AvatarAddress);
        foreach (var info in ProductInfos)
        {
            world = info is ItemProductInfo { Legacy: true } request
                ? SellCancellation.Cancel(context, world, avatar, addressesHex, request.GetOrder(world, addressesHex))
                : Cancel(products, info, world, avatar, context);
        }

        return SetSeller(world, avatar, actionPoint, products);
    }
}
