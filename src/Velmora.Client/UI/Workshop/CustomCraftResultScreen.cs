namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;
using Velmora.Model.Item;

/// <summary>Shows a finished piece of the player's own design.</summary>
public sealed partial class CustomCraftResultScreen : ScreenWidget
{
    public required CustomCraftResultView View { get; init; }

    public required PushButton CloseButton { get; init; }

    public required Limelight Limelight { get; init; }

    public void Show(Equipment resultEquipment)
    {
        var powers = View.Show(resultEquipment);
        Show(ignoreShowAnimation: true);
        Perform(Present(resultEquipment.Grade, powers));
    }

    private Co Present(int grade, IReadOnlyList<long> powers)
    {
        yield return Wait.Run(Theatre.Enter(Limelight, View.ItemView, grade));
        AudioController.Instance.PlaySfx(SfxCode.BgmGreatSuccess);
        yield return Wait.Run(View.Uncover(this, powers));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SubmitWidget = CloseWidget = () => Close(ignoreCloseAnimation: true);
        CloseButton.SetAction(CloseWidget);
    }
}
