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
    public Guid orderId;

    private const long LastBlock = 7200000;

    Guid? ISellV2.OrderId => orderId;

    protected override IImmutableDictionary<string, IValue> PlainValueInternal =>
        base.PlainValueInternal.SetItem("oi", orderId.Serialize());

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        base.LoadPlainValueInternal(plainValue);
        orderId = plainValue["oi"].ToGuid();
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        var world = context.PreviousState;
        _ = ShardedShopStateV2.DeriveAddress(itemSubType, orderId); // refuses what no shop takes
        CheckObsolete(LastBlock, context);
        if (world.GetLegacyState(Addresses.Market) is not null)
        {
            throw new ActionObsoletedException("Sell action is obsoleted. please use SellProduct.");
        }

        if (price.Currency != world.GetGoldCurrency() || !price.MinorUnit.IsZero || price.Sign < 0)
        {
            throw new InvalidPriceException($"{addressesHex}Aborted as the price is less than zero: {price}.");
        }

        var avatar = world.GetSeller(context.Signer, sellerAvatarAddress, addressesHex);
        Done("Get AgentAvatarStates");
        avatar.RequireShopStage(addressesHex);
        Done("IsStageCleared");
        var order = OrderFactory.Create(
            context.Signer, sellerAvatarAddress, orderId, price, tradableId, context.BlockIndex, itemSubType, count);
        var openAddress = OrderDigestListState.DeriveAddress(sellerAvatarAddress);
        var openOrders = world.TryGetLegacyState(openAddress, out Dictionary? form) ? new(form) : new OrderDigestListState(openAddress);
        world = world.PlaceOrder(order, count, avatar, openOrders, world.GetSheet<CostumeStatSheet>(), context.BlockIndex);
        Done("Set ShopState");
        (avatar.updatedAt, avatar.blockIndex) = (context.BlockIndex, context.BlockIndex);
        world = world.SetLegacyState(openAddress, openOrders.Serialize()).SetAvatarState(sellerAvatarAddress, avatar);
        Done("Set AvatarState");
        return world;
    }
}
