namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;

public sealed partial class PetLevelUpResultScreen : ScreenWidget
{
    public required PetInfoView petInfoView { get; init; }

    public required Label prevLevelText { get; init; }

    public required Label newLevelText { get; init; }

    public required Label contentText { get; init; }

    public required Puppet petSkeletonGraphic { get; init; }

    public required Button closeButton { get; init; }

    public void Show(int petId, int previousLevel, int targetLevel)
    {
        Show();
        AudioController.instance.PlaySfx(SfxCode.Success);
        petInfoView.Set(petId);
        petSkeletonGraphic.Show(petId);
        var options = TableSheets.Instance.PetOptionSheet[petId].LevelOptionMap;
        contentText.Text = PetFrontHelper.GetDefaultDescriptionText(options[targetLevel]);
        (prevLevelText.Text, newLevelText.Text) = (Numbers.Level(previousLevel), $"{targetLevel}");
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        closeButton.SetAction(() => Close());
    }
}
