namespace Velmora.UI;

/// <summary>What may happen on this floor, beside the fight.</summary>
public sealed partial class InfiniteTowerStageCondition : Widget
{
    public required IReadOnlyList<InfiniteTowerConditionItem> conditionItems { get; init; }
}
