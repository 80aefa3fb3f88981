/*
 * Checks that a coupon survives being written and read, and that RewardSet.Comparer puts reward
 * sets into one consistent order.
 */
namespace Velmora.Tests.Model;

using Tagvex.Types;
using Velmora.Model.Coupons;

public class CouponTests
{
    [Fact]
    public void Form_and_order()
    {
        var form = """{ "id": 0x33221100554477668899aabbccddeeff "rewards": { "10": 2 "9": 1 } }""";
        var coupon = new Coupon(Tree.Of(form));

        Trees.Writes(form, coupon);
        // The record has its keys as text, where "10" comes before "9"; the coupon gives its
        // rewards by number.
        Assert.Equal([(9, 1u), (10, 2u)], coupon);
        Assert.Equal(new Coupon(coupon.Id, (9, 1u), (10, 2u)), coupon);
        Assert.Throws<ArgumentException>("serialized", () => new Coupon(new Text("x")));
        Assert.Empty(default(RewardSet).Serialize());
    }

    /// <summary>Each pair is compared both ways: an order that disagrees with itself loses entries of sorted maps.</summary>
    [Fact]
    public void Reward_sets_have_one_order()
    {
        // Fewer kinds come first, then the higher id, then the smaller count: id 3 before id 2,
        // and 5 of id 1 before 7 of it.
        RewardSet[] ascending =
        [
            default,
            new((3, 5u)),
            new((2, 5u)),
            new((1, 5u)),
            new((1, 7u)),
            new((2, 1u), (3, 1u)),
            new((1, 1u), (4, 1u)),
            new((1, 1u), (3, 1u)),
        ];

        for (var i = 0; i < ascending.Length; i++)
        {
            for (var j = 0; j < ascending.Length; j++)
            {
                Assert.Equal(i.CompareTo(j), Math.Sign(new RewardSet.Comparer().Compare(ascending[i], ascending[j])));
            }
        }
    }
}
