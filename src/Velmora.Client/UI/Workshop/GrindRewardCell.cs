namespace Velmora.UI;

using Velmora.Engine;

/// <summary>One thing that the mill gives, with its name.</summary>
public sealed class GrindRewardCell : Component
{
    public required ItemCell Reward { get; init; }

    public required Label NameText { get; init; }
}
