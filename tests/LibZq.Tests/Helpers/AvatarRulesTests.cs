/*
 * Checks the arithmetic around avatars: experience from clears, payment of action points, minting
 * into the inventory, and the costs and bonuses of pets. The tests call these rules directly on
 * small tables, without a world or actions. Expected numbers follow from the table rows, so
 * changing a row means working out its cases again.
 */
namespace Velmora.Tests.Helpers;

using Velmora.Action;
using Velmora.Extensions;
using Velmora.Helper;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.TableData;
using Velmora.Tests.Model;

/// <summary>Levels of 100 points; a clear of stage 1 gives 15 on the first level and 8 on the next, one of the event 10.</summary>
public class AvatarRulesTests
{
    /// <summary>
    /// The columns are the level, the points at which it starts and the points it takes. Level 3 is
    /// the last one.
    /// </summary>
    private static readonly CharacterLevelSheet Levels = Rows.Sheet<CharacterLevelSheet>("1,0,100", "2,100,100", "3,200,100");

    /// <summary>
    /// Seven clears make 7 x 15 = 105 and reach level 2; the eighth adds 8, which gives 113. In
    /// these cases V1 differs where the very last clear reaches a level: it reports the same points
    /// but the old level. With 250 points the avatar rises to level 3 before the clear is counted,
    /// which is then worth only 4.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1, 0, 1, 0)]
    [InlineData(0, 6, 1, 90, 1, 90)]
    [InlineData(0, 7, 2, 105, 1, 105)] // just enough
    [InlineData(0, 8, 2, 113, 2, 113)]
    [InlineData(0, 19, 3, 201, 2, 201)]
    [InlineData(250, 1, 3, 254, 3, 254)] // more points than the level has
    public void Clears_of_a_stage(long exp, int clears, int level, long end, int levelV1, long endV1)
    {
        var avatar = Avatar(exp);

        Assert.Equal((level, end), avatar.GetLevelAndExp(Levels, 1, clears));
        Assert.Equal((levelV1, endV1), avatar.GetLevelAndExpV1(Levels, 1, clears));
    }

    /// <summary>
    /// 30 clears would make 300, where a fourth level would have to start, so the result stops at
    /// 299. The int.MaxValue case must end at the same limit instead of overflowing.
    /// </summary>
    [Theory]
    [InlineData(9, 1, 90)]
    [InlineData(10, 2, 100)]
    [InlineData(29, 3, 290)]
    [InlineData(30, 3, 299)]
    [InlineData(int.MaxValue, 3, 299)]
    public void Clears_of_an_event_end_below_the_level_that_is_not_there(int clears, int level, long exp)
    {
        // The 9 sets the experience: stage 11 gives 9 x (11 / 11) + 1 = 10 for each clear.
        var schedule = Rows.Sheet<EventScheduleSheet>("1001,100,200,5,10,5,2,9,300")[1001];
        Assert.Equal((level, exp), Avatar(0).GetLevelAndExpForEventDungeon(Levels, schedule, 11, clears));
    }

    /// <summary>
    /// A stone fills the points up to 120 and is not added to what is there: 3 points and a cost of
    /// 5 leave 115, not 118. A refused payment leaves the stone in the inventory.
    /// </summary>
    [Theory]
    [InlineData(10, 5, false, 5L, 1)]
    [InlineData(3, 5, true, 115L, 0)]
    [InlineData(3, 5, false, null, 1)]
    [InlineData(3, 121, true, null, 1)] // one stone pays no number of plays
    public void Action_points_are_paid_with_a_stone_if_need_be(long points, int cost, bool charge, long? left, int stones)
    {
        var inventory = new Inventory();
        inventory.AddItem(ItemFactory.CreateMaterial(Rows.Material[30300]));

        // Paying changes the inventory, so each branch below calls this once, before the stone is
        // looked for.
        long Pay() => inventory.UseActionPoint(points, cost, charge, Rows.Material, 0);
        if (left is null)
        {
            Assert.Throws<NotEnoughActionPointException>(() => Pay());
        }
        else
        {
            Assert.Equal(left, Pay());
        }

        Assert.Equal(stones > 0, inventory.HasItem(30300));
    }

