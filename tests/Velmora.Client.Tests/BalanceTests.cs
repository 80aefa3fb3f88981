/*
 * Checks the balance tool, which plays stages for a table of heroes and counts how the fights end.
 * ConvertToPlayDataList turns text into plays, CalculateAsync gives each a Result by fighting in a
 * given world, and ConvertToCsv writes plays and results as text that can be read again. Further
 * tests run the command line through Toolbox.Run to see how it refuses bad requests, and check the
 * worlds that InitializeUtil builds.
 */
namespace Velmora.Client.Tests;

using Velmora.Tests;
using Velmora.Tools;
using Velmora.Tools.Balance;

public sealed class BalanceTests
{
    /// <summary>
    /// Empty cells mean that nothing is worn or eaten. The third hero plays no fights at all, and
    /// the quoted note contains a comma that must not split it. The tests count rows from zero
    /// below the header.
    /// </summary>
    private const string Heroes = """
        stage_id,world_id,avatar_level,play_count,equipment_02_id,equipment_02_level,rune_03_id,rune_03_level,food_00_id,note
        1,1,1,2,,,,,,a beginner
        1,1,200,25,10110000,4,,,201000,"nobody loses like that, however long he goes on"
        1,1,1,0,,,,,,
        120,3,1,2,,,,,,nobody wins like that
        900,18,1,1,10610001,2,,,,"not even with an aura, in the last land"
        """;

    [Fact]
    public async Task Stages_are_played_and_counted()
    {
        var (_, agent, _, world) = InitializeUtil.InitializeStates();
        // The state hash is compared after the calculation: the fights must leave the world that
        // they are played in unchanged.
        var before = world.Trie.Hash;
        var height = HackAndSlashCalculator.WhenAllLandsAreOpen(world);

        var played = await HackAndSlashCalculator.CalculateAsync(
            world, 5, height, agent, 0, HackAndSlashCalculator.ConvertToPlayDataList(Heroes));

        // Row 1 plays 25 times and wins each time, so all three waves are counted 25 times.
        Assert.Equal([25, 25, 25], Enumerable.Range(1, 3).Select(wave => played[1].Result!.ClearedWaves[wave]));
        Assert.True(played[0].Result!.TotalExp > 0 && played[1].Result!.TotalRewards.Count > 0);
        // No fights still give a Result, with nothing counted in it, rather than null.
        Assert.Equal((0, 0), (played[2].Result!.ClearedWaves.Count, played[2].Result!.TotalExp));
        Assert.Equal((0, 0), (played[3].Result!.ClearedWaves.Count, played[3].Result!.TotalExp));
        Assert.Equal(before, world.Trie.Hash);

        var written = HackAndSlashCalculator.ConvertToCsv(played);
        // Results are read back along with the set-ups, so writing, reading and writing again must
        // give the same text.
        Assert.Equal(written, HackAndSlashCalculator.ConvertToCsv(HackAndSlashCalculator.ConvertToPlayDataList(written)));
        // Plays that already carry results are calculated anew, not added to: 25 cleared waves
        // stay 25 and do not become 50. The same input also has to give the same luck.
        Assert.Equal(
            written, HackAndSlashCalculator.ConvertToCsv(await HackAndSlashCalculator.CalculateAsync(world, 5, height, agent, 0, played)));
    }

    [Fact]
    public void Set_ups_are_read_as_they_are_written()
    {
        // There is no play_count column, so the second argument, 5, takes its place. A food with a
        // count of 0 is dropped.
        var plays = HackAndSlashCalculator.ConvertToPlayDataList(
            "world_id,stage_id,avatar_level,rune_02_id,rune_02_level,food_00_id,food_00_count\r\n1,2,3,10001,4,201000,0\r\n", 5);

        Assert.Equal((5, (2, 10001, 4), 0), (plays[0].PlayCount, Assert.Single(plays[0].Runes), plays[0].Foods.Length));
        Assert.Null(plays[0].Result);
        var lines = HackAndSlashCalculator.ConvertToCsv(plays).Split("\r\n");
        // Header and row have 63 fields each; the closing line break leaves one empty piece at the
        // end.
        Assert.Equal([63, 63, 1], lines.Select(line => line.Split(',').Length));
        // The rune was read from column 02 but is the only one, so it is written to the first rune
        // column.
        Assert.Equal("10001", lines[1].Split(',')[Array.IndexOf(lines[0].Split(','), "rune_00_id")]);
    }

