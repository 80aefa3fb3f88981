namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Serilog;
using Tagvex.Types;
using Velmora.Battle;
using Velmora.Helper;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.Market;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Buys listings of the market and orders of the older shop: all of them, or none.</summary>
[ActionType("buy_product3")]
public class BuyProduct : GameAction
{
    public const int Capacity = 20;

    public Address AvatarAddress;
    public IEnumerable<IProductInfo> ProductInfos = [];

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("a", AvatarAddress.Serialize()),
        ("p", new List(ProductInfos.Select(info => info.Serialize()))));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        AvatarAddress = plainValue["a"].ToAddress();
        ProductInfos = plainValue["p"].ToList(info => ProductFactory.DeserializeProductInfo((List)info));
    }

    public static IWorld Buy_Order(
        PurchaseInfo purchaseInfo,
        IActionContext context,
        IWorld states,
        AvatarState buyerAvatarState,
        MaterialItemSheet materialSheet,
        AvatarState sellerAvatarState)
    {
        var shardAddress = ShardedShopStateV2.DeriveAddress(purchaseInfo.ItemSubType, purchaseInfo.OrderId);
        return OrderPurchase
            .Prepare(context, states, purchaseInfo, shardAddress, buyerAvatarState.Address, sellerAvatarState)
            .Complete(context, states, buyerAvatarState, materialSheet);
    }

    public IWorld Buy(
        IActionContext context,
        IProductInfo productInfo,
        Address sellerAvatarAddress,
        IWorld states,
        Address sellerAgentAddress,
        AvatarState buyerAvatarState,
        AvatarState sellerAvatarState,
        MaterialItemSheet materialSheet)
    {
        var listAddress = ProductsState.DeriveAddress(sellerAvatarAddress);
        var products = states.TryGetLegacyState(listAddress, out List? list) ? new(list) : new ProductsState();
        var product = products.Close(states, productInfo);
        var id = product.ProductId;
        var block = context.BlockIndex;
        if (product is ItemProduct { TradableItem: INonFungibleItem item })
        {
            item.RequiredBlockIndex = Math.Min(item.RequiredBlockIndex, block);
        }

        states = states.Deliver(context, product, buyerAvatarState, canceled: false);
        sellerAvatarState.Traded(TradeType.Sell, product.Price, new ProductSellerMail(block, id, block, id, product), materialSheet);
        buyerAvatarState.Traded(TradeType.Buy, product.Price, new ProductBuyerMail(block, id, block, id, product), materialSheet);
        return states
            .RemoveLegacyState(Product.DeriveAddress(id))
            .SetLegacyState(listAddress, products.Serialize())
            .SetAvatarState(sellerAvatarAddress, sellerAvatarState)
            .SetLegacyState(
                ProductReceipt.DeriveAddress(id),
                new ProductReceipt(id, sellerAvatarAddress, buyerAvatarState.Address, product.Price, block).Serialize())
            .PaySeller(context, sellerAgentAddress, product.Price);
    }

    public override IWorld Execute(IActionContext context)
    {
        GasTracer.UseGas(1);
        var elapsed = Elapsed.Start();
        Log.Debug("BuyProduct exec started");
        Check(context);
        var world = context.PreviousState;
        var buyer = world.FindAvatar(context.Signer, AvatarAddress)
            ?? throw new FailedLoadStateException("failed load to buyer avatar state.");
        var materials = world.GetSheet<MaterialItemSheet>();
        foreach (var info in ProductInfos.OrderBy(info => info.ProductId).ThenBy(info => info.Price))
        {
            var seller = world.FindAvatar(info.AgentAddress, info.AvatarAddress)
                ?? throw new FailedLoadStateException("failed load to seller avatar state.");
            world = info is ItemProductInfo { Legacy: true } order
                ? Buy_Order(
                    new(info.ProductId, order.TradableId, info.AgentAddress, info.AvatarAddress, order.ItemSubType, info.Price),
                    context,
                    world,
                    buyer,
                    materials,
                    seller)
                : Buy(context, info, info.AvatarAddress, world, info.AgentAddress, buyer, seller, materials);
        }

        world = world.SetAvatarState(AvatarAddress, buyer);
        Log.Debug("BuyProduct Total Executed Time: {Elapsed}", elapsed.Passed);
        return world;
    }

    private void Check(IActionContext context)
    {
        var count = ProductInfos.Count();
        if (count == 0)
        {
            throw new ListEmptyException("ProductInfos was empty.");
        }

        if (count > Capacity)
        {
            throw new ArgumentOutOfRangeException($"{nameof(ProductInfos)} must be less than or equal {Capacity}.");
        }

        if (ProductInfos.Any(info => info.AgentAddress == context.Signer || info.AvatarAddress == AvatarAddress))
        {
            throw new InvalidAddressException();
        }

        foreach (var info in ProductInfos)
        {
            info.ValidateType();
        }
    }
}
