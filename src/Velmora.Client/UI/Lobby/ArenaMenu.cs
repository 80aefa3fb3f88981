namespace Velmora.UI;

using Velmora.Engine;

public sealed class ArenaMenu : MainMenu
{
    /// <summary>How many fights are left today.</summary>
    public required Badge _ticketCount { get; init; }

    public required SceneObject _ticketCountGO { get; init; }

    public required Label _ticketResetTime { get; init; }

    public required Label _seasonText { get; init; }

    public required SceneObject seasonObject { get; init; }

    public required SceneObject championshipObject { get; init; }
}
