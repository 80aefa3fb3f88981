namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using LibZq.Abstractions;
using LibZq.Model.Order;
using Tagvex.Types;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Puts an item on sale in the older shop. The market has put an end to it.</summary>
[ActionType("sell12")]
[ActionObsolete(LastBlock)]
public class Sell : SaleAction, ISellV2
{
    public Guid OrderId;

    private const long LastBlock = 7200000;

    Guid? ISellV2.OrderId => OrderId;

    protected override IImmutableDictionary<string, IValue> PlainValueInternal =>
        base.PlainValueInternal.SetItem("oi", OrderId.Serialize());

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        base.LoadPlainValueInternal(plainValue);
        OrderId = plainValue["oi"].ToGuid();
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        var world = context.PreviousState;
        _ = ShardedShopStateV2.DeriveAddress(ItemSubType, OrderId); // refuses what no shop takes
        CheckObsolete(LastBlock, context);
        if (world.GetLegacyState(Addresses.Market) is not null)
        {
            throw new ActionObsoletedException("Sell action is obsoleted. please use SellProduct.");
        }

        if (Price.Currency != world.GetGoldCurrency() || !Price.MinorUnit.IsZero || Price.Sign < 0)
        {
            throw new InvalidPriceException($"{addressesHex}Aborted as the price is less than zero: {Price}.");
        }

        var avatar = world.GetSeller(context.Signer, SellerAvatarAddress, addressesHex);
        Done("Get AgentAvatarStates");
        avatar.RequireShopStage(addressesHex);
        Done("IsStageCleared");
        var order = OrderFactory.Create(
            context.Signer, SellerAvatarAddress, OrderId, Price, TradableId, context.BlockIndex, ItemSubType, Count);
        var openAddress = OrderDigestListState.DeriveAddress(SellerAvatarAddress);
        var openOrders = world.TryGetLegacyState(openAddress, out Dictionary? form) ? new(form) : new OrderDigestListState(openAddress);
        world = world.PlaceOrder(order, Count, avatar, openOrders, world.GetSheet<CostumeStatSheet>(), context.BlockIndex);
        Done("Set ShopState");
        avatar.UpdatedAt = context.BlockIndex;
        avatar.BlockIndex = context.BlockIndex;
        world = world.SetLegacyState(openAddress, openOrders.Serialize()).SetAvatarState(SellerAvatarAddress, avatar);
        Done("Set AvatarState");
        return world;
    }
}
