/*
 * Pins the arithmetic of RuneHelper on tiny sheets written as text rows: enhancement tries and
 * their price, the boost on that price, level bonuses, options and stake rewards. The enhancement
 * tests script the random draws, so each try is known beforehand. ResolveEnhancementCostBoost
 * comes first where a price is boosted, and its result is handed to TryEnhancement.
 */
namespace Velmora.Tests.Helpers;

using Libzarn.Types.Assets;
using Velmora.Action;
using Velmora.Helper;
using Velmora.Model.State;
using Velmora.TableData;
using Velmora.Tests.Model;

public class RuneHelperTests
{
    /// <summary>Levels 2 to 5 succeed on a draw below half.</summary>
    private static readonly RuneCostSheet.Row Costs = Rows.Sheet<RuneCostSheet>("501,1,1,1,1,0,10000", "501,2,5,3,1,2,5000")[501];

    private static readonly BoostScheduleSheet Boosts = Rows.Sheet<BoostScheduleSheet>(
        "1,SUMMON_RUNE_ENHANCEMENT_RUNE_STONE_COST,3,MUL,0.5,10,20", "2,SUMMON_RUNE_ENHANCEMENT_CRYSTAL_COST,*,MUL,0.5,10,20");

    /// <summary>
    /// In the third case 4999 succeeds while 5000 and 9999 fail: one level gained, three tries
    /// paid, 3 * 3 = 9 stones. In the fourth, four successes lead from level 1 to 5, the highest.
    /// </summary>
    [Theory]
    [InlineData(1, new int[0], true, 0, 0)]
    [InlineData(5, new int[0], false, 0, 0)]
    [InlineData(1, new[] { 4999, 5000, 9999 }, true, 1, 9)]
    [InlineData(1, new[] { 0, 0, 0, 0 }, false, 4, 12)]
    public void Every_try_is_paid_until_the_highest_level(int level, int[] draws, bool complete, int levelUps, int stones)
    {
        var random = new ScriptedRandom(draws);
        // An incomplete run asks for six tries more than there are draws, so the loop has to stop
        // at the highest level without drawing or charging for them.
        var tries = complete ? draws.Length : draws.Length + 6;

        Assert.Equal(complete, RuneHelper.TryEnhancement(level, Costs, random, tries, out var result));
        Assert.Equal(new RuneEnhancement.LevelUpResult(levelUps, 2 * draws.Length, draws.Length, stones), result);
        Assert.All(random.Drawn, bounds => Assert.Equal("0..10000", bounds));
        Assert.Equal(0, random.Left);
    }

    [Fact]
    public void Only_runes_of_summons_become_cheaper_and_never_free()
    {
        var summons = Rows.Sheet<RuneSummonSheet>("1,5,10,0,501,70,502,30");
        var boost = RuneHelper.ResolveEnhancementCostBoost(Boosts, 501, 10, () => summons);

        RuneHelper.TryEnhancement(1, Costs, new ScriptedRandom(0, 9999), 2, out var result, boost, 10);

        // One try costs the full 3 stones and the other half of that, rounded down to 1, because
        // the stone boost is limited to 3 and not open to all. Crystals are halved by the second
        // row, yet two tries still cost 2, since a price of 1 does not fall to 0.
        Assert.Equal(new RuneEnhancement.LevelUpResult(1, 4, 2, 3 + 1), result);
        Assert.Null(RuneHelper.ResolveEnhancementCostBoost(Boosts, 503, 10, () => summons));
        // Block 20 is already outside a boost that runs from 10 to 20, and the summon sheet must
        // not even be asked for then: the delegate would throw.
        Assert.Null(RuneHelper.ResolveEnhancementCostBoost(Boosts, 501, 20, () => throw new InvalidOperationException("Nobody needs it.")));
    }

    /// <summary>
    /// The first 10 points earn 5 each and the next 10 earn 3: level 15 gives 50 + 15 = 65. Level
    /// 30 gives 50 + 30 = 80, as points past 20 earn nothing. The rows are deliberately not in
    /// ascending order.
    /// </summary>
    [Theory]
    [InlineData(15, 65)]
    [InlineData(30, 80)]
    public void Points_earn_what_their_bracket_gives(int level, int bonus) => Assert.Equal(bonus, RuneHelper.CalculateRuneLevelBonus(
        new AllRuneState(501, level),
        Rows.Sheet<RuneListSheet>("501,1,1,1,1,1"),
        Rows.Sheet<RuneLevelBonusSheet>("2,20,3", "1,10,5")));

    [Fact]
    public void Options_are_those_of_the_levels_that_the_character_has()
    {
        var options = Rows.Sheet<RuneOptionSheet>("501,1,30,ATK,1,Add,,,,,,,,,,,,,,", "501,2,41,ATK,2,Add,,,,,,,,,,,,,,");

        // Rune 502 sits in a slot but has no level, so it is passed over. Rune 501 contributes the
        // option of level 2 alone, not that of level 1 as well.
        var option = Assert.Single(RuneHelper.GetRuneOptions(
            [new RuneSlotInfo(0, 501), new RuneSlotInfo(1, 502)], new AllRuneState(501, 2), options));
        Assert.Equal(41, option.Cp);
        Assert.Equal("RuneOptionSheet: Key - 3", Assert.Throws<SheetRowNotFoundException>(
            () => RuneHelper.GetRuneOptions([new RuneSlotInfo(0, 501)], new AllRuneState(501, 3), options)).Message);
    }

    /// <summary>
    /// 199.9 / 50 is 3.998, and the fraction is cut off.
    /// </summary>
    [Fact]
    public void Stakes_earn_whole_runes() =>
        Assert.Equal(Currencies.StakeRune * 3, RuneHelper.CalculateStakeReward(FungibleAssetValue.Parse(Currencies.Garage, "199.9"), 50));
}
