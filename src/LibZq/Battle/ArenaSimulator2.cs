namespace Velmora.Battle;

using Libzarn.Action;
using Velmora.Model;
using Velmora.Model.Item;
using Velmora.TableData;

/// <summary>The first fights between two characters as they come into the arena. They give nothing.</summary>
public class ArenaSimulator2(
    IRandom random, ArenaPlayerDigest myDigest, ArenaPlayerDigest enemyDigest, ArenaSimulatorSheetsV1 simulatorSheets)
    : DuelSimulator(random, new Player(myDigest, simulatorSheets), new EnemyPlayer(enemyDigest, simulatorSheets), [], simulatorSheets)
{
    public override IEnumerable<ItemBase> Reward => null!;

    public Player Simulate()
    {
        Fight(Spawn);
        Log.Outcome = Result;
        return Player;
    }
}
