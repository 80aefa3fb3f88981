namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;

public sealed partial class PetLevelUpResultScreen : ScreenWidget
{
    public required PetInfoView PetInfoView { get; init; }

    public required Label PrevLevelText { get; init; }

    public required Label NewLevelText { get; init; }

    public required Label ContentText { get; init; }

    public required Puppet PetSkeletonGraphic { get; init; }

    public required Button CloseButton { get; init; }

    public void Show(int petId, int previousLevel, int targetLevel)
    {
        Show();
        AudioController.Instance.PlaySfx(SfxCode.Success);
        PetInfoView.Set(petId);
        PetSkeletonGraphic.Show(petId);
        var options = TableSheets.Instance.PetOptionSheet[petId].LevelOptionMap;
        ContentText.Text = PetFrontHelper.GetComparisonDescriptionText(options[previousLevel], options[targetLevel]);
        PrevLevelText.Text = Numbers.Level(previousLevel);
        NewLevelText.Text = $"{targetLevel}";
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SubmitWidget = CloseWidget = () => Close();
        CloseButton.SetAction(CloseWidget);
    }
}
