/*
 * Checks small helpers that need little or nothing of a running game: numbers and texts, samples,
 * colours, places of rectangles, piles of items, and the converters that carry values to and from
 * JSON. Most tests call a helper directly and compare its result; only those for rectangles and
 * items start a TestGame, for the scene and the tables. Offer, at the end, is a market record of
 * the tests' own.
 */
namespace Velmora.Client.Tests;

using System.Globalization;
using System.Numerics;
using System.Security.Cryptography;
using System.Text.Json;
using Libzarn.Common;
using Velmora.ApiClient;
using Velmora.ApiClient.Arena;
using Velmora.ApiClient.Guild;
using Velmora.ApiClient.Market;
using Velmora.ApiClient.SeasonPass;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.Multizarnary;
using Velmora.UI;
using Velmora.ViewData;

/// <summary>What programs on top of the client find ready.</summary>
public class HelperTests
{
    /// <summary>
    /// The last digit does not decide alone: 11 and 113 take "th", while 22 takes "nd". Zero stays
    /// without an ending.
    /// </summary>
    [Theory]
    [InlineData(0, "0")]
    [InlineData(1, "1st")]
    [InlineData(11, "11th")]
    [InlineData(22, "22nd")]
    [InlineData(113, "113th")]
    public void Places_are_counted_in_English(int number, string ordinal) => Assert.Equal(ordinal, number.ToOrdinal());

    /// <summary>
    /// Room is counted only between cells: three of 100 with two gaps of 10 fill exactly 320, and
    /// 99 is too little for one. Cells of no size give 0 instead of a division by zero.
    /// </summary>
    [Theory]
    [InlineData(100, 10, 320, 3)]
    [InlineData(100, 10, 100, 1)]
    [InlineData(100, 10, 99, 0)]
    [InlineData(0, 0, 320, 0)]
    public void Cells_are_counted_with_the_room_between_them(float cell, float spacing, float size, int count) =>
        Assert.Equal(count, ViewHelper.GetGridItemCount(cell, spacing, size));

    /// <summary>
    /// What is no number becomes 0, and what is too large or too small stops at the nearest end of
    /// the range.
    /// </summary>
    [Theory]
    [InlineData("-7", -7)]
    [InlineData("abc", 0)]
    [InlineData("99999999999", int.MaxValue)]
    [InlineData("-99999999999", int.MinValue)]
    public void Texts_become_numbers(string text, int number) => Assert.Equal(number, Numbers.ConvertToInt32(text));

    [Theory]
    [InlineData(3, 3)]
    [InlineData(50, 4)]
    [InlineData(2000, 30)]
    public void Samples_hold_nothing_twice(int population, int k) =>
        Assert.Equal(k, Enumerable.Range(0, population).Sample(k).Distinct().Count(i => i < population));

    [Theory]
    [InlineData(4, "Cannot sample more than the population.")]
    [InlineData(0, "Less than zero cannot be sampled.")]
    public void Samples_are_refused_when_they_are_read(int k, string why)
    {
        // Sample itself does not throw: it is read lazily, and the check runs when First asks for
        // an element. Only the start of the message is compared, as ArgumentException may add the
        // parameter's name.
        var sample = Enumerable.Range(0, 3).Sample(k);
        Assert.StartsWith(why, Assert.Throws<ArgumentException>(() => sample.First()).Message, StringComparison.Ordinal);
    }

    [Fact]
    public void Values_of_any_kind_are_stored_as_texts()
    {
        // A hundred digits go beyond the built-in integer types, so the number survives only if it
        // is written as text.
        var number = BigInteger.Parse("-" + new string('7', 100), CultureInfo.InvariantCulture);
        var guid = Guid.Parse("0F8FAD5B-D9CB-469F-A165-70867728950E");
        var digest = HashDigest<SHA256>.DeriveFrom("digest"u8);
        Assert.Equal($$"""{"json":"{{number}}"}""", JsonSerializer.Serialize(new JsonConvertibleBigInteger(number)));
        Assert.Equal((number * 2) + 1, (Copy(new JsonConvertibleBigInteger(number)) * 2) + 1);
        Assert.Equal(new JsonConvertibleGuid(guid), Copy(new JsonConvertibleGuid(guid)));
        Assert.Equal(digest, Copy(new JsonConvertibleHashDigest<SHA256>(digest)).Value);
        // Wrappers of different kinds are unequal, and comparing them must not throw.
        Assert.False(new JsonConvertibleGuid(guid).Equals(new JsonConvertibleHashDigest<SHA256>(digest)));
        // Keys and values are paired by position; the third key has no value and is dropped.
        Assert.Equal(
            [new(1, "a"), new(2, "b")],
            JsonSerializer.Deserialize<JsonConvertibleDictionary<int, string>>("""{"keys":[1,2,3],"values":["a","b"]}""")!.Value);
        Assert.Equal(2, Copy(new JsonConvertibleDictionary<Guid, int>([(guid, 1), (default, 2)])).Count);

        // Sends a value through the byte form and back, so that the assertions above compare what
        // was really read.
        static T Copy<T>(T value) => ByteSerializer.Deserialize<T>(ByteSerializer.Serialize(value))!;
    }

