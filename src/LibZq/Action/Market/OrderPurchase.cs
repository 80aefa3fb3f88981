namespace Velmora.Action;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using LibZq.Model.Order;
using Tagvex.Types;
using Velmora.Model.EnumType;
using Velmora.Model.Mail;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>An order of the older shop on its way to a buyer: all is checked before anything changes.</summary>
internal sealed class OrderPurchase
{
    private readonly Order _order;
    private readonly AvatarState _seller;
    private readonly ShardedShopStateV2 _shard;
    private readonly OrderDigestListState _openOrders;

    private OrderPurchase(Order order, AvatarState seller, ShardedShopStateV2 shard, OrderDigestListState openOrders) =>
        (_order, _seller, _shard, _openOrders) = (order, seller, shard, openOrders);

    /// <summary>Refuses what cannot be bought. A seller that is none could not be read.</summary>
    /// <param name="done">Hears of each step that is done.</param>
    public static OrderPurchase Prepare(
        IActionContext context,
        IWorld world,
        PurchaseInfo info,
        Address shardAddress,
        Address buyerAvatarAddress,
        AvatarState? seller,
        System.Action<string>? done = null)
    {
        var id = info.OrderId.ToString();
        if (!world.TryGetLegacyState(shardAddress, out Dictionary? shardForm))
        {
            throw new FailedLoadStateException("failed to load shop state");
        }

        if (!world.TryGetLegacyState(Order.DeriveAddress(info.OrderId), out Dictionary? orderForm))
        {
            throw new OrderIdDoesNotExistException(id);
        }

        var order = OrderFactory.Deserialize(orderForm);
        var shard = new ShardedShopStateV2(shardForm);
        shard.Remove(order, context.BlockIndex);
        done?.Invoke("Get ShopState");
        if (seller is null
            || !world.TryGetLegacyState(OrderDigestListState.DeriveAddress(info.SellerAvatarAddress), out Dictionary? openForm))
        {
            throw new FailedLoadStateException(id);
        }

        var openOrders = new OrderDigestListState(openForm);
        seller.Inventory.RestoreLocks(openOrders, info.SellerAgentAddress, info.SellerAvatarAddress, order.TradableId, context.BlockIndex);
        openOrders.Remove(info.OrderId);
        if (order.ValidateTransfer(seller, info.TradableId, info.Price, context.BlockIndex) is var code and not 0)
        {
            throw RefusalOf(code, id);
        }

        done?.Invoke("Get Item");
        var balance = world.GetBalance(context.Signer, world.GetGoldCurrency());
        return balance < order.Price ? throw new InsufficientBalanceException(id, buyerAvatarAddress, balance)
            : world.GetLegacyState(OrderReceipt.DeriveAddress(info.OrderId)) is not null ? throw new DuplicateOrderIdException(id)
            : new(order, seller, shard, openOrders);
    }

    public IWorld Complete(
        IActionContext context, IWorld world, AvatarState buyer, MaterialItemSheet materials, System.Action<string>? done = null)
    {
        var id = _order.OrderId;
        var block = context.BlockIndex;
        var receipt = _order.Transfer(_seller, buyer, block);
        _seller.RemoveExpirationMail(id);
        buyer.Traded(TradeType.Buy, _order.Price, new OrderBuyerMail(block, id, block, id), materials);
        _seller.Traded(TradeType.Sell, _order.Price, new OrderSellerMail(block, id, block, id), materials);
        _seller.UpdatedAt = block;
        _seller.BlockIndex = block;
        world = world
            .PaySeller(context, _order.SellerAgentAddress, _order.Price)
            .SetLegacyState(_openOrders.Address, _openOrders.Serialize())
            .SetLegacyState(OrderReceipt.DeriveAddress(id), receipt.Serialize())
            .SetAvatarState(_order.SellerAvatarAddress, _seller);
        done?.Invoke("Set Seller AvatarState");
        world = world.SetLegacyState(_shard.Address, _shard.Serialize());
        done?.Invoke("Set ShopState");
        return world;
    }

    private static Exception RefusalOf(int code, string orderId) => code switch
    {
        Buy.ErrorCodeItemDoesNotExist => new ItemDoesNotExistException(orderId),
        Buy.ErrorCodeShopItemExpired => new ShopItemExpiredException(orderId),
        Buy.ErrorCodeInvalidAddress => new InvalidAddressException(orderId),
        Buy.ErrorCodeInvalidPrice => new InvalidPriceException(orderId),
        Buy.ErrorCodeInvalidTradableId => new InvalidTradableIdException(orderId),
        _ => new InvalidItemTypeException(orderId),
    };
}
