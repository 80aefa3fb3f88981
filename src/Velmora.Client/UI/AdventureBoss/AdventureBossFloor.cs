namespace Velmora.UI;

using Velmora.Engine;

/// <summary>One floor: won, waiting, shut, or shut with a price on it.</summary>
public sealed class AdventureBossFloor : Component
{
    public required Label floorText { get; init; }

    public required SceneObject floorOpen { get; init; }

    public required SceneObject floorClear { get; init; }

    public required SceneObject floorNotClear { get; init; }

    /// <summary>Who waits there.</summary>
    public required Image guard { get; init; }

    public required SceneObject floorLock { get; init; }

    public required SceneObject openNameImage { get; init; }

    public required Label openNameText { get; init; }

    public required Button unlockButton { get; init; }

    public required Label goldUnlockCount { get; init; }

    public required Label goldenDustUnlockCount { get; init; }

    public required Spinner indicatorObj { get; init; }

    public required SceneObject unlockEffect { get; init; }

    public required SceneObject lockEffect { get; init; }
}
