/*
 * Checks market products, product requests, shop listings and item garages against serialized
 * trees written by hand. The form tests parse a text with Tree.Of, build the object from it and
 * let Trees.Writes compare what the object writes with the same text. The other tests start from a
 * valid object, change one thing and expect a particular exception. The constants at the top are
 * pieces of tree text that are pasted into larger forms, so changing one changes several tests.
 */
namespace Velmora.Tests.Model;

using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Model.Garages;
using Velmora.Model.Item;
using Velmora.Model.Market;

public class MarketFormTests
{
    /// <summary>
    /// The bytes of ProductId in .NET's Guid order, where the first three groups are reversed:
    /// 00112233 becomes 33221100. Change both together, or the request test no longer matches.
    /// </summary>
    private const string Id = "0x33221100554477668899aabbccddeeff";
    private const string Agent = "0x0000000000000000000000000000000000000001";
    private const string Avatar = "0x0000000000000000000000000000000000000002";
    /// <summary>
    /// The amount is in minor units: 1250 with two decimal places is 12.50 QMZ.
    /// </summary>
    private const string Price = """[{ "ticker": "QMZ" "decimalPlaces": 0x02 "minters": null } 1250]""";
    private const string Apple = """[2 "30200" "3" "15" "1" "0" 0x0101010101010101010101010101010101010101010101010101010101010101 "77"]""";

    private static readonly Guid ProductId = new("00112233-4455-6677-8899-aabbccddeeff");

    private static readonly string Costume = $"""[2 "40100" "1" "1" "4" "0" false "" {Id} "5"]""";

    [Fact]
    public void Products_and_receipts()
    {
        var item = $"""[{Id} "Fungible" {Price} "9" {Agent} {Avatar} {Apple} "3"]""";
        var asset = $"""[{Id} "FungibleAssetValue" {Price} "9" {Agent} {Avatar} {Price}]""";
        var receipt = $"""[{Id} {Agent} {Avatar} {Price} "9"]""";

        // The type name at the second position decides the class. IsType accepts no subclass, so
        // the factory's choice is checked along with the form.
        Trees.Writes(item, Assert.IsType<ItemProduct>(ProductFactory.DeserializeProduct((List)Tree.Of(item))));
        Trees.Writes(asset, Assert.IsType<FavProduct>(ProductFactory.DeserializeProduct((List)Tree.Of(asset))));
        Trees.Writes(receipt, new ProductReceipt((List)Tree.Of(receipt)));
        // The same id stands twice, and both entries have to survive reading and writing.
        Trees.Writes($"[{Id} {Id}]", new ProductsState((List)Tree.Of($"[{Id} {Id}]")));
    }

    [Fact]
    public void Requests_for_products()
    {
        foreach (var info in new[]
        {
            $"""[{Id} {Price} {Agent} {Avatar} "NonFungible" true "Weapon" {Id}]""",
            $"""[{Id} {Price} {Agent} {Avatar} "FungibleAssetValue"]""",
        })
        {
            Trees.Writes(info, ProductFactory.DeserializeProductInfo((List)Tree.Of(info)));
        }

        // Here the type name is the third element, while in the product requests above it is the
        // fifth.
        foreach (var info in new[]
            { $"""[{Avatar} {Price} "Fungible" {Id} "3"]""", $"""[{Avatar} {Price} "FungibleAssetValue" {Price}]""" })
        {
            Trees.Writes(info, ProductFactory.DeserializeRegisterInfo((List)Tree.Of(info)));
        }
    }