    /// <summary>
    /// In turn: a required column is missing, a number is not a number, and a single result column
    /// stands without the others that make up a result.
    /// </summary>
    [Theory]
    [InlineData("world_id,stage_id\n1,2")]
    [InlineData("world_id,stage_id,avatar_level\n1,2,much")]
    [InlineData("world_id,stage_id,avatar_level,wave_01_cleared\n1,2,3,4")]
    public void What_must_be_there_is_asked_for(string csv) =>
        Assert.Throws<FormatException>(() => HackAndSlashCalculator.ConvertToPlayDataList(csv));

    /// <param name="told">What is told in place of a result.</param>
    /// <param name="arguments">"*" is a table of heroes.</param>
    /// <param name="hero">World, stage, level, and a sword with its level.</param>
    [Theory]
    [InlineData("--players must be at least 1.", "timeline --players 0")]
    [InlineData("--hours must be at least 0", "timeline --players 1 --hours 0.05")]
    [InlineData("--seconds must be at least 1.", "frames --seconds -1")]
    [InlineData("/heroes.csv", "gallery --save * --only items")]
    [InlineData("Money can only be told, not changed", "state balance 0x0 --currency CRYSTAL --set 5")]
    [InlineData("heroes.csv. Now it is there, and waits for heroes.", "balance *", null)]
    [InlineData("there is no stage 51 in world 1.", "balance *", "1,51,9,10110000,1")]
    [InlineData("there is no equipment 7 +1.", "balance *", "1,1,9,7,1")]
    [InlineData("there is no equipment 10110000 +60.", "balance *", "1,1,9,10110000,60")]
    public void Whoever_asks_for_the_impossible_reads_one_line(string told, string arguments, string? hero = "")
    {
        using TemporaryFolder folder = new();
        var file = folder["heroes.csv"];
        // With null no file is written, and the tool has to create one itself. An empty text still
        // writes the header, so that the table exists without heroes.
        if (hero is not null)
        {
            File.WriteAllText(file, $"world_id,stage_id,avatar_level,equipment_00_id,equipment_00_level\n{hero}");
        }

        using StringWriter errors = new();
        Assert.Equal(1, Toolbox.Run(arguments.Replace("*", file, StringComparison.Ordinal).Split(' '), errors));
        // One line only: an exception with its stack trace would fail here even if it contained
        // the right words.
        var line = Assert.Single(errors.ToString().Split('\n', StringSplitOptions.RemoveEmptyEntries));
        Assert.Contains(told, line, StringComparison.Ordinal);
    }

    [Fact]
    public void Each_world_has_its_own_people_and_the_tables_that_it_is_given()
    {
        // The given text replaces the whole sheet, so "Yard" is the only world left. The other
        // tables are still there to build an avatar from.
        var (tables, agent, avatar, world) = InitializeUtil.InitializeStates(
            sheetsOverride: new Dictionary<string, string> { ["WorldSheet"] = "id,name,stage_begin,stage_end\n1,Yard,1,3" });

        Assert.Equal("Yard", Assert.Single(tables.WorldSheet.Values).Name);
        Assert.NotEqual(agent, InitializeUtil.InitializeStates().AgentAddress);
        Assert.Equal(avatar, Velmora.Addresses.GetAvatarAddress(agent, 0));
        Assert.NotNull(Velmora.Module.AvatarModule.GetAvatarState(world, avatar));
    }
}
