namespace Velmora.Battle;

/// <summary>A floor of the tower in short, for whoever needs no events.</summary>
public class InfiniteTowerLog
{
    public enum InfiniteTowerResult
    {
        Win = 0,
        Lose = 1,
    }

    public InfiniteTowerResult Result { get; set; }

    public bool IsClear { get; set; }

    public int ClearedWaveNumber { get; set; }

    public int PlayerHpRemaining { get; set; }

    public int EnemiesDefeated { get; set; }
}
