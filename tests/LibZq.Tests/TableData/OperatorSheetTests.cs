namespace Velmora.Tests.TableData;

using System;
using Velmora.TableData;

/// <summary>The tables that operators patch on a running chain: lenient when read, strict when checked.</summary>
public class OperatorSheetTests
{
    private const string Boost = "id,target,target_id,op,value,start_block,end_block\n";
    private const string Restriction = "key,market_registrable,synthesize_material\n";
    private const string Counter = "id,type,target_begin,target_end,min_avatar_level\n";
    private const string Opening =
        "id,world_id,stage_end,prerequisite_open_id,min_block_index,fallback_block_index,effective_delay_block\n";

    /// <summary>
    /// A range includes both ends. Malformed or reversed targets are no error when read but match
    /// nothing; 0~5 fails as a whole because it does not start above 0, so even 3 is left out. The
    /// star takes 0 and negative ids too.
    /// </summary>
    [Theory]
    [InlineData("1~50", "1 50", "0 51")]
    [InlineData("7", "7", "6 8")]
    [InlineData("*", "-3 0 99", "")]
    [InlineData("50~1", "", "1 50")]
    [InlineData("0~5", "", "0 3")]
    [InlineData("1~2~3", "", "1 2 3")]
    [InlineData("5~", "", "5")]
    public void A_boost_matches_its_target_ids(string targetIds, string matching, string others)
    {
        var sheet = ReadBoost($"1,T,{targetIds},ADD,1,100,200");
        Assert.All(Numbers(matching), id => Assert.NotNull(sheet.FindActive("T", id, 100)));
        Assert.All(Numbers(others), id => Assert.Null(sheet.FindActive("T", id, 100)));
    }

    [Fact]
    public void Of_several_boosts_the_lowest_id_counts_while_its_blocks_last()
    {
        // The second line of id 2 and the line of id 0 are dropped: either would otherwise win at
        // block 99, where 5 is found. The end block is exclusive, so 199 still finds 2 and 200
        // goes back to 5.
        var sheet = ReadBoost("5,T,*,ADD,1,0,300\n2,T,*,MUL,2,100,200\n2,T,*,MUL,9,0,300\n0,T,*,MUL,9,0,300");
        Assert.Equal([5, 2, 2, 5], new long[] { 99, 100, 199, 200 }.Select(block => sheet.FindActive("T", 1, block)!.Id));
    }

    /// <summary>
    /// 3 * 0.5 = 1.5 becomes 1, and 3 - 5 = -2 becomes 0. An int result is capped at 2147483647.
    /// </summary>
    [Theory]
    [InlineData("MUL", "0.5", 3, 1)]
    [InlineData("ADD", "-5", 3, 0)]
    [InlineData("MUL", "1.01", 1, 1)]
    [InlineData("MUL", "2", 2000000000, 2147483647)]
    public void A_boosted_number_is_rounded_down_and_stays_in_range(string op, string value, int number, int boosted)
    {
        var row = ReadBoost($"1,T,*,{op},{value},0,1")[1];
        Assert.Equal(boosted, row.Apply(number));
        // The long overload has no int ceiling, so 2000000000 doubled stays 4000000000; the
        // condition picks out that one case.
        Assert.Equal(op == "MUL" && number > 9 ? 4000000000 : boosted, row.Apply((long)number));
    }

