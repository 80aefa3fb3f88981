namespace Velmora.UI;

using Velmora.Device;
using Velmora.Model.Item;

/// <summary>Shows a finished piece of the player's own design, in short.</summary>
public sealed partial class CustomCraftResultPopup : PopupWidget
{
    public required CustomCraftResultView View { get; init; }

    public required PushButton CloseButton { get; init; }

    public void Show(Equipment resultEquipment)
    {
        var powers = View.Show(resultEquipment);
        Show();
        AudioController.Instance.PlaySfx(SfxCode.CustomCraftJudge1);
        Perform(View.Uncover(this, powers));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SubmitWidget = CloseButton.Press;
        CloseButton.SetAction(() => Close());
    }
}
