/*
 * Carries three numbers, set at construction and not checked, that describe a group of enemies.
 */
namespace Velmora.Battle;

/// <summary>Equal enemies of one wave.</summary>
public class InfiniteTowerWave(int waveNumber, int enemyId, int enemyCount)
{
    public int WaveNumber { get; } = waveNumber;

    public int EnemyId { get; } = enemyId;

    public int EnemyCount { get; } = enemyCount;
}
