namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using LibZq.Abstractions;
using Serilog;
using Serilog.Events;
using Tagvex.Types;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>
/// Buys listings of the second shop, and what is still in the first. What cannot be bought is noted; the rest is bought all the same.
/// </summary>
[ActionType("buy7")]
[ActionObsolete(7000000)]
public partial class Buy7 : PlayerAction, IBuy5, IBuyV2
{
    public const int TaxRate = Buy.TaxRate;
    public const int ErrorCodeFailedLoadingState = Buy.ErrorCodeFailedLoadingState;
    public const int ErrorCodeItemDoesNotExist = Buy.ErrorCodeItemDoesNotExist;
    public const int ErrorCodeShopItemExpired = Buy.ErrorCodeShopItemExpired;
    public const int ErrorCodeInsufficientBalance = Buy.ErrorCodeInsufficientBalance;
    public const int ErrorCodeInvalidAddress = Buy.ErrorCodeInvalidAddress;
    public const int ErrorCodeInvalidPrice = Buy.ErrorCodeInvalidPrice;

    public Address BuyerAvatarAddress;
    public IEnumerable<PurchaseInfo0> PurchaseInfos = [];

    private const long LastBlock = 2448000;

    /// <summary>One for each request of the last run.</summary>
    public BuyerMultipleResult ForBuyer { get; private set; } = new();

    /// <summary>One for each purchase of the last run.</summary>
    public SellerMultipleResult ForSeller { get; private set; } = new();

    Address IBuy5.BuyerAvatarAddress => BuyerAvatarAddress;

    IEnumerable<IPurchaseInfo> IBuy5.PurchaseInfos => PurchaseInfos;

    Address IBuyV2.BuyerAvatarAddress => BuyerAvatarAddress;

    IEnumerable<IValue> IBuyV2.PurchaseInfos => PurchaseInfos.Select(info => info.Serialize());

    protected override Address Mover => BuyerAvatarAddress;

    protected override string LogName => nameof(Buy);

    private protected override LogEventLevel LogLevel => LogEventLevel.Verbose;

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("ba", BuyerAvatarAddress.Serialize()),
        ("pis", new List(PurchaseInfos.Order().Select(info => info.Serialize()))));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        BuyerAvatarAddress = plainValue["ba"].ToAddress();
        PurchaseInfos = plainValue["pis"].ToList(StateExtensions.ToPurchaseInfo);
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        CheckObsolete(LastBlock, context);
        var world = context.PreviousState;
        var buyer = world.GetBuyer(context.Signer, BuyerAvatarAddress, addressesHex);
        Done("Get Buyer AgentAvatarStates");
        var materials = world.GetSheet<MaterialItemSheet>();
        var random = context.GetRandom();
        ForBuyer = new();
        ForSeller = new();
        foreach (var info in PurchaseInfos)
        {
            Log.Verbose(
                "{AddressesHex}Execute Buy; buyer: {Buyer} seller: {Seller}", addressesHex, BuyerAvatarAddress, info.SellerAvatarAddress);
            PurchaseResult result = new(info.ProductId);
            ForBuyer.PurchaseResults.Add(result);
            result.ErrorCode = Purchase(context, ref world, info, result, buyer, materials, random);
        }

        buyer.UpdatedAt = context.BlockIndex;
        buyer.BlockIndex = context.BlockIndex;
        world = world.SetAvatarState(BuyerAvatarAddress, buyer);
        Done("Set Buyer AvatarState");
        return world;
    }

    /// <summary>0, or what is wrong; then nothing has changed.</summary>
    private int Purchase(
        IActionContext context,
        ref IWorld world,
        PurchaseInfo0 info,
        PurchaseResult result,
        AvatarState buyer,
        MaterialItemSheet materials,
        IRandom random)
    {
        var shardAddress = ShardedShopState.DeriveAddress(info.ItemSubType, info.ProductId);
        if (info.SellerAgentAddress == context.Signer)
        {
            return ErrorCodeInvalidAddress;
        }

        var shard = world.TryGetLegacyState(shardAddress, out Dictionary? form) ? new(form) : new ShardedShopState(shardAddress);
        Done("Get ShopState");
        ShopState? firstShop = null;
        if (!shard.Products.TryGetValue(info.ProductId, out var listing)
            || (listing.SellerAgentAddress, listing.SellerAvatarAddress) != (info.SellerAgentAddress, info.SellerAvatarAddress))
        {
            if (info.ItemSubType is ItemSubType.Hourglass or ItemSubType.ApStone)
            {
                return ErrorCodeItemDoesNotExist;
            }

            firstShop = world.GetShopState();
            if (!firstShop.TryGet(info.SellerAgentAddress, info.ProductId, out listing))
            {
                return ErrorCodeItemDoesNotExist;
            }
        }

        Done("Get Item");
        if (listing.ExpiredBlockIndex > 0 && listing.ExpiredBlockIndex < context.BlockIndex)
        {
            return ErrorCodeShopItemExpired;
        }

        if (listing.Price != info.Price)
        {
            return ErrorCodeInvalidPrice;
        }

        if (!world.TryGetAvatarState(info.SellerAgentAddress, info.SellerAvatarAddress, out var seller))
        {
            return ErrorCodeFailedLoadingState;
        }

        Done("Get Seller AgentAvatarStates");
        if (world.GetBalance(context.Signer, world.GetGoldCurrency()) < listing.Price)
        {
            return ErrorCodeInsufficientBalance;
        }

        var item = listing.TradableItem;
        if (!seller.Inventory.RemoveTradableItemV1(item, Math.Max(listing.TradableFungibleItemCount, 1)) && firstShop is null)
        {
            return ErrorCodeItemDoesNotExist; // things in the first shop had left the bag
        }

        item.RequiredBlockIndex = context.BlockIndex;
        result.Fill(listing);
        ForSeller.SellerResults.Add(listing.Trade(context, ref world, result, buyer, seller, random));
        buyer.UpdateQuestRewards(materials);
        seller.UpdateQuestRewards(materials);
        if (firstShop is null)
        {
            shard.Products.Remove(listing.ProductId);
        }
        else
        {
            firstShop.Unregister(listing);
            world = world.SetLegacyState(Addresses.Shop, firstShop.Serialize());
        }

        world = world.SetAvatarState(info.SellerAvatarAddress, seller);
        Done("Set Seller AvatarState");
        world = world.SetLegacyState(shardAddress, shard.Serialize());
        Done("Set ShopState");
        return 0;
    }
}
