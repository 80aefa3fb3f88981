/*
 * Checks that the game's settings read the same from a table of keys and cells and from a stored
 * record, and which of them are written. A setting goes from its cell through the state into the
 * record and back, and must keep its key and form.
 */
namespace Velmora.Tests.Model;

using Tagvex.Types;
using Velmora.Model.State;

public class GameConfigTests
{
    private const string Address = "\"address\": 0x0000000000000000000000000000000000000004";

    [Fact]
    public void Only_five_numbers_are_written_when_they_are_nothing()
    {
        // Both intervals are set to -3, but the battle arena's is left out, while the daily
        // reward's is one of the five that are written whatever they hold.
        var config = new GameConfigState((Dictionary)Tree.Of($"{{ {Address} }}")) { BattleArenaInterval = -3, DailyRewardInterval = -3 };
        Trees.Writes(
            $$"""
            {
              "hourglass_per_block": "0" "action_point_max": "0" "daily_reward_interval": "-3" "daily_arena_interval": "0"
              "weekly_arena_interval": "0" {{Address}}
            }
            """,
            config);
    }

    /// <summary>One of each type and form.</summary>
    [Theory]
    [InlineData("action_point_max", " 120 ", "\"120\"")]
    [InlineData("battle_arena_interval", "4", "\"4\"")]
    [InlineData("rune_stat_slot_crystal_unlock_cost", "10", "10")]
    [InlineData("shatter_strike_max_damage", "3000000000", "\"3000000000\"")]
    [InlineData("adventure_boss_min_bounty", "100", "100")]
    [InlineData("adventure_boss_qmz_ap_ratio", "0.50", "\"0.50\"")]
    [InlineData("character_title_costume_slot", "7", "\"7\"")]
    public void The_table_and_the_record_name_them_alike(string key, string cell, string form)
    {
        // A key that is not known is passed over, even with a cell that is no number, and blanks
        // around a number are dropped.
        var config = new GameConfigState($"key,value\nunknown,x\n{key},{cell}");
        var serialized = (Dictionary)config.Serialize();
        Trees.Equal(form, serialized[key]);
        Assert.Equal(serialized, new GameConfigState(serialized).Serialize());
    }

    [Fact]
    public void What_is_no_number_fails()
    {
        Assert.Equal("abc", Assert.Throws<ArgumentException>(() => new GameConfigState("key,value\naction_point_max,abc")).Message);
        // 3000000000 is more than an int holds; shatter_strike_max_damage above takes the same
        // number.
        Assert.Throws<ArgumentException>(() => new GameConfigState("key,value\nadventure_boss_min_bounty,3000000000"));
        // A stored number is not converted: text where the record has a number fails on the cast.
        Assert.Throws<InvalidCastException>(
            () => new GameConfigState((Dictionary)Tree.Of($"{{ {Address} \"rune_stat_slot_crystal_unlock_cost\": \"10\" }}")));
    }
}
