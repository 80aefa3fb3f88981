namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

public sealed class RaidPlayerStatus : Component
{
    private int _turn, _turnLimit;

    public required LevelFace CharacterView { get; init; }

    /// <summary>The turn and the last one.</summary>
    public required Label BattleTimerView { get; init; }

    public void UpdateTurnLimit(int turnLimit)
    {
        _turnLimit = turnLimit;
        Count(_turn);
    }

    public void Count(int turn)
    {
        _turn = turn;
        BattleTimerView.Text = _turnLimit > 0 ? Numbers.Of(Math.Min(turn, _turnLimit), _turnLimit) : string.Empty;
    }
}