    [Fact]
    public void Colours_have_their_digits()
    {
        // The RGB form reads six digits and ignores what follows. The RGBA form needs all eight;
        // with six it falls back to white, as the next assertion shows.
        Assert.Equal(("FF8000", "FF800080"), (ColorHelper.HexToColorRGB("FF8000xx").ColorToHexRGB(), ColorHelper.HexToColorRGBA("FF800080").ColorToHexRGBA()));
        Assert.Equal(Colour.White, ColorHelper.HexToColorRGBA("FF8000"));
        var text = "a[comma]b[comma]c[newline]";
        MarkupHelper.ReplaceMarkups(ref text);
        Assert.Equal("a,b,c\n", text);
    }

    /// <summary>
    /// Each case gives the point, then its mirror on both axes, on x and on y. A centred axis maps
    /// to itself, so BottomCenter changes only on y.
    /// </summary>
    [Theory]
    [InlineData(PivotPresetType.TopLeft, PivotPresetType.BottomRight, PivotPresetType.TopRight, PivotPresetType.BottomLeft)]
    [InlineData(PivotPresetType.MiddleCenter, PivotPresetType.MiddleCenter, PivotPresetType.MiddleCenter, PivotPresetType.MiddleCenter)]
    [InlineData(PivotPresetType.BottomCenter, PivotPresetType.TopCenter, PivotPresetType.BottomCenter, PivotPresetType.TopCenter)]
    public void Points_are_mirrored(PivotPresetType point, PivotPresetType both, PivotPresetType x, PivotPresetType y) =>
        Assert.Equal((both, x, y), (point.Reverse(), point.ReverseX(), point.ReverseY()));

    [Fact]
    public void Rectangles_find_their_place()
    {
        using var game = new TestGame();
        var parent = (RectTransform)Scene.Place(SceneObject.Ui("Parent"), MainCanvas.Instance.GetLayerRootTransform(WidgetType.Widget)).Transform;
        parent.Size = new(200, 100);
        var child = (RectTransform)Scene.Place(SceneObject.Ui("Child"), parent).Transform;
        child.Size = new(40, 20);
        child.SetAnchorAndPivot(AnchorPresetType.MiddleCenter, PivotPresetType.BottomCenter);
        Assert.True(child.TryGetPivotPresetType(out var pivot));
        // The pivot lies on the lower edge of a child 20 high, so its middle is 10 above.
        Assert.Equal((PivotPresetType.BottomCenter, new Vector2(0, 10)), (pivot, child.GetPivotPositionFromAnchor(PivotPresetType.MiddleCenter)));
        child.MoveInsideOfParent();
        Assert.Equal(Vector2.Zero, child.AnchoredPosition);
        child.AnchoredPosition = new(95, 45);
        // The child is 40 wide and 20 high with its pivot at bottom centre. With a margin of 5 its
        // right edge may reach 95 and its top 45, which puts the pivot at 95 - 20 = 75 and 45 - 20
        // = 25.
        child.MoveInsideOfParent(new(5, 5));
        Assert.Equal(new(75, 25), child.AnchoredPosition);
        child.MoveToRelatedPosition(parent, PivotPresetType.TopRight, new(1, 2));
        // The parent's upper right corner lies at (100, 50) from its middle; the offset (1, 2) is
        // added to it.
        Assert.Equal(new(101, 52), child.AnchoredPosition);
        Assert.Equal(parent.GetWorldPositionOfPivot(PivotPresetType.TopRight), parent.Corners[2]);
    }

