namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model;

/// <summary>The great tree with its nine lands: where to next?</summary>
public sealed partial class WorldMap : Widget
{
    public required Button closeButton { get; init; }

    /// <summary>From the roots to the crown.</summary>
    public required IReadOnlyList<WorldButton> _worldButtons { get; init; }

    public required ListStrip normalModeButton { get; init; }

    public required ListStrip hardModeButton { get; init; }

    public required Image backgroundImage { get; init; }

    public required Sprite normalBackgroundSprite { get; init; }

    public required Sprite hardBackgroundSprite { get; init; }

    /// <summary>Fireflies, or embers where it is hard.</summary>
    public required SceneObject normalEffectObject { get; init; }

    public required SceneObject hardEffectObject { get; init; }

    public required SceneObject worldMapRoot { get; init; }

    public required IReadOnlyList<EventDungeonObject> eventDungeonObjects { get; init; }

    public required Button eventDungeonLockButton { get; init; }

    public required WorldMapSeason worldMapAdventureBossButton { get; init; }

    public required WorldMapSeason worldMapInfiniteTowerButton { get; init; }

    public sealed record EventDungeonObject(int eventId, SignButton button, SceneObject remainingTimeObject, Label remainingTimeText);

    public void SetWorldInformation(WorldInformation worldInformation)
    {
    }

    public bool TryShowWorldOpenedPopup(int worldId) => worldId > 0;
}
