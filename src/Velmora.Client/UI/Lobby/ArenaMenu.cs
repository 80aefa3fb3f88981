namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Which season runs, and how many fights are left.</summary>
public sealed class ArenaMenu : MainMenu
{
    /// <summary>How many fights are left today.</summary>
    public required Badge _ticketCount { get; init; }

    public required SceneObject _ticketCountGO { get; init; }

    public required Label _ticketResetTime { get; init; }

    public required Label _seasonText { get; init; }

    public required SceneObject seasonObject { get; init; }

    public required SceneObject championshipObject { get; init; }

    protected override void ShowNews()
    {
        _ticketCountGO.SetActive(false);
        seasonObject.SetActive(false);
        championshipObject.SetActive(false);
        _ticketResetTime.Transform.Parent!.SceneObject.SetActive(false);
        notification.Call(false);
    }
}