    [Fact]
    public void Piles_are_counted_and_pieces_are_not()
    {
        using var game = new TestGame().WithHero();
        var tables = TableSheets.Instance;
        var material = tables.MaterialItemSheet.Values.First(row => row.ItemSubType == ItemSubType.EquipmentMaterial);
        var sword = tables.EquipmentItemSheet.Values.First();
        ItemBase?[] things = [material.ToItem(), material.ToItem(), null, sword.ToItem(), sword.ToItem(), material.ToItem()];
        // The three equal materials form one pile although they do not stand together, the null is
        // skipped, and each sword remains an entry of its own.
        Assert.Equal([3, 1, 1], things.ToCountableItems().Select(entry => entry.Count.Value));
        Assert.True(material.Id.TryParseAsTradableId(tables.ItemSheet, out var id));
        Assert.Equal(TradableMaterial.DeriveTradableId(material.ItemId), id);
        Assert.False(0.TryGetFungibleId(tables.ItemSheet, out _));
        Assert.True(tables.MaterialItemSheet.TryGetLocalizedName(material.ItemId, out var name));
        Assert.Contains(L10nManager.LocalizeItemName(material.Id), name, StringComparison.Ordinal);
        Assert.Equal(L10nManager.LocalizeItemName(material.Id), L10nManager.LocalizeWorldBossServiceTicker($"Item_T_{material.Id}"));
    }

    [Fact]
    public void Services_may_misspell_a_word()
    {
        // The mapping is static and keeps this entry after the test. It works both ways: PENDING
        // is also written in the misspelt form from now on.
        ServiceEnumConverter<PurchaseStatus>.InvalidEnumMapping["PENDINGG"] = nameof(PurchaseStatus.PENDING);
        Assert.Equal(PurchaseStatus.PENDING, JsonSerializer.Deserialize<PurchaseStatus>("\"PENDINGG\""));
        Assert.Equal("\"PENDINGG\"", JsonSerializer.Serialize(PurchaseStatus.PENDING));
        // Names are matched with their case, so "success" is refused. Numbers pass, bare or as
        // text, even 99, which is no named status.
        Assert.Throws<JsonException>(() => JsonSerializer.Deserialize<PurchaseStatus>("\"success\""));
        Assert.Equal(PurchaseStatus.SUCCESS, JsonSerializer.Deserialize<PurchaseStatus>("7"));
        Assert.Equal((PurchaseStatus)99, JsonSerializer.Deserialize<PurchaseStatus>("\"99\""));
        // A C# name cannot begin with a digit; the underscore is put before it in code only and
        // does not appear in the JSON.
        Assert.Equal(("\"5\"", ValueKind._5), (JsonSerializer.Serialize(ValueKind._5), JsonSerializer.Deserialize<ValueKind>("\"5\"")));
        Assert.Equal("\"0x000000000001\"", JsonSerializer.Serialize(ZarnID._0x000000000001));
        Assert.Equal(ZarnID._0x000000000001, JsonSerializer.Deserialize<ZarnID>("\"0x000000000001\""));
    }

    [Fact]
    public void A_page_of_offers_is_made_of_anybodys_records()
    {
        var page = new MarketProductResponse(2, 10, 0, [new Offer(), new ItemProductResponseModel()]);
        Assert.Equal((2, 7), (page.TotalCount, Assert.Single(page.FungibleAssetValueProducts).Quantity));
        Assert.Empty(page.ItemProducts);
    }

    [Fact]
    public void Networks_are_known_to_the_rules() => Assert.Equal(
        [Velmora.Action.Zarn.Brask, Velmora.Action.Zarn.TolmarInternal, Velmora.Action.Zarn.Sarvik],
        new[] { ZarnId.Brask, ZarnId.TolmarInternal, new("0x00000000000a") }.Select(id => id.GetCurrentZarn()));

    /// <summary>
    /// Implements the interface without deriving from the response model, so a page can use it only
    /// through what the interface offers, ToResponse included.
    /// </summary>
    private sealed class Offer : IFungibleAssetValueProductModel
    {
        public byte DecimalPlaces => 0;

        public string Ticker => "CRYSTAL";

        public Guid ProductId => default;

        public Libzarn.Crypto.Address SellerAgentAddress => default;

        public Libzarn.Crypto.Address SellerAvatarAddress => default;

        public decimal Price => 1;

        public decimal Quantity => 7;

        public long RegisteredBlockIndex => 0;

        public bool Exist => true;

        public bool Legacy => false;

        public decimal UnitPrice => 1;

        /// <summary>
        /// Carries over only the quantity and the ticker; the other members of the response keep
        /// their defaults.
        /// </summary>
        public FungibleAssetValueProductResponseModel ToResponse() => new() { Quantity = Quantity, Ticker = Ticker };
    }
}
