namespace Velmora.UI;

using Velmora.Model.InfiniteTower;

/// <summary>What may happen on this floor, beside the fight.</summary>
public sealed partial class InfiniteTowerStageCondition : Widget
{
    public required IReadOnlyList<InfiniteTowerConditionItem> conditionItems { get; init; }

    public void SetConditions(IReadOnlyList<InfiniteTowerCondition> conditions)
    {
        for (var i = 0; i < conditionItems.Count; i++)
        {
            conditionItems[i].SceneObject.SetActive(i < conditions.Count);
            if (i < conditions.Count)
            {
                conditionItems[i].SetSelectedCondition(conditions[i]);
            }
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = null;
    }
}
