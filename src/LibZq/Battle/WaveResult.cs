namespace Velmora.Battle;

using Velmora.Model.BattleStatus;

/// <summary>How one wave of a tower's floor ended.</summary>
public class WaveResult
{
    public bool IsClear { get; set; }

    public int PlayerHpRemaining { get; set; }

    public int EnemiesDefeated { get; set; }

    public BattleLog.Result Result { get; set; }
}
