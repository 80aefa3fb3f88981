/*
 * Pins the world boss rules of WorldBossHelper: rank by score, ticket price and refill, battle
 * rewards, and rewards by share of the damage. Sheets are built from text rows and battle rewards
 * use a scripted random, so each expected number can be worked out by hand. Edge values stand on
 * both sides of each limit, and sums that no longer fit must fail rather than wrap.
 */
namespace Velmora.Tests.Helpers;

using Libzarn.Types.Assets;
using Velmora.Helper;
using Velmora.Model.State;
using Velmora.TableData;
using Velmora.Tests.Model;

public class WorldBossHelperTests
{
    /// <summary>
    /// The waves have 100, 200 and 300 health, so the ranks begin at 100, 300 and 600 points. A
    /// score equal to the sum counts as a fallen wave, and a higher score cannot pass the last
    /// rank.
    /// </summary>
    [Theory]
    [InlineData(99, 0)]
    [InlineData(100, 1)]
    [InlineData(299, 1)]
    [InlineData(300, 2)]
    [InlineData(long.MaxValue, 3)]
    public void Waves_that_fall_give_the_rank(long score, int rank) => Assert.Equal(rank, WorldBossHelper.CalculateRank(
        Rows.Sheet<WorldBossCharacterSheet>(
            "9,1,100,3,100003,Fire,1,100,20,10,0,100,50", "9,2,100,3,100003,Fire,1,200,20,10,0,100,50",
            "9,3,100,3,100003,Fire,1,300,20,10,0,100,50")[9],
        score));

    [Fact]
    public void Tickets_grow_dearer_and_never_wrap_around()
    {
        var season = Rows.Sheet<WorldBossListSheet>("1,9,100,200,1,10,2,1")[1];
        FungibleAssetValue Price(int bought) =>
            WorldBossHelper.CalculateTicketPrice(season, new RaiderState { PurchaseCount = bought }, Currencies.Garage);

        // The price starts at 10 and grows by 2 with each ticket bought: 10 + 3 * 2 = 16.
        Assert.Equal(Currencies.Garage * 16, Price(3));
        Assert.Throws<OverflowException>(() => Price(int.MaxValue));
    }

    /// <summary>
    /// With an interval of 100 the last refill at 150 lies in period 1. Block 199 is still in that
    /// period, and block 200 opens period 2. An interval of 0 means no refill and must not lead to
    /// a division.
    /// </summary>
    [Theory]
    [InlineData(199, 100, false)]
    [InlineData(200, 100, true)]
    [InlineData(200, 0, false)]
    public void Tickets_come_back_with_the_next_period(long block, int interval, bool refilled) =>
        Assert.Equal(refilled, WorldBossHelper.CanRefillTicket(block, refilledIndex: 150, startedIndex: 0, interval));

    /// <summary>Every selection sees all runes once more, less what was drawn, and so a rune that was not drawn becomes likelier.</summary>
    [Theory]
    [InlineData("1", 3, 2, 100, 4)]
    [InlineData("2", 6, 4, 200, 8)]
    [InlineData("10", 15, 10, 500, 20)]
    public void A_rank_pays_runes_crystals_and_circles(string boost, int first, int second, int crystals, int circles)
    {
        // Five runes: A of AB, A of BAB, B of BBAB, B of BABAB, A of ABABAB; of equal entries the first leaves the pool
        var random = new ScriptedRandom(5, 50000, 50001, 1, 100000, 1);

        // The first draw sets the number of runes, 4 or 5. The others are shares of 100000 along
        // the pool: 50000 is the end of the first half of AB and gives A, 50001 lies in the middle
        // third of BAB and gives A again. All five yield three A and two B.
        var (assets, materials) = WorldBossHelper.CalculateReward(
            2,
            9,
            Rows.Sheet<RuneWeightSheet>("1,9,2,501,1", "1,9,2,502,1"),
            Rows.Sheet<WorldBossBattleRewardSheet>("1,9,2,4,5,100,4"),
            Rows.Sheet<RuneSheet>("501,RUNE_A", "502,RUNE_B"),
            Rows.Sheet<MaterialItemSheet>("30100,Circle,1,Normal"),
            random,
            Rows.Sheet<BoostScheduleSheet>($"1,WORLD_BOSS_BATTLE_REWARD,*,MUL,{boost},0,10")[1]);

        // The boost multiplies the finished rewards and leaves the draws alone. It stops at five
        // times: a factor of 10 turns 3 runes into 15, not 30.
        Assert.Equal([$"{first} RUNE_A", $"{second} RUNE_B", $"{crystals} CRYSTAL"], assets.Select(asset => asset.ToString()));
        Assert.Equal(circles, Assert.Single(materials).Value);
        Assert.Equal(["4..6", .. Enumerable.Repeat("1..100001", 5)], random.Drawn);
    }

    [Fact]
    public void Damage_is_paid_by_its_share()
    {
        // The whole comes first and the part second; the result is a percentage with four
        // decimals, and a whole of 0 is refused.
        Assert.Equal([33.3333m, 100m], new[] { WorldBossHelper.CalculateContribution(3, 1), WorldBossHelper.CalculateContribution(3, 3) });
        Assert.Throws<ArgumentOutOfRangeException>(() => WorldBossHelper.CalculateContribution(0, 1));

        var row = Rows.Sheet<WorldBossContributionRewardSheet>("9,15,30100,,15,,CRYSTAL,1,30100,")[9];
        var (items, assets) = WorldBossHelper.CalculateContributionReward(row, 50);
        // Half of 15 is 7.5, cut to 7. The third reward is half of a single 30100, which comes to
        // 0 and adds no entry.
        Assert.Equal((30100, 7), Assert.Single(items));
        Assert.Equal(CrystalCalculator.CRYSTAL * 7, Assert.Single(assets));
    }
}
