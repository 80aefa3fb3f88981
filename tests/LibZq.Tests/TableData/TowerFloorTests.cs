/*
 * Checks how tower floor lines are read and how a floor draws its battle conditions from the table
 * in Conditions. Floor builds a full-width line from three groups of cells, so a test writes just
 * the cells it is about. Draws run under fixed seeds and therefore repeat exactly.
 */
namespace Velmora.Tests.TableData;

using Velmora.Model.InfiniteTower;
using Velmora.TableData;
using static Velmora.Tests.TableData.FeatureSheetTests;

public class TowerFloorTests
{
    private static readonly InfiniteTowerConditionSheet Conditions = Read<InfiniteTowerConditionSheet>(
        "1,1,2,1,10\n2,2,1,1,-10\n3,3,2:1,0,5");

    [Fact]
    public void A_short_line_leaves_the_later_restrictions_open()
    {
        var row = Floor("1000,,,1,3,,5", "0,1,1");
        Assert.Equal(
            [BattleConditionType.CP, BattleConditionType.ItemGrade, BattleConditionType.ItemLevel],
            row.GetBattleConditions().Select(condition => condition.Type));
        Assert.Equal((null, 0), (row.QmzCost, row.EnemyInitialStatModifiers.Count));
        row.ValidateCpRequirements(1000);
        Assert.Equal(
            "Insufficient combat power. Current CP '999' is below minimum requirement. Minimum CP required: 1000",
            Assert.ThrowsAny<Exception>(() => row.ValidateCpRequirements(999)).Message);
    }

    [Fact]
    public void Enemies_get_the_percentages_that_are_not_zero()
    {
        // Of the percentages 0, x and 15, the zero and the unreadable one yield no modifier.
        var modifier = Assert.Single(Floor(",,,,,,", "0,1,1", ",2,1:4,0,x,15").EnemyInitialStatModifiers);
        Assert.Equal("DEF Percentage 15", $"{modifier.StatType} {modifier.Operation} {modifier.Value}");
    }

    [Fact]
    public void The_guaranteed_condition_is_never_drawn_again()
    {
        // The condition cells hold the guaranteed id, the least and the greatest number, then
        // pairs of id and weight. Here 2 is guaranteed and so left out despite its weight of 1000,
        // and 99 is not in the table; only 1 remains, though two are asked for.
        var listed = Floor(",,,,,,", "2,1,3,1,10,2,1000,99,50");
        var even = Floor(",,,,,,", "2,2,3");
        for (var seed = 0; seed < 20; seed++)
        {
            Assert.Equal(
                [1],
                listed.GetRandomConditionsWithWeights(Conditions, new Libzarn.Action.Random(seed), 2).Select(condition => condition.Id));
            Assert.Equal(
                [1, 3], even.GetRandomConditions(Conditions, new Libzarn.Action.Random(seed), 2).Select(condition => condition.Id).Order());
        }

        Assert.Empty(even.GetRandomConditionsWithWeights(Conditions, new Libzarn.Action.Random(0)));
    }

    [Fact]
    public void No_condition_counts_twice()
    {
        var floor = Floor(",,,,,,", "2,2,2,1,10,1,10");
        Assert.Equal(
            "Duplicate conditions detected in floor conditions: 1",
            Assert.Throws<InvalidOperationException>(() => floor.DrawConditions(Conditions, new Libzarn.Action.Random(0))).Message);
    }

    /// <summary>
    /// Between 0 and 1 conditions may be drawn, and at least one of the twenty seeds must draw
    /// none.
    /// </summary>
    [Fact]
    public void A_floor_without_a_least_number_may_bring_nothing() =>
        Assert.Contains(
            Enumerable.Range(0, 20),
            seed => Floor(",,,,,,", "0,0,1,1,10").GetRandomConditionsWithWeights(Conditions, new Libzarn.Action.Random(seed)).Count == 0);

    /// <summary>Columns 2 to 8, 9 and on, and 45 and on.</summary>
    private static InfiniteTowerFloorSheet.Row Floor(string bounds, string conditions, string rest = "")
    {
        var cells = $"7,7,{bounds},{conditions}".Split(',').ToList();
        // Padding to 45 cells makes rest begin at column 45. It has to start with a comma, or its
        // first cell would merge with the last padded one.
        cells.AddRange(Enumerable.Repeat(string.Empty, 45 - cells.Count));
        return Read<InfiniteTowerFloorSheet>(string.Join(',', cells) + rest)[7];
    }
}
