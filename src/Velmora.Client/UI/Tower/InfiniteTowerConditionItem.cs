namespace Velmora.UI;

using Velmora.Engine;

public sealed class InfiniteTowerConditionItem : Component
{
    /// <summary>Always, or how likely.</summary>
    public required Label guaranteedText { get; init; }

    public required Label targetText { get; init; }

    public required Label conditionText { get; init; }
}
