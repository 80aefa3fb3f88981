namespace Velmora.Tests.Action.Market;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using LibZq.Model.Order;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

public class ShopTests
{
    private static readonly Address Seller = GameWorld.Player(1);
    private static readonly Address SellerAvatar = GameWorld.Avatar(1);
    private static readonly Address Buyer = GameWorld.Player(2);
    private static readonly Address BuyerAvatar = GameWorld.Avatar(2);
    private static readonly Guid GlassId =
        ItemFactory.CreateTradableMaterial(GameWorld.New().GetSheet<MaterialItemSheet>()[400000]).TradableId;
    private static readonly Guid OrderId = Guid.Parse("1a0e1b5f-0000-4000-8000-000000000001");
    private static readonly Guid OtherId = Guid.Parse("2a0e1b5f-0000-4000-8000-000000000002");

    private static readonly IWorld Stocked = GameWorld.New().WithAvatar(1, 17).WithAvatar(2, 17).WithGold(2, 1000)
        .WithItem(1, ItemFactory.CreateTradableMaterial(GameWorld.New().GetSheet<MaterialItemSheet>()[400000]), 7)
        .WithItem(2, ItemFactory.CreateTradableMaterial(GameWorld.New().GetSheet<MaterialItemSheet>()[400000]), 7);

    private static readonly IWorld Listed = Stocked.Run(Offer(OrderId, 5, 100), Seller, 100);

