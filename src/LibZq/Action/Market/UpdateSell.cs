namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using LibZq.Abstractions;
using LibZq.Model.Order;
using Tagvex.Types;
using Velmora.Battle;
using Velmora.Helper;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Replaces orders of the older shop by others at new prices. The market has put an end to it.</summary>
[ActionType("update_sell5")]
[ActionObsolete(LastBlock)]
public class UpdateSell : GameAction, IUpdateSellV2
{
    public const int UpdateCapacity = 100;

    public Address SellerAvatarAddress;
    public IEnumerable<UpdateSellInfo> UpdateSellInfos = [];

    private const long LastBlock = 7200000;

    Address IUpdateSellV2.SellerAvatarAddress => SellerAvatarAddress;

    IEnumerable<IValue> IUpdateSellV2.UpdateSellInfos => UpdateSellInfos.Select(info => info.Serialize());

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("sva", SellerAvatarAddress.Serialize()),
        ("usi", new List(UpdateSellInfos.Select(info => info.Serialize()))));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        SellerAvatarAddress = plainValue["sva"].ToAddress();
        UpdateSellInfos = plainValue["usi"].ToList(info => new UpdateSellInfo((List)info));
    }

    /// <summary>Ends an order without a mail, and frees its item.</summary>
    public static IWorld Cancel(
        IWorld states,
        UpdateSellInfo updateSellInfo,
        string addressesHex,
        AvatarState avatarState,
        OrderDigestListState digestList,
        IActionContext context,
        Address sellerAvatarAddress)
    {
        if (updateSellInfo.Price.Sign < 0)
        {
            throw new InvalidPriceException($"{addressesHex} Aborted as the price is less than zero: {updateSellInfo.Price}.");
        }

        var orderId = updateSellInfo.OrderId;
        var tradableId = updateSellInfo.TradableId;
        var shardAddress = ShardedShopStateV2.DeriveAddress(updateSellInfo.ItemSubType, orderId);
        avatarState.Inventory.RestoreLocks(digestList, context.Signer, sellerAvatarAddress, tradableId, context.BlockIndex);
        var shard = states.RequireRecord(shardAddress, nameof(ShardedShopStateV2), addressesHex);
        var order = OrderFactory.Deserialize(states.RequireRecord(Order.DeriveAddress(orderId), nameof(Order), $"{addressesHex} "));
        order.ValidateCancelOrder(avatarState, tradableId);
        order.Cancel(avatarState, context.BlockIndex);
        states = states.TakeOffShard(order, shardAddress, shard, context.BlockIndex);
        digestList.Remove(order.OrderId);
        avatarState.RemoveExpirationMail(orderId);
        return states.SetLegacyState(digestList.Address, digestList.Serialize());
    }

    public override IWorld Execute(IActionContext context)
    {
        GasTracer.UseGas(1);
        var world = context.PreviousState;
        CheckObsolete(LastBlock, context);
        if (world.GetLegacyState(Addresses.Market) is not null)
        {
            throw new ActionObsoletedException("UpdateSell action is obsoleted. please use ReRegisterProduct.");
        }

        if (UpdateSellInfos.Count() > UpdateCapacity)
        {
            throw new ArgumentOutOfRangeException($"updateSellInfos must be less than or equal {UpdateCapacity}.");
        }

        var addressesHex = GetSignerAndOtherAddressesHex(context, SellerAvatarAddress);
        var steps = new StepLog("{AddressesHex} ", addressesHex) { Whole = "UpdateSell Total Executed Time" }
            .Begin("updateSell exec started");
        if (!UpdateSellInfos.Any())
        {
            throw new ListEmptyException($"{addressesHex} List - UpdateSell infos was empty.");
        }

        var avatar = world.FindAvatar(context.Signer, SellerAvatarAddress)
            ?? throw new FailedLoadStateException($"{addressesHex} Aborted as the avatar state of the signer was failed to load.");
        steps.Done("Sell Get AgentAvatarStates");
        avatar.RequireShopStage(addressesHex);
        steps.Done("UpdateSell IsStageCleared");
        avatar.UpdatedAt = context.BlockIndex;
        avatar.BlockIndex = context.BlockIndex;
        var costumes = world.GetSheet<CostumeStatSheet>();
        OrderDigestListState openOrders =
            new(world.RequireRecord(OrderDigestListState.DeriveAddress(SellerAvatarAddress), nameof(OrderDigest), $"{addressesHex} "));
        foreach (var info in UpdateSellInfos)
        {
            world = Cancel(world, info, addressesHex, avatar, openOrders, context, SellerAvatarAddress);
            steps.Done("UpdateSell Sell Cancel Get ShopState");
            var order = OrderFactory.Create(
                context.Signer,
                SellerAvatarAddress,
                info.UpdateSellOrderId,
                info.Price,
                info.TradableId,
                context.BlockIndex,
                info.ItemSubType,
                info.Count);
            world = world.PlaceOrder(order, info.Count, avatar, openOrders, costumes, context.BlockIndex);
            steps.Done("UpdateSell Set ShopState");
        }

        world = world.SetAvatarState(SellerAvatarAddress, avatar).SetLegacyState(openOrders.Address, openOrders.Serialize());
        steps.Done("UpdateSell Set AvatarState");
        steps.End();
        return world;
    }
}
