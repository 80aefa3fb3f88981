namespace Velmora.Tests.Action.Market;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Battle;
using Velmora.Model;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.Market;
using Velmora.Module;
using Velmora.TableData;

public class ProductTests
{
    private static readonly Address Seller = GameWorld.Player(1);
    private static readonly Address SellerAvatar = GameWorld.Avatar(1);
    private static readonly Address Buyer = GameWorld.Player(2);
    private static readonly Address BuyerAvatar = GameWorld.Avatar(2);
    private static readonly Currency Rune = Currencies.GetRune("RUNE_GOLDENLEAF");
    private static readonly Guid SwordId = Guid.Parse("5a0e1b5f-0000-4000-8000-000000000001");
    private static readonly Guid UnfinishedId = Guid.Parse("5a0e1b5f-0000-4000-8000-000000000002");
    private static readonly Guid DustId = ItemFactory.CreateTradableMaterial(Materials[303101]).TradableId;

    private static readonly IWorld Open = GameWorld.New().WithAvatar(1).WithAvatar(2).WithGold(2, 1000)
        .WithItem(1, ItemFactory.CreateItemUsable(GameWorld.New().GetSheet<EquipmentItemSheet>()[10110000], SwordId, 0))
        .WithItem(1, ItemFactory.CreateItemUsable(GameWorld.New().GetSheet<EquipmentItemSheet>()[10210000], UnfinishedId, 51))
        .WithItem(1, Dust(10), 3)
        .WithItem(1, Dust(20), 4)
        .Mint(SellerAvatar, Rune * 9);

    private static MaterialItemSheet Materials => GameWorld.New().GetSheet<MaterialItemSheet>();

    [Fact]
    public void Listings_are_opened_by_kind_and_price()
    {
        var world = Open.Run(Registration(Sword(10), Runes(5, 5), Dusts(2, 20), Dusts(5, 7)), Seller, 50);

        Assert.Equal(
            [("Fungible", 7), ("Fungible", 20), ("FungibleAssetValue", 5), ("NonFungible", 10)],
            ProductsOf(world).Select(product => (product.Type.ToString(), (int)product.Price.MajorUnit)));
        Assert.Equal(115, world.GetActionPoint(SellerAvatar));
        Assert.Equal(Rune * 4, world.GetBalance(SellerAvatar, Rune));
        Assert.DoesNotContain(
            world.GetInventoryV2(SellerAvatar).Items, entry => entry.ItemBase is TradableMaterial or Equipment { Id: 10110000 });
        Assert.Equal(new List(SellerAvatar.Encoded), world.GetLegacyState(Addresses.Market));
        Assert.Equal(10, ((ItemProduct)ProductsOf(world)[0]).TradableItem.RequiredBlockIndex);
    }

    /// <summary>Two weapons at once would count together.</summary>
    [Theory]
    [InlineData(ProductType.NonFungible)]
    [InlineData(ProductType.Fungible)]
    public void What_was_worn_is_taken_off_before_it_is_sold(ProductType offeredAs)
    {
        var offer = Sword(100);
        offer.Type = offeredAs;
        var seller = Open.GetAvatarState(SellerAvatar)!;
        seller.EquipItems([SwordId]);
        var listed = Open.SetAvatarState(SellerAvatar, seller).Run(Registration(offer), Seller, 50);
        var world = listed.Run(new BuyProduct { AvatarAddress = BuyerAvatar, ProductInfos = RequestsFor(listed) }, Buyer, 60);
        Assert.False(world.GetInventoryV2(BuyerAvatar).Equipments.Single(item => item.ItemId == SwordId).Equipped);
    }

    [Fact]
    public void A_purchase_moves_goods_to_the_buyer_and_money_to_the_seller()
    {
        var listed = Open.Run(Registration(Sword(100), Runes(5, 30)), Seller, 50);

        var world = listed.Run(new BuyProduct { AvatarAddress = BuyerAvatar, ProductInfos = RequestsFor(listed) }, Buyer, 60);

        Assert.Equal((87000, 11960, 1040), (Gold(world, Buyer), Gold(world, Seller), Gold(world, Addresses.RewardPool)));
        Assert.Equal(Rune * 5, world.GetBalance(BuyerAvatar, Rune));
        Assert.True(world.GetInventoryV2(BuyerAvatar).HasNonFungibleItem(SwordId));
        Assert.Empty(ProductsOf(world));
        foreach (var product in ProductsOf(listed))
        {
            Assert.Null(world.GetLegacyState(Product.DeriveAddress(product.ProductId)));
            var receipt = new ProductReceipt((List)world.GetLegacyState(ProductReceipt.DeriveAddress(product.ProductId))!);
            Assert.Equal(
                (SellerAvatar, BuyerAvatar, product.Price, 60L),
                (receipt.SellerAvatarAddress, receipt.BuyerAvatarAddress, receipt.Price, receipt.PurchasedBlockIndex));
        }

        Assert.Equal(2, world.GetAvatarState(BuyerAvatar)!.MailBox.OfType<ProductBuyerMail>().Count());
        Assert.Equal(2, world.GetAvatarState(SellerAvatar)!.MailBox.OfType<ProductSellerMail>().Count());
    }