    [Fact]
    public void What_is_on_sale_stays_locked_in_the_bag()
    {
        Assert.Equal(["2@0", "5@36100!"], GlassesOf(Listed, SellerAvatar));
        var digest = Assert.Single(OpenOrders(Listed).OrderDigestList);
        Assert.Equal([digest], ShardOf(Listed, OrderId).OrderDigestList);
        Assert.Equal((OrderId, 5, 400000, 36100L), (digest.OrderId, digest.ItemCount, digest.ItemId, digest.ExpiredBlockIndex));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_buyer_pays_and_gets_the_items(bool onTheMarket)
    {
        IAction purchase = onTheMarket
            ? new BuyProduct { AvatarAddress = BuyerAvatar, ProductInfos = [Request(100)] }
            : new Buy { BuyerAvatarAddress = BuyerAvatar, PurchaseInfos = [Wish(OrderId, 100)] };

        var world = Listed.Run(purchase, Buyer, 36100);

        Assert.Equal(["7@0", "5@36100"], GlassesOf(world, BuyerAvatar));
        Assert.Equal(["2@0"], GlassesOf(world, SellerAvatar));
        Assert.Equal(
            (GameWorld.Gold * 900, GameWorld.Gold * 92),
            (world.GetBalance(Buyer, GameWorld.Gold), world.GetBalance(Seller, GameWorld.Gold)));
        Assert.Equal(GameWorld.Gold * 8, world.GetBalance(Addresses.RewardPool, GameWorld.Gold));
        Assert.Empty(OpenOrders(world).OrderDigestList);
        Assert.Empty(ShardOf(world, OrderId).OrderDigestList);
        Assert.Equal(
            BuyerAvatar, new OrderReceipt((Dictionary)world.GetLegacyState(OrderReceipt.DeriveAddress(OrderId))!).BuyerAvatarAddress);
        Assert.Single(world.GetAvatarState(BuyerAvatar)!.MailBox.OfType<OrderBuyerMail>());
        Assert.Single(world.GetAvatarState(SellerAvatar)!.MailBox.OfType<OrderSellerMail>());
    }

    [Fact]
    public void What_cannot_be_bought_is_noted_and_the_rest_is_bought()
    {
        var world = Listed.Run(Offer(OtherId, 2, 10), Seller, 100);
        var buy = new Buy
        {
            BuyerAvatarAddress = BuyerAvatar,
            PurchaseInfos =
            [
                Wish(OrderId, 99),
                Wish(OrderId, 100) with { TradableId = OrderId },
                Wish(OrderId, 100) with { SellerAvatarAddress = BuyerAvatar },
                Wish(OrderId, 100) with { SellerAgentAddress = Buyer },
                Wish(Guid.Empty, 100),
                Wish(OrderId, 100) with { ItemSubType = ItemSubType.ApStone },
                Wish(OtherId, 10),
                Wish(OtherId, 10),
            ],
        };

        var after = world.Run(buy, Buyer, 200);

        Assert.Equal(
            [
                Buy.ErrorCodeInvalidPrice, Buy.ErrorCodeInvalidTradableId, Buy.ErrorCodeFailedLoadingState, Buy.ErrorCodeInvalidAddress,
                Buy.ErrorCodeFailedLoadingState, Buy.ErrorCodeFailedLoadingState, Buy.ErrorCodeInvalidOrderId,
            ],
            buy.Errors.Select(error => error.errorCode));
        Assert.Equal(["7@0", "2@200"], GlassesOf(after, BuyerAvatar));
        Assert.Equal(["5@36100!"], GlassesOf(after, SellerAvatar));
        Assert.Equal(GameWorld.Gold * 990, after.GetBalance(Buyer, GameWorld.Gold));
    }

    [Theory]
    [InlineData(36099, 0)]
    [InlineData(36100, 1)]
    public void A_canceled_order_frees_its_items(long block, int leftForBuyers)
    {
        var world = Listed.Run(Cancellation(GlassId), Seller, block);

        Assert.Equal(["2@0", $"5@{block}"], GlassesOf(world, SellerAvatar));
        Assert.Empty(OpenOrders(world).OrderDigestList);
        Assert.Equal(leftForBuyers, ShardOf(world, OrderId).OrderDigestList.Count);
        Assert.Equal(OrderId, Assert.Single(world.GetAvatarState(SellerAvatar)!.MailBox.OfType<CancelOrderMail>()).OrderId);

        // In its last block the order still stands in the shop, but it is none any more.
        Assert.StartsWith(
            $"OrderIdDoesNotExistException: Can't find OrderDigest: {OrderId}",
            world.RefusalOf(new BuyProduct { AvatarAddress = BuyerAvatar, ProductInfos = [Request(100)] }, Buyer, block),
            StringComparison.Ordinal);
    }

    [Fact]
    public void An_order_gets_a_new_price_and_a_new_term()
    {
        var world = Listed.Run(Update(OtherId), Seller, 200);

        Assert.Equal(["2@200", "5@36200!"], GlassesOf(world, SellerAvatar));
        Assert.Empty(ShardOf(world, OrderId).OrderDigestList);
        Assert.Equal(GameWorld.Gold * 50, Assert.Single(ShardOf(world, OtherId).OrderDigestList).Price);
        Assert.Equal(OtherId, Assert.Single(OpenOrders(world).OrderDigestList).OrderId);
    }

    [Fact]
    public void An_order_moves_to_the_market()
    {
        var next = new RegisterInfo
        {
            AvatarAddress = SellerAvatar, Price = GameWorld.Gold * 50, TradableId = GlassId, ItemCount = 6,
            Type = Velmora.Model.Market.ProductType.Fungible,
        };
        var renewal = new ReRegisterProduct { AvatarAddress = SellerAvatar, ReRegisterInfos = [(Request(100), next)] };
        var cancellation = new CancelProductRegistration { AvatarAddress = SellerAvatar, ProductInfos = [Request(100)] };

        var world = Listed.Run(renewal, Seller, 200);

        Assert.Equal(["1@200"], GlassesOf(world, SellerAvatar));
        Assert.Empty(OpenOrders(world).OrderDigestList);
        Assert.Equal(["2@0", "5@200"], GlassesOf(Listed.Run(cancellation, Seller, 200), SellerAvatar));
        Assert.Equal(
            "ActionObsoletedException: Sell action is obsoleted. please use SellProduct.", world.RefusalOf(Offer(OtherId, 1, 1), Seller));
        Assert.Equal(
            "ActionObsoletedException: UpdateSell action is obsoleted. please use ReRegisterProduct.",
            world.RefusalOf(Update(OtherId), Seller));
    }

    [Fact]
    public void Nobody_disturbs_the_orders_of_others()
    {
        var taken = Offer(OrderId, 1, 1, 2);
        taken.ItemSubType = ItemSubType.ApStone;
        (IAction Action, Address Signer, long Block, string Refusal)[] cases =
        [
            (Offer(OrderId, 1, 1, 2), Buyer, 200, nameof(DuplicateOrderIdException)),
            (taken, Buyer, 200, nameof(DuplicateOrderIdException)),
            (Offer(OtherId, 1, 1), Buyer, 200, nameof(FailedLoadStateException)),
            (Offer(OtherId, 3, 1), Seller, 200, nameof(ItemDoesNotExistException)),
            (Offer(OtherId, 1, -1), Seller, 200, nameof(InvalidPriceException)),
            (Offer(OtherId, 1, 1), Seller, 7200001, nameof(ActionObsoletedException)),
            (Cancellation(GlassId), Buyer, 200, nameof(FailedLoadStateException)),
            (Cancellation(default), Seller, 200, nameof(InvalidTradableIdException)),
            (Update(OtherId), Buyer, 200, nameof(FailedLoadStateException)),
            (new BuyProduct { AvatarAddress = BuyerAvatar, ProductInfos = [Request(100)] }, Buyer, 36101, nameof(ShopItemExpiredException)),
            (new BuyProduct { AvatarAddress = BuyerAvatar, ProductInfos = [Request(99)] }, Buyer, 200, nameof(InvalidPriceException)),
        ];

        Assert.Equal(cases.Select(c => c.Refusal), cases.Select(c => Listed.RefusalOf(c.Action, c.Signer, c.Block).Split(':')[0]));
        Assert.StartsWith(
            nameof(NotEnoughClearedStageLevelException),
            Stocked.WithAvatar(3, 16).RefusalOf(Offer(OtherId, 1, 1, 3), GameWorld.Player(3)),
            StringComparison.Ordinal);
    }

    private static Sell Offer(Guid orderId, int count, int price, int player = 1) => new()
    {
        SellerAvatarAddress = GameWorld.Avatar(player),
        TradableId = GlassId,
        Count = count,
        Price = GameWorld.Gold * price,
        ItemSubType = ItemSubType.Hourglass,
        OrderId = orderId,
    };

    private static PurchaseInfo Wish(Guid orderId, int price) =>
        new(orderId, GlassId, Seller, SellerAvatar, ItemSubType.Hourglass, GameWorld.Gold * price);

    private static ItemProductInfo Request(int price) => new()
    {
        ProductId = OrderId,
        Price = GameWorld.Gold * price,
        AgentAddress = Seller,
        AvatarAddress = SellerAvatar,
        Type = Velmora.Model.Market.ProductType.Fungible,
        Legacy = true,
        ItemSubType = ItemSubType.Hourglass,
        TradableId = GlassId,
    };

    private static SellCancellation Cancellation(Guid tradableId) =>
        new() { OrderId = OrderId, TradableId = tradableId, SellerAvatarAddress = SellerAvatar, ItemSubType = ItemSubType.Hourglass };

    private static UpdateSell Update(Guid newId) => new()
    {
        SellerAvatarAddress = SellerAvatar,
        UpdateSellInfos = [new(OrderId, newId, GlassId, ItemSubType.Hourglass, GameWorld.Gold * 50, 5)],
    };

    private static OrderDigestListState OpenOrders(IWorld world) =>
        new((Dictionary)world.GetLegacyState(OrderDigestListState.DeriveAddress(SellerAvatar))!);

    private static ShardedShopStateV2 ShardOf(IWorld world, Guid orderId) =>
        new((Dictionary)world.GetLegacyState(ShardedShopStateV2.DeriveAddress(ItemSubType.Hourglass, orderId))!);

    /// <summary>Tradable hourglasses: count, block, and a mark for the locked ones.</summary>
    private static IEnumerable<string> GlassesOf(IWorld world, Address avatar) => world.GetInventoryV2(avatar).Items
        .Where(entry => entry.ItemBase is TradableMaterial { Id: 400000 })
        .OrderBy(entry => ((TradableMaterial)entry.ItemBase).RequiredBlockIndex)
        .Select(entry => $"{entry.Count}@{((TradableMaterial)entry.ItemBase).RequiredBlockIndex}{(entry.Locked ? "!" : "")}");
}
