namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using LibZq.Abstractions;
using LibZq.Model.Order;
using Tagvex.Types;
using Velmora.Helper;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.State;
using Velmora.Module;

/// <summary>Takes an order of the older shop back.</summary>
[ActionType("sell_cancellation9")]
[ActionObsolete(8324909)]
public partial class SellCancellation : GameAction, ISellCancellationV3
{
    public Guid OrderId;
    public Guid TradableId;
    public Address SellerAvatarAddress;
    public ItemSubType ItemSubType;

    Guid ISellCancellationV3.OrderId => OrderId;

    Guid ISellCancellationV3.TradableId => TradableId;

    Address ISellCancellationV3.SellerAvatarAddress => SellerAvatarAddress;

    string ISellCancellationV3.ItemSubType => ItemSubType.ToString();

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("pi", OrderId.Serialize()),
        ("ti", TradableId.Serialize()),
        ("sva", SellerAvatarAddress.Serialize()),
        ("ist", ItemSubType.Serialize()));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        OrderId = plainValue["pi"].ToGuid();
        TradableId = plainValue.TryGetValue("ti", out var id) ? id.ToGuid() : default;
        SellerAvatarAddress = plainValue["sva"].ToAddress();
        ItemSubType = plainValue["ist"].ToEnum<ItemSubType>();
    }

    public static IWorld Cancel(IActionContext context, IWorld states, AvatarState avatarState, string addressesHex, Order order) =>
        CancelV2(context, states, avatarState, addressesHex, order, order.TradableId, order.ItemSubType);

    /// <summary>With what the sender takes for the item: the order is refused when it holds another.</summary>
    public static IWorld CancelV2(
        IActionContext context,
        IWorld states,
        AvatarState avatarState,
        string addressesHex,
        Order order,
        Guid tradableId,
        ItemSubType itemSubType)
    {
        var id = order.OrderId;
        var block = context.BlockIndex;
        var avatarAddress = avatarState.Address;
        var steps = new StepLog("{AddressesHex}Sell Cancel ", addressesHex).Begin();
        var shardAddress = ShardedShopStateV2.DeriveAddress(itemSubType, id);
        var shard = states.RequireRecord(shardAddress, nameof(ShardedShopStateV2), addressesHex);
        steps.Done("Get ShopState");
        avatarState.UpdatedAt = block;
        avatarState.BlockIndex = block;
        OrderDigestListState openOrders =
            new(states.RequireRecord(OrderDigestListState.DeriveAddress(avatarAddress), nameof(OrderDigest), addressesHex));
        avatarState.Inventory.RestoreLocks(openOrders, context.Signer, avatarAddress, tradableId, block);
        openOrders.Remove(id);
        order.ValidateCancelOrder(avatarState, tradableId);
        var item = order.Cancel(avatarState, block);
        states = states.TakeOffShard(order, shardAddress, shard, block);
        avatarState.RemoveExpirationMail(id);
        avatarState.Update(new CancelOrderMail(block, id, block, id));
        steps.Done("Update AvatarState");
        states = states
            .SetLegacyState(Addresses.GetItemAddress(tradableId), item.Serialize())
            .SetLegacyState(openOrders.Address, openOrders.Serialize());
        steps.Done("Set ShopState");
        states = states.SetAvatarState(avatarAddress, avatarState);
        steps.Done("Set AvatarState");
        steps.End();
        return states;
    }

    public override IWorld Execute(IActionContext context)
    {
        GasTracer.UseGas(1);
        var world = context.PreviousState;
        var addressesHex = GetSignerAndOtherAddressesHex(context, SellerAvatarAddress);
        var avatar = world.FindAvatar(context.Signer, SellerAvatarAddress)
            ?? throw new FailedLoadStateException($"{addressesHex}Aborted as the avatar state of the seller failed to load.");
        avatar.RequireShopStage(addressesHex);
        var order = OrderFactory.Deserialize(world.RequireRecord(Order.DeriveAddress(OrderId), nameof(Order), addressesHex));
        return CancelV2(context, world, avatar, addressesHex, order, TradableId, ItemSubType);
    }
}
