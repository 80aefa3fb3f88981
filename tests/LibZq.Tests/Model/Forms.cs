/*
 * Holds the stored forms of ids, prices and items as text, to be put into the expected records of
 * other tests. Quotes matter in them: "10100" is stored as text and 10100 as a number.
 */
namespace Velmora.Tests.Model;

/// <summary>Pieces of stored values that many records hold.</summary>
internal static class Forms
{
    /// <summary>Of the id 00112233-4455-6677-8899-aabbccddeeff.</summary>
    public const string Id = "0x33221100554477668899aabbccddeeff";
    public const string Digest = "0x0101010101010101010101010101010101010101010101010101010101010101";
    public const string One = "0x0000000000000000000000000000000000000001";
    public const string Two = "0x0000000000000000000000000000000000000002";

    /// <summary>12.50 of the main currency.</summary>
    public const string Price = """[{ "ticker": "QMZ" "decimalPlaces": 0x02 "minters": null } 1250]""";
    /// <summary>
    /// 0x12 is 18 decimal places, so 7 is seven of the smallest units and not seven whole ones.
    /// </summary>
    public const string Crystal = """[{ "ticker": "CRYSTAL" "decimalPlaces": 0x12 "minters": null } 7]""";

    /// <summary>
    /// The same id as Id, whose first three groups have their bytes reversed, as Guid.ToByteArray
    /// gives them.
    /// </summary>
    public static readonly Guid Guid = new("00112233-4455-6677-8899-aabbccddeeff");

    /// <summary>
    /// Has to stand above ShopItem: static fields are filled from top to bottom, and ShopItem
    /// copies this text.
    /// </summary>
    public static readonly string Weapon =
        $$"""
        [
          2 "10100" "2" "6" "1" "1" {{Id}} [1 []] [] [] "11"
          false 0 { "type": 0x02000000 "value": "25.0" } 7 "weapon/1" 10100 false false false 0 false 0
        ]
        """;

    public static readonly string Material = $"""[2 "30200" "3" "15" "1" "0" {Digest}]""";

    public static readonly string Costume = $"""[2 "40100" "1" "1" "4" "0" false "" {Id} "5"]""";

    /// <summary>A listing of the older shop.</summary>
    public static readonly string ShopItem =
        $$"""{ "sellerAgentAddress": {{One}} "sellerAvatarAddress": {{Two}} "productId": {{Id}} "price": {{Price}} "itemUsable": {{Weapon}} }""";
}
