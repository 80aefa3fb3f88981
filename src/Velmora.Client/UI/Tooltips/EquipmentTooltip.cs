namespace Velmora.UI;

public sealed partial class EquipmentTooltip : ItemTooltip
{
    public override IReadOnlyList<TutorialTarget> TutorialTargets => [new(TutorialTargetType.ItemTooltipEquipButton, SubmitButton)];
}
