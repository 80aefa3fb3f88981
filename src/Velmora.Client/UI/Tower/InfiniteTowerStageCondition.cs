namespace Velmora.UI;

using Velmora.Model.InfiniteTower;

/// <summary>What may happen on this floor, beside the fight.</summary>
public sealed partial class InfiniteTowerStageCondition : Widget
{
    public required IReadOnlyList<InfiniteTowerConditionItem> conditionItems { get; init; }

    public void SetConditions(IReadOnlyList<InfiniteTowerCondition> conditions)
    {
    }
}
