/*
 * Checks the arena's fees, medals, tickets, opponent range and rewards against worked numbers. The
 * tests call static helpers of ArenaHelper and share one read-only championship, whose four rounds
 * follow each other without a gap from block 1 to 4000. Round[1] is the first season, blocks 101
 * to 2620.
 */
namespace Velmora.Tests.Battle;

using Velmora.Arena;
using Velmora.Model.Arena;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.TableData;
using Velmora.Tests.Model;

public class ArenaRulesTests
{
    private static readonly ArenaSheet.Row Championship = Rows.Sheet<ArenaSheet>(
        "1,1,OffSeason,1,100,0,0,50,25,8,40,30100",
        "1,2,Season,101,2620,0,3,50,25,8,40,30100",
        "1,3,Season,2621,3000,0,3,50,25,8,40,30100",
        "1,4,Championship,3001,4000,2,3,50,25,8,40,0")[1];

    /// <summary>
    /// The fee is the round's 3 times the square of the level, so level 5 pays 3 * 25 = 75. Blocks
    /// 100 and 2621 lie just outside the round and halve it.
    /// </summary>
    [Theory]
    [InlineData(101, 1, "3 CRYSTAL")]
    [InlineData(101, 5, "75 CRYSTAL")]
    [InlineData(100, 5, "37.5 CRYSTAL")]
    [InlineData(2621, 1, "1.5 CRYSTAL")]
    public void The_fee_grows_with_the_level_and_is_half_outside_the_round(long block, int level, string fee) =>
        Assert.Equal(fee, $"{ArenaHelper.GetEntranceFee(Championship.Round[1], block, level)}");

    [Fact]
    public void Medals_of_every_season_count()
    {
        var avatar = SmallFights.Avatar();
        avatar.Inventory.AddItem(ItemFactory.CreateMaterial(Rows.Material[30100]), 3);

        // Both Season rounds name medal 30100, so the 3 medals count twice. The off-season names
        // it too but adds nothing, or the sum would be 9.
        Assert.Equal(6, ArenaHelper.GetMedalTotalCount(Championship, avatar));
    }

    [Fact]
    public void Tickets()
    {
        Assert.Equal(
            "0.5 CRYSTAL", $"{ArenaHelper.GetTicketPrice(Championship.Round[1], new ArenaInformation(default, 1, 1), Currencies.Crystal)}");
        Assert.Equal(2, ArenaHelper.GetMaxPurchasedTicketCount(Championship.Round[1]));
        // A last argument of 0 gives 0 resets, while 200 fits twice into the 499 blocks from 1 to
        // 500.
        Assert.Equal((0, 2), (ArenaHelper.GetCurrentTicketResetCount(500, 1, 0), ArenaHelper.GetCurrentTicketResetCount(500, 1, 200)));
    }

    [Theory]
    [InlineData(ArenaType.Season, 1200, true, false)]
    [InlineData(ArenaType.Season, 1201, false, false)]
    [InlineData(ArenaType.Championship, 900, true, true)]
    [InlineData(ArenaType.Championship, 899, false, false)]
    [InlineData(ArenaType.OffSeason, 5000, true, true)]
    public void Opponents_stay_within_reach(ArenaType arenaType, int enemyScore, bool isValid, bool wasValid)
    {
        // My score is 1000, so a season reaches up to 1200 and a championship down to 900, both
        // included.
        Assert.Equal(isValid, ArenaHelper.ValidateScoreDifference(ArenaHelper.ScoreLimits, arenaType, 1000, enemyScore));
        Assert.Equal(wasValid, ArenaHelper.ValidateScoreDifferenceV1(ArenaHelper.ScoreLimitsV1, arenaType, 1000, enemyScore));
    }

    [Theory]
    [InlineData(1000, 1)]
    [InlineData(1001, 2)]
    [InlineData(1100, 3)]
    [InlineData(1399, 4)]
    [InlineData(1799, 5)]
    [InlineData(1800, 6)]
    public void Rewards_by_score(int score, int count) => Assert.Equal(count, ArenaHelper.GetRewardCount(score));
}
