namespace Velmora.Action;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using LibZq.Model.Order;
using Tagvex.Types;
using Velmora.Extensions;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>What the moves in the older shop, and partly those on the market, have in common.</summary>
internal static class ShopExtensions
{
    public static AvatarState GetSeller(this IWorld world, Address signer, Address avatarAddress, string addressesHex)
    {
        _ = world.GetAgentState(signer) ?? throw Missing("agent");
        return world.FindAvatar(signer, avatarAddress) ?? throw Missing("avatar");

        FailedLoadStateException Missing(string whose) =>
            new($"{addressesHex}Aborted as the {whose} state of the signer was failed to load.");
    }

    public static AvatarState GetBuyer(this IWorld world, Address signer, Address avatarAddress, string addressesHex)
    {
        var buyer = world.FindAvatar(signer, avatarAddress)
            ?? throw new FailedLoadStateException($"{addressesHex}Aborted as the avatar state of the buyer was failed to load.");
        buyer.RequireShopStage(addressesHex);
        return buyer;
    }

    public static void RequireShopStage(this AvatarState avatar, string addressesHex) =>
        avatar.RequireStage(GameConfig.RequireClearedStageLevel.ActionsInShop, addressesHex);

    /// <summary>A record that must be there. <paramref name="prefix"/> opens the message.</summary>
    public static Dictionary RequireRecord(this IWorld world, Address address, string name, string prefix) =>
        world.TryGetLegacyState(address, out Dictionary? form)
            ? form
            : throw new FailedLoadStateException($"{prefix}failed to load {name}({address}).");

    /// <summary>Bags have lost track of their orders before; what is locked follows the list of open orders again.</summary>
    public static void RestoreLocks(
        this Inventory inventory, OrderDigestListState openOrders, Address agentAddress, Address avatarAddress,
        Guid tradableId, long blockIndex)
    {
        inventory.UnlockInvalidSlot(openOrders, agentAddress, avatarAddress);
        inventory.ReconfigureFungibleItem(openOrders, tradableId);
        inventory.LockByReferringToDigestList(openOrders, tradableId, blockIndex);
    }

    public static void RemoveExpirationMail(this AvatarState avatar, Guid orderId)
    {
        if (avatar.MailBox.OfType<OrderExpirationMail>().FirstOrDefault(mail => mail.OrderId == orderId) is { } mail)
        {
            avatar.MailBox.Remove(mail);
        }
    }

    /// <summary>Puts an item on sale: locked in the bag, and listed for buyers and for the seller.</summary>
    public static IWorld PlaceOrder(
        this IWorld world, Order order, int count, AvatarState seller, OrderDigestListState openOrders,
        CostumeStatSheet costumes, long blockIndex)
    {
        var orderAddress = Order.DeriveAddress(order.OrderId);
        if (world.TryGetLegacyState(orderAddress, out Dictionary? form)
            && OrderFactory.Deserialize(form).SellerAvatarAddress != order.SellerAvatarAddress)
        {
            throw new DuplicateOrderIdException($"{order.OrderId} Already Exist.");
        }

        order.Validate(seller, count);
        var item = order.Sell(seller);
        var digest = order.Digest(seller, costumes);
        var shardAddress = ShardedShopStateV2.DeriveAddress(order.ItemSubType, order.OrderId);
        var shard = world.TryGetLegacyState(shardAddress, out Dictionary? shardForm)
            ? new(shardForm)
            : new ShardedShopStateV2(shardAddress);
        shard.Add(digest, blockIndex);
        openOrders.Add(digest);
        return world
            .SetLegacyState(Addresses.GetItemAddress(order.TradableId), item.Serialize())
            .SetLegacyState(orderAddress, order.Serialize())
            .SetLegacyState(shardAddress, shard.Serialize());
    }

    /// <summary>While an order has not expired, buyers still see it.</summary>
    public static IWorld TakeOffShard(this IWorld world, Order order, Address shardAddress, Dictionary shardForm, long blockIndex)
    {
        if (blockIndex >= order.ExpiredBlockIndex)
        {
            return world;
        }

        var shard = new ShardedShopStateV2(shardForm);
        shard.Remove(order, blockIndex);
        return world.SetLegacyState(shardAddress, shard.Serialize());
    }

    /// <summary>A trade is told by mail and counts for quests.</summary>
    public static void Traded(this AvatarState avatar, TradeType type, FungibleAssetValue price, Mail mail, MaterialItemSheet materials)
    {
        avatar.Update(mail);
        avatar.QuestList.UpdateTradeQuest(type, price);
        avatar.UpdateQuestRewards(materials);
    }

    /// <summary>The signer pays: the tax to whom the fees of the block belong, the rest to the seller.</summary>
    public static IWorld PaySeller(this IWorld world, IActionContext context, Address sellerAgentAddress, FungibleAssetValue price)
    {
        var tax = Buy.GetTax(price);
        return world
            .TransferAsset(context, context.Signer, world.GetFeeAddress(context.BlockIndex), tax)
            .TransferAsset(context, context.Signer, sellerAgentAddress, price - tax);
    }
}
