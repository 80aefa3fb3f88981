/*
 * Checks how SummonHelper turns draws into recipe ids, using one costume summon row and a scripted
 * random. A plain draw runs over the weights of all recipes, a guaranteed one only over recipes of
 * a high enough grade. The bounds that the random was asked for are compared too, because they
 * show which pool was used.
 */
namespace Velmora.Tests.Helpers;

using Velmora.Helper;
using Velmora.TableData;
using Velmora.Tests.Model;

/// <summary>Three recipes of 60, 30 and 10 percent, whose results have the grades 1, 2 and 3.</summary>
public class SummonHelperTests
{
    private const string Recipes = "40001,60,40002,30,40003,10";

    private static readonly CostumeItemSheet Costumes =
        Rows.Sheet<CostumeItemSheet>("40001,FullCostume,1,Normal,", "40002,FullCostume,2,Normal,", "40003,FullCostume,3,Normal,");

    /// <summary>
    /// The weights add up to the limits 60, 90 and 100, and a draw equal to a limit still belongs
    /// to that recipe. The upper bound 101 is exclusive.
    /// </summary>
    [Theory]
    [InlineData(60, 40001)]
    [InlineData(61, 40002)]
    [InlineData(91, 40003)]
    public void Ratios_decide(int draw, int recipe)
    {
        var random = new ScriptedRandom(draw);
        Assert.Equal(recipe, SummonHelper.GetSummonRecipeIdByRandom(Row(string.Empty), random));
        Assert.Equal(["1..101"], random.Drawn);
    }

    /// <summary>
    /// Without a boost the second number is the count of guaranteed draws, and an empty one means
    /// none. Boosted by 100, a count of 1 stops at 10 of the 11 draws, while 20 + 1 covers all 11.
    /// </summary>
    [Theory]
    [InlineData("2,1", null, 1)]
    [InlineData("2,3", null, 3)]
    [InlineData("2,", null, 0)]
    [InlineData("2,1", "MUL,2", 2)]
    [InlineData("2,1", "MUL,100", 10)]
    [InlineData("2,20", "ADD,1", 11)]
    public void The_last_draws_are_guaranteed(string guarantee, string? boost, int guaranteed)
    {
        var random = new ScriptedRandom([.. Enumerable.Repeat(1, 11)]);
        // The row is parsed even without a boost, with MUL,1 as filler, but it is then not passed
        // on.
        var schedule = Rows.Sheet<BoostScheduleSheet>($"1,COSTUME_SUMMON_GUARANTEE,*,{boost ?? "MUL,1"},0,10")[1];

        var ids = SummonHelper.GetSummonRecipeIdsWithGradeGuarantee(
            Row($"GUARANTEE,{guarantee},,,"), 11, random, Costumes, guaranteeBoost: boost is null ? null : schedule);

        Assert.Equal([.. Enumerable.Repeat(40001, 11 - guaranteed), .. Enumerable.Repeat(40002, guaranteed)], ids);
        // Recipes of grade 2 and above weigh 30 + 10 = 40, hence the bounds 1..41 for the
        // guaranteed draws, which come last.
        Assert.Equal([.. Enumerable.Repeat("1..101", 11 - guaranteed), .. Enumerable.Repeat("1..41", guaranteed)], random.Drawn);
    }

    [Fact]
    public void A_grade_without_recipes_cannot_be_guaranteed()
    {
        var failure = Assert.Throws<InvalidOperationException>(
            () => SummonHelper.GetGuaranteedGradeRecipeIdForCostume(Row(string.Empty), new ScriptedRandom(), Costumes, 4));
        Assert.StartsWith("No costume recipes found with grade >= 4 for summon group 1. ", failure.Message);
    }

    /// <summary>
    /// Each full ten adds one: 25 becomes 25 + 2 = 27.
    /// </summary>
    [Fact]
    public void Ten_summons_bring_one_more() =>
        Assert.Equal([1, 11, 27, 110], new[] { 1, 10, 25, 100 }.Select(SummonHelper.CalculateSummonCount));

    /// <summary>
    /// The guarantee text is pasted straight before the recipes, so it must be empty or end with a
    /// comma.
    /// </summary>
    private static SummonSheet.Row Row(string guarantee) => Rows.Sheet<CostumeSummonSheet>($"1,5,10,0,{guarantee}{Recipes}")[1];
}
