namespace Velmora.Tests.Battle;

using Velmora.Model;
using Velmora.Model.Quest;

public class PlayerTests
{
    /// <summary>
    /// Levels begin at 0, 10 and 100 and end at 200; what is gained, then experience, level, and levels counted for quests.
    /// </summary>
    [Theory]
    [InlineData(1, 9, 9, 1, 0)]
    [InlineData(1, 10, 10, 2, 1)]
    [InlineData(1, 150, 150, 3, 2)]
    [InlineData(3, 500, 199, 3, 0)]
    public void Experience(int level, int gain, int exp, int newLevel, int gainedLevels)
    {
        var player = new Player(
            level, SmallFights.Sheets.CharacterSheet, SmallFights.Sheets.CharacterLevelSheet,
            SmallFights.Sheets.EquipmentItemSetEffectSheet);

        player.GetExp(gain);

        Assert.Equal((exp, newLevel), (player.Exp.Current, player.Level));
        Assert.Equal(gainedLevels, player.EventMap.TryGetValue((int)QuestEventType.Level, out var levels) ? levels : 0);
    }

    /// <summary>Snapshots for the log keep what they showed, but a battle still counts for its character through them.</summary>
    [Fact]
    public void A_copy_is_a_picture()
    {
        var simulator = SmallFights.Stage(new Libzarn.Action.Random(1), "10");
        var player = simulator.Player;
        var copy = (Player)player.Clone();
        player.CurrentHP = 7;

        Assert.Equal((100, player.Id), (copy.CurrentHP, copy.Id));
        Assert.Same(player.Inventory, copy.Inventory);
        Assert.Same(player.MonsterMap, copy.MonsterMap);
    }
}
