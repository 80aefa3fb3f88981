namespace Velmora.Battle;

using Velmora.Model;
using Velmora.Model.BattleStatus;

/// <summary>The enemies that come together.</summary>
public class Wave(IEnumerable<Enemy> enemies, bool hasBoss)
{
    private readonly List<Enemy> _enemies = [.. enemies];

    public bool HasBoss { get; } = hasBoss;

    public void Spawn(Simulator simulator)
    {
        foreach (var enemy in _enemies)
        {
            simulator.Player.Targets.Add(enemy);
            simulator.Enqueue(enemy);
            enemy.InitAI();
        }

        if (simulator.LogEvent)
        {
            simulator.Log.Add(new SpawnWave(
                null, simulator.WaveNumber, simulator.WaveTurn, _enemies.ConvertAll(enemy => (Enemy)enemy.Clone()), HasBoss));
        }
    }
}
