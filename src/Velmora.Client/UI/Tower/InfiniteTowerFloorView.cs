namespace Velmora.UI;

using Velmora.Engine;

public sealed class InfiniteTowerFloorView : Component
{
    public required RectTransform floorContainer { get; init; }

    public required Label floorLockNumberText { get; init; }

    public required Label floorOpenNumberText { get; init; }

    public required Image floorBackgroundImage { get; init; }

    public required ItemCell itemRewardIcon { get; init; }

    public required ItemCell fungibleAssetRewardIcon { get; init; }

    public required SceneObject rewardIconsContainer { get; init; }

    public required SceneObject openContainer { get; init; }

    public required SceneObject doorClear { get; init; }

    public required SceneObject doorNoClear { get; init; }

    public required SceneObject lockContainer { get; init; }
}
