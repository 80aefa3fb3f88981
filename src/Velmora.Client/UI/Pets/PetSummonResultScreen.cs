namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Lookup;

public sealed partial class PetSummonResultScreen : ScreenWidget
{
    public required PetInfoView PetInfoView { get; init; }

    public required Label ContentText { get; init; }

    public required Puppet PetSkeletonGraphic { get; init; }

    public required Animator AnimationSequencer { get; init; }

    public required Button CloseButton { get; init; }

    public void Show(int petId)
    {
        Show();
        AudioController.Instance.PlaySfx(SfxCode.Success);
        PetInfoView.Set(petId);
        PetSkeletonGraphic.Show(petId);
        ContentText.Text = PetFrontHelper.GetDefaultDescriptionText(TableSheets.Instance.PetOptionSheet[petId].LevelOptionMap[1]);
        AnimationSequencer.Play("Arrive");
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SubmitWidget = CloseWidget = () => Close();
        CloseButton.SetAction(CloseWidget);
    }
}
