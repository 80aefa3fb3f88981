/*
 * Runs a fight between a player and an enemy player as a single wave. A derived class calls Fight
 * with one of the Spawn methods, which bring both in and make them each other's target, and then
 * reads Result.
 */
namespace Velmora.Battle;

using Libzarn.Action;
using Velmora.Model;
using Velmora.Model.BattleStatus;
using Velmora.TableData;

/// <summary>One character against another, as arenas were fought before they had fighters of their own.</summary>
public abstract class DuelSimulator : Simulator
{
    protected DuelSimulator(IRandom random, Player player, EnemyPlayer enemyPlayer, List<Guid> foods, SimulatorSheetsV1 simulatorSheets)
        : base(random, player, foods, simulatorSheets)
    {
        WaitingAfterSpecialSkill = Waiting;
        EnemyPlayer = enemyPlayer;
        // The enemy needs its simulator before it is spawned, so the link is made here.
        EnemyPlayer.Simulator = this;
    }

    protected EnemyPlayer EnemyPlayer { get; }

    public void Spawn() => Meet(Player.Spawn, EnemyPlayer.Spawn);

    public void SpawnV1() => Meet(Player.SpawnV1, EnemyPlayer.SpawnV1);

    public void SpawnV2() => Meet(Player.SpawnV2, EnemyPlayer.SpawnV2);

    protected void Fight(System.Action spawn)
    {
        // Both sides must be spawned and have targets before the wave starts. The enemy is queued
        // by hand, as it belongs to no Wave.
        spawn();
        BeginWave(1);
        Enqueue(EnemyPlayer);
        TurnNumber = 1;
        var end = PlayWave(MaxTurn);
        // An end not listed here leaves Result as it was.
        Result = end switch
        {
            WaveEnd.Cleared => BattleLog.Result.Win,
            WaveEnd.PlayerDead => BattleLog.Result.Lose,
            WaveEnd.TurnLimitPassed => BattleLog.Result.TimeOver,
            _ => Result,
        };
        Log.ClearedWaveNumber = end is WaveEnd.Cleared ? WaveNumber : 0;
    }

    private void Meet(System.Action spawnPlayer, System.Action spawnEnemy)
    {
        // The player is spawned first; a swap could change the order of events and random draws.
        spawnPlayer();
        spawnEnemy();
        Player.Targets.Add(EnemyPlayer);
        EnemyPlayer.Targets.Add(Player);
    }
}
