namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using LibZq.Abstractions;
using Serilog;
using Tagvex.Types;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>
/// Buys orders of the older shop. What cannot be bought is noted in <see cref="Errors"/>; the rest is bought all the same.
/// </summary>
[ActionType("buy12")]
[ActionObsolete(8324909)]
public class Buy : PlayerAction, IBuy5, IBuyV2
{
    public const int TaxRate = 8;
    public const int ErrorCodeFailedLoadingState = 1;
    public const int ErrorCodeItemDoesNotExist = 2;
    public const int ErrorCodeShopItemExpired = 3;
    public const int ErrorCodeInsufficientBalance = 4;
    public const int ErrorCodeInvalidAddress = 5;
    public const int ErrorCodeInvalidPrice = 6;
    public const int ErrorCodeInvalidOrderId = 7;
    public const int ErrorCodeInvalidTradableId = 8;
    public const int ErrorCodeInvalidItemType = 9;
    public const int ErrorCodeDuplicateSell = 10;

    public Address BuyerAvatarAddress;
    public IEnumerable<PurchaseInfo> PurchaseInfos = [];
    public List<(Guid orderId, int errorCode)> Errors = [];

    private static readonly Dictionary<Type, int> CodeOf = new()
    {
        [typeof(FailedLoadStateException)] = ErrorCodeFailedLoadingState,
        [typeof(ItemDoesNotExistException)] = ErrorCodeItemDoesNotExist,
        [typeof(ShopItemExpiredException)] = ErrorCodeShopItemExpired,
        [typeof(InsufficientBalanceException)] = ErrorCodeInsufficientBalance,
        [typeof(InvalidAddressException)] = ErrorCodeInvalidAddress,
        [typeof(InvalidPriceException)] = ErrorCodeInvalidPrice,
        [typeof(OrderIdDoesNotExistException)] = ErrorCodeInvalidOrderId,
        [typeof(InvalidTradableIdException)] = ErrorCodeInvalidTradableId,
        [typeof(InvalidItemTypeException)] = ErrorCodeInvalidItemType,
        [typeof(DuplicateOrderIdException)] = ErrorCodeDuplicateSell,
    };

    Address IBuy5.BuyerAvatarAddress => BuyerAvatarAddress;

    IEnumerable<IPurchaseInfo> IBuy5.PurchaseInfos => PurchaseInfos;

    Address IBuyV2.BuyerAvatarAddress => BuyerAvatarAddress;

    IEnumerable<IValue> IBuyV2.PurchaseInfos => PurchaseInfos.Select(info => info.Serialize());

    protected override Address Mover => BuyerAvatarAddress;

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("ba", BuyerAvatarAddress.Serialize()),
        ("pis", new List(PurchaseInfos.Order().Select(info => info.Serialize()))));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        BuyerAvatarAddress = plainValue["ba"].ToAddress();
        PurchaseInfos = plainValue["pis"].ToList(info => new PurchaseInfo((Dictionary)info));
    }

    /// <summary>The hundredths below one unit are not taxed.</summary>
    public static FungibleAssetValue GetTax(FungibleAssetValue price) => price.DivRem(100, out _) * TaxRate;

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        var world = context.PreviousState;
        Errors = [];
        var buyer = world.GetBuyer(context.Signer, BuyerAvatarAddress, addressesHex);
        Done("Get Buyer AgentAvatarStates");
        var materials = world.GetSheet<MaterialItemSheet>();
        foreach (var info in PurchaseInfos)
        {
            Log.Verbose(
                "{AddressesHex}Execute Buy; buyer: {Buyer} seller: {Seller}", addressesHex, BuyerAvatarAddress, info.SellerAvatarAddress);
            var shardAddress = ShardedShopStateV2.DeriveAddress(info.ItemSubType, info.OrderId);
            OrderPurchase purchase;
            try
            {
                if (info.SellerAgentAddress == context.Signer)
                {
                    throw new InvalidAddressException();
                }

                world.TryGetAvatarState(info.SellerAgentAddress, info.SellerAvatarAddress, out var seller);
                Done("Get Seller AgentAvatarStates");
                purchase = OrderPurchase.Prepare(context, world, info, shardAddress, BuyerAvatarAddress, seller, Done);
            }
            catch (Exception e) when (CodeOf.TryGetValue(e.GetType(), out var code))
            {
                Log.Debug(e, "{AddressesHex}Buy skips the order {OrderId}: {ErrorCode}", addressesHex, info.OrderId, code);
                Errors.Add((info.OrderId, code));
                continue;
            }

            world = purchase.Complete(context, world, buyer, materials, Done);
        }

        buyer.UpdatedAt = context.BlockIndex;
        buyer.BlockIndex = context.BlockIndex;
        world = world.SetAvatarState(BuyerAvatarAddress, buyer);
        Done("Set Buyer AvatarState");
        return world;
    }
}
