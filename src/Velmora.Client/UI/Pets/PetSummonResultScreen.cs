namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Lookup;

public sealed partial class PetSummonResultScreen : ScreenWidget
{
    public required PetInfoView petInfoView { get; init; }

    public required Label contentText { get; init; }

    public required Puppet petSkeletonGraphic { get; init; }

    public required Animator animationSequencer { get; init; }

    public required Button closeButton { get; init; }

    public void Show(int petId)
    {
        Show();
        AudioController.instance.PlaySfx(SfxCode.Success);
        petInfoView.Set(petId);
        petSkeletonGraphic.Show(petId);
        contentText.Text = PetFrontHelper.GetDefaultDescriptionText(TableSheets.Instance.PetOptionSheet[petId].LevelOptionMap[1]);
        animationSequencer.Play("Arrive");
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        closeButton.SetAction(() => Close());
    }
}
