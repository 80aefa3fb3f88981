namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;
using Velmora.Model.Item;

/// <summary>A piece that nobody else has.</summary>
public sealed partial class CustomCraftResultScreen : ScreenWidget
{
    public required CustomCraftResultView view { get; init; }

    public required PushButton closeButton { get; init; }

    public required Limelight limelight { get; init; }

    public void Show(Equipment resultEquipment)
    {
        var powers = view.Show(resultEquipment);
        Show(ignoreShowAnimation: true);
        StartRoutine(Present(resultEquipment.Grade, powers));
    }

    private Co Present(int grade, IReadOnlyList<long> powers)
    {
        yield return Wait.Run(Theatre.Enter(limelight, view.itemView, grade));
        AudioController.instance.PlaySfx(SfxCode.BgmGreatSuccess);
        yield return Wait.Run(Theatre.Uncover(this, [.. view.optionViews, view.skillView], view.optionCpText, powers));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        closeButton.SetAction(() => Close(ignoreCloseAnimation: true));
    }
}
