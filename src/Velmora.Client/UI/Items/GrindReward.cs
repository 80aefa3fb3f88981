namespace Velmora.UI;

using Velmora.Engine;

/// <summary>One thing that comes out of the mill.</summary>
public sealed class GrindReward : Component
{
    public required Image iconImage { get; init; }

    public required Label rewardTweener { get; init; }

    public required Button moreInfoButton { get; init; }
}
