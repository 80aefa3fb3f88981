/*
 * Feeds short CSV lines to the sheets of single features and checks how cells are grouped,
 * skipped, defaulted or refused. The tests go through Read, which puts a numbered header above the
 * lines and fills a new sheet; they then pick a row by its key or call a lookup. No sheet is
 * shared between tests.
 */
namespace Velmora.Tests.TableData;

using System.Globalization;
using Velmora.Model.InfiniteTower;
using Velmora.TableData;
using Velmora.TableData.AdventureBoss;

/// <summary>Lines that read differently than they look, for the tables of single features.</summary>
public class FeatureSheetTests
{
    /// <summary>
    /// Materials are read in pairs of id and count from the fourth cell on. In the second case the
    /// pair of 0 and a blank is skipped, and the pair behind it still counts.
    /// </summary>
    [Theory]
    [InlineData("1,2,3", "")]
    [InlineData("1,2,3,0,,500000,2", "500000x2")]
    [InlineData("1,2,3,600401,1,600402,3", "600401x1 600402x3")]
    public void Grinding_may_give_materials(string line, string materials) =>
        Assert.Equal(materials, string.Join(
            ' ', Read<CrystalEquipmentGrindingSheet>(line)[1].RewardMaterials.Select(pair => $"{pair.MaterialId}x{pair.Count}")));

    [Fact]
    public void A_grinding_line_with_half_a_pair_is_refused() =>
        Assert.ThrowsAny<ArgumentException>(() => Read<CrystalEquipmentGrindingSheet>("1,2,3,0,"));

    /// <summary>
    /// GUARANTEE and the four cells after it push the recipes back: the first pair switches the
    /// guarantee on for 11, the second for 110, and a blank at the start of a pair leaves it off.
    /// Recipes are pairs of id and ratio; the blank ratio of 13 ends the reading, so 14 is lost and
    /// the total stays 100. Ratios need not add up to 100, as 106 shows.
    /// </summary>
    [Theory]
    [InlineData("1,5,10,0,11,70,12,30", 2, 100, false, false)]
    [InlineData("1,5,10,0,GUARANTEE,2,1,,3,11,70,12,30", 2, 100, true, false)]
    [InlineData("1,5,10,0,GUARANTEE,2,1,3,2,11,70,12,30,13,,14,5", 2, 100, true, true)]
    [InlineData("1,5,10,0,GUARANTEE,2,1,3,2,11,70,12,30,13,6", 3, 106, true, true)]
    public void A_summon_has_recipes_and_perhaps_a_guarantee(string line, int recipes, int total, bool eleven, bool many)
    {
        var row = Read<EquipmentSummonSheet>(line)[1];
        Assert.Equal((recipes, total), (row.Recipes.Count, row.TotalRatio()));
        Assert.Equal((false, eleven, many), (row.UseGradeGuarantee(10), row.UseGradeGuarantee(11), row.UseGradeGuarantee(110)));
        Assert.Equal(total, row.CumulativeRatio(100));
    }

    [Fact]
    public void A_summon_with_a_small_guarantee_word_is_refused() =>
        Assert.ThrowsAny<ArgumentException>(() => Read<RuneSummonSheet>("1,5,10,0,guarantee,2,1,3,2,11,70,12,30"));

    /// <summary>
    /// Four cells mean an item with its rate in the fourth; nine describe a currency, where a blank
    /// rate reads as 0. The trailing comma of the last case makes a tenth cell, and tradable
    /// becomes true although the ninth still says false. The rate is a double because attributes
    /// cannot hold a decimal.
    /// </summary>
    [Theory]
    [InlineData("1,10,400000,20", "Item", 20, true)]
    [InlineData("1,10,0,0,Currency,GARAGE,18,0.5,false", "Currency", 0.5, false)]
    [InlineData("1,10,0,0,Currency,GARAGE,18,,false", "Currency", 0, false)]
    [InlineData("1,10,0,0,Currency,GARAGE,18,0.5,false,", "Currency", 0.5, true)]
    public void The_number_of_cells_tells_what_a_stake_reward_says(string line, string type, double rate, bool tradable)
    {
        var reward = Assert.Single(Read<StakeRegularRewardSheet>(line)[1].Rewards);
        Assert.Equal((type, (decimal)rate, tradable), (reward.Type.ToString(), reward.DecimalRate, reward.Tradable));
    }

