namespace Velmora.Tests.GameData;

using Velmora.GameData;
using Velmora.GameData.Play;

/// <summary>How the first world feels, with real battles on the shipped tables.</summary>
public class PlaythroughTests
{
    private static readonly GameTables Tables = new(GameDataFolder.Find());

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Who_never_crafts_first_loses_between_stage_10_and_15(int seed)
    {
        Playthrough player = new(Tables, seed, crafts: false);
        while (player.FirstLostStage is null)
        {
            player.Step();
        }

        Assert.InRange(player.FirstLostStage.Value, 10, 15);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Who_crafts_clears_the_first_world_in_its_second_week(int seed)
    {
        Playthrough player = new(Tables, seed, crafts: true);
        Assert.True(player.PlayUntil(stage: 50, lastDay: 15), $"On day {player.Day} only stage {player.Stage} is cleared");
        Assert.True(player.Day >= 8, $"The first world is over on day {player.Day}");
    }
}
