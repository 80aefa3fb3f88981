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
        var world = context.PreviousState;
        var block = context.BlockIndex;
        if (Price.Sign < 0)
        {
            throw new InvalidPriceException($"{addressesHex}Aborted as the price is less than zero: {Price}.");
        }

        var avatar = world.GetSeller(context.Signer, SellerAvatarAddress, addressesHex);
        Done("Get AgentAvatarStates");
        avatar.RequireShopStage(addressesHex);
        Done("IsStageCleared");
        CheckItem(avatar.Inventory, block, addressesHex);
        var item = avatar.Inventory.SellItem(TradableId, block, Count);

        var random = context.GetRandom();
        ShopItem listing = new(
            context.Signer, SellerAvatarAddress, random.GenerateRandomGuid(), Price, block + ExpiredBlockIndex, item, Count);
        var shardAddress = ShardedShopState.DeriveAddress(ItemSubType, listing.ProductId);
        var shard = world.TryGetLegacyState(shardAddress, out Dictionary? form) ? new(form) : new ShardedShopState(shardAddress);
        Done("Get ShardedShopState");
        if (shard.Products.Values.FirstOrDefault(other => IsReplacedBy(other, listing, block)) is { } replaced)
        {
            shard.Products.Remove(replaced.ProductId);
        }

        shard.Register(listing);
        Done("Get Register Item");
        avatar.UpdatedAt = block;
        avatar.BlockIndex = block;
        var mailId = random.GenerateRandomGuid();
        avatar.Update(new SellCancelMail(ResultOf(listing, mailId), block, mailId, listing.ExpiredBlockIndex));
        world = world.SetAvatarState(SellerAvatarAddress, avatar, setWorldInformation: false, setQuestList: false);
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
        ShopItem = listing,
        ItemUsable = listing.ItemUsable,
        Costume = listing.Costume,
        TradableFungibleItem = listing.TradableFungibleItem,
        TradableFungibleItemCount = listing.TradableFungibleItemCount,
        Id = mailId,
    };

    private void CheckItem(Inventory inventory, long blockIndex, string addressesHex)
    {
        if (ItemSubType is ItemSubType.EquipmentMaterial or ItemSubType.FoodMaterial or ItemSubType.MonsterPart
            or ItemSubType.NormalMaterial)
        {
            throw new InvalidShopItemException($"{addressesHex}Aborted because itemSubType({ItemSubType}) does not support.");
        }

        if (Count < 1)
        {
            throw new InvalidShopItemException(
                $"{addressesHex}Aborted because count({Count}) should be greater than or equal to 1.");
        }

        if (!inventory.TryGetTradableItems(TradableId, blockIndex, Count, out var entries))
        {
            throw new ItemDoesNotExistException(
                $"{addressesHex}Aborted because the tradable item({TradableId}) was failed to load from avatar's inventory.");
        }

        foreach (var item in entries.Select(entry => entry.ItemBase))
        {
            if (item.ItemSubType != ItemSubType)
            {
                throw new InvalidItemTypeException(
                    $"{addressesHex}Expected ItemSubType: {ItemSubType}. Actual ItemSubType: {item.ItemSubType}");
            }

            if (item is INonFungibleItem && Count != 1)
            {
                throw new ArgumentOutOfRangeException(
                    $"{addressesHex}Aborted because count({Count}) should be 1"
                    + $" because tradableId({TradableId}) is non-fungible item.");
            }
        }
    }
}
