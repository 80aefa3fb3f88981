/*
 * Runs SynthesizeSimulator.Simulate on small sheets and scripted draws, so that grade, item and
 * options of each result can be foretold. Input builds one complete set of data, and tests replace
 * single sheets or the boost in it with a with expression. For each group of materials, a first
 * draw decides whether the grade rises, a second picks an item by weight, and 16 random bytes
 * follow. New auras then draw their options. The recorded bounds prove the order of the draws,
 * which must stay fixed for results to be reproducible.
 */
namespace Velmora.Tests.Helpers;

using Velmora.Action;
using Velmora.Helper;
using Velmora.Model.Item;
using Velmora.TableData;
using Velmora.Tests.Model;

/// <summary>Costumes of the grades 1 (one) and 2 (three, one of them without weight), auras of the grade 3.</summary>
public class SynthesizeSimulatorTests
{
    private static readonly CostumeItemSheet Costumes = Rows.Sheet<CostumeItemSheet>(
        "1,FullCostume,1,Normal,", "21,FullCostume,2,Normal,", "22,FullCostume,2,Normal,",
        "23,FullCostume,2,Normal,", "24,Title,2,Normal,");

    /// <summary>
    /// The columns are grade, kind, materials per result and the chance out of 10000. The chance of
    /// 0 for Food and Title keeps their grade unchanged, so the failure tests look into a pool of a
    /// known grade.
    /// </summary>
    private static readonly SynthesizeSheet Rates = Rows.Sheet<SynthesizeSheet>(
        "1,FullCostume,5,3000", "2,FullCostume,5,10000", "3,Aura,5,10000", "3,Food,5,0", "4,Title,5,0");

    /// <summary>
    /// A draw below 3000 lifts grade 1 to 2. The pool of grade 2 weighs 10 + 30 = 40: 9 still picks
    /// costume 21 and 10 already picks 23, while 22 has no weight and cannot come. In the last case
    /// the chance is 10000, but no costume of grade 3 exists, so the draw stays in grade 2 and is
    /// no success.
    /// </summary>
    [Theory]
    [InlineData(1, new[] { 3000, 0 }, 1, false, "0..10000 0..7 16 bytes")]
    [InlineData(1, new[] { 2999, 9 }, 21, true, "0..10000 0..40 16 bytes")]
    [InlineData(1, new[] { 2999, 10 }, 23, true, "0..10000 0..40 16 bytes")]
    [InlineData(2, new[] { 9999, 39 }, 23, false, "0..10000 0..40 16 bytes")]
    public void Luck_decides_the_grade_and_weight_the_costume(int grade, int[] draws, int id, bool success, string drawn)
    {
        var random = new ScriptedRandom(draws);
        var result = Assert.Single(SynthesizeSimulator.Simulate(Input(random, grade, ItemSubType.FullCostume, 5)));

        Assert.Equal(
            (id, success, false, 0, 0), (result.ItemBase.Id, result.IsSuccess, result.IsEquipment, result.RecipeId, result.SubRecipeId));
        Assert.Equal(drawn, string.Join(' ', random.Drawn));
    }

    [Fact]
    public void New_auras_have_the_options_of_their_recipe()
    {
        // luck, which aura; then the likelier option first: a stat; one that does not come; a skill with power and chance
        var random = new ScriptedRandom(0, 0, 8000, 25, 5001, 5000, 70, 30);
        var result = Assert.Single(SynthesizeSimulator.Simulate(Input(random, 3, ItemSubType.Aura, 5)));

        var aura = Assert.IsType<Aura>(result.ItemBase);
        Assert.Equal((true, 7, 71), (result.IsEquipment, result.RecipeId, result.SubRecipeId));
        Assert.Equal((2, 100L, 100001), (aura.OptionCountFromCombination, aura.RequiredBlockIndex, Assert.Single(aura.Skills).SkillRow.Id));
        // Option 9 is the likeliest but has no row in the option sheet and draws nothing. Option 1
        // comes, since 8000 does not exceed its 8000, and takes its value from 20 to 30. Options 2
        // and 3 are equally likely and go by id, not by their place in the recipe: 5001 misses the
        // 5000 of option 2, and 5000 just meets that of option 3, whose power and chance are drawn
        // next.
        Assert.Equal("0..10000 0..1 16 bytes 1..10001 20..31 1..10001 1..10001 50..101 20..41", string.Join(' ', random.Drawn));
        Assert.Equal(0, random.Left);
    }