    [Theory]
    [InlineData("1,T,*,ADD,1,0,9", null)]
    [InlineData("0,T,*,ADD,1,0,9", "line 2: id(0) must be a positive integer.")]
    [InlineData("1,T,*,ADD,1,0,9\n1,T,*,ADD,1,0,9", "line 3: duplicated id(1).")]
    [InlineData(",T,*,ADD,1,0,9", "line 2: starts with \",\" so the sheet would skip it. Is the id missing?")]
    [InlineData("1,T,*,ADD,1,0", "line 2: expected 7 cells but found 6. A \"_\" column cannot contain a comma.")]
    [InlineData("1,,*,ADD,1,0,9", "line 2: target is empty.")]
    [InlineData("1,,*,ADD,1,0,9\n2,T", "line 2: target is empty.")]
    [InlineData(
        "\n1,T,9~1,ADD,1,0,9",
        "line 3: target_id(9~1) must be a positive integer, a range such as \"1~50\" whose ends are positive and in order, or \"*\".")]
    [InlineData("1,T,*,add,1,0,9", "line 2: op(add) must be MUL or ADD.")]
    [InlineData("1,T,*,ADD,1.5,0,9", "line 2: value(1.5) must be an integer for ADD and at most 2147483647 in magnitude.")]
    [InlineData("1,T,*,MUL,0,0,9", "line 2: value(0) must be greater than 0 for MUL and at most 2147483647.")]
    [InlineData("1,T,*,ADD,1,-1,9", "line 2: start_block(-1) must be a non-negative integer.")]
    [InlineData("1,T,*,ADD,1,9,9", "line 2: end_block(9) must be an integer greater than start_block(9).")]
    public void A_boost_patch_is_refused_with_its_line(string lines, string? message) =>
        AssertRefusal(message, () => BoostScheduleSheet.ValidateCsv(Boost + lines));

    [Fact]
    public void Memo_columns_stand_behind_the_first_one()
    {
        // Trim takes the line break off the header so that the memo column can join it.
        BoostScheduleSheet.ValidateCsv(Boost.Trim() + ",_note\n1,T,*,ADD,1,0,9,summer");
        AssertRefusal(
            "the first column must be \"id\"; put \"_\" columns after it.",
            () => BoostScheduleSheet.ValidateCsv("_note," + Boost + "x,1,T,*,ADD,1,0,9"));
    }

    [Fact]
    public void Restrictions_of_one_key_join_into_the_stricter()
    {
        RestrictionSheet sheet = new();
        // The two lines of key 100 join, and false wins over true. A blank cell leaves the item
        // allowed, while the unreadable yes counts as false. Keys match by case, so rune_1 has no
        // entry and is allowed.
        sheet.Set(Restriction + "100,true,\n100,false,\n200,,False\nRUNE_1,yes,");
        Assert.Equal((false, true), (sheet.IsItemMarketRegistrable(100), sheet.IsItemSynthesizeMaterial(100)));
        Assert.Equal((true, false), (sheet.IsItemMarketRegistrable(200), sheet.IsItemSynthesizeMaterial(200)));
        Assert.Equal((false, true), (sheet.IsCurrencyMarketRegistrable("RUNE_1"), sheet.IsCurrencyMarketRegistrable("rune_1")));
    }

    [Theory]
    [InlineData("100,True,\nCRYSTAL,false,", null)]
    [InlineData(" ,True,", "line 2: key is empty.")]
    [InlineData(
        "0100,True,",
        "line 2: key(0100) is neither an item id nor a ticker. An item id must be written the way int.ToString() renders it and a ticker must be ASCII, starting with an upper case letter.")]
    [InlineData("100,True,\n100,True,", "line 3: duplicated key(100).")]
    [InlineData("100,yes,", "line 2: market_registrable(yes) is not a boolean.")]
    [InlineData("CRYSTAL,,true", "line 2: synthesize_material does not apply to a currency key(CRYSTAL); synthesis consumes items only.")]
    [InlineData("100", "line 2: key(100) specifies no policy.")]
    public void A_restriction_patch_is_refused_with_its_line(string lines, string? message) =>
        AssertRefusal(message, () => RestrictionSheet.ValidateCsv(Restriction + lines));