    [Fact]
    public void Lines_of_a_stake_level_join_and_steps_count_reached_periods()
    {
        Assert.Equal(
            "the rate is missing in \"1,50,400000\".",
            Assert.Throws<SheetRowColumnException>(() => Read<StakeRegularRewardSheet>("1,50,400000")).Message);
        Assert.StartsWith(
            "the type", Assert.Throws<SheetRowColumnException>(() => Read<RedeemRewardSheet>("1")).Message, StringComparison.Ordinal);
        // The second line of level 3 adds its reward but not its gold: 10 stays and 99 is ignored.
        var regular = Read<StakeRegularRewardSheet>("3,10,1,1\n3,99,2,1");
        Assert.Equal((10, 2), (regular[3].RequiredGold, regular[3].Rewards.Count));

        // The third line returns to period 100 and joins the first step, which then has two
        // rewards. FindStep answers with the number of steps reached, so 99 gives 0, 100 gives 1
        // and 1000 still gives 2.
        var achievements = Read<StakeAchievementRewardSheet>("1,10,100,5,1\n1,10,200,5,2\n1,10,100,6,1");
        Assert.Equal([2, 1], achievements[1].Steps.Select(step => step.Rewards.Count));
        Assert.Equal([0, 1, 2, 2], new long[] { 99, 100, 200, 1000 }.Select(period => achievements.FindStep(1, period)));
    }

    [Fact]
    public void A_stake_policy_names_both_tables_and_both_intervals()
    {
        const string Tables =
            "StakeRegularFixedRewardSheet,StakeRegularFixedRewardSheet_V2\nStakeRegularRewardSheet,StakeRegularRewardSheet_V5\n";
        Assert.Equal(7, Read<StakePolicySheet>(Tables + "RewardInterval,7\nLockupInterval,9").RewardIntervalValue);
        Assert.Equal(
            "StakePolicySheet: AttrName - LockupInterval",
            Assert.Throws<SheetRowNotFoundException>(() => Read<StakePolicySheet>(Tables + "RewardInterval,7")).Message);
        Assert.Equal(
            "Value(V5) must start with \"StakeRegularRewardSheet_\" when AttrName(StakeRegularRewardSheet) is \"StakeRegularRewardSheet\"",
            Assert.Throws<SheetRowValidateException>(() => Read<StakePolicySheet>("StakeRegularRewardSheet,V5")).Message);
    }

    [Fact]
    public void Rune_costs_hold_for_ranges_of_levels()
    {
        // Both ends of a range count: 50 costs 1, 51 costs 2, and 0 and 101 have no cost. The span
        // from 45 to 55 brings one entry for each range it touches, not one per level.
        var row = Read<RuneCostSheet>("1,1,50,1,1,1,10000\n1,51,100,2,1,1,10000")[1];
        Assert.Equal(
            [null, 1, 2, null],
            new[] { 0, 50, 51, 101 }.Select(level => row.TryGetCost(level, out var cost) ? cost.RuneStoneQuantity : (int?)null));
        Assert.Equal([2, 0], [row.GetCostsInRange(45, 55).Count(), row.GetCostsInRange(101, 120).Count()]);
    }

    [Fact]
    public void A_drawn_rune_count_belongs_to_the_thread_that_drew_it()
    {
        var row = Read<WorldBossBattleRewardSheet>("1,2,3,4,4,50")[1];
        Assert.Throws<InvalidOperationException>(() => row.Rune);
        row.SetRune(new Libzarn.Action.Random(1));
        Assert.Equal((4, 0), (row.Rune, row.Circle));
        // The row is the same object, yet the other thread finds no drawn rune in it. Join keeps
        // the test from ending before that check has run.
        var elsewhere = new Thread(() => Assert.Throws<InvalidOperationException>(() => row.Rune));
        elsewhere.Start();
        elsewhere.Join();
    }

    /// <summary>
    /// Rank 5 lies in rows 1 and 2, and row 2 is found. Rank 200 lies in neither, so the rate
    /// decides: 30 falls within the 1 to 50 of row 3, while 99 fits nothing and gives null.
    /// </summary>
    [Theory]
    [InlineData(5, 90, 2)]
    [InlineData(200, 30, 3)]
    [InlineData(200, 99, null)]
    public void A_place_counts_before_a_share(int ranking, int rate, int? id) => Assert.Equal(id, Read<WorldBossRankingRewardSheet>(
        "1,9,1,10,0,0,0,0,0,0,0,0,5\n2,9,5,5,0,0,0,0,0,0,0,0,5\n3,9,-1,-1,1,50,0,0,0,0,0,0,5").FindRow(9, ranking, rate)?.Id);

    [Fact]
    public void Skills_of_a_pattern_may_stand_in_quotes()
    {
        // The quotes keep three skills in one cell and vanish from the result. Patterns come out
        // by wave, though wave 2 is written first.
        var patterns = Read<WorldBossActionPatternSheet>("1,2,\"7,8,9\"\n1,1,5")[1].Patterns;
        Assert.Equal(["1: 5", "2: 7 8 9"], patterns.Select(pattern => $"{pattern.Wave}: {string.Join(' ', pattern.SkillIds)}"));
    }

    /// <summary>
    /// At block 9 row 3 has not begun, so level 60 falls back to row 2, which asks for 50.
    /// </summary>
    [Theory]
    [InlineData(60, 2)]
    [InlineData(10, 1)]
    public void A_patrol_takes_the_highest_policy_reached(int level, int id) =>
        Assert.Equal(id, Read<PatrolRewardSheet>("1,0,9,5,1,,7,1,,x\n2,0,9,5,50,,7,1,\n3,10,19,5,60,,7,1,").FindByLevel(level, 9).Id);

