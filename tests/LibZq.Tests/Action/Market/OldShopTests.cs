namespace Velmora.Tests.Action.Market;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>The shops before orders, which only the oldest blocks have used.</summary>
public class OldShopTests
{
    private static readonly Address Seller = GameWorld.Player(1);
    private static readonly Address SellerAvatar = GameWorld.Avatar(1);
    private static readonly Address Buyer = GameWorld.Player(2);
    private static readonly Address BuyerAvatar = GameWorld.Avatar(2);
    private static readonly Guid SwordId = Guid.Parse("5a0e1b5f-0000-4000-8000-000000000001");
    private static readonly IWorld World = GameWorld.New().WithAvatar(1, 17).WithAvatar(2, 17).WithGold(2, 1000).WithItem(1, Sword());

    [Fact]
    public void An_item_waits_in_the_bag_until_it_is_bought()
    {
        var listed = World.Run(Offer(100), Seller, 100);
        var listing = ListingOf(listed);
        var buy = new Buy7
        {
            BuyerAvatarAddress = BuyerAvatar,
            PurchaseInfos =
            [
                Wish(listing.ProductId, 99),
                Wish(Guid.Empty, 100) with { ItemSubType = ItemSubType.Hourglass },
                Wish(listing.ProductId, 100),
            ],
        };

        var bought = listed.Run(buy, Buyer, 200);

        Assert.Equal(16100, SwordOf(listed, SellerAvatar)!.RequiredBlockIndex);
        Assert.Equal(
            [Buy7.ErrorCodeInvalidPrice, Buy7.ErrorCodeItemDoesNotExist, 0],
            buy.ForBuyer.PurchaseResults.Select(result => result.ErrorCode));
        Assert.Equal((null, 200L), (SwordOf(bought, SellerAvatar), SwordOf(bought, BuyerAvatar)!.RequiredBlockIndex));
        Assert.Equal(GameWorld.Gold * 92, bought.GetBalance(Seller, GameWorld.Gold));
        Assert.Equal(GameWorld.Gold * 8, bought.GetBalance(Addresses.GoldCurrency, GameWorld.Gold));
        var mail = Assert.IsType<SellerMail>(bought.GetAvatarState(SellerAvatar)!.MailBox.First());
        Assert.Equal(GameWorld.Gold * 92, ((Buy7.SellerResult)mail.Attachment).Gold);
        Assert.IsType<Buy7.BuyerResult>(Assert.IsType<BuyerMail>(bought.GetAvatarState(BuyerAvatar)!.MailBox.Single()).Attachment);
        Assert.StartsWith(nameof(ActionObsoletedException), listed.RefusalOf(buy, Buyer, 2448001), StringComparison.Ordinal);
    }

    [Fact]
    public void A_thing_has_one_listing_in_a_record()
    {
        var first = World.Run(Offer(100), Seller, 100);
        var shard = ShardOf(first);

        var next =
            Enumerable.Range(1, 200).Select(seed => first.Run(Offer(50), Seller, 16100, seed)).First(world => ShardOf(world) == shard);

        var products = new ShardedShopState((Dictionary)next.GetLegacyState(shard)!).Products;
        Assert.Equal(GameWorld.Gold * 50, Assert.Single(products).Value.Price);
        Assert.StartsWith(nameof(ItemDoesNotExistException), first.RefusalOf(Offer(50), Seller, 200), StringComparison.Ordinal);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_first_shop_still_sells(bool many)
    {
        var shop = new ShopState();
        shop.Register(new ShopItem(Seller, SellerAvatar, SwordId, GameWorld.Gold * 100, (ITradableItem)Sword()));
        var world = World.SetLegacyState(Addresses.Shop, shop.Serialize()).SetInventory(SellerAvatar, new Inventory());

        world = many
            ? world.Run(new BuyMultiple { BuyerAvatarAddress = BuyerAvatar, PurchaseInfos = [new(SwordId, Seller, SellerAvatar)] }, Buyer)
            : world.Run(new Buy7 { BuyerAvatarAddress = BuyerAvatar, PurchaseInfos = [Wish(SwordId, 100)] }, Buyer);

        Assert.NotNull(SwordOf(world, BuyerAvatar));
        Assert.Empty(world.GetShopState().Products);
        Assert.Equal(GameWorld.Gold * 92, world.GetBalance(Seller, GameWorld.Gold));
    }

    private static Sell6 Offer(int price) => new()
    {
        SellerAvatarAddress = SellerAvatar, TradableId = SwordId, Count = 1, Price = GameWorld.Gold * price,
        ItemSubType = ItemSubType.Weapon,
    };

    private static PurchaseInfo0 Wish(Guid productId, int price) =>
        new(productId, Seller, SellerAvatar, ItemSubType.Weapon, GameWorld.Gold * price);

    private static ItemUsable Sword() => ItemFactory.CreateItemUsable(GameWorld.New().GetSheet<EquipmentItemSheet>()[10110000], SwordId, 0);

    /// <summary>The seller is told by mail.</summary>
    private static ShopItem ListingOf(IWorld world) =>
        ((SellCancellation.Result)Assert.IsType<SellCancelMail>(world.GetAvatarState(SellerAvatar)!.MailBox.First()).Attachment).ShopItem!;

    private static Address ShardOf(IWorld world) => ShardedShopState.DeriveAddress(ItemSubType.Weapon, ListingOf(world).ProductId);

    private static Equipment? SwordOf(IWorld world, Address avatar) =>
        world.GetInventoryV2(avatar).Equipments.FirstOrDefault(equipment => equipment.ItemId == SwordId);
}
