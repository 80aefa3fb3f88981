namespace Velmora.UI;

public sealed partial class EquipmentTooltip : ItemTooltip
{
    public override IReadOnlyList<TutorialTarget> TutorialTargets =>
        [new(TutorialTargetType.ItemEquipButton, SubmitButton), new(TutorialTargetType.ItemTooltipEquipButton, SubmitButton)];
}
