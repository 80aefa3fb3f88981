/*
 * Pins down the serialized forms of mails and of the action results attached to them. Results and
 * Kinds hold one case for each registered type id; every case is parsed through the type id in its
 * dictionary and must be written back unchanged. The test for unknown kinds compares both tables
 * with the ids listed in the error messages, so a newly registered kind needs a case here. The
 * remaining tests cover optional fields and the merging of assets taken out of garages.
 */
namespace Velmora.Tests.Model;

using System.Reflection;
using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Model.Mail;
using static Velmora.Tests.Model.Forms;

public class MailFormTests
{
    /// <summary>
    /// The fields shared by the enhancement results; the later versions append the outcome, the
    /// crystal cost or the item as it was before.
    /// </summary>
    private const string Enhancement = $"\"id\": {Id} \"materialItemIdList\": [{Id}] \"gold\": 3 \"actionPoint\": \"0\"";

    /// <summary>
    /// Shared by the plain and the rapid combination result. The null subRecipeId shows that a
    /// craft without a sub-recipe keeps the key and writes null.
    /// </summary>
    private static readonly string Craft =
        $$"""
        "materials": [{ "material": {{Material}} "count": "4" }] "id": {{Id}} "gold": 3 "actionPoint": "5" "recipeId": "9" "subRecipeId": null
        """;

    /// <summary>The type id and the fields of the kind.</summary>
    public static TheoryData<string, string> Results => new()
    {
        { "buy.buyerResult", $"\"itemUsable\": {Weapon} \"shopItem\": {ShopItem} \"id\": {Id}" },
        { "buy.sellerResult", $"\"costume\": {Costume} \"shopItem\": {ShopItem} \"id\": {Id} \"gold\": {Price}" },
        { "sellCancellation.result", $"\"shopItem\": {ShopItem} \"id\": {Id}" },
        { "combination.result-model", $"\"itemUsable\": {Weapon} {Craft}" },
        { "rapidCombination.result", $"{Craft} \"cost\": [{{ \"material\": {Material} \"count\": \"2\" }}]" },
        { "rapid_combination5.result", $"\"id\": {Id} \"cost\": []" },
        { "itemEnhancement.result", Enhancement },
        { "item_enhancement9.result", $"{Enhancement} \"enhancementResult\": \"Fail\" \"preItemUsable\": {Weapon}" },
        { "item_enhancement11.result", $"{Enhancement} \"enhancementResult\": \"GreatSuccess\" \"c\": {Crystal}" },
        { "item_enhancement12.result", $"{Enhancement} \"enhancementResult\": \"Success\" \"c\": {Crystal}" },
        { "item_enhancement13.result", $"{Enhancement} \"enhancementResult\": \"Success\" \"preItemUsable\": {Weapon} \"c\": {Crystal}" },
        { "dailyReward.dailyRewardResult", $"\"materials\": [{{ \"material\": {Material} \"count\": \"4\" }}] \"id\": {Id}" },
        { "monsterCollection.result", $"\"id\": {Id} \"aa\": {Two} \"mcr\": [{{ \"id\": \"30200\" \"q\": \"2\" }}]" },
    };