    [Fact]
    public void A_seller_takes_back_or_offers_anew_what_nobody_bought()
    {
        var listed = Open.Run(Registration(Sword(100), Runes(5, 30), Dusts(5, 7)), Seller, 50);
        var requests = RequestsFor(listed);

        var canceled = listed.Run(new CancelProductRegistration { AvatarAddress = SellerAvatar, ProductInfos = [.. requests] }, Seller, 60);
        var renewed = listed.Run(
            new ReRegisterProduct { AvatarAddress = SellerAvatar, ReRegisterInfos = [(requests[0], Dusts(7, 6))] }, Seller, 60, seed: 1);

        Assert.Empty(ProductsOf(canceled));
        Assert.Equal(listed.GetQuestListV2(SellerAvatar).Serialize(), canceled.GetQuestListV2(SellerAvatar).Serialize());
        Assert.Equal(Rune * 9, canceled.GetBalance(SellerAvatar, Rune));
        Assert.True(canceled.GetInventoryV2(SellerAvatar).HasNonFungibleItem(SwordId));
        Assert.True(canceled.GetInventoryV2(SellerAvatar).HasTradableItem(DustId, 50, 7));
        Assert.Equal(3, canceled.GetAvatarState(SellerAvatar)!.MailBox.OfType<ProductCancelMail>().Count());
        Assert.Equal(110, canceled.GetActionPoint(SellerAvatar));
        Assert.Equal((7, 6), (((ItemProduct)ProductsOf(renewed)[^1]).ItemCount, (int)ProductsOf(renewed)[^1].Price.MajorUnit));
        Assert.DoesNotContain(requests[0].ProductId, ProductsOf(renewed).Select(product => product.ProductId));
    }

    [Fact]
    public void A_stone_pays_for_who_is_tired()
    {
        var action = Registration(Sword(10));
        var tired = Open.SetActionPoint(SellerAvatar, 3);

        Assert.StartsWith(nameof(NotEnoughActionPointException), tired.RefusalOf(action, Seller), StringComparison.Ordinal);
        action.ChargeAp = true;
        Assert.Equal(115, tired.Run(action, Seller).GetActionPoint(SellerAvatar));
    }

    [Fact]
    public void The_first_registration_asked_for_experience_and_points_of_the_characters_own_record()
    {
        var experienced = Open.SetWorldInformation(SellerAvatar, new WorldInformation(0, Open.GetSheet<WorldSheet>(), 17));
        var seller = experienced.GetAvatarState(SellerAvatar)!;
        seller.ActionPoint = 7;
        var action = new RegisterProduct0 { AvatarAddress = SellerAvatar, RegisterInfos = [Sword(10), Dusts(5, 7)] };

        var world = experienced.SetAvatarState(SellerAvatar, seller).Run(action, Seller, 50);

        Assert.Equal(
            (2, 2, 120), (ProductsOf(world).Length, world.GetAvatarState(SellerAvatar)!.ActionPoint, world.GetActionPoint(SellerAvatar)));
        Assert.StartsWith(nameof(NotEnoughActionPointException), world.RefusalOf(action, Seller, 50), StringComparison.Ordinal);
        Assert.StartsWith(nameof(NotEnoughClearedStageLevelException), Open.RefusalOf(action, Seller, 50), StringComparison.Ordinal);
    }

    [Fact]
    public void The_operator_can_keep_things_off_the_market()
    {
        var world = Open.SetLegacyState(
            Addresses.GetSheetAddress<RestrictionSheet>(), (Text)$"key,market_registrable\n10110000,false\n{Rune.Ticker},false");
        var free = Open.SetLegacyState(Addresses.GetSheetAddress<RestrictionSheet>(), Null.Value);

        Assert.Equal(
            "InvalidItemIdException: 10110000 is not registrable on the market.", world.RefusalOf(Registration(Sword(10)), Seller));
        Assert.Equal(
            $"InvalidCurrencyException: {Rune.Ticker} does not allow register.", world.RefusalOf(Registration(Runes(5, 5)), Seller));
        Assert.Equal("accepted", free.RefusalOf(Registration(Sword(10), Runes(5, 5)), Seller));
    }

