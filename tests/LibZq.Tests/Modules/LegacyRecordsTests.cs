/*
 * Checks how the game's records are written to a world and read back: boss rewards, weekly crystal
 * costs, coupons, unlocked worlds, balances and gold distributions. The tests start from the
 * shared world Empty and go on with the worlds that the calls return, so Empty itself stays bare
 * and they can run in any order. Accounts supplies fixed addresses, and Context wraps a world
 * where money is moved or minted.
 */
namespace Velmora.Tests.Modules;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Mocks;
using Libzarn.Types.Blocks;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Extensions;
using Velmora.Helper;
using Velmora.Model.Coupons;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;
using Velmora.Tests.Model;

public class LegacyRecordsTests
{
    private static readonly Address[] Accounts = [.. "abcde".Select(name => default(Address).Derive(name.ToString()))];

    private static readonly IWorld Empty = new World(MockWorldState.CreateModern());

    [Fact]
    public void Every_level_that_was_not_claimed_gives_its_reward()
    {
        // one to two runes for each level: two, then one
        var random = new ScriptedRandom(2, 1, 100000, 1, 1);
        // Level 1 is already claimed, so levels 2 and 3 are paid: 2 * 40 = 80 crystal, 2 * 3 = 6
        // circles and 2 + 1 = 3 runes. The false entries are added out of order on purpose of the
        // check, as the scripted draws must be used in a fixed sequence.
        var record = new WorldBossKillRewardRecord { { 1, true }, { 3, false }, { 2, false } };
        var inventory = new Inventory();

        IWorld Give(IWorld world) => world.SetWorldBossKillReward(
            Context(world),
            Accounts[2],
            record,
            rank: 1,
            new WorldBossState(Rows.Sheet<WorldBossListSheet>("1,9,100,200,1,1,1,1")[1], Rows.Sheet<WorldBossGlobalHpSheet>("4,100")[4])
            {
                Id = 9, Level = 4,
            },
            Rows.Sheet<RuneWeightSheet>("1,9,1,501,1", "1,9,1,502,1"),
            Rows.Sheet<WorldBossKillRewardSheet>("1,9,1,1,2,40,3"),
            Rows.Sheet<RuneSheet>("501,RUNE_A", "502,RUNE_B"),
            Rows.Sheet<MaterialItemSheet>("30100,Circle,1,Normal"),
            random,
            inventory,
            avatarAddress: Accounts[0],
            agentAddress: Accounts[1]);
        var given = Give(Empty);

        Assert.Equal(CrystalCalculator.CRYSTAL * 80, given.GetBalance(Accounts[1], CrystalCalculator.CRYSTAL));
        Assert.Equal(
            [2, 1], new[] { "RUNE_A", "RUNE_B" }.Select(rune => (int)given.GetBalance(Accounts[0], Currencies.GetRune(rune)).MajorUnit));
        // Left is 0 when the five scripted numbers are used up; an additional or a missing draw
        // would change the outcome of whatever draws next from the same random.
        Assert.Equal((6, 0), (Assert.Single(given.GetInventoryV2(Accounts[0]).Items).Count, random.Left));
        Assert.All(record.Values, Assert.True);
        // Give marks the levels in the shared record object, not just in the returned world, so
        // the second call finds nothing left to claim and is refused.
        Assert.Throws<InvalidClaimException>(() => Give(given));
    }

    [Fact]
    public void Costs_of_weeks_before_count_from_the_third_week_on()
    {
        // Week n holds a cost of n crystal, so the amounts read back tell which weeks were chosen.
        var world = Enumerable.Range(0, 4).Aggregate(Empty, (world, week) => world.SetLegacyState(
            Addresses.GetWeeklyCrystalCostAddress(week), new CrystalCostState(default, CrystalCalculator.CRYSTAL * week).Serialize()));

        // Block 399 with an interval of 100 lies in week 3, which brings weeks 2 and 1 along.
        // Block 199 lies in week 1 and gets no earlier weeks, although week 0 is stored.
        Assert.Equal([3, 2, 1], Weeks(399));
        Assert.Equal([1, null, null], Weeks(199));
        // An interval of zero leads to week 0 instead of a division by zero.
        Assert.Equal([0, null, null], new long[] { 0 }.SelectMany(interval => Weeks(399, interval)));

        IEnumerable<int?> Weeks(long block, long interval = 100)
        {
            var (_, now, last, before) = world.GetCrystalCostStates(block, interval);
            return new[] { now, last, before }.Select(state => (int?)state?.CRYSTAL.MajorUnit);
        }
    }

