namespace Velmora.UI;

public sealed partial class EquipmentTooltip : ItemTooltip
{
    public override IReadOnlyList<TutorialTarget> tutorialTargets => [new(TutorialTargetType.ItemTooltipEquipButton, submitButton)];
}
