/*
 * Feeds GarageUtils.MergeAndSort amounts and items in different orders and expects the same list
 * each time. Entries with an equal key are summed, and a sum of zero drops out. When nothing
 * remains the result is null, not an empty list.
 */
namespace Velmora.Tests.Helpers;

using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Velmora.Helper;

/// <summary>Garage mails are stored, so their lines must stand alike wherever a block is evaluated.</summary>
public class GarageUtilsTests
{
    private static readonly Address First = new("0000000000000000000000000000000000000001");
    private static readonly Address Second = new("0000000000000000000000000000000000000002");

    [Fact]
    public void Amounts_are_ordered_by_address_and_currency()
    {
        (Address, FungibleAssetValue)[] amounts =
        [
            (Second, Currencies.Crystal * 1), (First, Currencies.Garage * 2), (First, Currencies.Crystal * 3),
            (Second, Currencies.Garage * 4),
            (First, Currencies.Crystal * 5), (Second, Currencies.Crystal * -1),
        ];
        // The crystals of First are 3 + 5 = 8, while those of Second are 1 - 1 = 0, which takes
        // that entry out.
        var merged = GarageUtils.MergeAndSort(amounts)!;
        Assert.Equal([(First, Currencies.Garage * 2), (First, Currencies.Crystal * 8), (Second, Currencies.Garage * 4)], merged);
        Assert.Equal(merged, GarageUtils.MergeAndSort(amounts.Reverse()));
        Assert.Null(GarageUtils.MergeAndSort([(First, Currencies.Crystal * 0)]));
    }

    [Fact]
    public void Items_are_ordered_by_what_they_are()
    {
        (HashDigest<SHA256> Id, int Count)[] items =
            [.. Enumerable.Range(0, 20).Select(i => (HashDigest<SHA256>.DeriveFrom(new[] { (byte)i }.AsSpan()), i))];
        var merged = GarageUtils.MergeAndSort(items.Concat(items))!;
        Assert.Equal(merged, GarageUtils.MergeAndSort(items.Reverse().Concat(items)));
        // Each id comes in twice, so a count is twice the hashed byte: 16, 8 and 30 belong to the
        // bytes 8, 4 and 15. The id sets the order, not the count.
        Assert.Equal("16 8 30", string.Join(' ', merged.Take(3).Select(item => item.Count)));
        // Byte 0 adds up to 0 + 0 and drops out, which leaves 19 of 20 ids.
        Assert.Equal(19, merged.Count);
    }
}
