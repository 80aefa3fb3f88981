namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Over a duel: how both stand.</summary>
public sealed partial class ArenaBattle : Widget
{
    public required ArenaStatus myStatus { get; init; }

    public required ArenaStatus enemyStatus { get; init; }

    /// <summary>How many blows in a row have met.</summary>
    public required Label comboText { get; init; }
}