    [Fact]
    public void Request_must_mean_the_product()
    {
        var product = ProductFactory.DeserializeProduct(
            (List)Tree.Of($"""[{Id} "NonFungible" {Price} "9" {Agent} {Avatar} {Costume} "1"]"""));
        // A fresh request per call keeps one case's change from leaking into the next.
        ItemProductInfo Info() => new()
        {
            Price = product.Price,
            AgentAddress = product.SellerAgentAddress,
            AvatarAddress = product.SellerAvatarAddress,
            TradableId = ProductId,
            ItemSubType = ItemSubType.FullCostume,
        };
        void Refuses<T>(Action<ItemProductInfo> change)
            where T : Exception
        {
            var info = Info();
            change(info);
            Assert.Throws<T>(() => product.Validate(info));
        }

        // The unchanged request has to pass first; otherwise the refusals below could come from a
        // bad baseline.
        product.Validate(Info());
        Refuses<InvalidAddressException>(info => info.AgentAddress = default);
        Refuses<InvalidPriceException>(info => info.Price *= 2);
        Refuses<NotSupportedException>(info => info.Legacy = true);
        Refuses<InvalidTradableIdException>(info => info.TradableId = default);
        Refuses<InvalidItemTypeException>(info => info.ItemSubType = ItemSubType.Title);
    }

    [Theory]
    [InlineData("1", true)]
    [InlineData("1.5", false)]
    [InlineData("0.5", false)]
    public void Price_of_a_registration(string price, bool valid)
    {
        var currency = Currency.Legacy("QMZ", 2, null);
        var info = new RegisterInfo { Price = FungibleAssetValue.Parse(currency, price), ItemCount = 1 };

        // No exception gives null, which is not an InvalidPriceException and so counts as valid.
        // Only whole units pass: 1.5 and 0.5 QMZ are refused.
        Assert.Equal(valid, Record.Exception(() => info.ValidatePrice(currency)) is not InvalidPriceException);
        Assert.Throws<InvalidPriceException>(() => info.ValidatePrice(Currencies.Crystal));
    }

    [Fact]
    public void Shop_listings()
    {
        var common = $"""
            "sellerAgentAddress": {Agent} "sellerAvatarAddress": {Avatar} "productId": {Id} "price": {Price}
            """;
        foreach (var listing in new[]
        {
            $$"""{ {{common}} "costume": {{Costume}} }""",
            $$"""{ {{common}} "tradable_fungible_item": {{Apple}} "tradable_fungible_item_count": "3" "ebi": "7" }""",
        })
        {
            Trees.Writes(listing, new ShopItem((Dictionary)Tree.Of(listing)));
        }

        var weapon = (Weapon)ItemFactory.CreateItemUsable(Rows.Equipment[10100], ProductId, 0);
        var shopItem = new ShopItem(default, default, ProductId, default(FungibleAssetValue), weapon);
        // A listing made without a count or an expiry reads zero for both.
        Assert.Equal((weapon, 0, 0), (shopItem.ItemUsable, shopItem.TradableFungibleItemCount, shopItem.ExpiredBlockIndex));
        Assert.Throws<ArgumentOutOfRangeException>(() => new ShopItem(default, default, ProductId, default, -1, weapon));
    }

    [Fact]
    public void Garage()
    {
        // The count is seven below int.MaxValue (2147483647), so there is room for exactly seven
        // more.
        var form = $"[{Apple} 2147483640]";
        var garage = new FungibleItemGarage(Tree.Of(form));
        var other = new FungibleItemGarage(garage.Item, 3);
        Trees.Writes(form, garage);

        Assert.StartsWith(
            "Count must be less than or equal to 7.",
            Assert.Throws<ArgumentOutOfRangeException>("count", () => garage.Load(8)).Message);
        garage.Load(7);
        Assert.Throws<ArgumentOutOfRangeException>("count", () => garage.Unload(-1));
        // The garage holds 3, so it cannot give 5.
        Assert.Throws<ArgumentOutOfRangeException>("count", () => other.Deliver(garage, 5));
        // The target holds material 30100 and the source 30200; the exception names the target,
        // not the count.
        Assert.Throws<ArgumentException>("to", () =>
            other.Deliver(new FungibleItemGarage(ItemFactory.CreateMaterial(Rows.Material[30100]), 0), 1));
        garage.Deliver(other, 7);
        // 2147483647 - 7 and 3 + 7: the refused calls before this left both counts alone.
        Assert.Equal((2147483640, 10), (garage.Count, other.Count));
    }
}