    [Fact]
    public void A_gift_without_an_item_leaves_a_gap_that_is_skipped()
    {
        // Gifts stand in triples; the one with id 0 is skipped, and a blank third cell reads as
        // true. Blocks 5 and 9 both belong to the row's span.
        var sheet = Read<ClaimableGiftsSheet>("1,5,9,11,1,false,0,1,,12,2,");
        Assert.Equal([(11, 1, false), (12, 2, true)], sheet[1].Items);
        Assert.Equal([false, true, true, false], new long[] { 4, 5, 9, 10 }.Select(block => sheet.TryFindRowByBlockIndex(block, out _)));
    }

    [Fact]
    public void A_first_reward_needs_an_id()
    {
        Assert.Single(Read<AdventureBossFloorFirstRewardSheet>("1, ,,,Rune,7,5")[1].Rewards);
        Assert.Equal(
            "Missing Item Id", Assert.ThrowsAny<Exception>(() => Read<AdventureBossFloorFirstRewardSheet>("1,Rune,,5,,,")).Message);
    }

    [Fact]
    public void Adventure_rewards_without_weight_are_dropped() =>
        Assert.Equal([new("Rune", 7, 5)], Read<AdventureBossContributionRewardSheet>("1,10,Material,3,0,Rune,7,5")[1].Rewards);

    [Fact]
    public void The_garage_fee_follows_the_amount()
    {
        var sheet = Read<LoadIntoMyGaragesCostSheet>("1,CRYSTAL,,0.01\n2,,,2,500");
        Assert.Equal("1.5 GARAGE", sheet.GetGarageCost(Currencies.Crystal * 150).ToString());
        // 150 crystals at 0.01 make 1.5, and three of item 500 at 2 make 6. Item 9 has no price
        // line but adds nothing, as its count is 0.
        Assert.Equal("7.5 GARAGE", sheet.GetGarageCost([Currencies.Crystal * 150], [(500, 3, true), (9, 0, true)]).ToString());
        Assert.Throws<ArgumentOutOfRangeException>(() => sheet.GetGarageCost(500, -1));
    }

    [Fact]
    public void A_stage_comes_again_under_another_number()
    {
        var stage = Read<StageSheet>("7,5,150,,,,,,,forest,," + string.Concat(Enumerable.Repeat(",", 70)))[7];
        var copy = stage.CloneWithId(8);
        copy.Rewards.Add(new(1, 1, 1, 1));
        Assert.Equal((7, 0), (stage.Id, stage.Rewards.Count));
        Assert.Equal((8, 150, "forest"), (copy.Id, copy.TurnLimit, copy.Background));

        var waves = Read<StageWaveSheet>("7,1,201000,1,2,,,,,,,,,,1")[7];
        var moved = waves.CloneWithStageId(8);
        Assert.Equal((8, false, 0), (moved.StageId, moved.HasBoss, moved.TotalMonsterIds.Count));
        // The list is new but the wave objects are shared, so changing a wave through the copy
        // would change the source row as well.
        Assert.Same(Assert.Single(waves.Waves), Assert.Single(moved.Waves));
        Assert.NotSame(waves.Waves, moved.Waves);
    }

    [Theory]
    [InlineData(99, 101, "Not started yet. Starts at block 100")]
    [InlineData(200, 0, "Active. 0 blocks remaining")]
    [InlineData(201, 0, "Ended. Was active from block 100 to 200")]
    public void A_tower_tells_its_season(long block, long remaining, string status)
    {
        // Floors 11 to 20 make 10, both ends counted. Remaining blocks run to the end block even
        // before the start: 200 - 99 = 101. Block 200 is still active with 0 left.
        var season = Read<InfiniteTowerScheduleSheet>("1,3,100,200,1,5,10,11,20")[1];
        InfiniteTowerInfo info = new(default, 3, 0);
        Assert.Equal((10, remaining), (season.FloorsCount, season.GetRemainingBlocks(block)));
        Assert.Equal(status, info.GetScheduleStatus(block, season.StartBlockIndex, season.EndBlockIndex));
        Assert.Equal(season.IsActive(block), info.IsAccessible(block, season.StartBlockIndex, season.EndBlockIndex));
        Assert.Equal(
            "me: InfiniteTowerScheduleSheet - InfiniteTowerId mismatch. Expected: 4, Found: 3",
            Assert.Throws<SheetRowNotFoundException>(() => season.ValidateInfiniteTowerId(4, "me")).Message);
    }

    /// <summary>Reads lines below a header of as many plain names as the longest line has cells.</summary>
    internal static T Read<T>(string lines)
        where T : ISheet, new()
    {
        var sheet = new T();
        // The header is fixed at 80 numbered names. None begins with an underscore, which would
        // turn its column into a skipped memo, so cell positions stay as written.
        sheet.Set(string.Join(',', Enumerable.Range(0, 80).Select(i => i.ToString(CultureInfo.InvariantCulture))) + "\n" + lines);
        return sheet;
    }
}
