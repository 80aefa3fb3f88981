namespace Velmora.Action;

using Libzarn.Action;
using Libzarn.Action.State;
using Serilog.Events;
using Tagvex.Types;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.State;
using Velmora.Module;

/// <summary>Puts an item on sale in the second shop, which had no orders. The item stays in the bag, out of use for a time.</summary>
[ActionType("sell6")]
[ActionObsolete(7000000)]
public class Sell6 : SaleAction
{
    public const long ExpiredBlockIndex = 16000;

    private const long LastBlock = 2448000;

    private protected override LogEventLevel LogLevel => LogEventLevel.Verbose;

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        CheckObsolete(LastBlock, context);
        var (world, block) = (context.PreviousState, context.BlockIndex);
        if (price.Sign < 0)
        {
            throw new InvalidPriceException($"{addressesHex}Aborted as the price is less than zero: {price}.");
        }

        var avatar = world.GetSeller(context.Signer, sellerAvatarAddress, addressesHex);
        Done("Get AgentAvatarStates");
        avatar.RequireShopStage(addressesHex);
        Done("IsStageCleared");
        CheckItem(avatar.inventory, block, addressesHex);
        var item = avatar.inventory.SellItem(tradableId, block, count);

        var random = context.GetRandom();
        ShopItem listing = new(
            context.Signer, sellerAvatarAddress, random.GenerateRandomGuid(), price, block + ExpiredBlockIndex, item, count);
        var shardAddress = ShardedShopState.DeriveAddress(itemSubType, listing.ProductId);
        var shard = world.TryGetLegacyState(shardAddress, out Dictionary? form) ? new(form) : new ShardedShopState(shardAddress);
        Done("Get ShardedShopState");
        if (shard.Products.Values.FirstOrDefault(other => IsReplacedBy(other, listing, block)) is { } replaced)
        {
            shard.Products.Remove(replaced.ProductId);
        }

        shard.Register(listing);
        Done("Get Register Item");
        (avatar.updatedAt, avatar.blockIndex) = (block, block);
        var mailId = random.GenerateRandomGuid();
        avatar.Update(new SellCancelMail(ResultOf(listing, mailId), block, mailId, listing.ExpiredBlockIndex));
        world = world.SetAvatarState(sellerAvatarAddress, avatar, setWorldInformation: false, setQuestList: false);
        Done("Set AvatarState");
        world = world.SetLegacyState(shardAddress, shard.Serialize());
        Done("Set ShopState");
        return world;
    }

    /// <summary>A thing has one listing at most; a material may have several that still run.</summary>
    private static bool IsReplacedBy(ShopItem other, ShopItem listing, long blockIndex) =>
        other.SellerAgentAddress == listing.SellerAgentAddress
        && other.SellerAvatarAddress == listing.SellerAvatarAddress
        && other.TradableItem.TradableId == listing.TradableItem.TradableId
        && (listing.TradableFungibleItem is null || other.ExpiredBlockIndex <= blockIndex);

    private static SellCancellation.Result ResultOf(ShopItem listing, Guid mailId) => new()
    {
        shopItem = listing,
        itemUsable = listing.ItemUsable,
        costume = listing.Costume,
        tradableFungibleItem = listing.TradableFungibleItem,
        tradableFungibleItemCount = listing.TradableFungibleItemCount,
        id = mailId,
    };

    private void CheckItem(Inventory inventory, long blockIndex, string addressesHex)
    {
        if (itemSubType is ItemSubType.EquipmentMaterial or ItemSubType.FoodMaterial or ItemSubType.MonsterPart
            or ItemSubType.NormalMaterial)
        {
            throw new InvalidShopItemException($"{addressesHex}Aborted because {nameof(itemSubType)}({itemSubType}) does not support.");
        }

        if (count < 1)
        {
            throw new InvalidShopItemException(
                $"{addressesHex}Aborted because {nameof(count)}({count}) should be greater than or equal to 1.");
        }

        if (!inventory.TryGetTradableItems(tradableId, blockIndex, count, out var entries))
        {
            throw new ItemDoesNotExistException(
                $"{addressesHex}Aborted because the tradable item({tradableId}) was failed to load from avatar's inventory.");
        }

        foreach (var item in entries.Select(entry => entry.item))
        {
            if (item.ItemSubType != itemSubType)
            {
                throw new InvalidItemTypeException(
                    $"{addressesHex}Expected ItemSubType: {itemSubType}. Actual ItemSubType: {item.ItemSubType}");
            }

            if (item is INonFungibleItem && count != 1)
            {
                throw new ArgumentOutOfRangeException(
                    $"{addressesHex}Aborted because {nameof(count)}({count}) should be 1"
                    + $" because {nameof(tradableId)}({tradableId}) is non-fungible item.");
            }
        }
    }
}
