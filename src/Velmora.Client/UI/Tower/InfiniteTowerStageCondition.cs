namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.InfiniteTower;

/// <summary>Lists the effects that the floor of the tower has drawn, beside the fight.</summary>
public sealed partial class InfiniteTowerStageCondition : Widget
{
    public required RectTransform Board { get; init; }

    public required TowerEffects Effects { get; init; }

    public void SetConditions(IReadOnlyList<InfiniteTowerCondition> conditions) => Effects.ShowDrawn(conditions);

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = null;
    }
}