    [Fact]
    public void Coupons_lie_in_the_order_of_their_ids()
    {
        // The ids are given in the order f, 0, 7 by their first digit, while the stored list must
        // run 0, 7, f.
        Guid[] ids =
        [
            new("ffffffff-0000-0000-0000-000000000000"), new("00000000-0000-0000-0000-000000000001"),
            new("7fffffff-8000-0000-0000-000000000000"),
        ];
        var wallet = ids.ToImmutableDictionary(id => id, id => new Coupon(id, [(1, 2u)]));

        var world = Empty.SetCouponWallet(Accounts[0], wallet);

        var stored = (List)world.GetLegacyState(Accounts[0].Derive("coupon_wallet"))!;
        // A dictionary promises no order, and the stored bytes must not depend on one, so the list
        // is compared with the ids sorted ordinally as text.
        Assert.Equal(ids.OrderBy(id => id.ToString(), StringComparer.Ordinal), stored.Select(coupon => new Coupon(coupon).Id));
        Assert.Equal(wallet.Values.ToHashSet(), world.GetCouponWallet(Accounts[0]).Values.ToHashSet());
        // An account without a stored wallet reads as an empty one, not as null.
        Assert.Empty(world.GetCouponWallet(Accounts[1]));
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(2, true)]
    [InlineData(3, false)]
    [InlineData(10001, false)]
    public void Worlds_open_one_by_one(int worldId, bool open)
    {
        // World 1 is open without being listed, world 2 because it is listed. World 10001 stays
        // refused even though it is in the list.
        var world = Empty.SetLegacyState(Accounts[0].Derive("world_ids"), new List(2.Serialize(), 10001.Serialize()));
        var failure = Record.Exception(() => world.ValidateWorldId(Accounts[0], worldId));
        Assert.Equal(open ? null : typeof(InvalidWorldException), failure?.GetType());
    }

    [Fact]
    public void Balances_are_marked_by_passing_on_a_unit()
    {
        var money = Currencies.Crystal;
        var world = Empty.MintAsset(Context(Empty), Accounts[0], money * 5).MintAsset(Context(Empty), Accounts[1], money * 5);

        // The first call passes one unit from account to account: 5, 5, 0 becomes 4, 5, 1, as the
        // middle one gets and gives a unit. The second call names a single account with nobody to
        // receive from, and its balance still rises from 0 to 1.
        world = world.MarkBalanceChanged(Context(world), money, Accounts[0], Accounts[1], Accounts[2])
            .MarkBalanceChanged(Context(world), money, Accounts[3]);

        Assert.Equal([4, 5, 1, 1], Accounts.Take(4).Select(account => (int)world.GetBalance(account, money).MajorUnit));
    }

    [Fact]
    public void What_is_missing_is_none_or_named()
    {
        Assert.Null(Empty.GetRedeemCodeState());
        Assert.Null(Empty.GetGoldDistribution());
        Assert.Null(Empty.GetWeeklyArenaState(0));
        // The shop and the raider are reported by an exception, unlike the records above, whose
        // callers have to handle null.
        Assert.Equal("ShopState", Assert.Throws<FailedLoadStateException>(() => Empty.GetShopState()).Message);
        Assert.Equal(
            "can't find RaiderState.", Assert.Throws<FailedLoadStateException>(() => Empty.GetRaiderState(Accounts[0], 1)).Message);

        GoldDistribution payment = new(Accounts[0], 7, 1, 2);
        var stored = Empty.SetLegacyState(Addresses.GoldDistribution, new List(payment.Serialize())).GetGoldDistribution()!;
        Assert.Equal(payment, Assert.Single(stored));
    }

    private static ActionContext Context(IWorld world) =>
        new(default, null, default, 0, BlockMetadata.CurrentProtocolVersion, null, world, 0, isPolicyAction: false);
}
