/*
 * Checks the rules of a timed event: when its dungeon and recipes are open, what tickets cost,
 * when they are refilled, and which materials a recipe accepts. The tests share one schedule row
 * and move the block, id or amount around its limits. Validation either returns or throws, so null
 * in a case stands for acceptance, and another value is the field or count expected in the
 * message.
 */
namespace Velmora.Tests.Helpers;

using Libzarn.Types.Assets;
using Velmora.Exceptions;
using Velmora.Extensions;
using Velmora.Model.Event;
using Velmora.TableData;
using Velmora.Tests.Model;

/// <summary>An event from block 100; its dungeon ends with 200, its recipes with 300; 5 tickets for every 10 blocks.</summary>
public class EventRulesTests
{
    /// <summary>
    /// The 5, 2 and 3 before the last column are the ticket price, its increase and the basis of
    /// the stage experience.
    /// </summary>
    private static readonly EventScheduleSheet Schedule = Rows.Sheet<EventScheduleSheet>("1001,100,200,5,10,5,2,3,300");

    /// <summary>
    /// Block 200 is still inside, 99 and 201 are not. The dungeon id without its last four digits
    /// must be the schedule id: 10020001 gives 1002, and 1001001, a digit short, gives 100.
    /// </summary>
    [Theory]
    [InlineData(200, 1001, 10010001, null)]
    [InlineData(201, 1001, 10010001, "eventScheduleId")]
    [InlineData(99, 1001, 10010001, "eventScheduleId")]
    [InlineData(150, 1002, 10010001, "eventScheduleId")]
    [InlineData(150, 1001, 10020001, "eventDungeonId")]
    [InlineData(150, 1001, 1001001, "eventDungeonId")]
    public void A_dungeon_is_open_during_its_event(long block, int scheduleId, int dungeonId, string? field)
    {
        void Validate() => Schedule.ValidateFromActionForDungeon(block, scheduleId, dungeonId, "type", "addresses");
        if (field is null)
        {
            Validate();
        }
        else
        {
            Assert.StartsWith($"[type][addresses] Invalid field({field}): ", Assert.Throws<InvalidActionFieldException>(Validate).Message);
        }
    }

    [Fact]
    public void Recipes_stay_open_longer()
    {
        Assert.Equal(1001, Schedule.ValidateFromActionForRecipe(300, 1001, 10010001, "type", "addresses").Id);
        Assert.False(Schedule.TryGetRowForDungeon(300, out _));
        Assert.True(Schedule.TryGetRowForRecipe(300, out _));
    }

    [Fact]
    public void Tickets_are_priced_in_tenths_and_stages_give_experience_by_eleven()
    {
        var row = Schedule[1001];
        // The price is 5 + 3 x 2 = 11 tenths, so 1.1 coins; V1 returns the bare 11.
        Assert.Equal(FungibleAssetValue.Parse(Currencies.Garage, "1.1"), row.GetDungeonTicketCost(3, Currencies.Garage));
        Assert.Equal(11, row.GetDungeonTicketCostV1(3));
        Assert.Throws<ArgumentException>(() => row.GetDungeonTicketCost(-1, Currencies.Garage));
        // Twice int.MaxValue does not fit into an int, and this has to raise an error instead of
        // wrapping round to a wrong price.
        Assert.Throws<OverflowException>(() => row.GetDungeonTicketCost(int.MaxValue, Currencies.Garage));
        // Whole-number division makes the steps, 3 x (stage / 11) + 1: stage 10 gives 1, stage 11
        // gives 4 and stage 22 gives 7.
        Assert.Equal([1, 4, 7], new[] { 10, 11, 22 }.Select(stage => row.GetStageExp(stage)));
        Assert.Equal(12, 10010012.ToEventDungeonStageNumber());
    }

    /// <summary>
    /// Intervals count from the start of the event: block 110 is in number (110 - 100) / 10 = 1.
    /// That is later than a last reset of 0, so the 2 tickets left become 5; after a reset in 1
    /// they stay 2.
    /// </summary>
    [Theory]
    [InlineData(null, 100, 5)]
    [InlineData(null, 201, 0)]
    [InlineData(0, 100, 0)]
    [InlineData(0, 109, 2)]
    [InlineData(0, 110, 5)]
    [InlineData(1, 110, 2)]
    public void A_due_reset_counts(int? lastReset, long block, int tickets) => Assert.Equal(
        tickets,
        (lastReset is { } interval ? new EventDungeonInfo(interval, 2) : null).GetRemainingTicketsConsiderReset(Schedule[1001], block));

    /// <summary>
    /// Only 30100 and 30300 belong to the recipe and must add up to 5, so the extra 30200 is not
    /// counted. Amounts are also checked singly: 9 and -4 make 5 but are refused for the -4, and a
    /// zero is refused even for a material outside the recipe.
    /// </summary>
    [Theory]
    [InlineData("30100:5", null)]
    [InlineData("30100:2 30300:3 30200:1", null)]
    [InlineData("30100:6", 6)]
    [InlineData("30100:9 30300:-4", -4)]
    [InlineData("30100:5 30200:0", 0)]
    public void A_recipe_takes_exactly_its_number_of_materials(string materials, int? refused)
    {
        var recipe = Rows.Sheet<EventMaterialItemRecipeSheet>("10010001,1,1,5,30100,30300,,,,,,,,,,")[10010001];
        var used = materials.Split(' ')
            .Select(pair => pair.Split(':'))
            .ToDictionary(pair => int.Parse(pair[0], null), pair => int.Parse(pair[1], null));
        void Validate() => recipe.ValidateFromAction(Rows.Material, used, "type", "addresses");
        if (refused is null)
        {
            Validate();
        }
        else
        {
            Assert.EndsWith($"It required 5, But Player Has {refused}.", Assert.Throws<InvalidMaterialCountException>(Validate).Message);
        }
    }
}
