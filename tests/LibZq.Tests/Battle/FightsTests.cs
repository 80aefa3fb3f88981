/*
 * Runs whole fights through Fights on the SmallTables with a fixed seed and logged events, then
 * reads from the results that a buff given to three plays shows up in the first alone, and where a
 * tower floor stops when time runs out.
 */
namespace Velmora.Tests.Battle;

using Velmora.Battle;
using Velmora.Model.BattleStatus;
using Velmora.Model.EnumType;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.TableData;
using Velmora.Tests.Model;

/// <summary>What comes before and between the fights themselves.</summary>
public class FightsTests
{
    [Fact]
    public void The_drawn_buff_helps_in_the_first_play()
    {
        var tables = new SmallTables();
        var buff = SkillFactory.Get(tables.Get<SkillSheet>()[111], 0, 100, 0, StatType.NONE);

        var plays = New(tables).Stage(tables.Challenger(3), SmallTables.WorldId, SmallTables.StageId, playCount: 3, [buff]);

        Assert.Equal([true, false, false], plays.Select(play => play.Log.ElementAt(2) is Velmora.Model.BattleStatus.Buff { SkillId: 111 }));
    }

    [Fact]
    public void A_tower_gives_150_turns()
    {
        var tables = new SmallTables { Rows.Sheet<InfiniteTowerFloorWaveSheet>("1,7,1,14,1,1,,,,,,,,,,0") };

        var fight = New(tables).TowerFloor(tables.Challenger(3, BattleType.InfiniteTower), 1, 7, isCleared: false);

        // With 150 turns to fight, the counter stands at 151 when time is over, one past the last
        // turn.
        Assert.Equal((BattleLog.Result.TimeOver, 151), (fight.Log.Outcome, fight.TurnNumber));
    }

    /// <summary>
    /// The 150 here caps the damage of shatter strikes; it has nothing to do with the tower's 150
    /// turns.
    /// </summary>
    private static Fights New(SmallTables tables) => new(tables, new Libzarn.Action.Random(1), 1, 150) { LogEvents = true };
}
