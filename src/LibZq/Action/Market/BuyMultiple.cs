namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using LibZq.Abstractions;
using Serilog;
using Tagvex.Types;
using Velmora.Helper;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Buys listings of the first shop at their price, whatever the buyer expected.</summary>
[ActionType("buy_multiple")]
[ActionObsolete(7000000)]
public partial class BuyMultiple : GameAction, IBuyMultipleV1
{
    public const int ERROR_CODE_FAILED_LOADING_STATE = Buy.ErrorCodeFailedLoadingState;
    public const int ERROR_CODE_ITEM_DOES_NOT_EXIST = Buy.ErrorCodeItemDoesNotExist;
    public const int ERROR_CODE_SHOPITEM_EXPIRED = Buy.ErrorCodeShopItemExpired;
    public const int ERROR_CODE_INSUFFICIENT_BALANCE = Buy.ErrorCodeInsufficientBalance;

    public Address buyerAvatarAddress;
    public IEnumerable<PurchaseInfo> purchaseInfos = [];

    private const long LastBlock = 2448000;

    /// <summary>One for each request of the last run.</summary>
    public BuyerResult buyerResult { get; private set; } = new();

    /// <summary>One for each purchase of the last run.</summary>
    public SellerResult sellerResult { get; private set; } = new();

    Address IBuyMultipleV1.BuyerAvatarAddress => buyerAvatarAddress;

    IEnumerable<IValue> IBuyMultipleV1.PurchaseInfos => purchaseInfos.Select(info => info.Serialize());

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("buyerAvatarAddress", buyerAvatarAddress.Serialize()),
        ("products", new List(purchaseInfos.Order().Select(info => info.Serialize()))));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        buyerAvatarAddress = plainValue["buyerAvatarAddress"].ToAddress();
        purchaseInfos = plainValue["products"].ToList(StateExtensions.ToPurchaseInfoLegacy);
    }

    public override IWorld Execute(IActionContext context)
    {
        GasTracer.UseGas(1);
        CheckObsolete(LastBlock, context);
        var world = context.PreviousState;
        PurchaseInfo[] requests = [.. purchaseInfos.OfType<PurchaseInfo>()];
        var addressesHex = GetSignerAndOtherAddressesHex(
            context, [buyerAvatarAddress, .. requests.Select(info => info.sellerAvatarAddress)]);
        if (requests.Any(info => info.sellerAgentAddress == context.Signer))
        {
            throw new InvalidAddressException($"{addressesHex}Aborted as the signer is the seller.");
        }

        var elapsed = Elapsed.Start();
        Log.Debug("{AddressesHex}BuyMultiple exec started", addressesHex);
        var buyer = world.GetBuyer(context.Signer, buyerAvatarAddress, addressesHex);
        var shop = world.TryGetLegacyState(Addresses.Shop, out Dictionary? form)
            ? new ShopState(form)
            : throw new FailedLoadStateException($"{addressesHex}Aborted as the shop state was failed to load.");
        var materials = world.GetSheet<MaterialItemSheet>();
        var random = context.GetRandom();
        (buyerResult, sellerResult) = (new(), new());
        foreach (var info in requests)
        {
            PurchaseResult result = new(info.productId);
            buyerResult.purchaseResults.Add(result);
            result.errorCode = Purchase(context, ref world, info, result, shop, buyer, materials, random);
        }

        (buyer.updatedAt, buyer.blockIndex) = (context.BlockIndex, context.BlockIndex);
        buyer.UpdateQuestRewards(materials);
        world = world.SetAvatarState(buyerAvatarAddress, buyer).SetLegacyState(Addresses.Shop, shop.Serialize());
        Log.Debug("{AddressesHex}BuyMultiple Total Executed Time: {Elapsed}", addressesHex, elapsed.Passed);
        return world;
    }

    /// <summary>0, or what is wrong; then nothing has changed.</summary>
    private int Purchase(
        IActionContext context,
        ref IWorld world,
        PurchaseInfo info,
        PurchaseResult result,
        ShopState shop,
        AvatarState buyer,
        MaterialItemSheet materials,
        IRandom random)
    {
        if (!shop.Products.TryGetValue(info.productId, out var listing))
        {
            return ERROR_CODE_ITEM_DOES_NOT_EXIST;
        }

        (result.shopItem, result.itemUsable, result.costume) = (listing, listing.ItemUsable, listing.Costume);
        if (!world.TryGetAvatarState(info.sellerAgentAddress, info.sellerAvatarAddress, out var seller))
        {
            return ERROR_CODE_FAILED_LOADING_STATE;
        }

        if (listing.SellerAgentAddress != info.sellerAgentAddress)
        {
            return ERROR_CODE_ITEM_DOES_NOT_EXIST;
        }

        if (listing.ExpiredBlockIndex > 0 && listing.ExpiredBlockIndex < context.BlockIndex)
        {
            return ERROR_CODE_SHOPITEM_EXPIRED;
        }

        if (world.GetBalance(context.Signer, world.GetGoldCurrency()) < listing.Price)
        {
            return ERROR_CODE_INSUFFICIENT_BALANCE;
        }

        shop.Unregister(listing);
        sellerResult.sellerResults.Add(listing.Trade(context, ref world, result, buyer, seller, random));
        seller.UpdateQuestRewards(materials);
        world = world.SetAvatarState(info.sellerAvatarAddress, seller);
        return 0;
    }
}