    [Fact]
    public void Nobody_trades_what_is_not_there_or_not_his()
    {
        var listed = Open.Run(Registration(Sword(100), Runes(5, 30)), Seller, 50);
        var requests = RequestsFor(listed);
        var foreign = Sword(10);
        foreign.AvatarAddress = BuyerAvatar;
        (IAction Action, Address Signer, string Refusal)[] cases =
        [
            (Registration(), Seller, nameof(ListEmptyException)),
            (Registration([.. Enumerable.Repeat(Dusts(1, 1), 101)]), Seller, nameof(ArgumentOutOfRangeException)),
            (Registration(Sword(10)), Buyer, nameof(FailedLoadStateException)),
            (Registration(foreign), Seller, nameof(InvalidAddressException)),
            (Registration(Sword(0)), Seller, nameof(InvalidPriceException)),
            (Registration(Sword(10), Sword(10)), Seller, nameof(ItemDoesNotExistException)),
            (Registration(Dusts(8, 1)), Seller, nameof(ItemDoesNotExistException)),
            (Registration(Unfinished()), Seller, nameof(ItemDoesNotExistException)),
            (Registration(Runes(10, 1)), Seller, nameof(InsufficientBalanceException)),
            (Purchase(requests), Seller, nameof(InvalidAddressException)),
            (Purchase([.. requests, requests[0]]), Buyer, nameof(ProductNotFoundException)),
            (Purchase([.. Enumerable.Repeat(requests[0], 21)]), Buyer, nameof(ArgumentOutOfRangeException)),
            (Purchase([ProductsOf(listed)[0].ToRequest(GameWorld.Gold * 1)]), Buyer, nameof(InvalidPriceException)),
            (new CancelProductRegistration { AvatarAddress = BuyerAvatar, ProductInfos = [.. requests] }, Buyer, nameof(
                InvalidAddressException)),
            (new CancelProductRegistration { AvatarAddress = SellerAvatar, ProductInfos = [.. requests] }, Buyer, nameof(
                InvalidAddressException)),
            (new ReRegisterProduct { AvatarAddress = BuyerAvatar, ReRegisterInfos = [(requests[0], foreign)] }, Buyer, nameof(
                InvalidAddressException)),
        ];

        Assert.Equal(
            cases.Select(c => c.Refusal),
            cases.Select((c, i) => (i < 9 ? Open : listed).RefusalOf(c.Action, c.Signer, 50).Split(':')[0]));
        Assert.StartsWith(
            nameof(InsufficientBalanceException),
            listed.Run(new TransferAsset(Buyer, Seller, GameWorld.Gold * 900), Buyer).RefusalOf(Purchase(requests), Buyer),
            StringComparison.Ordinal);
    }

    private static TradableMaterial Dust(long requiredBlockIndex)
    {
        var dust = ItemFactory.CreateTradableMaterial(Materials[303101]);
        dust.RequiredBlockIndex = requiredBlockIndex;
        return dust;
    }

    private static RegisterProduct Registration(params IRegisterInfo[] infos) =>
        new() { AvatarAddress = SellerAvatar, RegisterInfos = infos };

    private static BuyProduct Purchase(IProductInfo[] infos) => new() { AvatarAddress = BuyerAvatar, ProductInfos = infos };

    private static RegisterInfo Sword(int price) => new()
    {
        AvatarAddress = SellerAvatar, Price = GameWorld.Gold * price, TradableId = SwordId, ItemCount = 1, Type = ProductType.NonFungible,
    };

    private static RegisterInfo Unfinished()
    {
        var armor = Sword(10);
        armor.TradableId = UnfinishedId;
        return armor;
    }

    private static RegisterInfo Dusts(int count, int price) => new()
    {
        AvatarAddress = SellerAvatar, Price = GameWorld.Gold * price, TradableId = DustId, ItemCount = count, Type = ProductType.Fungible,
    };

    private static AssetInfo Runes(int amount, int price) => new()
    {
        AvatarAddress = SellerAvatar, Price = GameWorld.Gold * price, Asset = Rune * amount, Type = ProductType.FungibleAssetValue,
    };

    private static int Gold(IWorld world, Address address) => (int)world.GetBalance(address, GameWorld.Gold).RawValue;

    private static Product[] ProductsOf(IWorld world) => world.ProductsOf(SellerAvatar);

    private static IProductInfo[] RequestsFor(IWorld world) => [.. ProductsOf(world).Select(product => product.ToRequest())];
}
