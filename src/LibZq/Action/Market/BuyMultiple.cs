namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using LibZq.Abstractions;
using Serilog;
using Tagvex.Types;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Buys listings of the first shop at their price, whatever the buyer expected.</summary>
[ActionType("buy_multiple")]
[ActionObsolete(7000000)]
public partial class BuyMultiple : PlayerAction, IBuyMultipleV1
{
    public const int ERROR_CODE_FAILED_LOADING_STATE = Buy.ErrorCodeFailedLoadingState;
    public const int ERROR_CODE_ITEM_DOES_NOT_EXIST = Buy.ErrorCodeItemDoesNotExist;
    public const int ERROR_CODE_SHOPITEM_EXPIRED = Buy.ErrorCodeShopItemExpired;
    public const int ERROR_CODE_INSUFFICIENT_BALANCE = Buy.ErrorCodeInsufficientBalance;

    public Address BuyerAvatarAddress;
    public IEnumerable<PurchaseInfo> PurchaseInfos = [];

    private const long LastBlock = 2448000;

    /// <summary>One for each request of the last run.</summary>
    public BuyerResult ForBuyer { get; private set; } = new();

    /// <summary>One for each purchase of the last run.</summary>
    public SellerResult ForSeller { get; private set; } = new();

    Address IBuyMultipleV1.BuyerAvatarAddress => BuyerAvatarAddress;

    IEnumerable<IValue> IBuyMultipleV1.PurchaseInfos => PurchaseInfos.Select(info => info.Serialize());

    protected override Address Mover => BuyerAvatarAddress;

    protected override Address[] Named => [BuyerAvatarAddress, .. Requests.Select(info => info.SellerAvatarAddress)];

    private IEnumerable<PurchaseInfo> Requests => PurchaseInfos.OfType<PurchaseInfo>();

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("buyerAvatarAddress", BuyerAvatarAddress.Serialize()),
        ("products", new List(PurchaseInfos.Order().Select(info => info.Serialize()))));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        BuyerAvatarAddress = plainValue["buyerAvatarAddress"].ToAddress();
        PurchaseInfos = plainValue["products"].ToList(StateExtensions.ToPurchaseInfoLegacy);
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        CheckObsolete(LastBlock, context);
        var world = context.PreviousState;
        PurchaseInfo[] requests = [.. Requests];
        if (requests.Any(info => info.SellerAgentAddress == context.Signer))
        {
            throw new InvalidAddressException($"{addressesHex}Aborted as the signer is the seller.");
        }

        var buyer = world.GetBuyer(context.Signer, BuyerAvatarAddress, addressesHex);
        Done("Get Buyer AgentAvatarStates");
        var shop = world.TryGetLegacyState(Addresses.Shop, out Dictionary? form)
            ? new ShopState(form)
            : throw new FailedLoadStateException($"{addressesHex}Aborted as the shop state was failed to load.");
        Done("Get ShopState");
        Log.Verbose(
            "{AddressesHex}Execute BuyMultiple; buyer: {Buyer} sellers: {Seller}",
            addressesHex,
            BuyerAvatarAddress,
            string.Join(", ", requests.Select(info => info.SellerAvatarAddress)));
        var materials = world.GetSheet<MaterialItemSheet>();
        var random = context.GetRandom();
        ForBuyer = new();
        ForSeller = new();
        foreach (var info in requests)
        {
            PurchaseResult result = new(info.ProductId);
            ForBuyer.PurchaseResults.Add(result);
            result.ErrorCode = Purchase(context, ref world, info, result, shop, buyer, materials, random);
        }

        buyer.UpdatedAt = context.BlockIndex;
        buyer.BlockIndex = context.BlockIndex;
        buyer.UpdateQuestRewards(materials);
        world = world.SetAvatarState(BuyerAvatarAddress, buyer);
        Done("Set Buyer AvatarState");
        world = world.SetLegacyState(Addresses.Shop, shop.Serialize());
        Done("Set ShopState");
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
        if (!shop.Products.TryGetValue(info.ProductId, out var listing))
        {
            return ERROR_CODE_ITEM_DOES_NOT_EXIST;
        }

        result.ShopItem = listing;
        result.ItemUsable = listing.ItemUsable;
        result.Costume = listing.Costume;
        if (!world.TryGetAvatarState(info.SellerAgentAddress, info.SellerAvatarAddress, out var seller))
        {
            return ERROR_CODE_FAILED_LOADING_STATE;
        }

        Done("Get Seller AgentAvatarState");
        if (listing.SellerAgentAddress != info.SellerAgentAddress)
        {
            return ERROR_CODE_ITEM_DOES_NOT_EXIST;
        }

        Done("Get Item");
        if (listing.ExpiredBlockIndex > 0 && listing.ExpiredBlockIndex < context.BlockIndex)
        {
            return ERROR_CODE_SHOPITEM_EXPIRED;
        }

        if (world.GetBalance(context.Signer, world.GetGoldCurrency()) < listing.Price)
        {
            return ERROR_CODE_INSUFFICIENT_BALANCE;
        }

        shop.Unregister(listing);
        ForSeller.SellerResults.Add(listing.Trade(context, ref world, result, buyer, seller, random));
        seller.UpdateQuestRewards(materials);
        world = world.SetAvatarState(info.SellerAvatarAddress, seller);
        Done("Set Seller AvatarState");
        return 0;
    }
}
