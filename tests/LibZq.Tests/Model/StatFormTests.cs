/*
 * Pins how stats are written and read back, comparing each result with a tree written by hand.
 * StatsMap is taken through both directions, DecimalStat through its current and legacy shapes.
 * StatMap is checked for the text of its failures and for how it rounds to whole numbers. Every
 * test builds its own objects, so they share no state.
 */
namespace Velmora.Tests.Model;

using Velmora.Model.Stat;
using Velmora.Model.State;

public class StatFormTests
{
    [Fact]
    public void Map_writes_what_is_above_zero_in_order()
    {
        // The stats are added out of key order, but the form lists them by key. ATK has no part
        // above zero and is left out, while DEF stays with -5 because its additional 3 is above
        // zero.
        var stats = new StatsMap();
        stats.AddStatAdditionalValue(StatType.Thorn, 10.50m);
        stats.AddStatValue(StatType.HP, 7);
        stats.AddStatValue(StatType.ATK, -5);
        stats.AddStatValue(StatType.DEF, -5);
        stats.AddStatAdditionalValue(StatType.DEF, 3);

        Trees.Writes("""[1 [[1 0x01000000 "7" "0"] [1 0x03000000 "-5" "3"] [1 0x0b000000 "0" "10.50"]]]""", stats);
        Trees.Writes("[1 []]", new StatsMap());
    }

    [Theory]
    [InlineData("""[1 [[1 0x03000000 "2" "1.0"] [1 0x01000000 "7" "0"]]]""")]
    [InlineData("""[1 [{"statType": 0x03000000 "value": "2" "additionalValue": "1.0"} [1 0x01000000 "7" "0"]]]""")]
    [InlineData("""
        {
          0x01000000: {"statType": 0x01000000 "value": "7"}
          0x03000000: {"statType": 0x03000000 "value": "2" "additionalValue": "1.0"}
        }
        """)]
    public void MapReadsEveryForm(string form)
    {
        var stats = new StatsMap();
        stats.Deserialize(Tree.Of(form));

        Trees.Writes("""[1 [[1 0x01000000 "7" "0"] [1 0x03000000 "2" "1.0"]]]""", stats);
    }

    /// <summary>
    /// The last case uses the legacy key "type", and there the additional value is ignored: 3 is
    /// given, 0 is read.
    /// </summary>
    [Theory]
    [InlineData("""[1 0x01000000 "2" "3"]""", 2, 3)]
    [InlineData("""{"statType": 0x01000000 "value": "2"}""", 2, 0)]
    [InlineData("""{"statType": 0x01000000 "value": "2" "additionalValue": "3"}""", 2, 3)]
    [InlineData("""{"type": 0x01000000 "value": "2" "additionalValue": "3"}""", 2, 0)]
    public void Stat_reads_every_form(string form, int baseValue, int additionalValue)
    {
        var stat = Tree.Of(form).ToDecimalStat();

        Assert.Equal(new DecimalStat(StatType.HP, baseValue, additionalValue), stat);
    }

    [Fact]
    public void Other_forms_of_a_stat()
    {
        var stat = new DecimalStat(StatType.ATK, 7.0m, 3);

        // The parts are summed into one value, 7.0 + 3 = 10.0, whereas the legacy form below drops
        // the 3.
        Trees.Equal("""{"statType": 0x02000000 "value": "10.0"}""", stat.SerializeWithoutAdditional());
        Trees.Equal("""{"type": 0x02000000 "value": "7.0"}""", stat.SerializeForLegacyEquipmentStat());
    }

    [Theory]
    [InlineData("[2 []]", "Unsupported serialization version: 2. Expected 1. ")]
    [InlineData("[1]", "Invalid list length for StatMap: expected at least 2, got 1. Required fields: version, stats. ")]
    [InlineData("\"x\"", "Unsupported serialization format: Text. Expected Dictionary or List, got Text. ")]
    public void Unreadable_maps_say_why(string form, string message)
    {
        var failure = Assert.Throws<ArgumentException>(() => new StatMap(Tree.Of(form)));

        Assert.StartsWith(message, failure.Message);
    }

    [Fact]
    public void Whole_numbers_are_truncated_part_by_part()
    {
        var map = new StatMap();
        map[StatType.CRI].SetBaseValue(10.9m);
        map[StatType.CRI].SetAdditionalValue(0.9m);
        map[StatType.HP].SetBaseValue(0.5m);

        // The exact sum is 10.9 + 0.9 = 11.8, but CRI cuts each part first: 10 + 0 = 10. HP at 0.5
        // passes the zero filter although it is reported as 0.
        Assert.Equal(11.8m, map.GetStat(StatType.CRI));
        Assert.Equal(10, map.CRI);
        Assert.Equal([(StatType.HP, 0L), (StatType.CRI, 10L)], map.GetStats(ignoreZero: true));
    }
}
