namespace Velmora.UI;

using Velmora.Engine;

public sealed class PatrolRewardMenu : MainMenu
{
    /// <summary>From here the reward flies to the bag.</summary>
    public required Image rewardIcon { get; init; }

    public required Image effect03 { get; init; }

    public required IReadOnlyList<SceneObject> dimmedObjects { get; init; }

    public required SceneObject patrollingObject { get; init; }

    public required SceneObject claimingObject { get; init; }

    public required Label dimmedText { get; init; }

    public required Sprite animationSprite { get; init; }
}