    /// <summary>
    /// Ten materials at 5 each give 2 results; 4 are too few, and 11 are refused because one would
    /// be left over. A boost of 0.5 makes the price 2.5, taken as 2, so ten give 5. A boost of 0.1
    /// would make it 0.5, but at least 1 is asked for, so three give 3.
    /// </summary>
    [Theory]
    [InlineData(10, null, 2)]
    [InlineData(4, null, 0)]
    [InlineData(11, null, 0)]
    [InlineData(10, "0.5", 5)]
    [InlineData(3, "0.1", 3)]
    public void Materials_are_used_up_in_whole_groups(int materials, string? boost, int results)
    {
        // Two scripted numbers are used for each result, one for luck and one for the item.
        var input = Input(new ScriptedRandom([.. Enumerable.Repeat(0, 2 * results)]), 1, ItemSubType.FullCostume, materials) with
        {
            RequiredCountBoost = boost is null
                ? null
                : Rows.Sheet<BoostScheduleSheet>($"1,SYNTHESIZE_REQUIRED_COUNT,*,MUL,{boost},0,10")[1],
        };
        if (results > 0)
        {
            Assert.Equal(results, SynthesizeSimulator.Simulate(input).Count);
        }
        else
        {
            // Too few materials and a number that does not divide evenly lead to the same message.
            Assert.Equal(
                "Aborted as the number of materials for grade 1 and subtype FullCostume is not enough.",
                Assert.Throws<NotEnoughMaterialException>(() => SynthesizeSimulator.Simulate(input)).Message);
        }
    }

    [Fact]
    public void What_cannot_be_drawn_says_why()
    {
        Assert.Equal("No available items to synthesize for grade Unique and subtype Title", Fail(4, ItemSubType.Title, Costumes));
        // Costume 41 does fit grade and kind, but the weight sheet has no row for it. The pool is
        // thus not empty, yet weighs 0, which is a failure of its own.
        Assert.Equal(
            "The pool of 1 item(s) adds up to a weight of 0, so there is nothing to draw from it.",
            Fail(4, ItemSubType.Title, Rows.Sheet<CostumeItemSheet>("41,Title,4,Normal,")));
        // Food has a row in the rates, so it gets as far as the choice of a pool, and there is
        // none for its kind.
        Assert.Throws<ArgumentOutOfRangeException>(
            () => SynthesizeSimulator.Simulate(Input(new ScriptedRandom(0), 3, ItemSubType.Food, 5)));

        static string Fail(int grade, ItemSubType subType, CostumeItemSheet costumes) => Assert.Throws<InvalidOperationException>(
            () =>
                SynthesizeSimulator.Simulate(Input(new ScriptedRandom(0), grade, subType, 5) with { CostumeItemSheet = costumes })).Message;
    }

    /// <summary>
    /// Builds new input for each call. The weight sheet lists costumes 1, 21 and 23 and aura 10600,
    /// and an item left out of it weighs nothing.
    /// </summary>
    private static SynthesizeSimulator.InputData Input(ScriptedRandom random, int grade, ItemSubType subType, int materials) => new()
    {
        Grade = grade,
        ItemSubType = subType,
        MaterialCount = materials,
        SynthesizeSheet = Rates,
        SynthesizeWeightSheet = Rows.Sheet<SynthesizeWeightSheet>("1,7", "21,10", "23,30", "10600,1"),
        CostumeItemSheet = Costumes,
        EquipmentItemSheet = Rows.Equipment,
        EquipmentItemRecipeSheet = Rows.Sheet<EquipmentItemRecipeSheet>("7,10600,1,1,0,0,0,1,71,72,,0,Aura"),
        EquipmentItemSubRecipeSheetV2 = Rows.Sheet<EquipmentItemSubRecipeSheetV2>("71,0,0,0,,,,,,,3,5000,9,2,5000,9,1,8000,9,9,10000,9"),
        EquipmentItemOptionSheet = Rows.Sheet<EquipmentItemOptionSheet>(
            "1,ATK,20,30,,,,,", "2,DEF,1,1,,,,,", "3,,,,100001,50,100,20,40"),
        SkillSheet = Rows.Skill,
        BlockIndex = 100,
        RandomObject = random,
    };
}