    /// <summary>
    /// The number 1 is refused as a type, although .NET's enum parsing accepts numbers; the name
    /// has to be written.
    /// </summary>
    [Theory]
    [InlineData("1,STAGE_PLAY,10,12,0", null)]
    [InlineData(
        "1,STAGE_FIRST_CLEAR,10,12,0", "line 2: STAGE_FIRST_CLEAR counts a single stage, so target_begin(10) must equal target_end(12).")]
    [InlineData("1,1,10,12,0", "line 2: type must be one of STAGE_FIRST_CLEAR/STAGE_PLAY/RECIPE_CRAFT and the other cells integers.")]
    [InlineData("1,STAGE_PLAY,12,10,0", "line 2: target_begin(12) must not be greater than target_end(10).")]
    public void A_counter_patch_is_refused_with_its_line(string lines, string? message) =>
        AssertRefusal(message, () => GlobalCounterSheet.ValidateCsv(Counter + lines));

    /// <summary>
    /// An opening must require the one with the next lower stage_end: 560 lies just below 600, so
    /// id 3 must name 2, not 1. As stage_end has to grow along the chain, two openings that name
    /// each other are refused too. Faults within a row are reported by line, those between rows by
    /// id.
    /// </summary>
    [Theory]
    [InlineData("1,11,520,,0,9,0\n2,12,560,1,0,9,0\n3,12,600,2,9,9,9", null)]
    [InlineData(
        "1,11,520,,0,9,0\n2,12,560,1,0,9,0\n3,12,600,1,0,9,0",
        "id(3): id(2) opens up to stage 560 just below this row, so prerequisite_open_id must be 2.")]
    [InlineData("1,11,520,,0,9,0\n2,12,520,,0,9,0", "id(2): stage_end(520) duplicates id(1); each opening must end at a different stage.")]
    [InlineData("1,11,520,7,0,9,0", "id(1): prerequisite_open_id(7) does not exist.")]
    [InlineData("1,11,520,2,0,9,0\n2,12,560,1,0,9,0", "id(1): stage_end(520) must be greater than stage_end(560) of its prerequisite(2).")]
    [InlineData("1,11,520,x,0,9,0", "line 2: every cell must be an integer (prerequisite_open_id may be empty).")]
    [InlineData("1,11,520,,0,0,0", "line 2: fallback_block_index(0) must be greater than 0.")]
    [InlineData("1,11,520,,10,9,0", "line 2: min_block_index(10) must be between 0 and fallback_block_index(9).")]
    public void Openings_must_form_one_chain(string lines, string? message) =>
        AssertRefusal(message, () => WorldOpenSheet.ValidateCsv(Opening + lines));

    [Fact]
    public void Conditions_are_grouped_and_bad_ones_ignored()
    {
        WorldOpenConditionSheet sheet = new();
        // Groups come out by their number, not in file order. The line with threshold 0 is
        // dropped, so opening 2 is missing among those that refer to counter 10.
        sheet.Set("open_id,condition_group,counter_id,threshold\n1,2,10,5\n1,1,11,5\n1,2,12,5\n2,1,10,0\n3,1,10,1");
        Assert.Equal(["11", "10 12"], sheet.GroupsOf(1).Select(group => string.Join(' ', group.Select(row => row.CounterId))));
        Assert.Equal([1, 3], sheet.OpenIdsReferencing(10));
    }

    private static BoostScheduleSheet ReadBoost(string lines)
    {
        BoostScheduleSheet sheet = new();
        sheet.Set(Boost + lines);
        return sheet;
    }

    /// <summary>
    /// A text without numbers gives an empty array, and Assert.All then checks nothing.
    /// </summary>
    private static int[] Numbers(string text) => [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)];

    /// <summary>
    /// Assert.Throws wants exactly SheetRowValidateException, not a derived type. With a null
    /// message, an exception from the check fails the test.
    /// </summary>
    private static void AssertRefusal(string? message, Action check)
    {
        if (message is null)
        {
            check();
        }
        else
        {
            Assert.Equal(message, Assert.Throws<SheetRowValidateException>(check).Message);
        }
    }
}