    [Fact]
    public void Materials_are_minted_as_a_stack_and_equipment_piece_by_piece()
    {
        var inventory = new Inventory();
        var random = new ScriptedRandom();

        inventory.MintItem(Rows.Material[30100], 5, tradable: true, random);
        inventory.MintItem(Rows.Equipment[10100], 2, tradable: false, random);

        // Five materials share one entry, while two pieces of equipment take one each. Only the
        // equipment draws from the random source, 16 bytes apiece.
        Assert.Equal([5, 1, 1], inventory.Items.Select(entry => entry.Count).OrderDescending());
        Assert.Equal(["16 bytes", "16 bytes"], random.Drawn);
    }

    /// <summary>
    /// The starting level is not paid for, the target is: from 2 to 4 the rows 3 and 4 count, 3 + 4
    /// gold and 30 + 40 stones. In the sheet the stones stand before the gold.
    /// </summary>
    [Theory]
    [InlineData(0, 3, 6, 60)]
    [InlineData(2, 4, 7, 70)]
    [InlineData(9, 11, 3, 30)] // a level that the table does not know
    public void Pets_cost_what_the_levels_between_cost(int from, int to, int gold, int stones) => Assert.Equal(
        (gold, stones),
        PetHelper.CalculateEnhancementCost(Rows.Sheet<PetCostSheet>("1,1,10,1", "1,2,20,2", "1,3,30,3", "1,4,40,4"), 1, from, to));

    /// <summary>
    /// Halves are rounded to the even number: 2.5 blocks become 2, and 3.5 become 4. Taking 9 from
    /// 7 blocks stops at 1, and a discount that would leave 0.5 crystals still costs 1. A fixed 50
    /// adds 5000 to the ratio, a hundred for each point.
    /// </summary>
    [Theory]
    [InlineData("ReduceRequiredBlock", "50", 5, 2, 500, "100")]
    [InlineData("ReduceRequiredBlock", "50", 7, 4, 500, "100")]
    [InlineData("ReduceRequiredBlockByFixedValue", "9", 7, 1, 500, "100")]
    [InlineData("AdditionalOptionRate", "50", 7, 7, 750, "100")]
    [InlineData("AdditionalOptionRateByFixedValue", "50", 7, 7, 5500, "100")]
    [InlineData("DiscountMaterialCostCrystal", "30", 7, 7, 500, "70")]
    [InlineData("DiscountMaterialCostCrystal", "99.5", 7, 7, 500, "1")]
    public void Pets_help_in_one_way(string option, string value, long blocks, long reduced, int ratio, string crystals)
    {
        var options = Rows.Sheet<PetOptionSheet>($"1,1,{option},{value}");
        var pet = new PetState(1);
        // A new pet is at level 0, for which the table has no row, so it must change nothing.
        // LevelUp then brings it to the row of level 1.
        Assert.Equal(blocks, PetHelper.CalculateReducedBlockOnCraft(blocks, 1, pet, options));
        pet.LevelUp();

        Assert.Equal(reduced, PetHelper.CalculateReducedBlockOnCraft(blocks, 1, pet, options));
        Assert.Equal(ratio, PetHelper.GetBonusOptionProbability(500, pet, options));
        Assert.Equal(
            crystals, PetHelper.CalculateDiscountedMaterialCost(CrystalCalculator.CRYSTAL * 100, pet, options).GetQuantityString());
    }

    /// <summary>
    /// The blocks are divided by 3 plus the bonus and rounded up: 7 / 5 gives 2, and 15 / 7 gives
    /// 3.
    /// </summary>
    [Theory]
    [InlineData("2", 0, 0)]
    [InlineData("2", 1, 1)]
    [InlineData("2", 7, 2)] // 3 + 2 blocks for each
    [InlineData("4", 15, 3)]
    public void A_pet_makes_hourglasses_last_longer(string more, long blocks, int hourglasses)
    {
        var pet = new PetState(1);
        pet.LevelUp();
        Assert.Equal(
            hourglasses,
            PetHelper.CalculateDiscountedHourglass(blocks, 3, pet, Rows.Sheet<PetOptionSheet>($"1,1,IncreaseBlockPerHourglass,{more}")));
    }

    /// <summary>
    /// The level is 1 whatever the points, which is how the 250 case gets an avatar whose level
    /// lags behind its experience.
    /// </summary>
    private static AvatarState Avatar(long exp)
    {
        var avatar = Avatars.New();
        avatar.Level = 1;
        avatar.Exp = exp;
        return avatar;
    }
}