    /// <summary>The type id, the class, its <see cref="MailType"/>, and the fields of the kind.</summary>
    public static TheoryData<string, Type, MailType, string> Kinds
    {
        get
        {
            // One combination result serves each mail kind that has an attachment, so the class of
            // the attachment follows from its own type id and not from that of the mail.
            var attachment = $$"""
                "attachment": { "typeId": "combination.result-model" "itemUsable": {{Weapon}} {{Craft}} }
                """;
            // Shared by the claim and patrol reward mails. Item 30200 stands before 10100 and is
            // expected back that way, so the entries are not sorted by id.
            const string Assets = $"\"f\": [{Price} {Crystal}] \"i\": [[30200 2] [10100 1]]";
            return new()
            {
                { "buyerMail", typeof(BuyerMail), MailType.Auction, attachment },
                { "combinationMail", typeof(CombinationMail), MailType.Workshop, attachment },
                { "sellCancel", typeof(SellCancelMail), MailType.Auction, attachment },
                { "seller", typeof(SellerMail), MailType.Auction, attachment },
                { "itemEnhance", typeof(ItemEnhanceMail), MailType.Workshop, attachment },
                { "dailyRewardMail", typeof(DailyRewardMail), MailType.System, attachment },
                { "monsterCollectionMail", typeof(MonsterCollectionMail), MailType.System, attachment },
                { "OrderExpirationMail", typeof(OrderExpirationMail), MailType.Auction, $"\"oi\": {Id}" },
                { "CancelOrderMail", typeof(CancelOrderMail), MailType.Auction, $"\"oi\": {Id}" },
                { "OrderBuyerMail", typeof(OrderBuyerMail), MailType.Auction, $"\"oi\": {Id}" },
                { "OrderSellerMail", typeof(OrderSellerMail), MailType.Auction, $"\"oi\": {Id}" },
                { "GrindingMail", typeof(GrindingMail), MailType.Grinding, $"\"ic\": \"3\" \"a\": {Crystal} \"rmc\": 0" },
                { "MaterialCraftMail", typeof(MaterialCraftMail), MailType.Workshop, "\"ic\": \"3\" \"iid\": \"30200\"" },
                { "ProductBuyerMail", typeof(ProductBuyerMail), MailType.Auction, $"\"pi\": {Id}" },
                {
                    "ProductSellerMail",
                    typeof(ProductSellerMail),
                    MailType.Auction,
                    $"\"pi\": {Id} \"p\": [{Id} \"NonFungible\" {Price} \"9\" {One} {Two} {Weapon} \"1\"]"
                },
                { "ProductCancelMail", typeof(ProductCancelMail), MailType.Auction, $"\"pi\": {Id}" },
                {
                    "UnloadFromMyGaragesRecipientMail",
                    typeof(UnloadFromMyGaragesRecipientMail),
                    MailType.Auction,
                    $"\"l\": [[[{One} {Price}] [{Two} {Crystal}]] [[{Digest} 3]] \"memo\"]"
                },
                { "ClaimItemsMail", typeof(ClaimItemsMail), MailType.Auction, $"{Assets} \"m\": \"memo\"" },
                { "AdventureBossRaffleWinnerMail", typeof(AdventureBossRaffleWinnerMail), MailType.System, $"\"s\": 3 \"r\": {Price}" },
                { "CustomCraftMail", typeof(CustomCraftMail), MailType.CustomCraft, $"\"equipment\": {Weapon}" },
                { "PatrolRewardMail", typeof(PatrolRewardMail), MailType.Auction, Assets },
                { "WorldBossRewardMail", typeof(WorldBossRewardMail), MailType.System, "" },
            };
        }
    }

    [Theory]
    [MemberData(nameof(Results))]
    public void Results_of_actions(string typeId, string fields)
    {
        // The type id alone decides which class reads the remaining fields.
        var form = $$"""{ "typeId": "{{typeId}}" {{fields}} }""";
        Trees.Writes(form, AttachmentActionResult.Deserialize((Dictionary)Tree.Of(form)));
    }

    [Theory]
    [MemberData(nameof(Kinds))]
    public void Kinds_of_mails(string typeId, Type type, MailType mailType, string fields)
    {
        // The common fields use distinct blocks, 5 and 9, so that swapping the two would show.
        var form = $$"""{ "id": {{Id}} "typeId": "{{typeId}}" "blockIndex": "5" "requiredBlockIndex": "9" {{fields}} }""";
        var mail = Mail.Deserialize((Dictionary)Tree.Of(form));

        Assert.Equal(
            (type, mailType, Forms.Guid, 5, 9), (mail.GetType(), mail.MailType, mail.Id, mail.BlockIndex, mail.RequiredBlockIndex));
        // Comes after the common properties were read, and the form must still match.
        Trees.Writes(form, mail);

        // IMail has an overload for each kind of mail. The proxy catches whichever one the mail
        // calls, which saves writing a stub with a method per kind.
        var reader = DispatchProxy.Create<IMail, Reader>();
        mail.Read(reader);
        // The proxy class derives from Reader, so the cast reaches the recorded type. It must be
        // the mail's own class and not a base class.
        Assert.Equal(type, ((Reader)reader).Kind);
    }

    [Fact]
    public void Unknown_kinds_list_the_known_ones()
    {
        // The empty dictionary has no type id, which leaves the gap after "typeId:" in the
        // message.
        var mail = Assert.Throws<ArgumentException>(() => Mail.Deserialize(Dictionary.Empty)).Message;
        Assert.StartsWith("Unregistered typeId: ; available typeIds: ", mail);
        // Both sides are sorted, so the order of registration does not matter, but a kind missing
        // from either side fails the test.
        Assert.Equal(Kinds.Select(kind => kind.Data.Item1).Order(), mail.Split("typeIds: ")[1].Split(", ").Order());

        var result =
            Assert.Throws<ArgumentException>(() => AttachmentActionResult.Deserialize(Dictionary.Empty.Add("typeId", "x"))).Message;
        Assert.Equal(Results.Select(kind => kind.Data.Item1).Order(), result.Split("typeIds: ")[1].Split(", ").Order());
        // A result without a registration already fails in its constructor. For the mail the check
        // also covers Serialize, so an unregistered kind can never be written.
        Assert.Throws<InvalidOperationException>(() => new Unregistered());
        Assert.Throws<InvalidOperationException>(() => new UnregisteredMail().Serialize());
    }

