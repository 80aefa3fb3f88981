namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

public sealed class RaidPlayerStatus : Component
{
    private int _turnLimit;

    public required LevelFace CharacterView { get; init; }

    /// <summary>The turn and the last one.</summary>
    public required Label BattleTimerView { get; init; }

    /// <summary>Resets the count of turns.</summary>
    public void UpdateTurnLimit(int turnLimit)
    {
        _turnLimit = turnLimit;
        Count(0);
    }

    public void Count(int turn)
    {
        BattleTimerView.Text = _turnLimit > 0 ? Numbers.Of(Math.Min(turn, _turnLimit), _turnLimit) : string.Empty;
    }
}
