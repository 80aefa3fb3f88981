/*
 * Holds the enemies of one wave and brings them into a running battle, with one Spawn method for
 * each way to set up their AI.
 */
namespace Velmora.Battle;

using Velmora.Model;
using Velmora.Model.BattleStatus;

/// <summary>The enemies that come together.</summary>
public class Wave(IEnumerable<Enemy> enemies, bool hasBoss)
{
    /// <summary>
    /// Copied into a list, so that a lazy sequence creates its enemies once and the fight and the
    /// log see the same ones.
    /// </summary>
    private readonly List<Enemy> _enemies = [.. enemies];

    public bool HasBoss { get; } = hasBoss;

    public void Spawn(Simulator simulator) => Spawn(simulator, enemy => enemy.InitAI(), simulator.LogEvent);

    public void SpawnV1(Simulator simulator) => Spawn(simulator, enemy => enemy.InitAIV1(), log: true);

    public void SpawnV2(Simulator simulator) => Spawn(simulator, enemy => enemy.InitAIV2(), log: true);

    private void Spawn(Simulator simulator, System.Action<Enemy> initAI, bool log)
    {
        foreach (var enemy in _enemies)
        {
            simulator.Player.Targets.Add(enemy);
            simulator.Enqueue(enemy);
            initAI(enemy);
        }

        if (log)
        {
            // Clones go into the log, apart from the enemies that fight on.
            simulator.Log.Add(new SpawnWave(
                null, simulator.WaveNumber, simulator.WaveTurn, _enemies.ConvertAll(enemy => enemy.Clone()), HasBoss));
        }
    }
}
