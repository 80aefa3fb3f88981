namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What a floor gives to whoever wins it for the first time.</summary>
public sealed class FloorRewardCell : Component
{
    public required Label floorText { get; init; }

    public required Label floorDescText { get; init; }

    public required RewardRow rewardItemViews { get; init; }

    public required SceneObject receivedObj { get; init; }
}
