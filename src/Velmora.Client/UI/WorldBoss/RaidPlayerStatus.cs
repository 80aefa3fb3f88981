namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

public sealed class RaidPlayerStatus : Component
{
    private int _turnLimit;

    public required LevelFace characterView { get; init; }

    /// <summary>The turn and the last one.</summary>
    public required Label battleTimerView { get; init; }

    /// <summary>Resets the count of turns.</summary>
    public void UpdateTurnLimit(int turnLimit)
    {
        _turnLimit = turnLimit;
        Count(0);
    }

    public void Count(int turn)
    {
        battleTimerView.Text = _turnLimit > 0 ? Numbers.Of(Math.Min(turn, _turnLimit), _turnLimit) : string.Empty;
    }
}