    [Fact]
    public void Later_fields_may_be_missing()
    {
        string Base(string typeId, string fields) =>
            $$"""{ "id": {{Id}} "typeId": "{{typeId}}" "blockIndex": "5" "requiredBlockIndex": "9" {{fields}} }""";
        // A grinding mail without "rmc" reads as 0, and the field is then written out.
        var grinding = Mail.Deserialize((Dictionary)Tree.Of(Base("GrindingMail", $"\"ic\": \"3\" \"a\": {Crystal}")));
        Trees.Writes(Base("GrindingMail", $"\"ic\": \"3\" \"a\": {Crystal} \"rmc\": 0"), grinding);
        // Empty assets, items and memo leave their keys out altogether, so only the common fields
        // remain.
        Trees.Writes(Base("ClaimItemsMail", ""), new ClaimItemsMail(5, Forms.Guid, 9, [], [], ""));
    }

    [Fact]
    public void What_comes_out_of_garages_has_one_order()
    {
        var a = default(Address);
        var b = new Address("0000000000000000000000000000000000000001");
        var small = Currency.Uncapped("X", 0, null);
        var big = Currency.Uncapped("Y", 0, null);
        // Currencies are ordered by the bytes of their hash, and which of X and Y comes first
        // cannot be seen from the names. The swap makes small the one that sorts first.
        if (big.Hash.ByteArray.AsSpan().SequenceCompareTo(small.Hash.ByteArray.AsSpan()) < 0)
        {
            (small, big) = (big, small);
        }

        // Fills the 32 bytes of a SHA256 digest with one telling byte and 31 zeros.
        HashDigest<SHA256> Digest(byte first) => new(new byte[] { first }.Concat(new byte[31]).ToArray());
        // Entries with the same address and currency, or the same digest, are added up, and sums
        // of zero are dropped.
        var mail = new UnloadFromMyGaragesRecipientMail(
            1,
            default,
            1,
            [(b, small * 1), (a, big * 2), (a, small * 3), (a, big * 5), (b, small * -1)],
            [(Digest(2), 4), (Digest(1), 1), (Digest(2), 1), (Digest(3), 0)],
            null);

        // For address a the amounts 2 and 5 merge to 7, after the single 3 in the smaller
        // currency. Address b ends at 1 - 1 = 0 and disappears.
        Assert.Equal([(a, small * 3), (a, big * 7)], mail.FungibleAssetValues);
        // Digest 2 adds up to 4 + 1 = 5, digest 1 keeps 1, and digest 3 with count 0 is gone.
        // Sorting by count keeps this check free of the order tested next.
        Assert.Equal([5, 1], mail.FungibleIdAndCounts!.OrderByDescending(entry => entry.count).Select(entry => entry.count));
        var hashes = mail.FungibleIdAndCounts!.Select(entry => entry.fungibleId.GetHashCode()).ToArray();
        // The entries are ordered by the hash code of the digest, not by its bytes.
        Assert.Equal(hashes.Order(), hashes);
        // When all sums are zero the property is null, not an empty list.
        Assert.Null(new UnloadFromMyGaragesRecipientMail(1, default, 1, [(a, big * 1), (a, big * -1)], [], null).FungibleAssetValues);
    }

    /// <summary>
    /// DispatchProxy derives a class from this one at run time, so it must not be sealed and needs
    /// a constructor without parameters.
    /// </summary>
    public class Reader : DispatchProxy
    {
        public Type? Kind { get; private set; }

        protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
        {
            // The overloads differ in their first parameter, whose type names the kind of mail.
            Kind = targetMethod!.GetParameters()[0].ParameterType;
            return null;
        }
    }

    /// <summary>
    /// Has a type id of its own but no registration, which is what the constructor check refuses.
    /// </summary>
    private sealed class Unregistered : AttachmentActionResult
    {
        public override string TypeId => "unregistered";
    }

    private sealed class UnregisteredMail() : Mail(1, default, 1)
    {
        public override void Read(IMail mail)
        {
        }
    }
}
