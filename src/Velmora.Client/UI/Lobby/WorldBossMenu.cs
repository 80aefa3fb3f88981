namespace Velmora.UI;

using Velmora.Engine;

public sealed class WorldBossMenu : MainMenu
{
    public required SceneObject onSeason { get; init; }

    public required SceneObject offSeason { get; init; }

    public required SceneObject ticketContainer { get; init; }

    public required SceneObject timeContainer { get; init; }

    public required Image seasonRewardIcon { get; init; }

    public required Badge ticketText { get; init; }

    public required Label timeBlock { get; init; }

    public required RectTransform onSeasonOutlineRect { get; init; }

    public required RectTransform offSeasonOutlineRect { get; init; }
}
